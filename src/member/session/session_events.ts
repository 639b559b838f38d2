import { callAll } from "#/toolkit/call_all";
import type { MemberProfile } from "./member_profile";
import { membershipNumber, tierName } from "./profile_readers";

/** What tracking, push messages and the like need to know of a member. */
export interface MemberIdentity {
  readonly membershipNumber: string | undefined;
  readonly tierName: string | undefined;
}

type Listener = (member: MemberIdentity) => void;

/** Something that listeners hear of. The function returned ends the listening. */
function announcement() {
  const listeners = new Set<Listener>();
  const listen = (listener: Listener): (() => void) => {
    listeners.add(listener);
    return () => listeners.delete(listener);
  };
  const announce = (profile: MemberProfile): void =>
    callAll(listeners, (listener) =>
      listener({ membershipNumber: membershipNumber(profile), tierName: tierName(profile) }),
    );
  return [listen, announce] as const;
}

/** Somebody has signed in; tokens and profile are stored. */
export const [onSignedIn, announceSignedIn] = announcement();

/** A profile has arrived, also as a part of signing in. */
export const [onProfileRefreshed, announceProfileRefreshed] = announcement();

/** The member has signed out, and nothing of them is left. Tells who it was. */
export const [onSignedOut, announceSignedOut] = announcement();
