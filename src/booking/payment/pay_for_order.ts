import { when } from "mobx";
import { BOOKING_SITE_SECTION } from "#/analytics/experience_event";
import { trackError } from "#/analytics/tracking";
import { paymentCartIconShown } from "#/booking/config/payment_page_config";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { currentBookingState } from "#/booking/engine/current_booking";
import { type OrderKey, paysAllTheSame } from "#/booking/engine/known_order";
import { hasArrived, isPaid } from "#/booking/engine/order_money";
import { orderPayments } from "#/booking/engine/order_payments";
import { formatTripAmount, tripCost } from "#/booking/model/trip_cost";
import { restartBookingAtFareSelection } from "#/booking/shared/errors/exit_booking";
import { buildBookingAnalyticsContext } from "#/booking/shared/tracking/booking_analytics_context";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { refreshMemberTokenIfExpiring } from "#/core/config/token_expiry";
import { memberTokens } from "#/core/http/member_tokens";
import { reportAppError } from "#/core/report/app_errors";
import { showLoadingDuring } from "#/design/base/panels/show_loading_during";
import { appNavigator } from "#/toolkit/navigator";
import { translate } from "#/toolkit/translations";
import { type BookingErrorInfo, classifyBookingError } from "#/travel/failures/classify_error";
import { cabinLabelForBookingClass } from "#/travel/lists/cabins";
import { paysUnnoted } from "#/travel/payments/unnoted_payment";
import { isLastWord, type PaymentResult } from "#/web/view/calls/payment_result";
import type { WebViewAnswer } from "#/web/view/web_view_routes";
import { canOpenService } from "#/web/view/web_view_scripts";
import { trackAbandonCart } from "./abandoned_cart";
import { askAirline } from "./open_orders/ask_airline";
import { knowsOfLateMoney, orPayAgain } from "./open_orders/lead_on_if_paid";
import { tellOfDoubt, tellOfEndedTime } from "./open_orders/payment_news";
import { paymentAddress } from "./payment_address";

type StackPage = (typeof appNavigator.stack.pages)[number];

export interface PaymentOptions {
  /** The page that pays, for the airline's reports. */
  readonly route: string;
  /** The price as the airline's reports write it, if not as people read it. */
  readonly reportedPrice?: string | undefined;
  /** The rest of a booking on hold: its order stays, and its page goes on by itself, whatever people do. */
  readonly isOnHold?: boolean;
}

/** What is left to the page that pays. */
export type PaymentEnding =
  /** The page shows why, and people may try again. */
  | { readonly ending: "refused"; readonly error: BookingErrorInfo }
  /** - "paid": the confirmation opens; for a booking on hold, its page brings itself up to date
   *  - "out of time": people are choosing their flights again
   *  - "left": they are at home again; for a booking on hold, where they were
   *  - "wants extras": the page opens them
   *  - "closed": they are back on the page, and the airline doesn't know of a payment
   *  - "unknown": nobody knows whether they have paid, and they read so
   *  - "elsewhere": they are on another page, don't pay now, or have come back from the trip summary, and nothing is to be done */
  | {
      readonly ending: "paid" | "out of time" | "left" | "wants extras" | "closed" | "unknown" | "elsewhere";
    };

/** Has people pay for an order on the airline's payment page, and does what follows from how that ends. Never rejects. */
export async function payForOrder(
  order: OrderKey | undefined,
  options: PaymentOptions,
): Promise<PaymentEnding> {
  const booking = currentBookingState();
  const page = appNavigator.stack.pages.at(-1);
  const url = paymentAddress(order, booking, options);
  if (!order || !url || !canOpenService(url)) {
    const error = new Error(url ? "There is no page to pay on" : "The order has no id or last name");
    return { ending: "refused", error: classifyBookingError(error, options.route) };
  }
  // The payment page takes the token as it is.
  await refreshMemberTokenIfExpiring();
  if (!page?.isInFront) return { ending: "elsewhere" };
  const { isOnHold = false } = options;
  if (isOnHold) await orderPayments.hear(order, "rest", { booking });
  try {
    // Nobody may have been able to ask since the last time.
    if (await orPayAgain(order, () => askFrom(page, order, options))) return endPaid(order);
    if (!(await knowsOfLateMoney(order))) return { ending: "elsewhere" };
    // Should the app end on the payment page, the next run has to know of it.
    const isNoted = await orderPayments.hear(order, "opened", { booking });
    if (!(isNoted || (await paysUnnoted())) || !page.isInFront) return { ending: "elsewhere" };
    const answer = await haveThemPay(url, order, booking, options);
    if (answer !== "leaves" && answer?.status) return endPaid(order);
    // Whoever leaves comes home at once, and the airline is asked before the order is deleted.
    const isClear = answer === "leaves" || ["unpaid", "refused"].includes(orderPayments.stateOf(order));
    if (!isClear && (await askFrom(page, order, options))) return endPaid(order);
    if (!answer) return { ending: page.isInFront ? "closed" : "elsewhere" };
    // A link may have covered the payment. What it has led to waits until people have come back. A page with a booking on hold
    // is only brought up to date.
    if (!isOnHold) await when(() => page.isInFront || !appNavigator.stack.pages.includes(page));
    if (!page.isInFront && !isOnHold) return { ending: "elsewhere" };
    if (answer !== "leaves") return endUnpaid(answer, order, booking, options);
    appNavigator.closeUntil("/home");
    return { ending: "left" };
  } catch (error) {
    // Nobody knows whether people have paid. They read so wherever they are.
    const info = classifyBookingError(error, options.route);
    if (isOnHold) return { ending: "refused", error: info };
    tellOfDoubt();
    return { ending: "unknown" };
  }
}

/** Whether money has arrived for what people are about to pay, or have been. Rejects when the airline can't tell. */
async function askFrom(page: StackPage, key: OrderKey, { isOnHold }: PaymentOptions): Promise<boolean> {
  const order = orderPayments.find(key);
  // People have just decided to pay again.
  if (!order || paysAllTheSame(order, order.booking)) return false;
  // The fee of a booking on hold has been paid, and now people pay the rest.
  if (isOnHold ? hasArrived(order.money) : isPaid(order.money)) return true;
  const asked = askAirline(order);
  return page.isInFront ? showLoadingDuring(asked) : asked;
}

/** Opens the payment page, and answers with what it has said, if anything. */
async function haveThemPay(
  url: string,
  order: OrderKey,
  booking: BookingStateDataProvider,
  options: PaymentOptions,
): Promise<PaymentResult | "leaves" | undefined> {
  let isUntouched = true;
  const onTouch = () => {
    if (isUntouched) void orderPayments.hear(order, "touched");
    isUntouched = false;
  };
  const answer = await openPaymentPage(url, booking, { ...options, onTouch });
  isUntouched = false;
  const told = typeof answer === "object" && "status" in answer ? answer : undefined;
  if (told?.status) void orderPayments.hear(order, "paid", { payment: told, booking });
  else if (told && isLastWord(told)) void orderPayments.hear(order, "refused");
  // Whoever has only looked at the page has paid nothing.
  else if (orderPayments.stateOf(order) === "paying") void orderPayments.hear(order, "unclear");
  return told ?? (typeof answer === "object" ? "leaves" : undefined);
}

function openPaymentPage(
  url: string,
  booking: BookingStateDataProvider,
  { route, reportedPrice, isOnHold = false, onTouch }: PaymentOptions & { readonly onTouch: () => unknown },
): Promise<WebViewAnswer | undefined> {
  // From the trip summary, there is nothing to review any more.
  const hasReviewed = isOnHold || route === "/booking_trip_summary_page";
  const context = buildBookingAnalyticsContext(booking);
  const cost = tripCost(booking);
  const bookingClass = booking.orderDetails?.data.airBounds[0]?.flights?.[0]?.bookingClass ?? "";
  trackAbandonCart({
    p: 3,
    price: reportedPrice ?? formatTripAmount(cost, isOnHold ? cost?.total : cost?.toPayNow),
    cabin: cabinLabelForBookingClass(bookingClass).toLowerCase(),
    officeid: context.flightInfo?.officeID ?? "",
  });
  return appNavigator.open("/webview", {
    title: translate(hasReviewed ? "booking_payment_page_title" : "booking_payment_review_and_pay"),
    url,
    bridgeScripts: [resolveResourcePath("paymentBridge.js")],
    injectJSOnLoadStop: true,
    onlyWithBaseUrlHasCloseButton: isOnHold,
    bookingSessionToken: booking.sessionToken,
    isBookingFlow: true,
    keepsBooking: isOnHold,
    onTouch,
    showCartIcon: !isOnHold && paymentCartIconShown(booking.paymentPageConfig),
    cookieToken: memberTokens.auth?.access_token,
    ...context,
  });
}

/** The money is gone, even without a transaction. People are led to their tickets by `payment_news.ts`. */
function endPaid(order: OrderKey): PaymentEnding {
  const { payment } = orderPayments.find(order)?.money ?? {};
  if (!payment?.paymentTransactionId) reportAppError("A payment came without its transaction id", "", false);
  return { ending: "paid" };
}

function endUnpaid(
  result: PaymentResult,
  order: OrderKey,
  booking: BookingStateDataProvider,
  { route, isOnHold }: PaymentOptions,
): PaymentEnding {
  if (!isOnHold) booking.paymentResult = result;
  const { error, errorCode } = result;
  const track = () =>
    trackError(route, error ?? "", "UI Error", {
      errorCode: errorCode ?? "",
      siteSection: BOOKING_SITE_SECTION,
    });
  if (result.paymentTimeOut && !isOnHold) {
    track();
    restartBookingAtFareSelection();
    void orderPayments.decide(order, { place: "left" });
    void tellOfEndedTime();
    return { ending: "out of time" };
  }
  const hasFlightChanged = result.ppidError && error === "Invalid flight status";
  if (!hasFlightChanged && !isOnHold && result.editExtras) return { ending: "wants extras" };
  if (isOnHold && !error && !result.paymentTimeOut) return { ending: "closed" };
  track();
  const isUnclear = !isLastWord(result) && orderPayments.stateOf(order) === "awaited";
  const refusal = isUnclear ? "booking_payment_unclear" : "booking_payment_error_text";
  const key = hasFlightChanged ? "booking_payment_ppid_error_text" : refusal;
  return { ending: "refused", error: { description: translate(key) } };
}
