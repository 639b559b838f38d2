import { memberTokens } from "#/core/http/member_tokens";
import { appNavigator } from "#/toolkit/navigator";
import type { RouteName } from "#/toolkit/routes";
import { membershipNumber } from "./profile_readers";
import { SessionManager } from "./session_manager";

type Step = () => unknown;

/** Finds the way back to something that people are led away from when their session ends. */
const finders = new Set<() => Step | undefined>();

/** For what doesn't close at the end of a session, but gives way to something else. The function returned ends it. */
export function leadBackTo(find: () => Step | undefined): () => void {
  finders.add(find);
  return () => finders.delete(find);
}

interface Left {
  readonly signIns: number;
  readonly member: string | undefined;
  readonly steps: readonly Step[];
}

let left: Left | undefined;

/**
 * Notes what people look at while their session ends by itself: most pages of members close then. Several calls may find out that it has
 * ended. The first one knows what was open.
 */
export function noteWaysBack(): void {
  const { signIns } = memberTokens;
  if (left?.signIns === signIns) return;
  const { pages } = appNavigator.stack;
  const openAgain = () => {
    const closed = pages.filter((page) => !appNavigator.stack.pages.includes(page));
    // People have come from the lowest one to those above it. Where the page in front has stayed, they are there still.
    const [first] = closed;
    if (first && closed.at(-1) === pages.at(-1)) void appNavigator.open(first.name as RouteName, first.args);
  };
  const steps = [...finders].flatMap((find) => find() ?? []);
  left = { signIns, member: membershipNumber(SessionManager.profile), steps: [...steps, openAgain] };
}

/** Leads people back once they have signed in again. Whoever else has the phone by now finds nothing of theirs. */
export function goBackAfterSignIn(): void {
  const { member, steps = [] } = left ?? {};
  if (member && member === membershipNumber(SessionManager.profile)) for (const step of steps) step();
}

export function forgetWaysBack(): void {
  left = undefined;
}
