import { observer } from "mobx-react-lite";
import { CheckInFlowStep } from "#/checkin/flow/check_in_flow_steps";
import { openCheckInFlow } from "#/checkin/flow/open_check_in_flow";
import { retrieveJourneys } from "#/checkin/service/journey_calls";
import { describeFailure } from "#/core/http/describe_failure";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { appNavigator } from "#/toolkit/navigator";
import { showToaster } from "#/toolkit/toaster";

/** Bookings of the stand-in airline, or last names with which it does something unusual. */
const bookings: Readonly<Record<string, readonly [reference: string, lastName: string]>> = {
  "Two flights": ["GL2M7D", "Marlow"],
  "Nine passengers on four flights": ["GL9F4T", "Marlow"],
  "The lounge can't be bought any more": ["GL4B8K", "Marlow"],
  "No lounge at first, then a paid one": ["GL6P3N", "Marlow"],
  "A partner's flight": ["GV8N2L", "Marlow"],
  ...Object.fromEntries(
    ["Seattaken", "Keeplounge", "Gonelounge", "Noaddress", "Latestatus", "Nostatus"].map((name) => [
      name,
      ["GN6H5C", name],
    ]),
  ),
};

/** Opens extras or seats above the journeys, where people come from. */
async function open(kind: string, showsSeats: boolean): Promise<void> {
  const [orderLocator, lastName] = bookings[kind] ?? [];
  const request = { orderLocator, lastName };
  try {
    const { body } = await retrieveJourneys(request);
    const [journey] = body.data;
    if (!journey?.id) throw new Error("There is no journey");
    void appNavigator.open("/check_in_journey_selection", { ...request, data: body });
    if (showsSeats) void appNavigator.open("/check_in_seat_selection", { journeyDetailsResponse: journey });
    else void openCheckInFlow({ ...journey, id: journey.id }, [CheckInFlowStep.extra_services]);
  } catch (error) {
    showToaster({ message: describeFailure(error).line, type: "error" });
  }
}

/** Seats, lounges and their payment, as people meet them while checking in. */
export default observer(function CheckInExtrasGallery() {
  return (
    <div style={{ display: "grid", gap: 12 }}>
      {Object.keys(bookings).map((kind) => (
        <AppSecondaryButton key={kind} label={kind} onPress={() => open(kind, false)} />
      ))}
      <AppSecondaryButton
        label="Seats for nine passengers"
        onPress={() => open("Nine passengers on four flights", true)}
      />
      <AppSecondaryButton
        label="Seats on a partner's flight"
        onPress={() => open("A partner's flight", true)}
      />
    </div>
  );
});
