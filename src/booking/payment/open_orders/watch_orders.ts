import { reaction } from "mobx";
import { isBookingPage } from "#/booking/engine/booking_pages";
import { currentBookingState, hasBooking } from "#/booking/engine/current_booking";
import { orderPayments } from "#/booking/engine/order_payments";
import { askWith } from "#/booking/engine/payment_guards";
import { onForegroundChange } from "#/platform/phone_app";
import { appNavigator } from "#/toolkit/navigator";
import { askAirline, askAllServices } from "./ask_airline";
import { watchNews } from "./payment_news";
import { watchUnsettled } from "./settle_orders";

let watching: Promise<void> | undefined;

/** Has the app look after all orders by itself from now on, those of earlier runs, too. */
export function watchOrders(): Promise<void> {
  watching ??= watch();
  return watching;
}

async function watch(): Promise<void> {
  askWith({ askAirline, askAllServices });
  await orderPayments.readAll();
  watchNews();
  watchUnsettled();
  watchWishes();
  // The phone may end the app while people approve a payment in that of their bank. The money is on its way from then on.
  onForegroundChange((inForeground) => {
    if (inForeground) return;
    for (const order of orderPayments.known)
      if (order.money.state === "paying") void orderPayments.hear(order, "away");
  });
}

function watchWishes(): void {
  // Whatever way leads out of a booking, it leaves its order, and whoever comes back by a link takes it up again. One that has been put
  // aside gives way to the next before.
  reaction(
    () => appNavigator.stack.pages.some(({ name }) => isBookingPage(name)),
    (isBooking) => {
      const order = hasBooking() ? currentBookingState().unpaidOrder : undefined;
      void orderPayments.follow(order, isBooking ? "booking" : "left");
    },
  );
  // "My trips" asks people to pay for whatever the airline still holds. Whoever goes there wants it after all, and may pay in the web.
  reaction(
    () => {
      const { args = {} } = appNavigator.stack.pages.find(({ name }) => name === "/manage_booking") ?? {};
      // People also type it, in small letters.
      const reference = "pnrOrEticket" in args && String(args.pnrOrEticket).toUpperCase();
      return orderPayments.known.find(({ orderId }) => orderId === reference)?.orderId;
    },
    (orderId) => void orderPayments.decide({ orderId, lastName: "" }, { place: "trips" }),
  );
}
