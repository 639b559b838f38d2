import { ask } from "#/design/base/panels/ask";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import { formatJourneyFlightNumbers } from "#/travel/flights/flight_texts";
import { holdOf, isDenied, isWhollyCancelled } from "#/trips/rules/trip_now";
import { segmentsOf, type Trip } from "#/trips/store/trip";
import { readTrips } from "#/trips/store/trips_store";
import texts from "./paid_already_built_in_texts";
import type { TripEntry } from "./trip_lists";

addBuiltInTexts(texts);

/**
 * Whether people want to pay for a trip. Those who have booked the same flights on another phone and paid there, are asked: both bookings
 * stand in their account.
 */
export async function wantsToPay([reference, trip]: TripEntry): Promise<boolean> {
  const paid = [...(await readTrips())].find(
    ([other, found]) => other !== reference && isPaidFor(found, trip),
  );
  if (!paid) return true;
  const answer = await ask({
    title: translate("my_trip_paid_already"),
    message: translate("my_trip_paid_already_desc", { reference: paid[0] }),
    // The button that stands out is the one that costs nothing.
    yes: translate("my_trip_paid_already_leave"),
    no: translate("my_trip_paid_already_pay"),
  });
  return answer === false;
}

/** Whether a trip has been paid that has the flights and people of another one. */
const isPaidFor = (trip: Trip, other: Trip): boolean =>
  !holdOf(trip) &&
  !isDenied(trip) &&
  !isWhollyCancelled(trip) &&
  trip.stateType !== "account-delete" &&
  journeyOf(trip) === journeyOf(other);

/** Who flies when, and on which flights, as far as trips tell. */
function journeyOf(trip: Trip): string {
  const flights = segmentsOf(trip);
  const days = flights.map(({ departure }) => departure?.dateTime?.slice(0, 10));
  return [formatJourneyFlightNumbers(flights), ...days, trip.paxCount, trip.lastName?.toUpperCase()].join();
}
