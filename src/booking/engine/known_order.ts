import * as v from "valibot";
import type { CartResponse } from "#/booking/model/cart";
import type { DictionaryFlight } from "#/booking/model/dictionaries";
import { BookingEntryRequest } from "#/booking/model/entry_request";
import type { CreatedOrder } from "#/booking/model/order";
import { cartBounds, findDictionaryFlight, flightKey } from "#/booking/model/order_facts";
import { parseApiDateTime } from "#/core/dates/date_texts";
import { hashOf } from "#/core/hash_of";
import { optionalText } from "#/core/records";
import { membershipNumber } from "#/member/session/profile_readers";
import { SessionManager } from "#/member/session/session_manager";
import type { BookingStateDataProvider } from "./booking_state";
import { isAwaited, isPaid, isUnanswered, type Money, MoneyState, NOTHING_PAID } from "./order_money";
import { hasReadNews, type People, Place } from "./order_people";

export type OrderKey = Pick<CreatedOrder, "orderId" | "lastName">;

/** What the next run of the app has to know of an order. */
export const StoredOrder = v.object({
  orderId: v.string(),
  lastName: v.string(),
  /** When the airline drops the order if people haven't paid. */
  expirationDateTime: optionalText,
  /**
   * When something has happened to the order last: it was made or paid, its payment page was used, or people have gone on with
   * it.
   */
  since: v.number(),
  /** The request that opens another session: that of the booking may be over when the airline is asked. */
  entryRequest: BookingEntryRequest,
  /** The ways of the trip: from where to where people fly, and on which day. */
  ways: v.array(v.string()),
  flights: v.array(v.string()),
  /** A hash of the name of each who flies, to know them again by. It outlives a sign-out, so the names themselves don't belong here. */
  travellers: v.optional(v.array(v.string()), []),
  /** The membership number of whoever has made it; nothing for guests. */
  member: optionalText,
  state: MoneyState,
  isRest: v.boolean(),
  isHeld: v.optional(v.boolean(), false),
  place: v.optional(Place, "booking"),
});
type StoredOrder = v.InferOutput<typeof StoredOrder>;

/** An order that the airline has made for people of this phone. */
export interface KnownOrder extends Omit<StoredOrder, keyof Money | keyof People> {
  /** The booking of the order. Nothing after the app or the member's session has ended. */
  readonly booking?: BookingStateDataProvider | undefined;
  readonly money: Money;
  readonly people: People;
}

export function newOrder(
  { orderId = "", lastName = "", expirationDateTime }: OrderKey & Pick<CreatedOrder, "expirationDateTime">,
  booking: BookingStateDataProvider | undefined,
): KnownOrder {
  const { search = {}, flowInfo } = booking?.entryRequest ?? {};
  return {
    orderId,
    lastName,
    expirationDateTime,
    since: Date.now(),
    entryRequest: { search, flowInfo },
    ...tripOf(booking),
    member: membershipNumber(SessionManager.profile),
    booking,
    money: NOTHING_PAID,
    people: { place: "booking" },
  };
}

/** An order as it is found once the app, or the member's session, has ended. */
export const storedOrder = ({ state, isRest, isHeld, place, ...order }: StoredOrder): KnownOrder => ({
  ...order,
  money: { state, isRest, isHeld },
  people: { place: place === "booking" ? "lost" : place },
});

/** What the next run has to go on with: nothing of what has been paid, once people have read so. */
export function toStore({ booking: _, money, people, ...order }: KnownOrder): StoredOrder | undefined {
  const { isRest, isHeld, state } = money;
  if (state === "confirmed" && hasReadNews(people)) return undefined;
  // The next run finds nobody on the payment page.
  return { ...order, isRest, isHeld, place: people.place, state: state === "paying" ? "awaited" : state };
}

/** A minute, in milliseconds. */
export const A_MINUTE = 60_000;
const A_WEEK = 7 * 24 * 60 * A_MINUTE;

/**
 * How long money can be on its way: longer than any bank waits until people approve a payment in its app. Seats held for so
 * long cost little, and money that arrives for a deleted order is lost.
 */
const LONGEST_WAY = 15 * A_MINUTE;

/**
 * Whether money may be on its way: people may have paid before they left the payment page, though the airline knows of nothing
 * so far.
 */
export const mayBeOnItsWay = ({ money, since }: KnownOrder): boolean =>
  isAwaited(money) && Date.now() - since < LONGEST_WAY;

/** When the airline gets an order back, by the table of places: never while people have it, or once they have paid. */
export function goesBackAt(order: KnownOrder): number {
  const { money, people, since } = order;
  const { place } = people;
  const isTheirs = place === "booking" || place === "trips" || (place === "lost" && isSomebodyElses(order));
  if (isPaid(money) || isTheirs) return Number.POSITIVE_INFINITY;
  return place === "lost" || isAwaited(money) ? since + LONGEST_WAY : 0;
}

/**
 * Whether the airline has dropped an order that nobody has paid, or it is so old that nobody asks about it any more. Of some, members
 * never come back to read that they are paid.
 */
export function isOver(order: KnownOrder): boolean {
  const { expirationDateTime, since, money } = order;
  if (money.state === "paying") return false;
  if (Date.now() - since > A_WEEK) return true;
  const end = parseApiDateTime(expirationDateTime)?.getTime() ?? Number.POSITIVE_INFINITY;
  return end < Date.now() && !isPaid(money) && !mayBeOnItsWay(order) && !isUnanswered(money);
}

/** A member has signed out since. Their ticket is made sure of all the same, and lies in their account. */
export const isSomebodyElses = ({ member, booking }: KnownOrder): boolean =>
  member !== undefined && !booking && member !== membershipNumber(SessionManager.profile);

/** Whether people have last read that nobody knows whether an order is paid, and wait for news. */
export const isInDoubt = (order: KnownOrder): boolean =>
  order.people.hasRead === "nobody knows" && !isSomebodyElses(order);

type Trip = Pick<KnownOrder, "ways" | "flights" | "travellers">;

/** The flights that people have in their cart, way by way. */
export const flightsOfCart = (cart: CartResponse | undefined): readonly DictionaryFlight[][] =>
  cartBounds(cart?.data).map(({ flights = [] }) =>
    flights.flatMap(({ id = "" }) => findDictionaryFlight(cart ?? {}, id) ?? []),
  );

/** What people have in their cart. Their search may have moved on since. */
function tripOf({ cart }: Pick<BookingStateDataProvider, "cart"> = { cart: undefined }): Trip {
  const bounds = flightsOfCart(cart);
  const ways = bounds.map((flights) => {
    const { locationCode, dateTime = "" } = flights[0]?.departure ?? {};
    return [locationCode, flights.at(-1)?.arrival?.locationCode, dateTime.slice(0, 10)].join();
  });
  const travellers = (cart?.data.travelers ?? []).map(({ name: { firstName = "", lastName = "" } = {} }) => {
    const name = `${firstName} ${lastName}`.trim().toLowerCase();
    return name && hashOf(name);
  });
  return { ways, flights: bounds.flat().map(flightKey), travellers };
}

/**
 * How the trip of an order and that of a booking go together: they have a way in common and somebody who flies, or not. As long as
 * flights or names are missing, nobody knows. Two people of a family can book the same flights one after the other.
 */
function comparedWith(
  { ways, travellers }: KnownOrder,
  booking: BookingStateDataProvider | undefined,
): "same" | "other" | "unknown" {
  const next = tripOf(booking);
  if (!ways.length || !next.ways.length) return "unknown";
  if (!next.ways.some((way) => ways.includes(way))) return "other";
  if (next.travellers.some((name) => name && travellers.includes(name))) return "same";
  const areNamed = [travellers, next.travellers].every((names) => names.length > 0 && names.every(Boolean));
  return areNamed ? "other" : "unknown";
}

export const isSameTrip = (order: KnownOrder, booking: BookingStateDataProvider | undefined): boolean =>
  comparedWith(order, booking) === "same";

export const isOtherTrip = (order: KnownOrder, booking: BookingStateDataProvider | undefined): boolean =>
  comparedWith(order, booking) === "other";

/**
 * Whether people have read that nobody knows whether an order is paid, and pay for a booking all the same: nobody keeps them from
 * that.
 */
export const paysAllTheSame = (order: KnownOrder, booking: BookingStateDataProvider | undefined): boolean =>
  isAwaited(order.money) &&
  (order.people.hasRead === "they may pay twice" ||
    (order.people.hasRead === "they may pay for both" && isOtherTrip(order, booking)));

/**
 * Whether the next order of a booking would be for the same flights and somebody of the same people, who can't fly twice on
 * them.
 */
export const isSameOrder = (order: KnownOrder, booking: BookingStateDataProvider): boolean =>
  isSameTrip(order, booking) && tripOf(booking).flights.join() === order.flights.join();
