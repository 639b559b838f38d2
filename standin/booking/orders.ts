import type { CartContacts } from "#/booking/model/contacts";
import type { BookingOrder } from "#/booking/model/order";
import type { OrderInsurance, OrderSeat, OrderService } from "#/booking/model/order_lines";
import type { BookingTraveler } from "#/booking/model/traveler";
import { slot } from "../core/browsers";
import type { Call } from "../core/call";
import { fail } from "../core/failure";
import { bookings, findBooking } from "../trips/bookings";
import type { Offer } from "./fares";
import { priceFor } from "./served_bounds";

/** What the engine knows of a booking beyond what the trips services tell. */
export interface Order {
  readonly id: string;
  readonly lastName: string;
  readonly travelers: readonly BookingTraveler[];
  readonly offers: readonly Offer[];
  readonly contacts: CartContacts | undefined;
  readonly bookingOptions: BookingOrder["bookingOptions"];
  services: readonly OrderService[];
  seats: readonly OrderSeat[];
  insurances: readonly OrderInsurance[];
  /** How often it has been read: some flights change in between. */
  reads: number;
  /** It has taken the place of another. */
  readonly isReplacement?: boolean;
  /** Something has been removed, and nothing added since. */
  hasLost?: boolean;
  /** Sold to others while people were choosing. */
  soldSeats?: readonly string[];
  /** The answer to an addition has got lost, as its last name asks for. */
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
  const booking = findBooking(call.browser, id, lastName);
  return (
    (booking && call.memory(orders).get(booking.reference)) ?? fail(404, "700120", "There is no such order")
  );
}

/** For the calls that don't send the last name along. */
export const orderById = (call: Call, id: string): Order =>
  call.memory(orders).get(id) ?? fail(404, "700120", "There is no such order");

export async function beInTrouble(call: Call, lastName: string): Promise<void> {
  const trouble = lastName.toUpperCase();
  if (trouble === "TIMEOUT") await call.connection.staySilent();
  const code = TROUBLES[trouble];
  if (code) fail(400, code, "The engine refuses, as this last name asks for");
}

export function forgetOrder(call: Call, id: string): void {
  call.memory(orders).delete(id);
  call.memory(bookings).delete(id);
}

/** What is to be paid for an order: with a hold, only the fee for that. */
export function amountDue({ travelers, offers, services, seats, insurances }: Order): number {
  const sum = (amounts: readonly (number | undefined)[]) =>
    amounts.reduce<number>((total, amount) => total + (amount ?? 0), 0);
  const holds = services.filter(({ descriptions }) =>
    descriptions?.some(({ content }) => content === "TIME"),
  );
  if (holds.length) return sum(holds.map(({ price }) => price?.total));
  const extras = [...seats, ...insurances].map(
    ({ prices }) => prices?.totalPrice?.discount?.amount ?? prices?.totalPrice?.original?.amount,
  );
  return sum([priceFor(travelers, offers).total, ...services.map(({ price }) => price?.total), ...extras]);
}
