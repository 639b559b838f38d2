import { type RefObject, startTransition, useLayoutEffect, useRef, useState } from "react";
import type { OndAirport } from "./airports";

interface Block {
  readonly airports: readonly OndAirport[];
}

interface RowsToDraw<B> {
  readonly blocks: readonly B[];
  /** The listeners of the element that scrolls. */
  readonly scroller: {
    readonly ref: RefObject<HTMLDivElement | null>;
    readonly onPointerDown: () => void;
    readonly onScroll: () => void;
  };
}

/**
 * How much of a long list of results there is to draw: what is in sight, some more when a finger comes down, and the rest when
 * the list scrolls. Most people type on, and with each letter all rows drawn have to go again. New results begin at their top.
 */
export function useRowsToDraw<B extends Block>(found: readonly B[]): RowsToDraw<B> {
  const ref = useRef<HTMLDivElement>(null);
  const [wanted, setWanted] = useState({ found, count: 0 });
  useLayoutEffect(() => {
    if (wanted.count === ALL && wanted.found !== found && ref.current) ref.current.scrollTop = 0;
  }, [wanted, found]);
  const known = wanted.found === found ? wanted.count : 0;
  const want = (count: number) => {
    if (count > known) startTransition(() => setWanted({ found, count }));
  };
  return {
    blocks: firstRows(found, Math.max(known, rowsInSight())),
    scroller: { ref, onPointerDown: () => want(50), onScroll: () => want(ALL) },
  };
}

const ALL = Number.POSITIVE_INFINITY;

/**
 * How many rows are drawn at first: always so many that the list can scroll. They are 52 px high or more, and 200 px of the
 * screen belong to others. To ask for the window's height, the browser would lay the page out first.
 */
const rowsInSight = () => Math.ceil((screen.height - 200) / 52);

function firstRows<B extends Block>(blocks: readonly B[], count: number): readonly B[] {
  let left = count;
  const drawn = blocks.map((block) => {
    const airports = block.airports.slice(0, left);
    left -= airports.length;
    return { ...block, airports };
  });
  return drawn.filter(({ airports }) => airports.length > 0);
}
