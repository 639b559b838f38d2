import { type RefObject, useEffect, useRef } from "react";

/** Brings the element with this ref into the middle of the screen each time there is a new error. */
export function useScrollToError(error: object | undefined): RefObject<HTMLDivElement | null> {
  const place = useRef<HTMLDivElement>(null);
  useEffect(() => {
    if (!error) return;
    const isCalm = matchMedia("(prefers-reduced-motion: reduce)").matches;
    const frame = requestAnimationFrame(() =>
      place.current?.scrollIntoView({ block: "center", behavior: isCalm ? "auto" : "smooth" }),
    );
    return () => cancelAnimationFrame(frame);
  }, [error]);
  return place;
}
