import { updateEdgeIdentityMap } from "#/analytics/edge/edge_identity";
import { forcedLogout } from "#/core/http/forced_logout";
import { memberTokens, storedAuth, storedOwner } from "#/core/http/member_tokens";
import { reportErrorWithApiHeaders } from "#/core/report/app_errors";
import { hasMemberEntries } from "#/core/store/member_entries";
import { hasSecureBoxes } from "#/core/store/secure_store";
import { askForSession } from "./own_session";
import { SessionManager } from "./session_manager";
import { isMember } from "./signed_in";

const logout = async () => (await import("./logout")).logout();

/** How long the app waits before each new look into a phone that couldn't be read, in milliseconds. */
const PAUSES = [300, 3000, 30_000];

/** Goes on with the last run's session, and tells other layers how one ends. */
export async function startMemberSession(): Promise<void> {
  forcedLogout.logout = async () => (await import("./logout")).endSession();
  forcedLogout.showNotice = async () => (await import("./session_expired")).showSessionExpiredNotice();
  if (memberTokens.auth) await SessionManager.restoreMemberProfileCache();
  if (!isMember()) void lookAgain();
}

/**
 * Looks again for a session: the phone may need long to open its encrypted store, or fail to read it once. Nobody waits for
 * this.
 */
async function lookAgain(): Promise<void> {
  const { session } = memberTokens;
  for (const pause of PAUSES) {
    if (session !== memberTokens.session) return;
    try {
      const search = finishLogout();
      SessionManager.search = search.catch(() => {});
      await search;
      if (!memberTokens.auth || isMember()) return;
    } catch (error) {
      reportErrorWithApiHeaders(error);
    }
    await new Promise((done) => setTimeout(done, pause));
  }
}

/**
 * A run that ended in the middle of a logout, or on a full phone, has left something of an account, of which the app shows nothing
 * without a token.
 */
async function finishLogout(): Promise<void> {
  // The reading rejects when the store can't be read for a moment: it may hold a session all the same.
  const stored = await askForSession(() =>
    Promise.all([storedAuth.readToChange(), storedOwner.readToChange()]),
  );
  if (!stored) return;
  if (stored.some((value) => value !== undefined)) return resume();
  if (await hasMemberEntries()) await logout();
  else if (await hasSecureBoxes("trips"))
    await (await import("#/trips/store/trips_store")).removeAccountTrips();
}

/** The phone couldn't read the session at first, or keeps what is closed off: then nobody else is to be taken for its member. */
async function resume(): Promise<void> {
  if (!memberTokens.auth) await memberTokens.restore();
  if (memberTokens.auth) await SessionManager.restoreMemberProfileCache();
  else await updateEdgeIdentityMap("", undefined, true);
}
