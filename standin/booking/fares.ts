import { type Currency, currencyOf } from "../config/countries";
import { fail } from "../core/failure";
import { kilometresBetween } from "../timetable/airports";
import { chance } from "../timetable/chance";
import type { Flight } from "../timetable/flights";
import { flightOfId } from "../timetable/flights";
import { type Journey, journeyOf } from "../timetable/journeys";
import type { BookedFlight } from "../trips/bookings";

export type FareCode = "ECOLIGHT" | "ECOVALUE" | "ECOFLEX" | "BUSVALUE" | "BUSFLEX" | "FIRSTFLEX";

/** What a ticket allows, and what that costs. */
export interface FareFamily {
  readonly code: FareCode;
  /** What the app searches by. */
  readonly commercialCode: string;
  readonly cabin: BookedFlight["cabin"];
  /** The engine's word for the cabin. */
  readonly cabinCode: "eco" | "business" | "first";
  readonly bookingClass: string;
  readonly factor: number;
}

/** The cheapest of each cabin comes first. */
export const fareFamilies: readonly FareFamily[] = [
  economy("ECOLIGHT", "Q", 1),
  economy("ECOVALUE", "M", 1.25),
  economy("ECOFLEX", "Y", 1.7),
  business("BUSVALUE", "D", 3.2),
  business("BUSFLEX", "J", 4),
  {
    code: "FIRSTFLEX",
    commercialCode: "CFFFIRST",
    cabin: "first",
    cabinCode: "first",
    bookingClass: "F",
    factor: 6.5,
  },
];

function economy(code: FareCode, bookingClass: string, factor: number): FareFamily {
  return { code, commercialCode: "CFFECO", cabin: "economy", cabinCode: "eco", bookingClass, factor };
}

function business(code: FareCode, bookingClass: string, factor: number): FareFamily {
  return { code, commercialCode: "CFFBUS", cabin: "business", cabinCode: "business", bookingClass, factor };
}

/** Where people sit on a flight: only the airline's own aircraft have suites, and trains have one class. */
export function cabinOn({ operator }: Flight, { cabinCode }: FareFamily): FareFamily["cabinCode"] {
  if (operator === "rail") return "eco";
  return operator === "partner" && cabinCode === "first" ? "business" : cabinCode;
}

/** The flights of an offer as they are booked. */
export const bookedFlights = ({ journey, family }: Offer): readonly BookedFlight[] =>
  journey.flights.map((flight) => {
    const cabin = cabinOn(flight, family);
    return { flight, cabin: cabin === "eco" ? "economy" : cabin };
  });

/** A journey at a fare. Its id says all there is to know, so that carts can be made of ids alone. */
export interface Offer {
  readonly journey: Journey;
  readonly family: FareFamily;
  /** The promotion code that makes it cheaper, or the members' discount. */
  readonly discountCode?: string | undefined;
}

/** What members save between some countries, all the time. */
export const MEMBER_DISCOUNT = "PELORA";
export const DISCOUNT_COUNTRIES: readonly string[] = ["GB", "FR", "DE"];

export const offerId = ({ journey, family, discountCode }: Offer): string =>
  [journey.id, family.code, discountCode].filter(Boolean).join("*");

export function offerOfId(id: string): Offer | undefined {
  const [journeyId = "", code, discountCode] = id.split("*");
  const family = fareFamilies.find((known) => known.code === code);
  const [first, ...others] = journeyId.split("+").map(flightOfId);
  const isWhole = (flights: (Flight | undefined)[]): flights is Flight[] => !flights.includes(undefined);
  return first && isWhole(others) && family
    ? { journey: journeyOf([first, ...others]), family, discountCode }
    : undefined;
}

/** How much of a currency a dollar buys. */
const RATES: Readonly<Record<Currency, number>> = {
  USD: 1,
  EUR: 0.9,
  GBP: 0.8,
  CHF: 0.9,
  SEK: 10.5,
  NOK: 10.8,
  DKK: 6.8,
  PLN: 4,
  CZK: 23,
  HUF: 360,
  RON: 4.6,
  TRY: 39,
  JPY: 150,
  CNY: 7.2,
  HKD: 7.8,
  TWD: 32,
  KRW: 1350,
  SGD: 1.35,
  MYR: 4.4,
  THB: 34,
  IDR: 16000,
  PHP: 57,
  VND: 25_500,
  INR: 85,
  LKR: 300,
  AUD: 1.5,
  NZD: 1.65,
  CAD: 1.4,
  ZAR: 18,
  AED: 3.67,
  SAR: 3.75,
  QAR: 3.64,
  KWD: 0.3,
  BHD: 0.4,
  OMR: 0.385,
  EGP: 49,
};

const isCurrency = (code: string): code is Currency => code in RATES;

const rateOf = (code: string): number =>
  isCurrency(code) ? RATES[code] : fail(400, "700110", `Nobody knows what a dollar is in ${code}`);

/** How much of one currency another one buys. */
export const exchangeRate = (from: string, to: string): number => rateOf(to) / rateOf(from);

/** What part of an adult's fare others pay. */
const SHARES: Readonly<Record<string, number>> = { CHD: 0.75, INF: 0.1 };

export const decimalsOf = (currency: string): number =>
  new Intl.NumberFormat("en", { style: "currency", currency }).resolvedOptions().maximumFractionDigits ?? 2;

/** The currency of a sale: that of the country in which the journey begins. */
export const saleCurrency = (origin: string): Currency => currencyOf(origin);

/** Whole pounds, yen by the ten and dong by the thousand: nobody reads a price to the last of five digits. */
function rounded(currency: string, dollars: number): number {
  const rate = rateOf(currency);
  const step = 10 ** Math.max(0, Math.floor(Math.log10(rate)) - 1);
  return Math.round((dollars * rate) / step) * step;
}

/** A price in dollars in another currency's smallest unit. */
export const amountIn = (currency: string, dollars: number): number =>
  rounded(currency, dollars) * 10 ** decimalsOf(currency);

/** An amount in the currency's smallest unit. */
export interface Money {
  readonly base: number;
  readonly taxes: number;
}

/** What one passenger pays. The same journey costs the same, whoever asks and whenever. */
export function fareOf(
  { journey, family, discountCode }: Offer,
  passengerType: string,
  currency: string,
): Money {
  const [from, to] = [
    journey.flights[0].departure.airport,
    (journey.flights.at(-1) as Flight).arrival.airport,
  ];
  const dollars = 45 + kilometresBetween(from, to) * 0.07;
  const demand = 0.8 + chance(`fare ${journey.id}`) * 0.6;
  const discounted = discountCode === MEMBER_DISCOUNT ? 0.9 : 0.8;
  const share = (SHARES[passengerType] ?? 1) * (discountCode ? discounted : 1);
  const price = dollars * family.factor * demand * share;
  const taxes = amountIn(currency, price * 0.22);
  return { base: amountIn(currency, price) - taxes, taxes };
}
