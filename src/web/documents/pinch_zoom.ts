const LARGEST = 4;
const DOUBLE_TAP = 2.5;

/**
 * Two fingers or a double tap enlarge the content of `scroller`, which is as wide as its "--zoom" says. What lies under
 * the fingers stays there. Returns how to stop.
 */
export function followPinch(scroller: HTMLElement, content: HTMLElement): () => void {
  const listeners = new AbortController();
  const { signal } = listeners;
  let zoom = 1;
  let start = { distance: 0, zoom };

  const zoomTo = (wanted: number, x: number, y: number) => {
    const anchor = document.elementFromPoint(x, y)?.closest("li") ?? content;
    const before = anchor.getBoundingClientRect();
    zoom = Math.min(Math.max(wanted, 1), LARGEST);
    content.style.setProperty("--zoom", String(zoom));
    const { left, top, width } = anchor.getBoundingClientRect();
    const growth = width / before.width;
    scroller.scrollBy({
      left: left + (x - before.left) * growth - x,
      top: top + (y - before.top) * growth - y,
      behavior: "instant",
    });
  };

  const onTouch = (event: TouchEvent) => {
    const [one, other] = event.touches;
    if (!one || !other || event.touches.length > 2) return;
    const distance = Math.hypot(one.clientX - other.clientX, one.clientY - other.clientY);
    if (event.type === "touchstart") start = { distance, zoom };
    else {
      if (event.cancelable) event.preventDefault();
      const middle = [(one.clientX + other.clientX) / 2, (one.clientY + other.clientY) / 2] as const;
      zoomTo((start.zoom * distance) / start.distance, ...middle);
    }
  };
  scroller.addEventListener("touchstart", onTouch, { signal, passive: true });
  scroller.addEventListener("touchmove", onTouch, { signal, passive: false });
  content.addEventListener(
    "dblclick",
    ({ clientX, clientY }) => zoomTo(zoom > 1 ? 1 : DOUBLE_TAP, clientX, clientY),
    { signal },
  );
  return () => listeners.abort();
}
