import { observable } from "mobx";
import { enumeration, type ValueOf } from "#/toolkit/enumeration";

export const MemberSessionState = enumeration(
  "MemberSessionState",
  "unknown",
  "loggedIn",
  "logout",
  "forceLogout",
);
export type MemberSessionState = ValueOf<typeof MemberSessionState>;

/** Whether somebody is signed in, and how the last session ended. */
export const memberSession = observable<{ state: MemberSessionState }>({ state: MemberSessionState.unknown });
