import type {
  BaggageAllowance,
  BaggagePolicyReason,
  BaggagePolicyResponse,
} from "#/booking/model/baggage_policies";
import type { BookingTraveler } from "#/booking/model/traveler";
import { tierOfNumber } from "../member/first_members";
import { kilometresBetween } from "../timetable/airports";
import type { Flight } from "../timetable/flights";
import { isElite } from "../trips/bookings";
import type { FareFamily, Offer } from "./fares";
import type { Order } from "./orders";
import { dictionariesOf } from "./served_bounds";

/** The kilometres of a flight beyond which baggage is weighed instead of counted. */
const LONG_WAY = 10_000;

/** What the fares of a cart or an order include, as their cards promise. */
export function baggagePoliciesOf(
  { travelers, offers }: Pick<Order, "travelers" | "offers">,
  language: string,
): BaggagePolicyResponse {
  const allowances = (allowanceOf: typeof checkedAllowance) =>
    offers.flatMap((offer) =>
      offer.journey.flights.flatMap((flight) =>
        travelers.flatMap((traveler) => {
          const details = allowanceOf(offer, flight, traveler);
          return details ? [allowance(flight, traveler, details)] : [];
        }),
      ),
    );
  return {
    data: {
      air: {
        bounds: offers.map(({ journey: { flights } }) => ({
          flightIds: flights.map(({ id }) => id),
          origin: { airportCode: flights[0].departure.airport.code },
          destination: { airportCode: flights.at(-1)?.arrival.airport.code },
        })),
      },
      freeCheckedBaggageAllowance: allowances(checkedAllowance),
      freeCarryOnAllowance: allowances(carryOnAllowance),
    },
    dictionaries: dictionariesOf(offers, language),
  };
}

type Details = NonNullable<BaggageAllowance["details"]>;

const allowance = (flight: Flight, { id = "" }: BookingTraveler, details: Details): BaggageAllowance => ({
  flightIds: [flight.id],
  travelerIds: [id],
  // A partner's flight follows the partner's rules.
  airlineCode: flight.operating.airlineCode,
  details,
});

const isInfant = ({ passengerTypeCode }: BookingTraveler): boolean => passengerTypeCode === "INF";

/** What each cabin lets people check in. */
const BAGS: Readonly<Record<FareFamily["cabin"], BagLimit>> = {
  economy: { pieces: 1, kilograms: 23 },
  business: { pieces: 2, kilograms: 32 },
  first: { pieces: 3, kilograms: 32 },
};

export interface BagLimit {
  readonly pieces: number;
  /** How heavy each piece can be. */
  readonly kilograms: number;
}

interface BagOwner {
  readonly isInfant: boolean;
  /** Whether their card lets them take one bag more along. */
  readonly isElite: boolean;
}

/** What people can take along by their fare and their card, whoever tells of it: the cart, the order, check-in. */
export function bagsOf({ code, cabin }: FareFamily, { isInfant, isElite }: BagOwner): BagLimit {
  const { pieces, kilograms } = isInfant ? { pieces: 1, kilograms: 10 } : BAGS[cabin];
  return { pieces: (code.endsWith("LIGHT") ? 0 : pieces) + (isElite && !isInfant ? 1 : 0), kilograms };
}

export const isWeighed = ({ departure, arrival }: Flight): boolean =>
  kilometresBetween(departure.airport, arrival.airport) > LONG_WAY;

function checkedAllowance({ family }: Offer, flight: Flight, traveler: BookingTraveler): Details | undefined {
  if (flight.operator === "rail") return { type: "piece", quantity: 2 };
  const card = { tier: tierOfNumber(traveler.frequentFlyerCard?.cardNumber) };
  const { pieces, kilograms } = bagsOf(family, { isInfant: isInfant(traveler), isElite: isElite(card) });
  if (!pieces) return { type: "piece", quantity: 0 };
  if (isWeighed(flight)) return { type: "weight", quantity: pieces * kilograms, weightUnit: "kilogram" };
  const limits = [limitsOf("checked", kilograms, flight.operator === "own" ? 158 : 140)];
  return { type: "piece", quantity: pieces, baggageCharacteristics: limits };
}

function carryOnAllowance(_: Offer, flight: Flight, traveler: BookingTraveler): Details | undefined {
  if (flight.operator === "rail") return undefined;
  if (isInfant(traveler)) return { type: "piece", quantity: 0 };
  return { type: "piece", quantity: 1, baggageCharacteristics: [limitsOf("cabin", 7, 115)] };
}

/** The engine tells each limit in both of its units. */
const limitsOf = (group: string, kilograms: number, centimetres: number): BaggagePolicyReason => ({
  reasonForIssuance: { code: "C", category: { group } },
  policyDetails: [
    limit("weight", kilograms / 0.4536, "pound"),
    limit("weight", kilograms, "kilogram"),
    limit("size", centimetres, "centimeter"),
    limit("size", centimetres / 2.54, "inch"),
  ],
});

const limit = (type: string, value: number, unit: string) => ({
  type,
  unit,
  qualifier: "maximum",
  value: String(Math.round(value)),
});
