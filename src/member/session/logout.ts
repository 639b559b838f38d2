import { memberTokens } from "#/core/http/member_tokens";
import { shareRun } from "#/core/http/shared_run";
import { reportErrorWithApiHeaders } from "#/core/report/app_errors";
import { removeLocalKey } from "#/core/store/local_settings";
import { deleteSecureValue } from "#/core/store/secure_store";

import { removeAccountTrips } from "#/trips/store/trips_store";

import { announceSignedOut } from "./session_events";
import { SessionManager } from "./session_manager";

/** What the phone keeps of a member beside tokens and trips: boxes and keys of the secure store. */
const storedEntries = [
  ["profiles", "enc_Id"],
  ["profiles", "main"],
  ["profiles", "travellers"],
  ["travel_pref", "main"],
  ["consents", "main"],
] as const;

const settings = ["interest", "biometric_enabled", "quillo_status"];

let lastRun: Promise<void> = Promise.resolve();

/**
 * Signs the member out and deletes all that the phone keeps of the account. Needs no network and never rejects: what
 * can't be done is reported, and the rest goes on. Those who ask while it runs wait for the same run.
 */
export const logout = shareRun(() => {
  lastRun = run();
  return lastRun;
});

/** A sign-in waits for this, or the logout would delete the new session. */
export const logoutFinished = (): Promise<void> => lastRun;

async function run(): Promise<void> {
  const former = SessionManager.profile;
  // The live tokens go before anything is waited for: whatever answers from now on belongs to nobody.
  const tokensDeleted = attempt(() => memberTokens.signOut());
  await attempt(removeAccountTrips);
  await Promise.all([
    tokensDeleted,
    ...settings.map((key) => attempt(() => removeLocalKey(key))),
    ...storedEntries.map(([box, key]) => attempt(() => deleteSecureValue(box, key))),
  ]);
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
