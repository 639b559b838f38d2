import { when } from "mobx";
import { onSignedOut } from "#/member/session/session_events";
import { appNavigator } from "#/toolkit/navigator";
import { appScope } from "#/toolkit/scope";
import { isBookingPage } from "./booking_pages";
import { BookingStateDataProvider } from "./booking_state";
import { orderPayments } from "./order_payments";

/**
 * Makes a booking the current one, for pages that get it handed in: from now on all booking pages work on it. Without one,
 * nothing changes.
 */
export function installBookingState(state: BookingStateDataProvider | undefined): void {
  if (state) appScope.replace(BookingStateDataProvider, state);
}

/** The booking that people are making now. Look it up each time instead of keeping it. */
export const currentBookingState = (): BookingStateDataProvider => appScope.find(BookingStateDataProvider);

/** Whether there is a booking that people can go on with. One that has been paid is only there to be read. */
export const hasBooking = ({ orPaid = false } = {}): boolean =>
  appScope.has(BookingStateDataProvider) && (orPaid || !currentBookingState().isPaid);

/** A booking knows the member's travellers and their passports. Whoever has the phone next could open it by a link. */
onSignedOut(async () => {
  const find = () => (appScope.has(BookingStateDataProvider) ? currentBookingState() : undefined);
  const booking = find();
  // The airline may have ended the session in the middle: people can go on as guests.
  await when(() => !appNavigator.stack.pages.some(({ name }) => isBookingPage(name)));
  if (booking && find() === booking) appScope.remove(BookingStateDataProvider);
  orderPayments.forgetBookings({ but: find() });
});
