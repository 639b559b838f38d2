import { memberTokens } from "#/core/http/member_tokens";
import { shareRun } from "#/core/http/shared_run";
import { reportErrorWithApiHeaders } from "#/core/report/app_errors";
import { isClosedOff } from "#/core/store/owner";
import { removeAccountTrips } from "#/trips/store/trips_store";
import { announceSignedOut } from "./session_events";
import { SessionManager } from "./session_manager";
import { noteWaysBack } from "./ways_back";

let lastRun: Promise<void> = Promise.resolve();

/**
 * Signs the member out and deletes all that the phone keeps of the account, unless that is closed off. Needs no network and never
 * rejects: what can't be done is reported, and the rest goes on. Those who ask while it runs wait for the same run.
 */
export const logout = shareRun(() => {
  lastRun = run();
  return lastRun;
});

/** Signs the member out since the session has ended by itself. Whoever signs in again from the notice gets back to where they were. */
export function endSession(): Promise<void> {
  noteWaysBack();
  return logout();
}

/** The end of the latest logout. A sign-in waits for it, or the logout would delete the new session. */
export const logoutFinished = (): Promise<void> => lastRun;

async function run(): Promise<void> {
  const former = SessionManager.profile;
  // The tokens go first, since the next start finishes what is left without a token. It also makes room on a full phone.
  await attempt(() => memberTokens.signOut());
  if (!isClosedOff()) await attempt(removeAccountTrips);
  SessionManager.forget();
  announceSignedOut(former);
}

async function attempt(step: () => Promise<unknown>): Promise<void> {
  try {
    await step();
  } catch (error) {
    reportErrorWithApiHeaders(error);
  }
}
