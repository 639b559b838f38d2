import * as v from "valibot";
import { BookingEntryRequest } from "#/booking/model/entry_request";
import type { CreatedOrder } from "#/booking/model/order";
import { cartBounds, findDictionaryFlight, flightKey } from "#/booking/model/order_facts";
import { parseApiDateTime } from "#/core/dates/date_texts";
import { hashOf } from "#/core/hash_of";
import { optionalText } from "#/core/records";
import { membershipNumber } from "#/member/session/profile_readers";
import { SessionManager } from "#/member/session/session_manager";
import type { PaymentResult } from "#/web/view/calls/payment_result";
import type { BookingStateDataProvider } from "./booking_state";

export type OrderKey = Pick<CreatedOrder, "orderId" | "lastName">;

/** See the table in `order_payments.ts`. */
const states = ["unpaid", "paying", "awaited", "paid", "confirmed"] as const;
export type PaymentState = (typeof states)[number];

/** What the next run of the app has to know of an order. */
export const StoredOrder = v.object({
  orderId: v.string(),
  lastName: v.string(),
  state: v.picklist(states),
  /** Until then, the airline keeps it for people who haven't paid. */
  expirationDateTime: optionalText,
  /** When its payment page has opened or closed, or when people have left it. */
  since: v.number(),
  /** Opens another session: that of its booking may be over when the airline is asked. */
  entryRequest: BookingEntryRequest,
  /** From where to where people fly, and on which day. */
  ways: v.array(v.string()),
  flights: v.array(v.string()),
  /** A hash of the name of each who flies, to know them again by. It outlives a sign-out, so the names themselves don't belong here. */
  travellers: v.optional(v.array(v.string()), []),
  /** What is paid is the rest of a booking on hold, whose fee has been paid. */
  isRest: v.boolean(),
  /** The membership number of whoever has made it; nothing for guests. */
  member: optionalText,
  /** People don't want it any more: it goes as soon as its money can't be on its way. */
  isLeft: v.boolean(),
});
export type StoredOrder = v.InferOutput<typeof StoredOrder>;

/** An order whose payment has begun, or that people have left. */
export interface KnownOrder extends StoredOrder {
  /** Nothing after the app or the member's session has ended. */
  readonly booking?: BookingStateDataProvider | undefined;
  /** How people have paid, as far as that is known. */
  readonly payment?: PaymentResult | undefined;
  /** What is known of its payment has been on the screen. */
  readonly isRead?: boolean | undefined;
  /** They have read that it went through, and where to find their trip: once the tickets come, nothing is left to say. */
  readonly isToldForGood?: boolean | undefined;
  /** The airline was asked, and has given no answer. */
  readonly isUnanswered?: boolean;
  /** When the airline has last said that nobody has paid so far. */
  readonly foundUnpaidAt?: number | undefined;
  /** When the page of an earlier payment has closed without its last word: whatever becomes of this one, that money may arrive. */
  readonly earlierSince?: number | undefined;
  /** People have read that its money may still arrive. */
  readonly isWarnedOf?: boolean;
  /** People have read that nobody knows whether it is paid, and pay all the same: for another trip, or once more for this one. */
  readonly isLetGoFor?: "another trip" | "the same trip" | undefined;
}

/** In milliseconds. */
export const A_MINUTE = 60_000;
const A_WEEK = 7 * 24 * 60 * A_MINUTE;

export const isAwaited = ({ state }: Pick<KnownOrder, "state">): boolean =>
  state === "awaited" || state === "paying";

/** The airline has dropped what nobody has paid. A booking on hold it keeps for longer. */
export const isTimeOver = ({ expirationDateTime, isRest }: KnownOrder): boolean =>
  !isRest && (parseApiDateTime(expirationDateTime)?.getTime() ?? Number.POSITIVE_INFINITY) < Date.now();

/** Nobody asks about it any more, whatever the airline has said or not. */
export const isOld = ({ since }: KnownOrder): boolean => Date.now() - since > A_WEEK;

/**
 * Longer than any bank waits until people approve a payment in its app. Seats held for so long cost little, and money that arrives for a
 * deleted order is lost.
 */
const LONGEST_WAY = 15 * A_MINUTE;

export const isRecent = ({ since }: KnownOrder): boolean => Date.now() - since < LONGEST_WAY;

/** People may have paid before they left the payment page, though the airline knows of nothing so far. */
export const mayBeOnItsWay = (order: KnownOrder): boolean => isAwaited(order) && isRecent(order);

/** A member has signed out since. Their ticket is made sure of all the same, and lies in their account. */
export const isSomebodyElses = ({ member, booking }: KnownOrder): boolean =>
  member !== undefined && !booking && member !== membershipNumber(SessionManager.profile);

/** What people have in their cart. Their search may have moved on since. */
export function tripOf({
  cart,
}: BookingStateDataProvider): Pick<StoredOrder, "ways" | "flights" | "travellers"> {
  const bounds = cartBounds(cart?.data).map(({ flights = [] }) =>
    flights.flatMap(({ id = "" }) => findDictionaryFlight(cart ?? {}, id) ?? []),
  );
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

/** People fly from there to there on that day by both. */
export const isSameTrip = ({ ways }: KnownOrder, booking: BookingStateDataProvider): boolean =>
  tripOf(booking).ways.some((way) => ways.includes(way));

/** They have no way in common. As long as no flights are chosen, nobody knows. */
export const isOtherTrip = (order: KnownOrder, booking: BookingStateDataProvider | undefined): boolean =>
  booking !== undefined &&
  order.ways.length > 0 &&
  tripOf(booking).ways.length > 0 &&
  !isSameTrip(order, booking);

/** The next order of a booking would be the same once more, for the same people. */
export function isSameOrder({ flights, travellers }: KnownOrder, booking: BookingStateDataProvider): boolean {
  const next = tripOf(booking);
  const isSame = next.flights.join() === flights.join() && next.travellers.join() === travellers.join();
  return isSame && flights.length > 0 && travellers.some(Boolean);
}

/** Two people of a family can book the same flights one after the other. As long as names are missing, nobody knows. */
export function isForOthers({ travellers }: KnownOrder, booking: BookingStateDataProvider): boolean {
  const next = tripOf(booking).travellers;
  const areNamed = [travellers, next].every((names) => names.length > 0 && names.every(Boolean));
  return areNamed && !next.some((name) => travellers.includes(name));
}
