/**
 * A date is a text such as "2027-03-01", the clock at an airport one such as "2027-03-01T08:10:00". Instants are
 * milliseconds since 1970.
 */
const DAY = 86_400_000;
const MINUTE = 60_000;

export const addDays = (date: string, days: number): string =>
  new Date(Date.parse(date) + days * DAY).toISOString().slice(0, 10);

/** The day of the week, from 0 for Sunday to 6. */
export const weekday = (date: string): number => new Date(date).getUTCDay();

/** What the clock in a zone shows. */
export const clockAt = (instant: number, zone: string): string =>
  new Date(instant + offsetAt(instant, zone) * MINUTE).toISOString().slice(0, 19);

export const dateAt = (instant: number, zone: string): string => clockAt(instant, zone).slice(0, 10);

/** What the clock in a zone shows, with the zone's offset, such as "2027-03-01T08:10:00+02:00". */
export function zonedClockAt(instant: number, zone: string): string {
  const offset = offsetAt(instant, zone);
  const [hours, minutes] = [Math.trunc(Math.abs(offset) / 60), Math.abs(offset) % 60];
  const digits = [hours, minutes].map((part) => String(part).padStart(2, "0")).join(":");
  return `${clockAt(instant, zone)}${offset < 0 ? "-" : "+"}${digits}`;
}

/** The instant at which the clock in a zone shows this text. */
export function instantOf(clock: string, zone: string): number {
  const asUtc = Date.parse(`${clock}Z`);
  const near = asUtc - offsetAt(asUtc, zone) * MINUTE;
  return asUtc - offsetAt(near, zone) * MINUTE;
}

/** Offsets by zone and day since 1970, where clocks don't change on that day: a year of fares asks for thousands of times. */
const steadyOffsets = new Map<string, number | undefined>();

/** How many minutes a zone is ahead of UTC. */
function offsetAt(instant: number, zone: string): number {
  const day = Math.floor(instant / DAY);
  const key = `${zone} ${day}`;
  if (!steadyOffsets.has(key)) {
    const offset = readOffset(day * DAY, zone);
    steadyOffsets.set(key, offset === readOffset((day + 1) * DAY, zone) ? offset : undefined);
  }
  return steadyOffsets.get(key) ?? readOffset(instant, zone);
}

const formats = new Map<string, Intl.DateTimeFormat>();

function readOffset(instant: number, zone: string): number {
  const format =
    formats.get(zone) ?? new Intl.DateTimeFormat("en", { timeZone: zone, timeZoneName: "longOffset" });
  formats.set(zone, format);
  const [, sign, hours, minutes] = /GMT([+-])(\d\d):(\d\d)/.exec(format.format(instant)) ?? [];
  return sign ? Number(`${sign}1`) * (Number(hours) * 60 + Number(minutes)) : 0;
}
