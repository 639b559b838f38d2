import type { StackEntry } from "#/toolkit/stack_entry";

/** Who hears of taps on the back buttons of pages. Tracking fills this in at the start. */
export const backButtonTaps = {
  tell: (_page: StackEntry): void => {},
};
