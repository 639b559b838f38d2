import { observer } from "mobx-react-lite";
import { useState } from "react";
import { PassEnd } from "#/boarding_pass/stored/boarding_pass_records";
import { mergeStoredBoardingPasses } from "#/boarding_pass/stored/boarding_pass_store";
import { toBoardingPassTabList } from "#/boarding_pass/stored/check_in_passes";
import { boardingDocumentStatusOf } from "#/checkin/service/boarding_documents";
import { getBoardingPasses } from "#/checkin/service/boarding_pass_calls";
import { retrieveJourneys } from "#/checkin/service/journey_calls";
import type { DspBoardingPassResponse } from "#/checkin/service/records/boarding_passes";
import { describeFailure } from "#/core/http/describe_failure";
import { settings } from "#/core/settings";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { RadioField } from "#/design/forms/fields/radio_field";
import { playSamsungWallet } from "#/platform/samsung_wallet";
import { appNavigator } from "#/toolkit/navigator";
import { showToaster } from "#/toolkit/toaster";
import { exampleGroup } from "./passes_example";

/** Bookings of the stand-in airline, which has checked them in. */
const bookings = {
  PB4T7M: "Two flights and four travellers",
  PB6L2D: "A late flight",
  PB2H9G: "Left two hours ago",
  PB4H3G: "Left four hours ago",
  PB5R8K: "There and back",
  PB9N4F: "Nine travellers with fresh passes",
};

async function openBooking(orderLocator: string): Promise<void> {
  try {
    const { body } = await retrieveJourneys({ orderLocator, lastName: "Marlow" });
    const answers = await Promise.all(body.data.map(({ id = "" }) => getBoardingPasses(id)));
    const [first, ...more] = answers.flatMap(({ data }) => data ?? []);
    // From check-in, a page gets one journey. Stored passes can be of several.
    const passes = more.length
      ? { refxBoardingPassData: [first, ...more].flatMap((data) => storedGroups(data ?? {})) }
      : { ...(first && { dspBoardingPassData: first }), boardingStatus: boardingDocumentStatusOf(first) };
    await appNavigator.open("/boarding_pass_details_page", passes);
  } catch (error) {
    showToaster({ message: describeFailure(error).line, type: "error" });
  }
}

const storedGroups = (data: DspBoardingPassResponse) =>
  toBoardingPassTabList(data).boardingPassesTabList ?? [];

/** What the phone's wallet does, which a desk doesn't have. */
const WalletField = observer(function WalletField() {
  const [wallet, setWallet] = useState<Parameters<typeof playSamsungWallet>[0]>("none");
  return (
    <RadioField
      label="Samsung Wallet"
      options={[
        { value: "none", label: "Isn't there" },
        { value: "takes cards", label: "Takes passes" },
        { value: "refuses cards", label: "Refuses them" },
      ]}
      value={wallet}
      onSelected={(value) => {
        playSamsungWallet(value);
        setWallet(value);
      }}
    />
  );
});

const nineTravellers = () => ({
  refxBoardingPassData: (["SIN", "SYD", "AKL", "PER"] as const).map((destination, place) =>
    exampleGroup({ pnr: "GN6H5C", destination, leavesIn: 3 + place * 12, travellers: 9 }),
  ),
});

/** The passes of many flights. Five of them are still to come. */
const manyFlights = () =>
  Array.from({ length: 200 }, (_, place) =>
    exampleGroup({ pnr: `P${1000 + place}`, leavesIn: 24 * (5 - place), travellers: 2 }),
  );

/** A traveller for each reason why a pass may not hold any more. */
function endedPasses() {
  const group = exampleGroup({ pnr: "ENDED5", leavesIn: 5, travellers: PassEnd.options.length });
  const boardingPasses = group.boardingPasses?.map((pass, place) => ({
    ...pass,
    end: PassEnd.options[place],
  }));
  return { refxBoardingPassData: [{ ...group, boardingPasses }] };
}

const withPdf = (pnr: string, file: string) =>
  exampleGroup({ pnr, leavesIn: 5, downloadUrl: `${settings.webSite}/documents/${file}` });

/** Boarding passes from check-in, and stored ones that nobody has to fly for. */
export default observer(function BoardingPassesGallery() {
  const store = (...groups: ReturnType<typeof exampleGroup>[]) =>
    mergeStoredBoardingPasses({ boardingPassesTabList: groups });
  return (
    <div style={{ display: "grid", gap: 12 }}>
      <WalletField />
      <AppSecondaryButton label="Stored passes" onPress={() => appNavigator.open("/boarding_pass", {})} />
      {Object.entries(bookings).map(([reference, title]) => (
        <AppSecondaryButton key={reference} label={title} onPress={() => openBooking(reference)} />
      ))}
      <AppSecondaryButton
        label="Nine travellers on four flights"
        onPress={() => appNavigator.open("/boarding_pass_details_page", nineTravellers())}
      />
      <AppSecondaryButton
        label="Passes that don't hold any more"
        onPress={() => appNavigator.open("/boarding_pass_details_page", endedPasses())}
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
