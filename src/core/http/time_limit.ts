import { AnswerFailure } from "./answer_reading";

// How long a call may take, in milliseconds.
export const USUAL_TIME = 30_000;
/** The time for offers before the next page: people want to go on to something else. */
export const OFFER_TIME = 4000;
/** The time for the booking engine, which asks other airlines, too. */
export const BOOKING_TIME = 35_000;
/** The time for documents: they are large, and phones are often on slow networks. */
export const UPLOAD_TIME = 120_000;

/** Runs a request that ends when its time is over, when `signal` says so, or when the connection breaks. */
export async function timeLimit<Answer>(
  milliseconds: number,
  signal: AbortSignal | undefined,
  run: (end: AbortSignal) => Promise<Answer>,
): Promise<Answer> {
  signal?.throwIfAborted();
  const end = new AbortController();
  const endWithPage = () => end.abort(signal?.reason);
  const endByTime = setTimeout(() => end.abort(new AnswerFailure({ tag: "timeout" })), milliseconds);
  signal?.addEventListener("abort", endWithPage);
  try {
    return await run(end.signal);
  } catch (error) {
    if (end.signal.aborted) throw end.signal.reason;
    throw new AnswerFailure({
      tag: "no_internet",
      message: error instanceof Error ? error.message : "",
      error,
    });
  } finally {
    clearTimeout(endByTime);
    signal?.removeEventListener("abort", endWithPage);
  }
}
