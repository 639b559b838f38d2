import { HOLD } from "../booking/extras";
import { FEES } from "../booking/fare_conditions";
import { amountIn, fareOf, type Offer } from "../booking/fares";
import { amountDue, type Order, orders } from "../booking/orders";
import { currencyOfSale } from "../booking/served_bounds";
import type { Call } from "../core/call";
import { memberOf } from "../member/members";
import type { Flight } from "../timetable/flights";
import { type Journey, journeysBetween, SHORTEST_CHANGE } from "../timetable/journeys";
import { isByAirline, leavesAt } from "./arranged_status";
import type { BookedFlight, Booking } from "./bookings";
import { offersOf } from "./purchases";
import { premiumsReturned } from "./returned_insurance";

const HOUR = 3_600_000;
/** How long before a departure people can no longer change or cancel a booking themselves. */
export const SETTLED_BEFORE = 3 * HOUR;

/** Whether there is time left to change or cancel a direction. */
export const canStillChange = (call: Call, flights: readonly BookedFlight[]): boolean =>
  flights[0] !== undefined &&
  leavesAt(call, flights[0].flight) > Date.now() + (isByAirline(call, flights) ? 0 : SETTLED_BEFORE);

/** Whether the fare of a direction can be changed, or the airline has changed it first. */
export function canChooseAnother(call: Call, booking: Booking, place: number): boolean {
  const flights = booking.bounds[place] ?? [];
  const family = offersOf(call.browser, booking)[place]?.family;
  const isFlexible =
    isByAirline(call, flights) || (family !== undefined && FEES[family.code].change !== undefined);
  const isCancelled = flights.some(({ change }) => change === "cancelled");
  return isFlexible && !isCancelled && !booking.heldUntil && canStillChange(call, flights);
}

export const isHeld = ({ heldUntil = 0 }: Booking): boolean => heldUntil > Date.now();

/**
 * Whether a booking can be cancelled: while there is time left before its first flight, unless the airline has cancelled all of
 * its flights or it has ended unpaid.
 */
export const canBeCancelled = (call: Call, { bounds, heldUntil }: Booking): boolean =>
  canStillChange(call, bounds[0] ?? []) &&
  (heldUntil === undefined || heldUntil > Date.now()) &&
  !bounds.flat().every(({ change }) => change === "cancelled");

/** Points stand in the place of a currency, for tickets that a member has bought with them. */
export const POINTS = "points";

/** What a member has paid with points: the booking and the movement of points have the same moment. */
function pointsPaid({ browser }: Call, { member, bookedAt }: Booking): number {
  const { movements = [] } = member ? memberOf(browser, member) : {};
  return -(movements.find(({ at, points }) => at === bookedAt && points < 0)?.points ?? 0);
}

/** What people pay or get, in the smallest unit of the currency in which they have bought their tickets. */
export interface Sum {
  readonly amount: number;
  readonly currency: string;
}

const isOfInfant = ({ type }: Booking["travellers"][number]): boolean => type === "INF";

const fareFor = ({ travellers }: Booking, offer: Offer, currency: string): number =>
  travellers
    .map(({ type }) => fareOf(offer, type, currency))
    .reduce((sum, { base, taxes }) => sum + base + taxes, 0);

const faresFor = (booking: Booking, offers: readonly Offer[], currency: string): number =>
  offers.reduce((sum, offer) => sum + fareFor(booking, offer, currency), 0);

const feeFor = ({ travellers }: Booking, dollars: number, currency: string): number =>
  travellers.filter((traveller) => !isOfInfant(traveller)).length * amountIn(currency, dollars);

/** What is still to be paid for a booking on hold. Who pays for all of it at once needs no time to think. */
export function dueFor(call: Call, booking: Booking): Sum {
  const offers = offersOf(call.browser, booking);
  const currency = currencyOfSale(offers);
  const order = call.memory(orders).get(booking.reference);
  if (order) return { currency, amount: amountDue(order.payments.length ? order : withoutHold(order)) };
  return { currency, amount: faresFor(booking, offers, currency) };
}

export const withoutHold = (order: Order): Order => ({
  ...order,
  services: order.services.filter(({ type }) => type !== HOLD.code),
});

/** What it costs to fly in one direction on another journey: the fee of the fare, and what that journey costs more. Nothing if it can't be changed. */
export function priceOfChange(
  call: Call,
  booking: Booking,
  place: number,
  journey: Journey,
): Sum | undefined {
  const offers = offersOf(call.browser, booking);
  const offer = offers[place];
  const currency = currencyOfSale(offers);
  // The same way costs as many points on any day.
  if (isByAirline(call, booking.bounds[place] ?? []) || pointsPaid(call, booking))
    return { amount: 0, currency };
  const { change } = FEES[offer?.family.code ?? "ECOLIGHT"];
  if (!offer || change === undefined) return undefined;
  return {
    amount: feeFor(booking, change, currency) + dearerBy(booking, offer, journey, currency),
    currency,
  };
}

const dearerBy = (booking: Booking, offer: Offer, journey: Journey, currency: string): number =>
  Math.max(0, fareFor(booking, { ...offer, journey }, currency) - fareFor(booking, offer, currency));

/** Whether people pay for the tickets of another journey. All others keep theirs, and get back what these have cost. */
export function needsNewTickets(call: Call, booking: Booking, place: number, journey: Journey): boolean {
  const offers = offersOf(call.browser, booking);
  const offer = offers[place];
  return (
    !isByAirline(call, booking.bounds[place] ?? []) &&
    offer !== undefined &&
    dearerBy(booking, offer, journey, currencyOfSale(offers)) > 0
  );
}

/**
 * What people get back when they cancel: the fares that can be given back, without their fee, and an insurance that they still can
 * return. Whom the airline wants on other flights gets back all that they have paid.
 */
export function refundOf(call: Call, booking: Booking): Sum {
  const offers = offersOf(call.browser, booking);
  const currency = currencyOfSale(offers);
  const points = pointsPaid(call, booking);
  if (points) return { amount: points, currency: POINTS };
  if (booking.heldUntil) return { amount: 0, currency };
  if (booking.bounds.some((flights) => isByAirline(call, flights))) {
    const payments = call.memory(orders).get(booking.reference)?.payments;
    const paid = payments?.reduce((sum, { amount }) => sum + amount, 0);
    return { amount: paid ?? faresFor(booking, offers, currency), currency };
  }
  const returned = offers.filter(({ family }) => FEES[family.code].refund !== undefined);
  const fee = Math.max(0, ...returned.map(({ family }) => FEES[family.code].refund ?? 0));
  const amount = faresFor(booking, returned, currency) - feeFor(booking, fee, currency);
  return { amount: Math.max(0, amount) + (premiumsReturned(call, booking) ?? 0), currency };
}

/** The journeys of a day over the same airports, between the directions before and after. So all that people have bought goes with them. */
export function journeysInPlaceOf({ bounds }: Booking, place: number, date: string): readonly Journey[] {
  const flights = bounds[place] ?? [];
  const [first, last] = [flights[0]?.flight.departure.airport, flights.at(-1)?.flight.arrival.airport];
  if (!first || !last) return [];
  const arrived = bounds[place - 1]?.at(-1)?.flight.arrival.at ?? 0;
  const earliest = Math.max(Date.now() + SETTLED_BEFORE, arrived + SHORTEST_CHANGE);
  const latest = (bounds[place + 1]?.[0]?.flight.departure.at ?? Number.POSITIVE_INFINITY) - SHORTEST_CHANGE;
  const way = (all: readonly Flight[]) =>
    all.map(({ arrival, operator }) => arrival.airport.code + operator).join();
  const present = flights.map(({ flight }) => flight);
  return journeysBetween(first.code, last.code, date)
    .filter((journey) => way(journey.flights) === way(present))
    .filter((journey) => journey.flights[0].id !== present[0]?.id)
    .filter(
      (journey) =>
        journey.flights[0].departure.at > earliest && (journey.flights.at(-1)?.arrival.at ?? 0) < latest,
    );
}
