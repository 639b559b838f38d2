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
 * Bookings whose messages aren't for this phone any more, with a last name each, until the hub has heard so. They are the
 * phone's, since their member may have signed out.
 */
const untoldEnds = sharedEntry(
  secureEntry("phone", "notification", "unsubscribed", v.record(v.string(), v.string())),
  (ends) => !Object.keys(ends).length,
);

const forget = (pnr: string) =>
  untoldEnds.update((ends) => Object.fromEntries(Object.entries(ends ?? {}).filter(([key]) => key !== pnr)));

/** What the hub is being told of each booking. It goes by what it hears last, so one thing comes after the other. */
const underWay = new Map<string, Promise<unknown>>();

function inTurn(pnr: string, tell: () => Promise<boolean>): Promise<boolean> {
  const told = (underWay.get(pnr) ?? Promise.resolve()).then(tell, tell);
  underWay.set(pnr, told);
  const end = () => underWay.get(pnr) === told && underWay.delete(pnr);
  told.then(end, end);
  return told;
}

/** Has the hub send the messages of a booking. Rejects when the hub doesn't take it. */
export async function subscribeBooking(pnr: string, lastName: string): Promise<boolean> {
  await forget(pnr);
  return inTurn(pnr, () => subscribeBookingNotifications(pnr, lastName));
}

/** Ends the messages of a booking. Rejects when the hub can't be told now: it will be, as soon as there is a network. */
export async function unsubscribeBooking(pnr: string, lastName: string): Promise<boolean> {
  const noted = untoldEnds.update((ends) => ({ ...ends, [pnr]: lastName }));
  const isNoted = await noted.then(
    () => true,
    (failure) => {
      reportFailure(failure);
      return false;
    },
  );
  return tellEnd(pnr, lastName, isNoted);
}

/**
 * Tells the hub of all bookings whose messages have to end. Rejects when it can't be reached: the rest waits for the next time.
 */
export async function tellUntoldEnds(): Promise<void> {
  for (const [pnr, lastName] of Object.entries((await untoldEnds.read()) ?? {}))
    await tellEnd(pnr, lastName).catch((error) => {
      if (canBeTriedAgain(error)) throw error;
    });
}

/**
 * Tells the hub that a booking's messages aren't for this phone any more, unless people want them again by then, and the note
 * has gone.
 */
const tellEnd = (pnr: string, lastName: string, isNoted = true): Promise<boolean> =>
  inTurn(pnr, async () => {
    if (isNoted && !(await untoldEnds.read())?.[pnr]) return false;
    try {
      await unsubscribeBookingNotifications(pnr, lastName);
    } catch (error) {
      if (!canBeTriedAgain(error)) await forget(pnr);
      throw error;
    }
    await forget(pnr);
    return true;
  });
