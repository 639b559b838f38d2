/** How long taps count as quick, in milliseconds. Whoever still taps after that means what lies there by now. */
const QUICK = 500;

/** The control of the last tap that was heard. */
let tapped: Element | undefined;
let tappedAt = 0;
/** Whether quick taps are being held back. The browser counts to three, and people go on. */
let isHoldingBack = false;

/**
 * The first of several quick taps may close a page or open another. The next ones aren't meant for what lies under the finger
 * by then.
 */
window.addEventListener(
  "click",
  (event) => {
    const goesOn = event.detail > 1 || (event.detail === 1 && isHoldingBack);
    if (goesOn && event.timeStamp - tappedAt < QUICK && tapped && !isWithinReach(tapped)) {
      isHoldingBack = true;
      event.preventDefault();
      event.stopPropagation();
      return;
    }
    const target = event.target as Element;
    tapped = target.closest("button, a, label") ?? target;
    tappedAt = event.timeStamp;
    isHoldingBack = false;
  },
  { capture: true },
);

const isWithinReach = (element: Element) =>
  element.isConnected && !element.closest("[inert], [data-covered=true]");
