import { reaction, when } from "mobx";
import { isBookingPage } from "#/booking/engine/booking_pages";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { currentBookingState, hasBooking } from "#/booking/engine/current_booking";
import { isOtherTrip, isSameTrip, isSomebodyElses, type KnownOrder } from "#/booking/engine/known_order";
import { isUnanswered } from "#/booking/engine/order_money";
import { orderPayments } from "#/booking/engine/order_payments";
import { hasLetGo, hasReadNews } from "#/booking/engine/order_people";
import { pointToDoubt } from "#/booking/shared/errors/payment_doubt";
import { formatMomentText } from "#/core/dates/date_texts";
import { reportFailure } from "#/core/http/api_error";
import { ask } from "#/design/base/panels/ask";
import { MY_TRIPS_TAB } from "#/pages/navigation/tab_page";
import { appNavigator } from "#/toolkit/navigator";
import { translate } from "#/toolkit/translations";
import { storeTripByReference } from "#/trips/store/store_trip_by_reference";
import { serviceOf } from "#/web/view/web_view_scripts";

// What people read of their payments. Whoever finds out how one has ended only notes it: then people read so by themselves, wherever
// they are, and nobody is thrown out of what they are doing.

const CONFIRMATION = "/booking_confirmation_page";

/** How long pages need to come to rest, in milliseconds. */
const A_MOMENT = 500;

/** The orders that people are being told of. */
const underWay = new Set<string>();

export const watchNews = () =>
  reaction(
    () => orderPayments.known.filter(isNews),
    (orders) => {
      for (const order of orders) void tellNews(order);
    },
    { fireImmediately: true },
  );

function isNews(order: KnownOrder): boolean {
  const { money, people, booking } = order;
  if (hasReadNews(people) || isSomebodyElses(order)) return false;
  // What an earlier run has left, people hear of when the tickets are there, or late.
  return money.state === "confirmed" || (money.state === "paid" && (!!booking || isUnanswered(money)));
}

async function tellNews(order: KnownOrder): Promise<void> {
  // The confirmation says by itself how things stand, and notes that people have read it.
  if (underWay.has(order.orderId) || isConfirmationOpen(order)) return;
  underWay.add(order.orderId);
  const isOpen = opensByItself(order) && (await openConfirmation(order));
  const hasRead = isOpen ? undefined : await tellByMessage(order);
  underWay.delete(order.orderId);
  if (isOpen) return;
  if (hasRead) return orderPayments.decide(order, { hasRead });
  // The tickets may have come meanwhile, or the page below the message has closed by itself, as it does after a sign-in.
  await new Promise((goOn) => setTimeout(goOn, A_MOMENT));
  const latest = orderPayments.find(order);
  if (latest && isNews(latest)) await tellNews(latest);
}

/**
 * Whether the confirmation opens by itself: where people have waited for it, and over the home page. Elsewhere they read a
 * message, and go on.
 */
function opensByItself(order: KnownOrder): boolean {
  const { orderId, booking, money, people, entryRequest } = order;
  const page = appNavigator.currentRouteName;
  // The news of a booking on hold has been read before, and who has paid for something else since only hears of it.
  if (!booking || !money.payment || money.isRest || hasLetGo(people) || isPaying()) return false;
  const isTheirs =
    booking.createdOrder?.orderId === orderId || booking.entryRequest.search === entryRequest.search;
  return page === "/home" || (isBookingPage(page) && currentBooking() === booking && isTheirs);
}

/** Whether people are on a payment page, for whatever it is. Nothing closes that but people themselves. */
const isPaying = (): boolean =>
  appNavigator.stack.pages.some(
    ({ args }) => "bridgeScripts" in args && serviceOf(args.bridgeScripts as readonly string[]) === "payment",
  );

const currentBooking = (): BookingStateDataProvider | undefined =>
  hasBooking({ orPaid: true }) ? currentBookingState() : undefined;

const isConfirmationOpen = ({ booking }: KnownOrder): boolean =>
  booking !== undefined &&
  appNavigator.stack.pages.some(
    ({ name, args }) =>
      name === CONFIRMATION &&
      ("bookingStateDataProvider" in args ? args.bookingStateDataProvider : currentBooking()) === booking,
  );

/** Opens the confirmation of an order, for pages that have stayed open after a payment, too. Answers whether it is there. */
export async function openConfirmation(order: KnownOrder): Promise<boolean> {
  const { booking, money } = order;
  const { payment } = money;
  if (!booking || !payment) return false;
  booking.takeUpPaidOrder(order);
  booking.paymentResult = payment;
  if (payment.isTTTInitialPayment === false) booking.timeToThinkChoice = undefined;
  const closed = appNavigator.openAbove("/home", CONFIRMATION, {
    paymentStatusData: payment,
    bookingStateDataProvider: booking,
  });
  const shown = when(() => isConfirmationOpen(order));
  await Promise.race([shown, closed]);
  shown.cancel();
  return isConfirmationOpen(order);
}

/**
 * Tells people of a payment, and answers what they have read. Those who have read that the tickets are late don't know how it
 * stands if they have come meanwhile.
 */
async function tellByMessage(order: KnownOrder): Promise<"it is paid" | "all" | undefined> {
  const { orderId: bookingReference, lastName, money } = order;
  const trip = { bookingReference, lastName, from: "booking_bridge" };
  const stored = storeTripByReference(trip).catch(reportFailure);
  const title = isBesideOther(order) ? "booking_payment_found_other" : "booking_payment_found";
  const options = { mustBeAnswered: true, yieldsToPages: true };
  const answer = isLate(order)
    ? await say("booking_payment_unticketed", options)
    : money.isHeld
      ? await say("booking_payment_held", { ...options, ...untilWhen((await stored)?.onHoldExpiry) })
      : await say(title, { ...options, message: translate("booking_payment_found_desc") });
  if (!answer) return undefined;
  void leadOutOfSameTrip(order);
  if (!isLate(order)) return "all";
  return orderPayments.stateOf(order) === money.state ? "it is paid" : undefined;
}

/** The words for the end of a hold. Whoever doesn't pay the rest by then loses the flights. */
function untilWhen(end: string | undefined): { message?: string } {
  const date = formatMomentText(end, "EEEE, d MMMM, HH:mm");
  return date ? { message: translate("booking_payment_held_until", { date }) } : {};
}

/** Whether tickets are late: an earlier run has left the order, and they still aren't there. */
const isLate = ({ money, booking }: KnownOrder): boolean => money.state === "paid" && !booking;

/**
 * Whether the order is for another trip than the one that people are about to pay for. They mustn't take its news for that
 * one's.
 */
const isBesideOther = (order: KnownOrder): boolean =>
  order.people.hasRead === "they may pay for both" || (isBooking() && isOtherTrip(order, currentBooking()));

const isBooking = (): boolean => appNavigator.stack.pages.some(({ name }) => isBookingPage(name));

/**
 * Leads people out of a booking for which they have paid: they don't need to book it again. As long as nobody knows for whom
 * they book, they stay.
 */
async function leadOutOfSameTrip(order: KnownOrder): Promise<void> {
  const booking = currentBooking();
  const isThere = () => booking === currentBooking() && isBooking();
  if (!booking || !isThere() || !isSameTrip(order, booking)) return;
  await when(() => !isPaying());
  if (!isThere() || booking.isPaid) return;
  void appNavigator.replaceAll("/home", { index: MY_TRIPS_TAB });
}

/** That nobody knows yet whether people have paid. It goes by itself as soon as that is known. */
export function tellOfDoubt(): void {
  if (pointToDoubt(appNavigator.currentRouteName) || isDoubtTold) return;
  isDoubtTold = true;
  void say("booking_payment_unknown", { until: when(() => !orderPayments.hasDoubt) }).finally(() => {
    isDoubtTold = false;
  });
}

let isDoubtTold = false;

/** Tells people, after a doubt, that the airline has been saying for a while that it knows of no payment. */
export const tellOfMissing = (order: KnownOrder): Promise<unknown> =>
  say(isBesideOther(order) ? "booking_payment_missing_other" : "booking_payment_missing", {
    message: translate("booking_payment_missing_desc"),
  });

export const tellOfEndedTime = (): Promise<unknown> => say("booking_payment_time_over");

const say = (title: string, options: Partial<Parameters<typeof ask>[0]> = {}): Promise<boolean | undefined> =>
  ask({
    title: translate(title),
    message: translate(`${title}_desc`),
    yes: translate("booking_okay"),
    ...options,
  });
