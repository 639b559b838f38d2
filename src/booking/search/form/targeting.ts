import type { ActionContext } from "#/analytics/launch/action_context";
import { AdobeLaunch } from "#/analytics/launch/adobe_launch";
import { today } from "#/core/dates/calendar_days";
import { logDebug } from "#/core/report/app_log";
import { cabins } from "#/travel/lists/cabins";
import { PassengerType, passengerTypes } from "#/travel/lists/passenger_types";
import { codeOfTripType, TripType } from "#/travel/lists/trip_types";
import { latestTripsChange, TripsChange } from "#/trips/store/trips_change";
import type { BookFlightCtrl } from "./book_flight_ctrl";

/** Has the trips loaded anew: after a search there may soon be another one. */
export function requestTripsReload(): void {
  logDebug("reload local data request triggered");
  latestTripsChange.set(new TripsChange("/book_flight"));
}

/** Lets the airline's offers follow what people search for. Nothing waits for it, and no search fails with it. */
export function trackFlightSearchForTargeting(form: BookFlightCtrl, tripType: TripType): void {
  requestTripsReload();
  try {
    void AdobeLaunch.trackAction("targetProfile", targetProfileOf(form, tripType));
  } catch (error) {
    logDebug("Error generating and passing flight data to Adobe Launch:", error);
  }
}

function targetProfileOf(form: BookFlightCtrl, tripType: TripType): ActionContext {
  const segments = form.legsOf(tripType).map(({ ondInput, timeInputs }) => ({
    origin: ondInput.depart?.tag ?? "",
    destination: ondInput.arrival?.tag ?? "",
    departDate: timeInputs.dateFrom ?? today(),
    returnDate: (tripType === TripType.roundTrip && timeInputs.dateUntil) || "",
  }));
  const { passenger, cabinClass } = form.travelling(tripType);
  const counts = passengerTypes.map((type) => [
    type,
    passenger[type] ?? (type === PassengerType.adult ? 1 : 0),
  ]);
  return {
    ...Object.fromEntries(
      segments.map((segment, place) => [`rsOnd${place}`, `${place ? "," : ""}${escapedJson(segment)}`]),
    ),
    rsFlightType: codeOfTripType(tripType),
    rsPax: escapedJson(Object.fromEntries(counts)),
    rsCabinClass: cabins[cabinClass].fareFamily,
  };
}

/** An object as JSON with its quotes escaped: the receiver puts these texts into a text of its own. */
const escapedJson = (value: object): string => JSON.stringify(value).replaceAll('"', '\\\\\\"');
