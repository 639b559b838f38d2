import { type RefObject, startTransition, useLayoutEffect, useRef, useState } from "react";
import { useFirstPicture } from "../use_first_picture";

interface RowsToDraw {
  /** The element that scrolls. */
  readonly element: RefObject<HTMLDivElement | null>;
  readonly count: number;
  readonly onScroll: () => void;
}

/**
 * How much of a long list of results there is to draw: what is in sight at once, the next screen soon, and the rest when
 * somebody scrolls. Most people type on, and with each letter all rows drawn have to go again. New results begin at their top.
 */
export function useRowsToDraw(found: unknown): RowsToDraw {
  const element = useRef<HTMLDivElement>(null);
  const isFirstPicture = useFirstPicture(found);
  const [scrolled, setScrolled] = useState<unknown>();
  useLayoutEffect(() => {
    if (scrolled && scrolled !== found && element.current) element.current.scrollTop = 0;
  }, [scrolled, found]);
  const ahead = scrolled === found ? Number.POSITIVE_INFINITY : 30;
  return {
    element,
    count: isFirstPicture ? 12 : ahead,
    onScroll: () => startTransition(() => setScrolled(found)),
  };
}
