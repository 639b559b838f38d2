import { withNewestTimes } from "#/checkin/journeys/rules/newest_times";
import { trackCheckInAction } from "#/checkin/service/check_in_tracking";
import type { DspBoardingPassResponse } from "#/checkin/service/records/boarding_passes";
import type { CheckInJourney } from "#/checkin/service/records/journeys";
import { showDialog } from "#/toolkit/panels";
import { CheckInItinerarySheet } from "./check_in_itinerary_sheet";

/** Shows all flights and trains of a journey over the page. */
export function openCheckInItinerary(
  journey: CheckInJourney,
  passes?: DspBoardingPassResponse,
): Promise<undefined> {
  trackCheckInAction("To Itinerary Page", "/check_in_flow");
  const newest = withNewestTimes(journey, passes);
  return showDialog((close) => <CheckInItinerarySheet journey={newest} onClose={() => close()} />);
}
