import { observer } from "mobx-react-lite";
import { mergeStoredBoardingPasses } from "#/boarding_pass/stored/boarding_pass_store";
import { boardingDocumentStatusOf } from "#/checkin/service/boarding_documents";
import { getBoardingPasses } from "#/checkin/service/boarding_pass_calls";
import { retrieveJourneys } from "#/checkin/service/journey_calls";
import { describeFailure } from "#/core/http/describe_failure";
import { settings } from "#/core/settings";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { appNavigator } from "#/toolkit/navigator";
import { showToaster } from "#/toolkit/toaster";
import { exampleGroup } from "./example_passes";

/** Of the stand-in airline, which has checked them in. */
const bookings = {
  PB4T7M: "Two flights and four travellers",
  PB6L2D: "A late flight",
  PB2H9G: "Left two hours ago",
  PB4H3G: "Left four hours ago",
};

async function openBooking(orderLocator: string): Promise<void> {
  try {
    const { body } = await retrieveJourneys({ orderLocator, lastName: "Marlow" });
    const { data } = await getBoardingPasses(body.data[0]?.id ?? "");
    const boardingStatus = boardingDocumentStatusOf(data);
    await appNavigator.open("/boarding_pass_details_page", { dspBoardingPassData: data, boardingStatus });
  } catch (error) {
    showToaster({ message: describeFailure(error).line, type: "error" });
  }
}

const nineTravellers = () => ({
  refxBoardingPassData: (["SIN", "SYD", "AKL", "PER"] as const).map((destination, place) =>
    exampleGroup({ pnr: "GN6H5C", destination, leavesIn: 3 + place * 12, travellers: 9 }),
  ),
});

/** Five of them are still to come. */
const manyFlights = () =>
  Array.from({ length: 200 }, (_, place) =>
    exampleGroup({ pnr: `P${1000 + place}`, leavesIn: 24 * (5 - place), travellers: 2 }),
  );

const withPdf = (pnr: string, file: string) =>
  exampleGroup({ pnr, leavesIn: 5, downloadUrl: `${settings.webSite}/documents/${file}` });

/** Boarding passes from check-in, and stored ones that nobody has to fly for. */
export default observer(function BoardingPassesGallery() {
  const store = (...groups: ReturnType<typeof exampleGroup>[]) =>
    mergeStoredBoardingPasses({ boardingPassesTabList: groups });
  return (
    <div style={{ display: "grid", gap: 12 }}>
      <AppSecondaryButton label="Stored passes" onPress={() => appNavigator.open("/boarding_pass", {})} />
      {Object.entries(bookings).map(([reference, title]) => (
        <AppSecondaryButton key={reference} label={title} onPress={() => openBooking(reference)} />
      ))}
      <AppSecondaryButton
        label="Nine travellers on four flights"
        onPress={() => appNavigator.open("/boarding_pass_details_page", nineTravellers())}
      />
      <AppSecondaryButton
        label="No passes"
        onPress={() => appNavigator.open("/boarding_pass_details_page", {})}
      />
      <AppSecondaryButton
        label="Store 200 flights, nearly all past"
        onPress={() => store(...manyFlights())}
      />
      <AppSecondaryButton
        label="Store a pass with its PDF, and one whose PDF is missing"
        onPress={() => store(withPdf("PDF2YS", "one-page.pdf"), withPdf("PDF2NO", "missing.pdf"))}
      />
    </div>
  );
});
