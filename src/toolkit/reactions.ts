import { configure } from "mobx";

let held = false;

configure({
  // Controllers assign their fields directly, also after waiting; React draws once for all of it. An action is
  // for changes of which nobody may see a half.
  enforceActions: "never",
  reactionScheduler: (react) => (held ? queueMicrotask(react) : react()),
});

/**
 * Lets reactions wait until the running code has ended. A controller starts while a view is being drawn, and React forbids to
 * redraw another one in the middle of that.
 */
export function holdReactions(): void {
  if (held) return;
  held = true;
  queueMicrotask(() => {
    held = false;
  });
}
