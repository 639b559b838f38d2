import { membershipNumber } from "#/member/session/profile_readers";
import { onSignedIn } from "#/member/session/session_events";
import { SessionManager } from "#/member/session/session_manager";

/**
 * Keeps what people have entered on a page whose session ends until they return. `forget` runs when somebody else signs in. The
 * function returned ends it.
 */
export function keepForMember(forget: () => void): () => void {
  let owner = membershipNumber(SessionManager.profile);
  return onSignedIn(({ membershipNumber }) => {
    if (membershipNumber !== owner) forget();
    owner = membershipNumber;
  });
}
