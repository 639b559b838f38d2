import { membershipNumber } from "#/member/session/profile_readers";
import { SessionManager } from "#/member/session/session_manager";
import { isSignedIn } from "#/member/session/signed_in";

/** Whoever has one name only is known by the number: to sign in again wouldn't help. */
export const isMember = (): boolean => isSignedIn() || membershipNumber(SessionManager.profile) !== undefined;
