import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { repeatedQuestion } from "#/core/ask_again";
import { areExtrasUnsure } from "./change_extras";

interface Page {
  readonly booking: BookingStateDataProvider;
  readonly work: { readonly current: unknown; failure: unknown };
  readonly signal: AbortSignal;
  readonly isInFront: () => boolean;
  /** Reads the order, and tells people what they have lost. */
  readonly read: () => Promise<unknown>;
}

/**
 * Prepares the end of a doubt, for a page that tells what the order holds and costs. Call the returned function when people
 * have read there that nobody knows: once the airline can be reached, the page shows it by itself, and what they have read
 * goes. Whatever they read later stays.
 */
export function doubtResolver({ booking, work, signal, isInFront, read }: Page): () => void {
  const isInDoubt = () => booking.orderIsOutdated || areExtrasUnsure(booking);
  let told: unknown;
  const askLater = repeatedQuestion(async () => {
    if (signal.aborted || !isInDoubt()) return false;
    // Whatever people are doing now reads the order, too.
    if (work.current !== undefined || !isInFront()) return true;
    await read();
    if (isInDoubt()) return true;
    if (work.failure === told) work.failure = undefined;
    return false;
  });
  return () => {
    told = work.failure;
    askLater();
  };
}
