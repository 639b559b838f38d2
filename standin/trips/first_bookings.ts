import type { PassengerType } from "#/travel/lists/passenger_types";
import { contactOfMember, nameOfMember, numberOfMember, tierOfMember } from "../member/first_members";
import { addDays, dateAt } from "../timetable/airport_time";
import { journeysBetween } from "../timetable/journeys";
import type { Operator } from "../timetable/network";
import type { BookedFlight, BookedTraveller, Booking } from "./bookings";
import { ticketNumber } from "./ticket_number";

export interface Plan extends Partial<Pick<Booking, "isGone" | "isSlow" | "staysListed">> {
  readonly reference: string;
  readonly member?: string;
  /** The last name for a booking that lies in no account. */
  readonly lastName?: string;
  /** Each direction: from where, to where, and how many days from today. */
  readonly bounds: readonly (readonly [origin: string, destination: string, days: number])[];
  readonly travellers?: number;
  /** Children and infants who come along with the travellers. */
  readonly young?: readonly PassengerType[];
  readonly staffCategory?: string;
  readonly cabin?: BookedFlight["cabin"];
  readonly change?: BookedFlight["change"];
  /** The place of the only bound that the change is about. */
  readonly changedBound?: number;
  /** Whether to take the last flight of the day, in place of one in daylight. */
  readonly isLate?: boolean;
  /** Who flies a part of the way. */
  readonly by?: Operator;
  /** In how many hours an unpaid booking ends. */
  readonly heldFor?: number;
}

/** The README tells what each is good for. */
const plans: readonly Plan[] = [
  {
    reference: "K4TR7M",
    member: "gold",
    travellers: 2,
    bounds: [
      ["LHR", "SIN", 1],
      ["SIN", "LHR", 9],
    ],
  },
  {
    reference: "LB4K8S",
    member: "gold",
    bounds: [
      ["LHR", "LIS", 17],
      ["LIS", "LHR", 21],
    ],
  },
  { reference: "PW2X9C", member: "cases", bounds: [["QVZ", "CDG", 3]] },
  {
    reference: "HJ6L3V",
    member: "cases",
    bounds: [
      ["LHR", "QVZ", 6],
      ["QVZ", "CGK", 8],
      ["DPS", "LHR", 15],
    ],
  },
  {
    reference: "N8QD5F",
    member: "cases",
    bounds: [
      ["LHR", "BKK", -4],
      ["BKK", "LHR", 7],
    ],
  },
  { reference: "CX7B2K", member: "cases", bounds: [["LHR", "JFK", 10]], change: "cancelled" },
  { reference: "RP3M8W", member: "cases", bounds: [["LHR", "FRA", 13]], change: "cancelledWithReplacement" },
  {
    reference: "TK5H9D",
    member: "cases",
    bounds: [
      ["LHR", "SYD", 16],
      ["SYD", "LHR", 37],
    ],
    change: "rescheduled",
  },
  { reference: "HD9V4L", member: "cases", bounds: [["LHR", "NBO", 25]], heldFor: 26 },
  { reference: "QM2F6R", member: "cases", bounds: [["QVZ", "MAN", 34]], by: "rail" },
  { reference: "VL8C3N", member: "cases", bounds: [["QVZ", "DEN", 47]], by: "partner" },
  {
    reference: "BZ4W7T",
    member: "cases",
    cabin: "business",
    bounds: [
      ["MAN", "HKG", 60],
      ["HKG", "MAN", 72],
    ],
  },
  { reference: "FS6P2J", member: "cases", cabin: "first", travellers: 5, bounds: [["LHR", "HKG", 95]] },
  { reference: "GN9K4X", member: "cases", bounds: [["LHR", "AMS", 120]], isGone: true },
  { reference: "PT3D8H", member: "cases", bounds: [["LHR", "MAD", -40]] },
  { reference: "PT7L5M", member: "cases", bounds: [["LHR", "DEL", -330]] },
  { reference: "PT2R9B", member: "cases", staysListed: true, bounds: [["LHR", "JNB", -420]] },
  { reference: "XH6T3C", member: "cases", bounds: [["LHR", "ORD", 20]], heldFor: -5 },
  { reference: "482913", member: "platinum", travellers: 2, bounds: [["LHR", "QVZ", 2]] },
  { reference: "SU7M4E", member: "platinum", cabin: "first", bounds: [["QVZ", "LHR", 21]] },
  { reference: "OK3F8B", member: "blue", bounds: [["LHR", "LOS", 5]] },
  { reference: "VD6C2S", member: "silver", bounds: [["CDG", "QVZ", 12]] },
  { reference: "RD4J9A", member: "slow", bounds: [["LHR", "MEL", 18]] },
  { reference: "GU5E8T", lastName: "Marlow", bounds: [["LHR", "QVZ", 1]] },
  {
    reference: "GF4N8B",
    lastName: "Marlow",
    travellers: 2,
    young: ["CHD", "INF"],
    bounds: [
      ["LHR", "QVZ", 1],
      ["QVZ", "LHR", 2],
    ],
  },
  { reference: "GB5N3R", lastName: "Obrien", bounds: [["LHR", "QVZ", 1]] },
  { reference: "GJ8S4M", lastName: "Smith Jones", bounds: [["LHR", "QVZ", 1]] },
  { reference: "GP7R2K", lastName: "Marlow", bounds: [["QVZ", "DEN", 1]], by: "partner" },
  { reference: "GV6T9C", lastName: "Marlow", bounds: [["LAX", "DEN", 1]], by: "partner" },
  { reference: "GT3V9J", lastName: "Marlow", travellers: 2, bounds: [["QVZ", "MAN", 1]], by: "rail" },
  { reference: "GS2K8W", lastName: "Marlow", staffCategory: "SA", bounds: [["LHR", "QVZ", 1]] },
  { reference: "GN6H5C", lastName: "Marlow", travellers: 9, bounds: [["MAN", "SYD", 1]] },
  {
    reference: "GU2K6Y",
    lastName: "Marlow",
    travellers: 3,
    bounds: [
      ["MAN", "DPS", 29],
      ["DPS", "MAN", 43],
    ],
  },
];

/** What people have booked when the airline opens for a browser. */
export const firstBookings = (): Booking[] => plans.map(bookingOf);

export function bookingOf({
  reference,
  member,
  lastName = "",
  travellers = 1,
  young = [],
  staffCategory,
  heldFor,
  isGone,
  isSlow,
  staysListed,
  ...plan
}: Plan): Booking {
  const now = Date.now();
  const [first, last] = member ? nameOfMember(member) : ["Ada", lastName];
  const types = [...Array.from({ length: travellers }, (): PassengerType => "ADT"), ...young];
  return {
    reference,
    bookedAt: now - 90 * 86_400_000,
    ...(member && { member }),
    travellers: types.map(
      (type, place): BookedTraveller => ({
        firstName: [first, ...COMPANIONS][place] ?? "",
        lastName: last,
        type,
        ticket: ticketNumber(reference, place),
        ...(type === "INF" && { adult: 0 }),
        ...(place === 0 && {
          ...(member
            ? contactOfMember(member)
            : {
                email: `${first}.${last}@example.com`.toLowerCase().replaceAll(" ", ""),
                phone: { countryCode: "44", number: "7700900142" },
              }),
          ...(member && {
            card: { airlineCode: "ZQ", number: numberOfMember(member), tier: tierOfMember(member) },
          }),
        }),
        staffCategory,
      }),
    ),
    bounds: plan.bounds.map((bound, place) => {
      const isChanged = plan.changedBound === undefined || plan.changedBound === place;
      return flightsOf(bound, isChanged ? plan : { ...plan, change: undefined });
    }),
    ...(heldFor && { heldUntil: now + heldFor * 3_600_000 }),
    ...(isGone && { isGone }),
    ...(isSlow && { isSlow }),
    ...(staysListed && { staysListed }),
  };
}

const COMPANIONS = ["Robin", "Kit", "Sasha", "Alex", "Noor", "Jules", "Toni", "Mika"];

/** The shortest journey that begins in daylight. */
function flightsOf(
  [origin, destination, days]: Plan["bounds"][number],
  {
    by,
    cabin = "economy",
    change,
    isLate,
  }: Pick<Plan, "by" | "cabin" | "isLate"> & {
    readonly change?: BookedFlight["change"] | undefined;
  },
): BookedFlight[] {
  const date = addDays(dateAt(Date.now(), "UTC"), days);
  const journeys = journeysBetween(origin, destination, date)
    .filter(({ flights }) => !by || flights.some(({ operator }) => operator === by))
    .filter(({ flights }) => flights[0].departure.clock.slice(11) > "08")
    .sort((one, other) => one.minutes - other.minutes);
  const clockOf = ({ flights }: (typeof journeys)[number]) => flights[0].departure.clock.slice(11);
  const [journey] = isLate
    ? journeys.sort((one, other) => (clockOf(one) < clockOf(other) ? 1 : -1))
    : journeys;
  if (!journey) throw new Error(`Nobody flies from ${origin} to ${destination} on ${date}`);
  return journey.flights.map((flight) => ({ flight, cabin, ...(change && { change }) }));
}
