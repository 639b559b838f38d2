/** As far as it has to. What is larger than the screen begins at its top. */
export function bringIntoSight(element: Element | null | undefined): void {
  const isCalm = matchMedia("(prefers-reduced-motion: reduce)").matches;
  element?.scrollIntoView({ block: "nearest", behavior: isCalm ? "auto" : "smooth" });
}

/** In ms: after that, a page has come in and its headers have found their places. */
export const MOVING_IN = 300;
