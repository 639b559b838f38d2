import { when } from "mobx";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { appNavigator } from "#/toolkit/navigator";
import { alignInsurance } from "./align_insurance";
import { alignTimeToThink } from "./align_time_to_think";
import { type PaymentEnding, payForOrder } from "./pay_for_order";
import { prepareOrder } from "./prepare_order";

const TRIP_SUMMARY = "/booking_trip_summary_page";

interface Options {
  /** The page that people are on. */
  readonly route: string;
  /** The trip summary comes before the payment: "tripSummaryPage"."shouldDisplay" of the page's configuration. */
  readonly showsTripSummary: boolean;
  /** Brings the page below up to date once the next one is there: it has to be as people will want it when they come back. */
  readonly onNextPage?: () => void;
}

/**
 * The way from a page of a booking to its payment. Only one at a time: the page lets nothing be done meanwhile. Rejects with
 * what `handleBookingError` takes. What has succeeded isn't done again at the next try.
 */
export async function proceedToPayment(
  booking: BookingStateDataProvider,
  { route, showsTripSummary, onNextPage }: Options,
): Promise<PaymentEnding> {
  const page = appNavigator.stack.pages.at(-1);
  const isInFront = () => page?.isInFront ?? false;
  appNavigator.fetchAhead(showsTripSummary ? TRIP_SUMMARY : "/webview");
  const isReady = await prepareOrder(booking, { route, isPaidAtOnce: !showsTripSummary, isInFront });
  if (!isReady) return { ending: "elsewhere" };
  await alignTimeToThink(booking);
  // Whatever the total counts is in the order before it is paid.
  if (!showsTripSummary) await alignInsurance(booking);
  if (!isInFront()) return { ending: "elsewhere" };
  const nextPage = when(() => appNavigator.stack.pages.at(-1) !== page);
  nextPage.then(onNextPage, () => {});
  try {
    if (!showsTripSummary) return await payForOrder(booking.createdOrder, { route });
    await appNavigator.open(TRIP_SUMMARY);
    return { ending: "elsewhere" };
  } finally {
    nextPage.cancel();
  }
}
