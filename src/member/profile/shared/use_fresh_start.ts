import { type RefObject, useEffect, useRef } from "react";

/**
 * Has people begin at the top of a view that takes another's place on the same page, and keys and screen readers at its
 * heading.
 */
export function useFreshStart(content: unknown): RefObject<HTMLDivElement | null> {
  const view = useRef<HTMLDivElement>(null);
  const shown = useRef(content);
  useEffect(() => {
    if (shown.current === content) return;
    shown.current = content;
    const heading = view.current?.querySelector("h2");
    heading?.setAttribute("tabindex", "-1");
    heading?.focus({ preventScroll: true });
    view.current?.scrollIntoView({ block: "start", behavior: "instant" });
  }, [content]);
  return view;
}
