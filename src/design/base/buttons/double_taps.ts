let tapped: Element | undefined;

/**
 * The first half of a double tap may close a page or open a sheet. The second half isn't meant for what lies under the
 * finger by then.
 */
window.addEventListener(
  "click",
  (event) => {
    const before = tapped;
    const target = event.target as Element;
    tapped = target.closest("button, a, label") ?? target;
    if (event.detail < 2 || !before || isWithinReach(before)) return;
    event.preventDefault();
    event.stopPropagation();
  },
  { capture: true },
);

const isWithinReach = (element: Element) =>
  element.isConnected && !element.closest("[inert], [data-covered=true]");
