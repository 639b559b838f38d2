import { translate } from "#/toolkit/translations";
import type { Trip, TripSegment } from "#/trips/store/trip";

/** How many people fly, and in which cabin: "2. Economy". Bookings don't say in which cabin people fly. */
export function passengerLine(trip: Trip, flight: TripSegment | undefined, otherwise = ""): string {
  return [trip.paxCount, cabinOf(flight) ?? otherwise].filter(Boolean).join(". ");
}

function cabinOf(flight: TripSegment | undefined): string | undefined {
  switch (flight?.fareType?.toLowerCase()) {
    case "eco":
      return translate("seat_economy");
    case "business":
      return translate("seat_business");
    case "first":
      return translate("seat_business_suite");
    default:
      return undefined;
  }
}
