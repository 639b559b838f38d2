import { computed, type IComputedValue } from "mobx";
import { capitalizeEachWord } from "#/core/capital_letters";
import { formatDateWithPattern, parseApiDateTime } from "#/core/dates/date_texts";
import { currentMinute } from "#/toolkit/minute_clock";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import { flightNumberText } from "#/travel/flights/flight_texts";
import { clockOf, flightNow, flightTimes } from "#/trips/rules/flight_now";
import { passengerLine } from "#/trips/rules/passenger_line";
import { flightsOf, isDenied, isOver, nextFlightOf } from "#/trips/rules/trip_now";
import { flightStatusLabels, isFlightStatusCode } from "#/trips/store/flight_status_codes";
import type { Trip, TripBound, TripLocation, TripSegment } from "#/trips/store/trip";

/** What a card says of a trip, whatever the time. */
export interface TripCardTexts {
  /** The kind of trip: "Round trip". */
  readonly title: string;
  readonly departureDate: string;
  readonly returnDate: string;
  readonly originCode: string;
  readonly destinationCode: string;
  readonly originCity: string;
  readonly destinationCity: string;
  readonly firstFlightNumber: string;
  readonly lastFlightNumber: string;
  /** How many people fly, and in which cabin: "2. Economy". */
  readonly passengerLine: string;
}

const described = new WeakMap<Trip, IComputedValue<TripCardTexts>>();

/** The texts for a trip's card. They follow the language, and are worked out once while somebody watches them. */
export function textsOf(trip: Trip): TripCardTexts {
  const texts = described.get(trip) ?? computed(() => describeTrip(trip));
  described.set(trip, texts);
  return texts.get();
}

function describeTrip(trip: Trip): TripCardTexts {
  const { bounds = [] } = trip;
  const [first, last] = [bounds[0], bounds.at(-1)];
  const [firstFlight, lastFlight] = [first?.segments?.[0], last?.segments?.at(-1)];
  const destination = kindOf(trip) === "multicity" ? last?.arrival : destinationOf(first);
  return {
    title: titleOf(trip),
    departureDate: dayOf(firstFlight ? flightTimes(firstFlight).newest.departure : undefined),
    returnDate: dayOf(lastFlight ? flightTimes(lastFlight).newest.arrival : undefined),
    originCode: first?.departure?.airportCode ?? "",
    destinationCode: destination?.airportCode ?? "",
    originCity: capitalizeEachWord(first?.departure?.cityName ?? ""),
    destinationCity: capitalizeEachWord(destination?.cityName ?? ""),
    firstFlightNumber: flightNumberText(firstFlight?.flightDesignator?.marketing),
    lastFlightNumber: flightNumberText(lastFlight?.flightDesignator?.marketing),
    passengerLine: passengerLine(trip, firstFlight, translate("seat_economy")),
  };
}

/** Where a direction leads. Summaries have the way there and back in one: people went to where they stayed longest. */
function destinationOf({ departure, arrival, segments = [] }: TripBound = {}): TripLocation | undefined {
  if (!arrival || arrival.airportCode !== departure?.airportCode) return arrival;
  const stays = segments
    .slice(1)
    .map((flight, before) => timeOf(flight.departure) - timeOf(segments[before]?.arrival));
  return segments[stays.indexOf(Math.max(...stays))]?.arrival ?? arrival;
}

const timeOf = (place: TripLocation | undefined): number => parseApiDateTime(place?.dateTime)?.getTime() ?? 0;

export const kindOf = ({ flightType }: Trip): string | undefined => flightType?.toLowerCase();

function titleOf(trip: Trip): string {
  const city = trip.bounds?.length ?? 0;
  switch (kindOf(trip)) {
    case "oneway":
      return translate("my_trip_trip_type_one_way");
    case "roundtrip":
      return translate("my_trip_trip_type_round_trip");
    case "multicity":
      return translate(
        city === 1 ? "my_trip_trip_type_multi_city_num" : "my_trip_trip_type_multi_cites_num",
        { city },
      );
    default:
      return "";
  }
}

const dayOf = (time: string | undefined): string => formatDateWithPattern(clockOf(time), "EEE, dd MMM yyyy");

interface TripChanges {
  /** The routes of flights that won't go: "LHR - SIN". */
  readonly cancelled: readonly string[];
  readonly rescheduled: readonly string[];
  /** What has happened to the trip as a whole. */
  readonly label: string;
  /** Whether nothing of the trip is left, not even another flight to choose. */
  readonly isOver: boolean;
}

/** What the airline has done to a trip since it was booked. */
export function changesOf(trip: Trip): TripChanges {
  const flights = flightsOf(trip).map(({ flight }) => ({ ...flightNow(flight), route: routeOf(flight) }));
  const cancelled = flights.filter(({ isCancelled }) => isCancelled);
  const rescheduled = flights.filter(({ isMoved }) => isMoved);
  const isAll = (some: readonly unknown[]) => flights.length > 0 && some.length === flights.length;
  return {
    cancelled: cancelled.map(({ route }) => route),
    rescheduled: rescheduled.map(({ route }) => route),
    label: isAll(cancelled)
      ? translate("my_trips_flight_cancelled")
      : isAll(rescheduled)
        ? translate("my_trips_flight_rescheduled")
        : "",
    isOver: isOver(trip),
  };
}

const routeOf = ({ departure, arrival }: TripSegment): string =>
  `${departure?.airportCode ?? ""} - ${arrival?.airportCode ?? ""}`;

/** What people should know first of a trip that the airline doesn't find. */
export const deniedNotice = (trip: Trip): string =>
  isDenied(trip)
    ? ownText`We can't find this booking at the moment. Please look it up under “${translate("my_trips_manage_booking_title")}” before you travel.`
    : "";

/** Tells people of the changes and what they can do. Routes stand in it as "<LHR - SIN/>". */
export function changesNotice(trip: Trip, changes = changesOf(trip)): string {
  const { cancelled, rescheduled } = changes;
  if (changes.isOver || (!cancelled.length && !rescheduled.length)) return "";
  const isSingle = flightsOf(trip).length === 1;
  return [
    isSingle && cancelled.length > 0 && translate("my_trips_cancelled_revamp_single"),
    isSingle && rescheduled.length > 0 && translate("my_trips_rescheduled_revamp_single"),
    !isSingle && noticeOf(cancelled, "my_trips_cancelled_revamp"),
    !isSingle && noticeOf(rescheduled, "my_trips_rescheduled_revamp"),
    translate("my_trips_changes_manage_booking"),
  ]
    .filter(Boolean)
    .join(" ");
}

const ORDINARY = ["ON-TIME", "CANCELLED"];

/** Where the next flight stands, unless all goes as planned: "LHR - SIN: Delayed. It now leaves at 02:05 on Sat, 02 Jan 2027." */
export function statusNotice(trip: Trip): string {
  const { flight } = nextFlightOf(trip) ?? {};
  const { status, planned, newest, departure } = flight ? flightNow(flight) : {};
  if (!flight || !isFlightStatusCode(status) || ORDINARY.includes(status)) return "";
  const [before, now] = [planned?.departure, newest?.departure].map(clockOf);
  // The newest time of a flight that is back at the stand is the one at which it left first.
  const isLate = now && now.getTime() !== before?.getTime() && Number(departure) > currentMinute();
  return [
    ownText`<${routeOf(flight)}/>: ${translate(flightStatusLabels[status])}.`,
    isLate &&
      ownText`It now leaves at ${formatDateWithPattern(now, "HH:mm")} on ${dayOf(newest?.departure)}.`,
  ]
    .filter(Boolean)
    .join(" ");
}

function noticeOf(routes: readonly string[], key: string): string {
  if (!routes.length) return "";
  const departureArrival = routes.map((route) => `<${route}/>`).join(", ");
  return translate(routes.length === 1 ? key : `${key}_plural`, { departureArrival });
}
