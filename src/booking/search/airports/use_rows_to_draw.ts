import { type RefObject, startTransition, useLayoutEffect, useRef, useState } from "react";
import { useFirstPicture } from "../../../toolkit/use_first_picture";
import type { OndAirport } from "../../model/airports";

interface Block {
  readonly airports: readonly OndAirport[];
}

interface RowsToDraw<B> {
  /** The element that scrolls. */
  readonly element: RefObject<HTMLDivElement | null>;
  readonly blocks: readonly B[];
  readonly onScroll: () => void;
}

/**
 * How much of a long list of results there is to draw: what is in sight at once, the next screen soon, and the rest when
 * somebody scrolls. Most people type on, and with each letter all rows drawn have to go again. New results begin at their top.
 */
export function useRowsToDraw<B extends Block>(found: readonly B[]): RowsToDraw<B> {
  const element = useRef<HTMLDivElement>(null);
  const isFirstPicture = useFirstPicture(found);
  const [scrolled, setScrolled] = useState<readonly B[]>();
  useLayoutEffect(() => {
    if (scrolled && scrolled !== found && element.current) element.current.scrollTop = 0;
  }, [scrolled, found]);
  const ahead = scrolled === found ? Number.POSITIVE_INFINITY : 30;
  return {
    element,
    blocks: firstRows(found, isFirstPicture ? 12 : ahead),
    onScroll: () => startTransition(() => setScrolled(found)),
  };
}

function firstRows<B extends Block>(blocks: readonly B[], count: number): readonly B[] {
  let left = count;
  const drawn = blocks.map((block) => {
    const airports = block.airports.slice(0, left);
    left -= airports.length;
    return { ...block, airports };
  });
  return drawn.filter(({ airports }) => airports.length > 0);
}
