let tapped: Element | undefined;
/** When a tap was last held back. The browser counts to three, and people go on. */
let heldBack = Number.NEGATIVE_INFINITY;

/**
 * The first of several quick taps may close a page or open another. The next ones aren't meant for what lies under the finger
 * by then.
 */
window.addEventListener(
  "click",
  (event) => {
    const goesOn = event.detail > 1 || (event.detail === 1 && event.timeStamp - heldBack < 400);
    if (goesOn && tapped && !isWithinReach(tapped)) {
      heldBack = event.timeStamp;
      event.preventDefault();
      event.stopPropagation();
      return;
    }
    const target = event.target as Element;
    tapped = target.closest("button, a, label") ?? target;
    // Whoever taps something else has finished with the quick taps.
    heldBack = Number.NEGATIVE_INFINITY;
  },
  { capture: true },
);

const isWithinReach = (element: Element) =>
  element.isConnected && !element.closest("[inert], [data-covered=true]");
