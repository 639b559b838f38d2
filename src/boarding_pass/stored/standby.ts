import * as v from "valibot";
import type { JourneyNews } from "#/checkin/service/journey_news";
import { readCalendarDay } from "#/core/dates/calendar_days";
import { hashOf } from "#/core/hash_of";
import { followedEntry } from "#/core/store/followed_entry";
import { localEntry } from "#/core/store/local_entry";
import { capitals } from "./pass_identity";

/** How many people wait for a seat on a flight, and until when. Nothing here tells of a booking: each flight is a number. */
const Standby = v.record(v.string(), v.object({ people: v.number(), until: v.number() }));

/** The people on standby. They have no pass, and can do no more about it. */
const standby = followedEntry(localEntry("phone", "people_on_standby", Standby));

interface Departure {
  readonly airportCode?: string | undefined;
  readonly dateTime?: string | undefined;
}

const nameOf = (booking: string, { airportCode = "", dateTime }: Departure = {}): string =>
  hashOf([capitals(booking), airportCode, readCalendarDay(dateTime)].join());

/** How many people of a booking were on standby for a flight when check-in was asked last. */
export const countOnStandby = (booking: string, departure: Departure | undefined): number =>
  standby.read()?.[nameOf(booking, departure)]?.people ?? 0;

const TWO_DAYS = 2 * 86_400_000;

export async function noteStandby({ journeys }: JourneyNews): Promise<void> {
  const told = journeys.flatMap(({ flights, journeyElements }) =>
    flights.map(({ id, departure }) => {
      const elements = journeyElements.filter(({ flightId }) => flightId === id);
      const people = elements.filter(({ checkInStatus }) => checkInStatus === "standBy").length;
      const until = Date.parse(departure?.dateTime ?? "") + TWO_DAYS;
      return [nameOf(elements[0]?.orderId ?? "", departure), { people, until }] as const;
    }),
  );
  const before = standby.read() ?? {};
  const all = Object.entries({ ...before, ...Object.fromEntries(told) });
  const after = Object.fromEntries(all.filter(([, { people, until }]) => people && until > Date.now()));
  if (JSON.stringify(after) !== JSON.stringify(before)) await standby.write(after);
}
