class Failure extends Error {
  readonly status: number;
  readonly code: string;

  constructor(status: number, code: string, message: string) {
    super(message);
    this.status = status;
    this.code = code;
  }
}

/** Ends the call with a failure, from wherever it is called. */
export function fail(status: number, code: string, message: string): never {
  throw new Failure(status, code, message);
}

/**
 * The header that lets the app read a failure. At a desk, the app has to ask once more how a hosted page has failed: a browser
 * doesn't tell it of another site's documents.
 */
const readable = { "Access-Control-Allow-Credentials": "true" };

export const failureAnswer = (status: number, code: string, message: string): Response =>
  Response.json({ errors: [{ code, message }] }, { status, headers: readable });

/** The answer to what a service threw. Anything but a failure is a mistake in the stand-in, and says so loudly. */
export function answerToThrown(thrown: unknown, place: string): Response {
  if (thrown instanceof Failure) return failureAnswer(thrown.status, thrown.code, thrown.message);
  console.error(`Stand-in: ${place} failed.`, thrown);
  return failureAnswer(500, "STANDIN", `Mistake in the stand-in at ${place}: ${thrown}`);
}
