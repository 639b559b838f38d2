import type { CartContacts } from "#/booking/model/contacts";
import type { BookingOrder } from "#/booking/model/order";
import type { OrderInsurance, OrderSeat, OrderService } from "#/booking/model/order_lines";
import type { BookingTraveler } from "#/booking/model/traveler";
import { slot } from "../core/browsers";
import type { Call } from "../core/call";
import { fail } from "../core/failure";
import { bookings, findBooking } from "../trips/bookings";
import { HOLD } from "./extras";
import { amountIn, decimalsOf, exchangeRate, type Offer } from "./fares";
import { currencyOfSale, priceFor, unitPricesFor } from "./served_bounds";

/** What people have paid for an order. */
export interface Payment {
  /** What people have paid, in the smallest unit of the order's currency. */
  readonly amount: number;
  readonly at: number;
  /** Whether people have paid only the fee for the hold. */
  readonly isForHold: boolean;
  /** The currency in which people have paid, if not the order's. */
  readonly currency?: string | undefined;
}

/** What the engine knows of a booking beyond what the trips services tell. */
export interface Order {
  readonly id: string;
  readonly lastName: string;
  readonly travelers: readonly BookingTraveler[];
  offers: readonly Offer[];
  readonly contacts: CartContacts | undefined;
  readonly bookingOptions: BookingOrder["bookingOptions"];
  services: readonly OrderService[];
  seats: readonly OrderSeat[];
  insurances: readonly OrderInsurance[];
  /** Until when the order has to be paid, also when people want time to think. */
  readonly heldUntil: number;
  readonly payments: Payment[];
  /** How often the latest payment has been confirmed. */
  confirmations: number;
  /** How often the order has been read: some flights change in between. */
  reads: number;
  /** Whether the order has taken the place of another. */
  readonly isReplacement?: boolean;
  /** Whether something has been removed. */
  hasLost?: boolean;
  /** Whether what was to take the place of something removed has been refused, as the order's last name asks for. */
  wasHalfway?: boolean;
  /** Seats sold to others while people were choosing. */
  soldSeats?: readonly string[];
  /** Whether the answer to an addition has got lost, as the order's last name asks for. */
  wasUnheard?: boolean;
}

export const orders = slot(() => new Map<string, Order>());

/** Last names that make the calls of an order fail. */
const TROUBLES: Readonly<Record<string, string>> = {
  EXPIRED: "700230",
  REFUSED: "700172",
  SOLDOUT: "700315",
};

export async function orderOf(call: Call, id: string): Promise<Order> {
  const lastName = String(call.query.lastName ?? "");
  await beInTrouble(call, lastName);
  dropUnpaid(call, id);
  const booking = findBooking(call.browser, id, lastName);
  return (
    (booking && call.memory(orders).get(booking.reference)) ?? fail(404, "700120", "There is no such order")
  );
}

/** The order for calls that don't send the last name along. */
export function orderById(call: Call, id: string): Order {
  dropUnpaid(call, id);
  return call.memory(orders).get(id) ?? fail(404, "700120", "There is no such order");
}

/** The airline drops what nobody has paid in time. */
export function dropUnpaid(call: Call, id: string): void {
  const { heldUntil = Number.POSITIVE_INFINITY } = call.memory(bookings).get(id) ?? {};
  if (heldUntil <= Date.now()) forgetOrder(call, id);
}

export async function beInTrouble(call: Call, lastName: string): Promise<void> {
  const trouble = lastName.toUpperCase();
  if (trouble === "TIMEOUT") await call.connection.staySilent();
  const code = TROUBLES[trouble];
  if (code) fail(400, code, "The engine refuses, as this last name asks for");
}

/** Orders deleted or replaced since: only the desk still tells of them. */
export const forgottenOrders = slot<{ readonly order: Order; readonly at: number }[]>(() => []);

export function forgetOrder(call: Call, id: string): void {
  const order = call.memory(orders).get(id);
  if (order) call.memory(forgottenOrders).push({ order, at: Date.now() });
  call.memory(orders).delete(id);
  call.memory(bookings).delete(id);
}

/** The prices of the flights alone. */
export const pricesOf = ({ travelers, offers }: Order): BookingOrder["prices"] => ({
  unitPrice: unitPricesFor(travelers, offers).map(({ travelerIds, price }) => ({
    travelerIds,
    flightIds: offers.flatMap(({ journey }) => journey.flights.map((flight) => flight.id)),
    prices: [{ default: price }],
  })),
  totalPrice: [{ default: priceFor(travelers, offers) }],
});

const isHold = ({ descriptions }: OrderService): boolean =>
  descriptions?.some(({ content }) => content === "TIME") ?? false;

export const isOnHold = ({ payments }: Order): boolean => payments.at(-1)?.isForHold ?? false;

/** What is to be paid for an order: with a hold, first the fee for that, then the rest. Nothing once all of it is paid. */
export function amountDue(order: Order): number {
  const { travelers, offers, services, seats, insurances, payments } = order;
  const sum = (amounts: readonly (number | undefined)[]) =>
    amounts.reduce<number>((total, amount) => total + (amount ?? 0), 0);
  const pricesOf = (lines: readonly OrderService[]) => lines.map(({ price }) => price?.total);
  if (payments.length && !isOnHold(order)) return 0;
  const holds = services.filter(isHold);
  if (holds.length && !payments.length) return sum(pricesOf(holds));
  const extras = [...seats, ...insurances].map(
    ({ prices }) => prices?.totalPrice?.discount?.amount ?? prices?.totalPrice?.original?.amount,
  );
  const others = services.filter((service) => !isHold(service));
  return sum([priceFor(travelers, offers).total, ...pricesOf(others), ...extras]);
}

/** An amount in a currency, rounded as people have read it in the app. */
export function amountText(due: number, sold: string, code: string): string {
  const decimals = decimalsOf(code);
  const format = new Intl.NumberFormat("en", {
    useGrouping: false,
    minimumFractionDigits: decimals,
    maximumFractionDigits: decimals,
  });
  return format.format((due / 10 ** decimalsOf(sold)) * exchangeRate(sold, code));
}

/** Takes the money for an order. With `hold`, people only pay a fee now, whether they had chosen a hold or not. */
export function payFor(
  order: Order,
  { hold = false, currency }: { hold?: boolean; currency?: string },
): void {
  if (hold && !order.services.some(isHold)) order.services = [...order.services, holdOf(order)];
  const isForHold = !order.payments.length && order.services.some(isHold);
  const amount = amountDue(order) || fail(409, "700161", "The order has been paid");
  order.payments.push({ at: Date.now(), amount, isForHold, currency });
  order.confirmations = 0;
}

export function holdOf({ offers }: Pick<Order, "offers">): OrderService {
  const currencyCode = currencyOfSale(offers);
  return {
    id: "HOLD",
    type: HOLD.code,
    flightIds: offers.flatMap(({ journey }) => journey.flights.map(({ id }) => id)),
    statusCode: "HK",
    isChargeable: true,
    price: { total: amountIn(currencyCode, HOLD.dollars), currencyCode },
    descriptions: [
      { type: "shortText", content: HOLD.code },
      { type: "longText", content: HOLD.name },
    ],
  };
}
