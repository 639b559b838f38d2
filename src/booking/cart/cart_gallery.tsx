import { observer } from "mobx-react-lite";
import { useEffect, useRef, useState } from "react";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { orderPayments } from "#/booking/engine/order_payments";
import { startBookingWithCart } from "#/booking/entry/booking_example";
import { alignTimeToThink } from "#/booking/payment/align_time_to_think";
import { makeOrder } from "#/booking/payment/make_order";
import { addTrialExtras, LARGE_TRIP } from "#/booking/pricedetails/extras_example";
import { describeFailure } from "#/core/http/describe_failure";
import { isAborted } from "#/core/report/app_errors";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { appNavigator } from "#/toolkit/navigator";
import { chooseTrialHold, MARKET_TRIPS, startCompleteCart, startWithOneFare } from "./cart_example";

type Start = (signal: AbortSignal) => Promise<BookingStateDataProvider>;

const order =
  (...complete: readonly ((booking: BookingStateDataProvider) => Promise<unknown>)[]) =>
  (cart: Parameters<typeof startCompleteCart>[0] = {}): Start =>
  async (signal) => {
    const booking = await startCompleteCart(cart, signal);
    for (const step of [makeOrder, ...complete]) await step(booking);
    return booking;
  };

/** Last names with which the stand-in airline does something unusual. */
const specialOrders = ["Changed", "Unconfirmed", "Forgetful", "Halfway", "Offmenu"].map((lastName) => [
  lastName,
  order()({ lastName }),
]);

const marketOrders = Object.entries(MARKET_TRIPS).map(([city, trip]) => [
  `An order from ${city}`,
  order()({ trip }),
]);

const bookings: Readonly<Record<string, Start>> = {
  "One fare chosen": startWithOneFare,
  "A cart without names": startBookingWithCart,
  "A complete cart": (signal) => startCompleteCart({}, signal),
  "An order": order()(),
  "An order with extras": order(addTrialExtras)(),
  "An order on hold": order(chooseTrialHold, alignTimeToThink)(),
  "Nine people on four flights": order(addTrialExtras)({ trip: LARGE_TRIP }),
  ...Object.fromEntries([...marketOrders, ...specialOrders]),
};

/** Prepares a booking at the stand-in airline, and opens its cart. Once there is an order, its summary opens, too. */
export default observer(function CartGallery() {
  const visit = useRef<AbortController>(undefined);
  const [booking, setBooking] = useState<BookingStateDataProvider>();
  const [failure, setFailure] = useState("");
  useEffect(() => {
    const current = new AbortController();
    visit.current = current;
    return () => current.abort();
  }, []);
  const openCart = () => void appNavigator.open("/cart_page", {});
  const open = async (start: Start) => {
    setFailure("");
    try {
      const started = await start(visit.current?.signal ?? new AbortController().signal);
      // An order that the app knows goes back to the airline when people leave it for the gallery.
      await orderPayments.forget(started.createdOrder ?? {});
      setBooking(started);
      openCart();
    } catch (error) {
      if (!isAborted(error)) setFailure(describeFailure(error).line);
    }
  };
  const openSummary = () => void appNavigator.open("/booking_trip_summary_page", {});
  return (
    <>
      {failure && <p role="alert">{failure}</p>}
      {booking && <AppSecondaryButton label="The last booking again" onPress={openCart} />}
      {booking?.orderDetails && <AppSecondaryButton label="Its trip summary" onPress={openSummary} />}
      {Object.entries(bookings).map(([name, start]) => (
        <AppSecondaryButton key={name} label={name} onPress={() => open(start)} />
      ))}
    </>
  );
});
