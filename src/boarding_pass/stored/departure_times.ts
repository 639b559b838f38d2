import { parseApiDateTime } from "#/core/dates/date_texts";
import { logDebug } from "#/core/report/app_log";
import type { BoardingPassCard, BoardingPassGroup } from "./boarding_pass_records";

/** A time of day followed by an offset from UTC. */
const WITH_OFFSET = /:\d\d.*(?:z|[+-]\d\d:?(?:\d\d)?)$/i;

/**
 * The moment of a departure, from its times in the order in which they count. A time without an offset is no moment: the
 * last one stands in, by the phone's clock, when none has one.
 */
export function departureMoment(...times: readonly (string | undefined)[]): Date | undefined {
  const moments = times
    .filter((time) => time && WITH_OFFSET.test(time))
    .map((time) => parseApiDateTime(time));
  return moments.find((moment) => moment !== undefined) ?? parseApiDateTime(times.at(-1));
}

export function departureOfPass({ body, bodyAdditional }: BoardingPassCard): Date | undefined {
  const { departure } = bodyAdditional?.legs?.[0] ?? {};
  return departureMoment(
    departure?.estimatedDateTimeConsideringTimezone,
    departure?.dateTimeConsideringTimezone,
    body?.departureDateTime,
  );
}

/** The departures of groups. They stay as they are, and reading those of hundreds of flights takes a slow phone a while. */
const departures = new WeakMap<BoardingPassGroup, readonly (Date | undefined)[]>();

/** When the flights of a group's passes leave, in the order of the passes. */
export function departuresOf(group: BoardingPassGroup): readonly (Date | undefined)[] {
  const known = departures.get(group) ?? (group.boardingPasses ?? []).map(departureOfPass);
  departures.set(group, known);
  return known;
}

const THREE_HOURS = 3 * 3_600_000;

/** Whether a flight should have left three hours ago. For as long as that, its pass counts as a coming one. */
export const isPastByThreeHours = (departure: Date | undefined, now = Date.now()): boolean =>
  departure !== undefined && now - departure.getTime() >= THREE_HOURS;

/**
 * Whether all flights of a group are past. After a missed one, people have a pass for the next in the same group. Passes
 * without a time don't count.
 */
export const isPastGroup = (departures: readonly (Date | undefined)[], now = Date.now()): boolean =>
  departures.some(Boolean) &&
  departures.every((departure) => !departure || isPastByThreeHours(departure, now));

const A_DAY = 24 * 3_600_000;

/** Whether the day of a departure is over, by the clock at the airport, and the flight past. */
export function isDayOver(pass: BoardingPassCard, now = Date.now()): boolean {
  const departure = departureOfPass(pass);
  const clock = parseApiDateTime(pass.body?.departureDateTime, { stripZone: true }) ?? departure;
  if (!departure || !clock) return true;
  const untilMidnight = A_DAY - (clock.getTime() % A_DAY);
  return now - departure.getTime() >= untilMidnight && isPastByThreeHours(departure, now);
}

/**
 * Whether a group is past for so long that nothing changes about it any more. Until then, a flight may be late, or people have
 * missed it and get another.
 */
export const isLongPastGroup = (departures: readonly (Date | undefined)[], now = Date.now()): boolean =>
  isPastGroup(departures, now - A_DAY);

/**
 * Which of these departures comes next, or was the last one. After a missed flight, the old pass of a group lies before
 * the new one.
 */
export function placeOfNext(departures: readonly (Date | undefined)[], now = Date.now()): number {
  const times = departures.map((departure) => departure?.getTime());
  const known = times.filter((time) => time !== undefined);
  const coming = known.filter((time) => time >= now);
  return Math.max(0, times.indexOf(coming.length ? Math.min(...coming) : Math.max(...known)));
}

const CLOCK_TEXT = /^\d{4}-\d\d-\d\dT(?:[01]\d|2[0-3]):\d\d:\d\d(?:\.\d+)?$/;

/** What the clock at the airport shows, for sorting. Nothing for a text of any other form. */
export function parseBoardingPassDateTime(text: string | undefined): Date | undefined {
  if (!text) return undefined;
  const time = CLOCK_TEXT.test(text) ? parseApiDateTime(text, { stripZone: true }) : undefined;
  if (!time) logDebug(`Invalid datetime format: ${text}`);
  return time;
}

/** Sorts groups by the first pass of each. Those without a time come first. */
export function sortGroupsByDeparture(groups: readonly BoardingPassGroup[]): BoardingPassGroup[] {
  const timeOf = ({ boardingPasses }: BoardingPassGroup) =>
    parseBoardingPassDateTime(boardingPasses?.[0]?.body?.departureDateTime)?.getTime() ??
    Number.MIN_SAFE_INTEGER;
  return groups
    .map((group) => ({ group, time: timeOf(group) }))
    .sort((one, other) => one.time - other.time)
    .map(({ group }) => group);
}
