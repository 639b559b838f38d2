import { runInAction } from "mobx";
import { readCalendarDay } from "#/core/dates/calendar_days";
import { isObject } from "#/core/records";
import { isAborted } from "#/core/report/app_errors";
import { logDebug } from "#/core/report/app_log";
import { readLinkData } from "#/pages/navigation/deep_links";
import { showToaster, ToastType } from "#/toolkit/toaster";
import { translate } from "#/toolkit/translations";
import { fetchOndAirports } from "#/travel/airports/airport_calls";
import type { OndAirport, OndAirportsResponse } from "#/travel/airports/airports";
import { withoutPastDays } from "#/travel/calendar/travel_days";
import { CabinClass, findCabin } from "#/travel/lists/cabins";
import {
  countWithSeat,
  MOST_TRAVELLERS,
  type PassengerCounts,
  passengerTypes,
} from "#/travel/lists/passenger_types";
import { TripType, tripTypeOfCode } from "#/travel/lists/trip_types";
import { selectAirport } from "#/travel/searches/airport_selection";
import type { RouteSelection, SearchLeg, TravelDateRange } from "#/travel/searches/flight_search";
import type { BookFlightCtrl } from "./book_flight_ctrl";

type Fields = Readonly<Record<string, unknown>>;

/**
 * Replaces the form's search by that of a link. What can't be read stays empty, for people to fill. Until the airports are
 * known, nothing can be searched.
 */
export async function applySearchDeepLink(
  form: BookFlightCtrl,
  data: string,
  signal: AbortSignal,
): Promise<void> {
  const link = readLinkData(data);
  if (!link) return;
  const tripType = tripTypeOfCode(textOf(link.flightType) ?? "r") ?? form.tripType;
  const ond = Array.isArray(link.ond) ? link.ond.map((leg): Fields => (isObject(leg) ? leg : {})) : [];
  runInAction(() => {
    form.tripType = tripType;
    form.promoCode = textOf(link.promoCode) || form.promoCode;
    form.paxAndCabin = {
      passenger: readPassengers(link.passanger),
      cabinClass: findCabin("name", link.cabinClass) ?? CabinClass.economy,
    };
    form.setLegs(tripType, readDates(tripType, ond));
  });
  if (!ond.length) return;
  form.busy = true;
  // Rows may go or change places before the airports are known.
  const ondOfRow = new Map(form.legsOf(tripType).map(({ id }, place) => [id, ond[place]]));
  try {
    fillAirports(form, tripType, ondOfRow, await fetchOndAirports({}, signal));
  } catch (error) {
    if (isAborted(error)) return;
    logDebug("The airports of a link can't be found", error);
    showToaster({ message: translate("error_try_again"), type: ToastType.error });
  } finally {
    // Another link may have come in between.
    if (!signal.aborted) form.busy = false;
  }
}

const textOf = (value: unknown): string | undefined => (typeof value === "string" ? value : undefined);

/** The dates of a link's search. One that can't follow those before it was a mistake. */
function readDates(tripType: TripType, ond: readonly Fields[]): SearchLeg[] {
  let latest = "";
  const follows = (day: string | undefined) => {
    if (!day || day < latest) return undefined;
    latest = day;
    return day;
  };
  return ond.map(({ departDate, returnDate }) => {
    const days: TravelDateRange = withoutPastDays({
      dateFrom: readCalendarDay(departDate),
      dateUntil: tripType === TripType.multiCity ? undefined : readCalendarDay(returnDate),
    });
    return {
      ondInput: {},
      timeInputs: { dateFrom: follows(days.dateFrom), dateUntil: follows(days.dateUntil) },
    };
  });
}

/** Fills in the airports of a link's search. Whoever has chosen one meanwhile keeps it. */
function fillAirports(
  form: BookFlightCtrl,
  tripType: TripType,
  ondOfRow: ReadonlyMap<number | undefined, Fields | undefined>,
  { origins = [], destinations = [] }: OndAirportsResponse,
): void {
  const find = (airports: readonly OndAirport[], code: unknown) => {
    const airport = airports.find(({ airportCode }) => airportCode === code);
    return airport && selectAirport(airport);
  };
  const legs = form.legsOf(tripType).map(({ id, ondInput, timeInputs }) => {
    const { origin, destination } = ondOfRow.get(id) ?? {};
    const depart = ondInput.depart ?? find(origins, origin);
    const arrival = ondInput.arrival ?? find(destinations, destination);
    const route: RouteSelection = { depart, arrival: arrival?.tag === depart?.tag ? undefined : arrival };
    return { ondInput: route, timeInputs };
  });
  form.setLegs(tripType, legs);
}

/** The passengers of a link's search: one adult, unless the link names people who can travel together. */
function readPassengers(value: unknown): PassengerCounts {
  const given = isObject(value) ? value : {};
  const entries = passengerTypes.map((type) => [type, readCount(given[type])] as const);
  const counts: PassengerCounts = Object.fromEntries(entries.filter(([, count]) => count !== 0));
  const { ADT = 0, INF = 0 } = counts;
  const isPossible =
    Object.values(counts).every((count) => count > 0) &&
    ADT > 0 &&
    ADT >= INF &&
    countWithSeat(counts) <= MOST_TRAVELLERS;
  return isPossible ? counts : { ADT: 1 };
}

/** A number of people. What is no whole number doesn't count. */
const readCount = (value: unknown): number => (/^\s*-?\d+\s*$/.test(String(value)) ? Number(value) : 0);
