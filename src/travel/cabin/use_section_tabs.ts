import { useEffect, useLayoutEffect, useRef, useState } from "react";
import type { CabinSection } from "./deck_lines";

/** How long after the last scroll of a jump the deck leads the tabs again, in milliseconds. */
const REST = 300;

/** The gap between the lines and around them, in px. */
const GAP = 16;

/** The height in px from which a screen has room for seats, whatever stands above them. */
const HIGH = 700;

/** How many lines of seats are in sight from the beginning. */
const FIRST_LINES = 4;

/** Moves everything to its end that stands above a deck, and scrolls with the page. */
function scrollPageOf(deck: HTMLElement): void {
  let page = deck.parentElement;
  while (page && getComputedStyle(page).overflowY !== "auto") page = page.parentElement;
  page?.scrollTo({ top: page.scrollHeight, behavior: "instant" });
}

/** The tabs of a cabin's sections: a tap scrolls the deck there, and scrolling the deck selects the tab. */
export function useSectionTabs(sections: readonly CabinSection[], lineCount: number) {
  const [selected, setSelected] = useState(0);
  const scroller = useRef<HTMLDivElement>(null);
  /** The element that covers the upper end of what scrolls. */
  const head = useRef<HTMLDivElement>(null);
  const deck = useRef<HTMLDivElement>(null);
  const jump = useRef<ReturnType<typeof setTimeout>>(undefined);
  const frame = useRef(0);
  useEffect(
    () => () => {
      clearTimeout(jump.current);
      cancelAnimationFrame(frame.current);
    },
    [],
  );

  // With large type on a low screen, people begin with the seats, and find the rest above them.
  // biome-ignore lint/correctness/useExhaustiveDependencies: later, people scroll by themselves
  useLayoutEffect(() => {
    const [view, tabs, seats] = [scroller.current, head.current, deck.current];
    if (innerHeight >= HIGH || !view || !tabs || !seats) return;
    const someLines = (FIRST_LINES * seats.offsetHeight) / lineCount;
    if (tabs.offsetTop + tabs.offsetHeight + someLines > view.clientHeight)
      view.scrollTo({ top: tabs.offsetTop, behavior: "instant" });
    scrollPageOf(view);
  }, []);

  /** How far a section lies below the upper end of what can be seen. All lines are as high, also those still to be drawn. */
  const distanceTo = ({ firstLine }: CabinSection): number => {
    const { top = 0, height = 0 } = deck.current?.getBoundingClientRect() ?? {};
    const line = top + GAP + (firstLine * (height - GAP)) / lineCount;
    const edge = scroller.current?.getBoundingClientRect().top ?? 0;
    return line - edge - (head.current?.offsetHeight ?? 0);
  };

  /** Ends a jump: people scroll by themselves again. */
  const endJump = () => {
    clearTimeout(jump.current);
    jump.current = undefined;
  };

  const waitForRest = () => {
    endJump();
    jump.current = setTimeout(endJump, REST);
  };

  const syncSeatTabWithScroll = () => {
    // The gap above a section belongs to it.
    const section = sections.findLastIndex((known) => distanceTo(known) <= GAP);
    if (section >= 0) setSelected(section);
  };

  const jumpToSection = (section: number) => {
    const target = sections[section];
    if (!target) return;
    setSelected(section);
    waitForRest();
    scroller.current?.scrollBy({ top: distanceTo(target) - 8 });
  };

  const onScroll = () => {
    if (jump.current !== undefined) return waitForRest();
    cancelAnimationFrame(frame.current);
    frame.current = requestAnimationFrame(syncSeatTabWithScroll);
  };

  return { selected, scroller, head, deck, jumpToSection, onScroll, endJump };
}
