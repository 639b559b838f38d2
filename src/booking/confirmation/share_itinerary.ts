import type { TripCost } from "#/booking/model/trip_cost";
import type { FlightDetailsData } from "#/booking/shared/flights/flight_details_data";
import { reportFailure } from "#/core/http/api_error";
import { shareText } from "#/platform/file_share";
import { type ToastMessage, ToastType } from "#/toolkit/toaster";
import { translate } from "#/toolkit/translations";
import { itineraryText } from "./rules/trip_texts";

/** Has people send their flights to somebody. Answers what they have to be told, if anything. */
export async function shareItinerary(
  trip: FlightDetailsData,
  cost: TripCost | undefined,
): Promise<ToastMessage | undefined> {
  const subject = translate("booking_confirmation_share_itinerary_text_trip");
  try {
    const { isCopied } = await shareText(itineraryText(trip, cost), subject);
    return isCopied ? { type: ToastType.success, message: translate("copied_desc") } : undefined;
  } catch (error) {
    reportFailure(error);
    return { type: ToastType.error, message: translate("error_general") };
  }
}
