import { observer } from "mobx-react-lite";
import { useEffect, useRef, useState } from "react";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { startBookingWithCart } from "#/booking/entry/start_booking_with_cart";
import { makeOrder } from "#/booking/payment/make_order";
import { addTrialExtras, LARGE_TRIP } from "#/booking/pricedetails/start_booking_with_extras";
import { describeFailure } from "#/core/http/describe_failure";
import { isAborted } from "#/core/report/app_errors";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { appNavigator } from "#/toolkit/navigator";
import { chooseTrialHold, startCompleteCart, startWithOneFare } from "./start_trial_cart";

type Start = (signal: AbortSignal) => Promise<BookingStateDataProvider>;

const order =
  (...complete: readonly ((booking: BookingStateDataProvider) => Promise<unknown>)[]) =>
  (cart: Parameters<typeof startCompleteCart>[0] = {}): Start =>
  async (signal) => {
    const booking = await startCompleteCart(cart, signal);
    for (const step of [makeOrder, ...complete]) await step(booking);
    return booking;
  };

/** With these last names, the stand-in airline does something unusual. */
const specialOrders = ["Changed", "Unconfirmed", "Forgetful"].map((lastName) => [
  lastName,
  order()({ lastName }),
]);

const bookings: Readonly<Record<string, Start>> = {
  "One fare chosen": startWithOneFare,
  "A cart without names": startBookingWithCart,
  "A complete cart": (signal) => startCompleteCart({}, signal),
  "An order": order()(),
  "An order with extras": order(addTrialExtras)(),
  "An order on hold": order(chooseTrialHold)(),
  "Nine people on four flights": order(addTrialExtras)({ trip: LARGE_TRIP }),
  ...Object.fromEntries(specialOrders),
};

/** Prepares a booking at the stand-in airline, and opens its cart. */
export default observer(function CartGallery() {
  const visit = useRef<AbortController>(undefined);
  const [hasBooking, setHasBooking] = useState(false);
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
      await start(visit.current?.signal ?? new AbortController().signal);
      setHasBooking(true);
      openCart();
    } catch (error) {
      if (!isAborted(error)) setFailure(describeFailure(error).line);
    }
  };
  return (
    <>
      {failure && <p role="alert">{failure}</p>}
      {hasBooking && <AppSecondaryButton label="The last booking again" onPress={openCart} />}
      {Object.entries(bookings).map(([name, start]) => (
        <AppSecondaryButton key={name} label={name} onPress={() => open(start)} />
      ))}
    </>
  );
});
