import { appScope } from "#/toolkit/scope";
import { BookingStateDataProvider } from "./booking_state";

/** For pages that get a booking handed in: from now on all booking pages work on it. Without one, nothing changes. */
export function installBookingState(state: BookingStateDataProvider | undefined): void {
  if (state) appScope.replace(BookingStateDataProvider, state);
}

/** The booking that people are making now. Look it up each time instead of keeping it. */
export const currentBookingState = (): BookingStateDataProvider => appScope.find(BookingStateDataProvider);
