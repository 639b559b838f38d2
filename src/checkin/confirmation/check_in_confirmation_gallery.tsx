import { observer } from "mobx-react-lite";
import { retrieveJourneys } from "#/checkin/service/journey_calls";
import { describeFailure } from "#/core/http/describe_failure";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { appNavigator } from "#/toolkit/navigator";
import type { RouteArguments } from "#/toolkit/routes";
import { showToaster } from "#/toolkit/toaster";
import { translate } from "#/toolkit/translations";

type Arguments = Partial<RouteArguments["/check_in_confirmation"]>;

const afterCheckIn = (): Arguments => ({
  successMsgShort: translate("check_in_confirmation_success_msg"),
  successMsgFull: translate("check_in_confirmation_success_msg_two"),
});

const afterPayment = (): Arguments => ({
  ...afterCheckIn(),
  paymentStatusData: {
    status: "OK",
    mopId: "creditcard",
    paymentRecords: {
      price: { amount: "96.00", currency: "GBP" },
      paymentCard: { vendorCode: "VI" },
    },
  },
  productItems: [{ name: "services", priceTotal: 96, currencyCode: "GBP", quantity: 2 }],
});

/** Bookings of the stand-in airline, which has checked them in. */
const kinds: Readonly<Record<string, readonly [reference: string, args: () => Arguments]>> = {
  "After checking in": ["GK3F8M", afterCheckIn],
  "After a payment": ["GK3F8M", afterPayment],
  "Above another page": ["GK3F8M", () => ({ ...afterCheckIn(), originRoute: "/gallery" })],
  "Nine passengers": ["GK9N4T", afterCheckIn],
  "Somebody on standby": ["GB6S3Y", afterCheckIn],
  "Somebody has to collect the pass": ["GC3H8D", afterCheckIn],
  "Confirmations instead of passes": ["GD4B6Q", afterCheckIn],
};

/** Opens a page above the journeys, where people come from. */
async function open(route: "/check_in_confirmation" | "/check_in_cancel", kind: string): Promise<void> {
  const [orderLocator, args] = kinds[kind] ?? [];
  const request = { orderLocator, lastName: "Marlow" };
  try {
    const { body } = await retrieveJourneys(request);
    const [journey] = body.data;
    if (!journey?.id) throw new Error("There is no journey");
    if (!args?.().originRoute)
      void appNavigator.open("/check_in_journey_selection", { ...request, data: body });
    if (route === "/check_in_cancel") void appNavigator.open(route, { journeyData: journey });
    else void appNavigator.open(route, { ...args?.(), journeyId: journey.id });
  } catch (error) {
    showToaster({ message: describeFailure(error).line, type: "error" });
  }
}

/** The end of check-in in all its kinds, and the way back out of it. */
export default observer(function CheckInConfirmationGallery() {
  return (
    <div style={{ display: "grid", gap: 12 }}>
      {Object.keys(kinds).map((kind) => (
        <AppSecondaryButton key={kind} label={kind} onPress={() => open("/check_in_confirmation", kind)} />
      ))}
      <AppSecondaryButton
        label="Cancel for a family"
        onPress={() => open("/check_in_cancel", "After checking in")}
      />
      <AppSecondaryButton
        label="Cancel for nine passengers"
        onPress={() => open("/check_in_cancel", "Nine passengers")}
      />
    </div>
  );
});
