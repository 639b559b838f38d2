import { mapCheckInError } from "#/checkin/service/check_in_errors";
import {
  trackCheckInAction,
  trackCheckInProductAdd,
  trackCheckInProducts,
} from "#/checkin/service/check_in_tracking";
import { buildCheckInFlightInfoAt } from "#/checkin/service/flight_info";
import type { CheckInJourney } from "#/checkin/service/records/journeys";
import type { CheckInSeatUpdateItem } from "./records/check_in_seat_map";

export const SEAT_SELECTION = "/check_in_seat_selection";
export const NOT_AVAILABLE = "check_in_seat_selection_not_available_message";
export const JUST_TAKEN = "check_in_seat_selection_requested_seat_not_available_message";

export const trackConfirmSeat = (journey: CheckInJourney, flight: number): void =>
  trackCheckInAction("confirm-seat", SEAT_SELECTION, buildCheckInFlightInfoAt(journey, flight));

/** Tells reports of a flight that people see. Each counts as a page. */
export function trackFlightView(journey: CheckInJourney, flight: number): void {
  trackCheckInProducts(SEAT_SELECTION, { flightInfo: buildCheckInFlightInfoAt(journey, flight) });
}

export function trackSeatsAddedToCart(seats: readonly CheckInSeatUpdateItem[]): void {
  trackCheckInProductAdd(
    "addToCart",
    SEAT_SELECTION,
    seats.map(({ currentSeat }) => ({
      productCategories: [{ categoryID: "ancillary" }],
      name: `seat-selection-${currentSeat?.seatNumber ?? ""}`,
      currencyCode: currentSeat?.seatPrice?.currency,
      priceTotal: Number(currentSeat?.seatPrice?.amount ?? 0) || 0,
      quantity: 1,
    })),
  );
}

/** Tells reports of a text that people read, though nothing has failed. */
export function reportUiError(messageKey: string): void {
  mapCheckInError(undefined, SEAT_SELECTION, { defaultDescription: messageKey });
}
