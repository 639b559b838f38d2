import { reaction, when } from "mobx";
import { isBookingPage } from "#/booking/engine/booking_pages";
import { BookingStateDataProvider } from "#/booking/engine/booking_state";
import {
  isForOthers,
  isOtherTrip,
  isSameTrip,
  isSomebodyElses,
  type KnownOrder,
} from "#/booking/engine/known_order";
import { orderPayments } from "#/booking/engine/order_payments";
import { pointToDoubt } from "#/booking/shared/errors/payment_doubt";
import { reportFailure } from "#/core/http/api_error";
import { ask } from "#/design/base/panels/ask";
import { MY_TRIPS_TAB } from "#/pages/navigation/tab_page";
import { appNavigator } from "#/toolkit/navigator";
import { appScope } from "#/toolkit/scope";
import { translate } from "#/toolkit/translations";
import { storeTripByReference } from "#/trips/store/store_trip_by_reference";
import { serviceOf } from "#/web/view/web_view_scripts";

// What people read of their payments. Whoever finds out how one has ended only notes it: then people read so by themselves, wherever
// they are, and nobody is thrown out of what they are doing.

const CONFIRMATION = "/booking_confirmation_page";

/** In milliseconds. Pages come to rest. */
const A_MOMENT = 500;

/** The orders that people are being told of. */
const underWay = new Set<string>();

reaction(
  () => orderPayments.known.filter(isNews),
  (orders) => {
    for (const order of orders) void tellNews(order);
  },
  { fireImmediately: true },
);

function isNews(order: KnownOrder): boolean {
  const { state, isRead, isUnanswered, booking } = order;
  if (isRead || isSomebodyElses(order)) return false;
  // What an earlier run has left, people hear of when the tickets are there, or late.
  return state === "confirmed" || (state === "paid" && (booking !== undefined || isUnanswered === true));
}

async function tellNews(order: KnownOrder): Promise<void> {
  // That page says by itself how things stand, and notes that people have read it.
  if (underWay.has(order.orderId) || isConfirmationOpen(order)) return;
  underWay.add(order.orderId);
  const page = opensByItself(order) ? await openConfirmation(order) : undefined;
  const isAsRead = () => orderPayments.stateOf(order) === order.state;
  const isRead = page ? await page.closed.then(isAsRead) : await tellByMessage(order, isAsRead);
  underWay.delete(order.orderId);
  if (isRead) return orderPayments.noteRead(order, { isToldForGood: !page && !isLate(order) });
  // The tickets may have come meanwhile, or the page below the message has closed by itself, as it does after a sign-in.
  await new Promise((goOn) => setTimeout(goOn, A_MOMENT));
  const latest = orderPayments.find(order);
  if (latest && isNews(latest)) await tellNews(latest);
}

/** Where people have waited for it, and over the home page. Elsewhere they read a message, and go on. */
function opensByItself({ orderId, booking, payment, entryRequest, isRest }: KnownOrder): boolean {
  const page = appNavigator.currentRouteName;
  // Of a booking on hold, it has been read before.
  if (!booking || !payment || isRest || isPaying()) return false;
  const isTheirs =
    booking.createdOrder?.orderId === orderId || booking.entryRequest.search === entryRequest.search;
  return page === "/home" || (isBookingPage(page) && currentBooking() === booking && isTheirs);
}

/** On a payment page, for whatever it is. Nothing closes that but people themselves. */
const isPaying = (): boolean =>
  appNavigator.stack.pages.some(
    ({ args }) => "bridgeScripts" in args && serviceOf(args.bridgeScripts as readonly string[]) === "payment",
  );

const currentBooking = (): BookingStateDataProvider | undefined =>
  appScope.has(BookingStateDataProvider) ? appScope.find(BookingStateDataProvider) : undefined;

const isConfirmationOpen = ({ booking }: KnownOrder): boolean =>
  booking !== undefined &&
  appNavigator.stack.pages.some(
    ({ name, args }) =>
      name === CONFIRMATION &&
      ("bookingStateDataProvider" in args ? args.bookingStateDataProvider : currentBooking()) === booking,
  );

/** For pages that have stayed open after a payment, too. Answers with the page as soon as it is there, unless it can't open. */
export async function openConfirmation(
  order: KnownOrder,
): Promise<{ readonly closed: Promise<unknown> } | undefined> {
  const { booking, payment } = order;
  if (!booking || !payment) return undefined;
  booking.takeUpPaidOrder(order);
  booking.paymentResult = payment;
  if (payment.isTTTInitialPayment === false) booking.timeToThinkChoice = undefined;
  const closed = appNavigator.openAbove("/home", CONFIRMATION, {
    paymentStatusData: payment,
    bookingStateDataProvider: booking,
  });
  const shown = when(() => isConfirmationOpen(order));
  void closed.then(shown.cancel);
  return shown.then(
    () => ({ closed }),
    () => undefined,
  );
}

/** Answers whether people have read how it stands by now: for those who have read that the tickets are late, they may have come. */
async function tellByMessage(order: KnownOrder, isAsRead: () => boolean): Promise<boolean> {
  const { orderId: bookingReference, lastName } = order;
  void storeTripByReference({ bookingReference, lastName, from: "booking_bridge" }).catch(reportFailure);
  const found = isBesideOther(order) ? "booking_payment_found_other" : "booking_payment_found";
  const options = { mustBeAnswered: true, yieldsToPages: true };
  const answer = await (isLate(order)
    ? say("booking_payment_unticketed", undefined, options)
    : say(found, "booking_payment_found_desc", options));
  if (answer) void leadOutOfSameTrip(order);
  return answer === true && (!isLate(order) || isAsRead());
}

/** An earlier run has left it, and its tickets still aren't there. */
const isLate = ({ state, booking }: KnownOrder): boolean => state === "paid" && !booking;

/** Whoever is about to pay for another trip mustn't take it for that one's. */
const isBesideOther = (order: KnownOrder): boolean =>
  order.isLetGoFor === "another trip" || (isBooking() && isOtherTrip(order, currentBooking()));

const isBooking = (): boolean =>
  appNavigator.stack.pages.some(({ name }) => isBookingPage(name) && name !== CONFIRMATION);

/** People who have paid for a trip don't need to book it again. */
async function leadOutOfSameTrip(order: KnownOrder): Promise<void> {
  const booking = currentBooking();
  const isThere = () => booking === currentBooking() && isBooking();
  if (!booking || !isThere() || !isSameTrip(order, booking) || isForOthers(order, booking)) return;
  await when(() => !isPaying());
  if (!isThere() || booking.isPaid) return;
  if (booking.unpaidOrder) void orderPayments.noteLeft(booking.unpaidOrder, booking);
  void appNavigator.replaceAll("/home", { index: MY_TRIPS_TAB });
}

/** That nobody knows yet whether people have paid. It goes by itself as soon as that is known. */
export function tellOfDoubt(): void {
  if (pointToDoubt(appNavigator.currentRouteName) || isDoubtTold) return;
  isDoubtTold = true;
  void say("booking_payment_unknown", undefined, { until: when(() => !orderPayments.hasDoubt) }).finally(
    () => {
      isDoubtTold = false;
    },
  );
}

let isDoubtTold = false;

/** After a doubt: the airline has been saying for a while that it knows of no payment. */
export const tellOfMissing = (order: KnownOrder): Promise<unknown> =>
  say(
    isBesideOther(order) ? "booking_payment_missing_other" : "booking_payment_missing",
    "booking_payment_missing_desc",
  );

export const tellOfEndedTime = (): Promise<unknown> => say("booking_payment_time_over");

const say = (
  title: string,
  message = `${title}_desc`,
  options: Pick<Parameters<typeof ask>[0], "until" | "mustBeAnswered" | "yieldsToPages"> = {},
): Promise<boolean | undefined> =>
  ask({
    title: translate(title),
    message: translate(message),
    yes: translate("booking_okay"),
    ...options,
  });
