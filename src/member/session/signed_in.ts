import { MemberSessionState, memberSession } from "#/core/http/member_session_state";
import { storedAuth } from "#/core/http/member_tokens";
import { membershipNumber } from "./profile_readers";
import { SessionManager, storedProfile } from "./session_manager";

// "Signed in" means five things. Each caller takes the one that it was designed for.

/** Whether the phone keeps a token, whatever it is worth. For those who opened "/login", once that has closed. */
export const hasStoredAuth = (): Promise<boolean> => storedAuth.isStored();

/** Whether the member has a name. */
export const isSignedIn = (): boolean => Boolean(SessionManager.profile.lastName);

/**
 * Whether the member has a name or a number. Whoever has one name only is known by the number: to sign in again wouldn't help.
 */
export const isMember = (): boolean => isSignedIn() || membershipNumber(SessionManager.profile) !== undefined;

/** Whether the phone keeps a token and a profile. */
export async function hasStoredMember(): Promise<boolean> {
  await SessionManager.search;
  return (await hasStoredAuth()) && (await storedProfile.isStored());
}

/** Whether there is a session, whatever is known of its member. Views follow it. */
export const hasSession = (): boolean => memberSession.state === MemberSessionState.loggedIn;
