import { addDays, dateAt } from "../timetable/airport_time";
import type { Booking } from "./bookings";
import { bookingOf, type Plan } from "./first_bookings";

/** Cities that the member flies to for a few days, one after another. */
const cities = ["SIN", "JFK", "CDG", "FRA", "SYD", "AMS", "MAD", "LAX", "HKG", "BKK", "DEL", "NBO"];

const letters = "ABCDEFGHJKLM";

const plans = (lastOfMonth = daysUntilEndOfMonth()): readonly Plan[] => [
  { reference: "FQ1H7F", bounds: [["LHR", "FRA", 1]] },
  { reference: "FQ2S8W", bounds: [["FRA", "LHR", 2]], isSlow: true },
  {
    reference: "FQ4E9N",
    bounds: [
      ["LHR", "QVZ", lastOfMonth],
      ["QVZ", "LHR", lastOfMonth + 3],
    ],
    isLate: true,
  },
  {
    reference: "FQ3R5D",
    bounds: [
      ["LHR", "QVZ", 40],
      ["QVZ", "CGK", 42],
      ["DPS", "LHR", 50],
    ],
    change: "rescheduled",
    changedBound: 1,
  },
  ...cities.map((city, place): Plan => {
    const days = 55 + place * 12;
    return {
      reference: `FC7${letters[place]}2T`,
      bounds: [
        ["LHR", city, days],
        [city, "LHR", days + 4],
      ],
    };
  }),
];

/** The days until the end of this month, or of the next one when that is over soon. */
function daysUntilEndOfMonth(): number {
  const today = dateAt(Date.now(), "UTC");
  for (let days = 3; ; days++) if (addDays(today, days + 1).endsWith("-01")) return days;
}

/** Bookings of somebody with more coming trips than fit into a list. */
export const frequentFlyerBookings = (): Booking[] =>
  plans().map((plan) => bookingOf({ ...plan, member: "frequent" }));
