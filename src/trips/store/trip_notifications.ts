import { logDebug } from "#/core/report/app_log";

/**
 * How bookings get and lose their notifications. Each call answers whether it worked. A booking that was subscribed before
 * counts as subscribed.
 */
interface BookingNotifications {
  subscribe(bookingReference: string, lastName: string): Promise<boolean>;
  unsubscribe(bookingReference: string, lastName: string): Promise<boolean>;
}

/**
 * The calls by which bookings get and lose their notifications. Until the notifications fill them in, nobody is subscribed, and
 * each refresh asks again.
 */
export const bookingNotifications: Partial<BookingNotifications> = {};

/** What a start has taken off before that: references with last names. A sign-out may have been cut short. */
export const takenOffEarly: [bookingReference: string, lastName: string][] = [];

/** Takes a booking off the notifications, now or at the next chance. Nothing when that failed. */
export async function unsubscribeTrip(
  bookingReference: string,
  lastName: string | null | undefined,
): Promise<boolean | undefined> {
  try {
    if (!lastName) throw new Error("[_notificationDeactivatePnr] lastName input is null");
    if (!bookingNotifications.unsubscribe) takenOffEarly.push([bookingReference, lastName]);
    return await bookingNotifications.unsubscribe?.(bookingReference, lastName);
  } catch (error) {
    logDebug("_notificationUpdatePnrStatus", error);
    return undefined;
  }
}

export async function subscribeTrip(
  bookingReference: string,
  lastName: string,
): Promise<boolean | undefined> {
  try {
    return await bookingNotifications.subscribe?.(bookingReference, lastName);
  } catch (error) {
    logDebug("_notificationPnr", error);
    return undefined;
  }
}
