import { readCalendarDay } from "#/core/dates/calendar_days";
import { formatDateWithPattern, parseApiDateTime } from "#/core/dates/date_texts";
import { currentLocale, findText, type TextParameters, translate } from "#/toolkit/translations";
import type { FlightDesignator } from "./flight_designator";

/** A flight's number as people read it: "ZQ52". In lists that name the airline, too, and for trains there is a gap: "ZQ 52". */
export const flightNumberText = (
  { airlineCode, flightNumber }: Partial<FlightDesignator> = {},
  gap = "",
): string => [airlineCode, flightNumber].filter(Boolean).join(gap);

/** A flight's number in one form, since "ZQ 052" and "ZQ52" are the same. Nothing for what is no flight number. */
export function plainFlightNumber(text = ""): string | undefined {
  const [, airline, digits] = /^(\w\w) ?0*(\d+)$/.exec(text.trim()) ?? [];
  return airline && `${airline}${digits}`;
}

/**
 * When boarding begins, by the clock at the airport: "23:20", and "23:20 (Mon)" for a flight that leaves on Tuesday. Empty as long as
 * nobody knows.
 */
export function boardingText(boarding: string | undefined, departure: string | undefined): string {
  const isSameDay = !departure || readCalendarDay(boarding) === readCalendarDay(departure);
  const time = parseApiDateTime(boarding, { stripZone: true });
  return formatDateWithPattern(time, isSameDay ? "HH:mm" : "HH:mm (EEE)");
}

/**
 * How long a flight takes: "2h 30m", and "45m" below an hour. Empty when the airline doesn't tell it: no flight takes 0
 * minutes.
 */
export function formatDurationSeconds(seconds: number | undefined): string {
  if (seconds === undefined) return "";
  const { hours, minutes } = partsOf(seconds);
  return frenchDuration(seconds) ?? `${hours > 0 ? `${hours}h ` : ""}${twoDigits(minutes)}m`;
}

/** How long a whole trip takes: "02h 05min", and "45min" below an hour. */
export function formatTripDuration(seconds: number): string {
  const { hours, minutes } = partsOf(seconds);
  return frenchDuration(seconds) ?? `${hours > 0 ? `${twoDigits(hours)}h ` : ""}${twoDigits(minutes)}min`;
}

/** How long a flight takes by its status, which has it as "02:35": "02h:35m". */
export function formatStatusDuration(duration = ""): string {
  const [, hours, minutes] = /^(\d\d):(\d\d)$/.exec(duration) ?? [];
  if (!hours) return duration;
  return frenchDuration(Number(hours) * 3600 + Number(minutes) * 60) ?? `${hours}h:${minutes}m`;
}

/** French writes a duration in one way only, where "m" is a metre: "2 h 5 min", and "1 h". Nothing in other languages. */
function frenchDuration(seconds: number): string | undefined {
  if (!currentLocale().startsWith("fr")) return undefined;
  const { hours, minutes } = partsOf(seconds);
  const inHours = hours > 0 && `${hours}\u00a0h`;
  const inMinutes = (minutes > 0 || !inHours) && `${minutes}\u00a0min`;
  return [inHours, inMinutes].filter(Boolean).join("\u00a0");
}

const partsOf = (seconds: number) => ({
  hours: Math.floor(seconds / 3600),
  minutes: Math.floor(seconds / 60) % 60,
});

const twoDigits = (number: number): string => String(number).padStart(2, "0");

/** The stops of a flight in a booking: "Non-stop", "1 stop" or "2 stops". */
export const stopsText = (count: number): string =>
  count < 1 ? translate("booking_flight_non_stop") : `${count} ${countedText("flight_stop", count)}`;

/** Duration and stops of a flight that is on sale: "2h 30m, non-stop". */
export function fareDurationText(seconds: number | undefined, stops: number): string {
  if (seconds === undefined) return stopsText(stops);
  const eta = formatDurationSeconds(seconds);
  return stops < 1
    ? translate("booking_fare_selection_card_eta_non_stop", { eta })
    : countedText("booking_fare_selection_card_eta_stop", stops, { eta });
}

/** The stops of a journey at check-in, which follow its duration: " . 1 stop". */
export function formatJourneyStops(flightCount: number): string {
  const key = "check_in_journey_selection_eta_status";
  return ` . ${flightCount > 1 ? countedText(`${key}_transit`, flightCount - 1) : translate(`${key}_direct`)}`;
}

/** A text with a number. For more than one, the airline may have a text of its own. */
function countedText(key: string, count: number, params?: TextParameters): string {
  const several = `${key}_plural`;
  return translate(count > 1 && findText(several) ? several : key, { ...params, count });
}

interface NumberedFlight {
  readonly flightDesignator?: { readonly marketing?: FlightDesignator | undefined } | undefined;
}

interface JourneyFlight extends NumberedFlight {
  readonly duration: number;
  readonly layover?: number | undefined;
}

/** The numbers of a journey's flights: "ZQ52", and "ZQ52 . ZQ10" with a change. */
export const formatJourneyFlightNumbers = (flights: readonly NumberedFlight[]): string =>
  flights.map(({ flightDesignator }) => flightNumberText(flightDesignator?.marketing)).join(" . ");

/** How long a journey takes from the first departure to the last arrival: "02h 05min". */
export const formatJourneyDuration = (flights: readonly JourneyFlight[]): string =>
  formatTripDuration(flights.reduce((sum, { duration, layover = 0 }) => sum + duration + layover, 0));
