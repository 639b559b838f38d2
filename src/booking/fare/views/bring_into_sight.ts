/** Scrolls an element into sight, as far as it has to. What is larger than the screen begins at its top. */
export function bringIntoSight(element: Element | null | undefined): void {
  const isCalm = matchMedia("(prefers-reduced-motion: reduce)").matches;
  element?.scrollIntoView({ block: "nearest", behavior: isCalm ? "auto" : "smooth" });
}

/** How long a page takes to come in, in milliseconds. Then its headers have found their places, too. */
export const MOVING_IN = 300;
