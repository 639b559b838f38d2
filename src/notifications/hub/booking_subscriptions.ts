import * as v from "valibot";
import { reportFailure } from "#/core/http/api_error";
import { secureEntry } from "#/core/store/secure_entry";
import { sharedEntry } from "#/core/store/shared_entry";
import {
  canBeTriedAgain,
  subscribeBookingNotifications,
  unsubscribeBookingNotifications,
} from "./hub_service";

/**
 * Bookings whose messages aren't for this phone any more, with a last name each, until the hub has heard so. The phone's, since their
 * member may have signed out.
 */
const untoldEnds = sharedEntry(
  secureEntry("phone", "notification", "unsubscribed", v.record(v.string(), v.string())),
  (ends) => !Object.keys(ends).length,
);

const forget = (pnr: string) =>
  untoldEnds.update((ends) => Object.fromEntries(Object.entries(ends ?? {}).filter(([key]) => key !== pnr)));

/** Rejects when the hub doesn't take it. */
export async function subscribeBooking(pnr: string, lastName: string): Promise<boolean> {
  await forget(pnr);
  return subscribeBookingNotifications(pnr, lastName);
}

/** Rejects when the hub can't be told now: it will be, as soon as there is a network. */
export async function unsubscribeBooking(pnr: string, lastName: string): Promise<boolean> {
  await untoldEnds.update((ends) => ({ ...ends, [pnr]: lastName })).catch(reportFailure);
  return tellEnd(pnr, lastName);
}

/** Rejects when the hub can't be reached: the rest waits for the next time. */
export async function tellUntoldEnds(): Promise<void> {
  for (const [pnr, lastName] of Object.entries((await untoldEnds.read()) ?? {}))
    await tellEnd(pnr, lastName).catch((error) => {
      if (canBeTriedAgain(error)) throw error;
    });
}

async function tellEnd(pnr: string, lastName: string): Promise<boolean> {
  try {
    await unsubscribeBookingNotifications(pnr, lastName);
  } catch (error) {
    if (!canBeTriedAgain(error)) await forget(pnr);
    throw error;
  }
  await forget(pnr);
  return true;
}
