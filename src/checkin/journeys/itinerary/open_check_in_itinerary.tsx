import { trackCheckInAction } from "#/checkin/service/check_in_tracking";
import type { CheckInJourney } from "#/checkin/service/records/journeys";
import { showDialog } from "#/toolkit/panels";
import { CheckInItinerarySheet } from "./check_in_itinerary_sheet";

/** Shows all flights and trains of a journey over the page. */
export function openCheckInItinerary(journey: CheckInJourney): Promise<undefined> {
  trackCheckInAction("To Itinerary Page", "/check_in_flow");
  return showDialog((close) => <CheckInItinerarySheet journey={journey} onClose={() => close()} />);
}
