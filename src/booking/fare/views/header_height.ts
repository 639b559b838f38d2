import { type RefObject, useLayoutEffect, useRef } from "react";
import { scrollerOf } from "#/toolkit/scroller";

/** The largest part of what is in sight that a header may take. One that takes more leaves with the rest of the page. */
const LARGEST_PART = 0.35;

/**
 * Measures something in the header of a page. What is pinned below the header finds the end of it in `--header-height`. With
 * large letters on a small screen the header isn't pinned itself: `--header-top` lets it go.
 */
export function useHeaderHeight(): RefObject<HTMLParagraphElement | null> {
  const part = useRef<HTMLParagraphElement>(null);
  useLayoutEffect(() => {
    const header = part.current?.closest("header");
    if (!header) return;
    let scroller: HTMLElement;
    const observer = new ResizeObserver(() => {
      const height = header.offsetHeight;
      const isPinned = height <= scroller.clientHeight * LARGEST_PART;
      scroller.style.setProperty("--header-height", isPinned ? `${height}px` : "var(--safe-area-top)");
      scroller.style.setProperty("--header-top", isPinned ? "0px" : `${-height}px`);
    });
    // In the first picture nothing is pinned yet, and each change here makes the browser look at the whole page again.
    const timer = setTimeout(() => {
      scroller = scrollerOf(header);
      observer.observe(header);
      observer.observe(scroller);
    });
    return () => {
      clearTimeout(timer);
      observer.disconnect();
    };
  }, []);
  return part;
}
