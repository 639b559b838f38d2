import type { PassengerType } from "#/travel/lists/passenger_types";
import { addDays, clockAt, dateAt, zonedClockAt } from "../../timetable/airport_time";
import { type Flight, flightsBetween, type Stop } from "../../timetable/flights";
import type { BookedFlight, BookedTraveller, Booking } from "../../trips/bookings";
import { ticketNumber } from "../../trips/ticket_number";

/** What is special about the check-in of a booking. */
export interface CheckInCase {
  /** Travellers who are checked in when the airline opens, each with the number of flights that it holds for. */
  readonly accepted?: readonly number[];
  readonly standBy?: boolean;
  /** The first traveller has a seat and a lounge to pay for. */
  readonly isUnpaid?: boolean;
  /** Whether lounges can't be bought or changed, whoever has one. */
  readonly isLoungeBlocked?: boolean;
  /** The first traveller has paid for a lounge on the last flight. */
  readonly hasPaidLounge?: boolean;
  /** Whether there are only confirmations, whoever is checked in. */
  readonly hasNoBoardingPasses?: boolean;
  readonly isRuleBlocked?: boolean;
  readonly hasNoLink?: boolean;
  readonly hasFixedContacts?: boolean;
  /** The place of a traveller whom the airline wants to see at the airport. */
  readonly inhibited?: number;
  /** The place of a traveller whose passes may not be printed. */
  readonly unprintable?: number;
  /** The place of a traveller who gets passes only at the gate: all windows have closed. */
  readonly late?: number;
  /** What becomes of the journeys with each retrieval. */
  readonly retrievals?: "change places" | "the first is gone at the second";
}

interface Plan extends CheckInCase {
  readonly reference: string;
  /** In how many hours each journey leaves. Check-in is open from 48 hours to 90 minutes before. */
  readonly leavesIn: readonly number[];
  /** Airports on the way of the first journey. The others go back and forth. */
  readonly way?: readonly string[];
  readonly travellers?: readonly PassengerType[];
  readonly hasAllContacts?: boolean;
  /** Who flies in the place of the partner. */
  readonly partner?: BookedFlight["flight"]["operating"];
  /** Whether everybody is checked in for all flights. */
  readonly isCheckedIn?: boolean;
}

const two = ["ADT", "ADT"] as const;
const nine = Array.from({ length: 9 }, (): PassengerType => "ADT");
const OVER_HUB = ["LHR", "QVZ", "SIN"];

/** The README of check-in tells what each is good for. */
const plans: readonly Plan[] = [
  { reference: "GJ4W7N", leavesIn: [1, 2, 53, 120], travellers: two },
  {
    reference: "GC3H8D",
    leavesIn: [20],
    way: OVER_HUB,
    travellers: ["ADT", "ADT", "ADT", "ADT"],
    accepted: [2, 1],
    isUnpaid: true,
    inhibited: 3,
  },
  {
    reference: "GL2M7D",
    leavesIn: [20],
    way: OVER_HUB,
    travellers: ["ADT", "ADT", "INF"],
    accepted: [2, 2, 2],
  },
  {
    reference: "GL4B8K",
    leavesIn: [20],
    way: OVER_HUB,
    travellers: two,
    accepted: [2, 2],
    isUnpaid: true,
    isLoungeBlocked: true,
  },
  {
    reference: "GL6P3N",
    leavesIn: [20],
    way: ["DEL", "QVZ", "LHR"],
    travellers: ["ADT", "ADT", "INF"],
    accepted: [2, 2, 2],
    hasPaidLounge: true,
  },
  {
    reference: "GL9F4T",
    leavesIn: [20],
    way: ["LHR", "QVZ", "SIN", "QVZ", "LHR"],
    travellers: nine,
    accepted: nine.map(() => 4),
    isUnpaid: true,
  },
  { reference: "GB6S3Y", leavesIn: [20], accepted: [1], standBy: true },
  { reference: "GB9R5K", leavesIn: [20], travellers: two, isRuleBlocked: true },
  { reference: "GV8N2L", leavesIn: [20], way: ["LAX", "DEN"], hasNoLink: true },
  { reference: "GT5F2R", leavesIn: [20], way: ["MAN", "LHR", "QVZ"] },
  { reference: "GT7M4B", leavesIn: [20], way: ["QVZ", "LHR", "MAN", "QVZ"], accepted: [1] },
  { reference: "GF6T2N", leavesIn: [20], travellers: ["ADT", "C15", "CHD", "INF"], hasAllContacts: true },
  { reference: "GX5C9K", leavesIn: [20], travellers: two, hasFixedContacts: true },
  { reference: "GD4B6Q", leavesIn: [20], accepted: [1], hasNoBoardingPasses: true },
  { reference: "GK3F8M", leavesIn: [20], travellers: ["ADT", "ADT", "INF"], accepted: [1, 1, 1] },
  { reference: "GK9N4T", leavesIn: [20], travellers: nine, accepted: nine.map(() => 1) },
  { reference: "GR8S3W", leavesIn: [20, 40], travellers: two, retrievals: "change places" },
  { reference: "GR2G5H", leavesIn: [20, 40], travellers: two, retrievals: "the first is gone at the second" },
  {
    reference: "GV3D7F",
    leavesIn: [20],
    way: ["LHR", "QVZ", "DEL"],
    travellers: ["ADT", "ADT", "CHD"],
    hasAllContacts: true,
  },
  { reference: "GN4J9P", leavesIn: [20, 26, 32, 38], travellers: nine, hasAllContacts: true },
  {
    reference: "PB5R8K",
    leavesIn: [5, 30],
    travellers: ["ADT", "ADT", "ADT"],
    isCheckedIn: true,
    unprintable: 1,
    late: 2,
  },
  { reference: "PB9N4F", leavesIn: [5, 30], way: OVER_HUB, travellers: nine, isCheckedIn: true },
  {
    reference: "GQ6R2D",
    leavesIn: [20],
    way: ["QVZ", "LAX", "DEN"],
    partner: { airlineCode: "QR", airlineName: "Quillon Air", flightNumber: "612" },
  },
];

/** Bookings whose check-in has something special, at whatever hour the airline opens. */
export const caseBookings = (): Booking[] => plans.map(bookingOf);

const NAMES = ["Ada", "Robin", "Kit", "Sasha", "Alex", "Noor", "Jules", "Toni", "Mika"];

function bookingOf(plan: Plan): Booking {
  const {
    reference,
    leavesIn,
    way = ["LHR", "QVZ"],
    travellers = ["ADT"],
    hasAllContacts,
    partner,
    isCheckedIn = false,
    ...rest
  } = plan;
  return {
    reference,
    bookedAt: Date.now() - 90 * 86_400_000,
    checkInCase: rest,
    isCheckedIn,
    travellers: travellers.map(
      (type, place): BookedTraveller => ({
        firstName: NAMES[place] ?? "",
        lastName: "Marlow",
        type,
        ticket: ticketNumber(reference, place),
        ...(type === "INF" && { adult: 0 }),
        ...((place === 0 || hasAllContacts) &&
          !rest.hasFixedContacts && {
            email: `${NAMES[place]}.marlow@example.com`.toLowerCase(),
            phone: { countryCode: "44", number: `770090014${place}` },
          }),
        ...(rest.standBy && { staffCategory: "SA" }),
      }),
    ),
    bounds: leavesIn.map((hours, turn) => flightsOn(turn % 2 ? way.toReversed() : way, hours, partner)),
  };
}

const MINUTE = 60_000;
const CHANGE = 90 * MINUTE;

/** Ordinary flights, moved to leave when the case wants them to. */
function flightsOn(way: readonly string[], hours: number, partner: Plan["partner"]): BookedFlight[] {
  // Flights leave at whole minutes.
  let at = Math.ceil(Date.now() / MINUTE) * MINUTE + hours * 60 * MINUTE;
  return way.slice(1).map((destination, place): BookedFlight => {
    const flight = moved(findFlight(way[place] ?? "", destination, at), at);
    at = flight.arrival.at + CHANGE;
    const isReplaced = partner && flight.operator === "partner";
    return { cabin: "economy", flight: isReplaced ? { ...flight, operating: partner } : flight };
  });
}

/** The first flight of the day, or of the next ones: not all fly each day. */
function findFlight(origin: string, destination: string, at: number): Flight {
  const today = dateAt(at, "UTC");
  for (let days = 0; days < 7; days += 1) {
    const [flight] = flightsBetween(origin, destination, addDays(today, days));
    if (flight) return flight;
  }
  throw new Error(`Nobody flies from ${origin} to ${destination}`);
}

/** At an hour of its own, a flight has a number of its own, too: nobody else's has its status. */
function moved(flight: Flight, at: number): Flight {
  const number = 9000 + (flight.number % 1000);
  const flightNumber = String(number);
  const { marketing, operating, departure, arrival } = flight;
  return {
    ...flight,
    id: `ZQ${number}-${flight.date}`,
    number,
    marketing: { ...marketing, flightNumber },
    operating: flight.operator === "own" ? { ...operating, flightNumber } : operating,
    departure: stopAt(departure, at),
    arrival: stopAt(arrival, at + flight.minutes * MINUTE),
  };
}

const stopAt = (stop: Stop, at: number): Stop => ({
  ...stop,
  at,
  clock: clockAt(at, stop.airport.zone),
  zonedClock: zonedClockAt(at, stop.airport.zone),
});
