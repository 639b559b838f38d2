import { addDays, dateAt } from "../timetable/airport_time";
import type { Booking } from "./bookings";
import { bookingOf, type Plan } from "./first_bookings";

/** Cities that the member flies to one after another, so many days apart. */
const cities = ["SIN", "JFK", "CDG", "FRA", "SYD", "AMS", "MAD", "LAX", "HKG", "BKK", "DEL", "NBO"];
const COMING_EACH = 12;
/** Even the first of the flown ones lies in the year whose elite points count. */
const FLOWN_EACH = 24;

const letters = "ABCDEFGHJKLM";

const plans = (): readonly Plan[] => [
  { reference: "FQ1H7F", bounds: [["LHR", "FRA", 1]] },
  { reference: "FQ2S8W", bounds: [["LHR", "AMS", 2]], isSlow: true },
  {
    reference: "FQ3R5D",
    bounds: [
      ["LHR", "QVZ", 20],
      ["QVZ", "CGK", 22],
      ["DPS", "LHR", 30],
    ],
    change: "rescheduled",
    changedBound: 1,
  },
  { reference: "FQ4E9N", bounds: [["QVZ", "SIN", daysUntilEndOfMonth()]], isLate: true },
  ...cities.map((city, place) => ({
    reference: `FC7${letters[place]}2T`,
    bounds: [["QVZ", city, 5 + place * COMING_EACH]] as const,
  })),
  ...cities.map((city, place) => ({
    reference: `FP7${letters[place]}2T`,
    bounds: [["QVZ", city, -8 - place * FLOWN_EACH]] as const,
  })),
];

/** The days until the end of this month, or of the next one when that is over soon. */
function daysUntilEndOfMonth(): number {
  const today = dateAt(Date.now(), "UTC");
  for (let days = 3; ; days++) if (addDays(today, days + 1).endsWith("-01")) return days;
}

/** Bookings of somebody with more trips than fit into a list. */
export const frequentFlyerBookings = (): Booking[] =>
  plans().map((plan) => bookingOf({ ...plan, member: "frequent" }));
