import * as v from "valibot";
import { isApiErrorMap } from "#/core/http/api_error";
import { logDebug } from "#/core/report/app_log";
import { secureEntry } from "#/core/store/secure_entry";
import { sharedEntry } from "#/core/store/shared_entry";

/** Each answers whether it worked. A booking that was subscribed before counts as subscribed. */
interface BookingNotifications {
  subscribe(bookingReference: string, lastName: string): Promise<boolean>;
  unsubscribe(bookingReference: string, lastName: string): Promise<boolean>;
}

/** Filled by the notifications. Until then nobody is subscribed, and each refresh asks again. */
export const bookingNotifications: Partial<BookingNotifications> = {};

const Booking = v.object({ bookingReference: v.string(), lastName: v.string() });
type Booking = v.InferOutput<typeof Booking>;

/**
 * Of which nobody here wants to hear any more, though the airline may not know yet. The phone's, since that is where the messages
 * go on arriving, whoever has it by then.
 */
const unwanted = sharedEntry(
  secureEntry("phone", "trips", "unwanted_messages", v.array(Booking)),
  (bookings) => !bookings.length,
);

const without = (bookings: readonly Booking[], reference: string): Booking[] =>
  bookings.filter(({ bookingReference }) => bookingReference !== reference);

/** Takes a booking off the notifications, now or at the next chance. Nothing when that failed. */
export async function unsubscribeTrip(
  bookingReference: string,
  lastName: string | null | undefined,
): Promise<boolean | undefined> {
  try {
    if (!lastName) throw new Error("[_notificationDeactivatePnr] lastName input is null");
    const booking = { bookingReference, lastName };
    // Before the answer, since the app may end by then.
    const noted = unwanted.update((bookings = []) => [...without(bookings, bookingReference), booking]);
    const [isDone] = await Promise.all([tellUnwanted(booking), noted]);
    return isDone;
  } catch (error) {
    logDebug("_notificationUpdatePnrStatus", error);
    return undefined;
  }
}

/** What the airline hasn't been told yet. */
export async function unsubscribeUnwanted(): Promise<void> {
  for (const booking of (await unwanted.read()) ?? [])
    await tellUnwanted(booking).catch((error) => logDebug("_notificationUpdatePnrStatus", error));
}

async function tellUnwanted({ bookingReference, lastName }: Booking): Promise<boolean | undefined> {
  try {
    const isDone = await bookingNotifications.unsubscribe?.(bookingReference, lastName);
    if (isDone) await forgetUnwanted(bookingReference);
    return isDone;
  } catch (error) {
    // There is nothing to end.
    if (isApiErrorMap(error) && error.code === "404") await forgetUnwanted(bookingReference);
    throw error;
  }
}

const forgetUnwanted = (reference: string): Promise<void> =>
  unwanted.update((bookings = []) => without(bookings, reference));

export async function subscribeTrip(
  bookingReference: string,
  lastName: string,
): Promise<boolean | undefined> {
  try {
    await forgetUnwanted(bookingReference);
    return await bookingNotifications.subscribe?.(bookingReference, lastName);
  } catch (error) {
    logDebug("_notificationPnr", error);
    return undefined;
  }
}
