import { configure } from "mobx";

let drawing = false;

configure({
  // Controllers assign their fields directly, also after waiting; React draws once for all of it. An action is
  // for changes of which nobody may see a half.
  enforceActions: "never",
  reactionScheduler: (react) => (drawing ? queueMicrotask(react) : react()),
});

/**
 * For what a view sets going while it is being drawn, such as the start of a controller: other views redraw
 * for it only when this one is finished.
 */
export function whileDrawing<Value>(work: () => Value): Value {
  drawing = true;
  try {
    return work();
  } finally {
    drawing = false;
  }
}
