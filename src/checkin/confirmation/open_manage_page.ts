import { CHECK_IN_SITE_SECTION } from "#/analytics/experience_event";
import { CheckInFlowStep } from "#/checkin/flow/check_in_flow_steps";
import { type KnownJourney, openCheckInFlow } from "#/checkin/flow/open_check_in_flow";
import { trackCheckInAction } from "#/checkin/service/check_in_tracking";
import { buildCheckInFlightInfo, buildCheckInFlightInfoAt } from "#/checkin/service/flight_info";
import { appNavigator } from "#/toolkit/navigator";
import type { ManageCheckInKind } from "./rules/manage_menu";

/** Opens the page behind an entry of the menu. `leadOn` takes what follows on it. */
export async function openManagePage(
  kind: ManageCheckInKind,
  journey: KnownJourney,
  leadOn: (step: () => unknown) => void,
): Promise<void> {
  switch (kind) {
    case "information":
      trackCheckInAction("To Update regulatory information Page", "/check_in_flow");
      await openCheckInFlow(journey, [CheckInFlowStep.pax_information]);
      return;
    case "seats": {
      trackCheckInAction("To Change seats Page", "/check_in_flow");
      const areChosen = await appNavigator.open("/check_in_seat_selection", {
        journeyDetailsResponse: journey,
        siteSection: CHECK_IN_SITE_SECTION,
        flightInfo: buildCheckInFlightInfoAt(journey, 0),
      });
      // New seats may have to be paid.
      if (areChosen) leadOn(() => openCheckInFlow(journey, [CheckInFlowStep.extra_services]));
      return;
    }
    case "extras":
      trackCheckInAction("To Manage extra services Page", "/check_in_flow");
      await openCheckInFlow(journey, [CheckInFlowStep.extra_services]);
      return;
    case "cancel":
      trackCheckInAction("To Cancel Check-In Page", "/check_in_cancel");
      await appNavigator.open("/check_in_cancel", {
        journeyData: journey,
        siteSection: CHECK_IN_SITE_SECTION,
        flightInfo: buildCheckInFlightInfo(journey),
      });
  }
}
