import { type RefObject, useLayoutEffect, useRef, useState } from "react";
import type { CalendarMatrixCell } from "#/booking/fare/records/calendar_matrix";

interface DayPaging {
  days: RefObject<HTMLUListElement | null>;
  /** Whether the first or the last days are in sight. */
  place: { readonly isFirst: boolean; readonly isLast: boolean };
  notePlace: () => void;
  /** Turns one day on or back. Answers false when there is none. */
  turn: (later: boolean) => boolean;
}

/** Lets the browser scroll days sideways, beginning with the selected one. They keep their place when others join them. */
export function useDayPaging(cells: readonly CalendarMatrixCell[]): DayPaging {
  const days = useRef<HTMLUListElement>(null);
  const firstShown = useRef<{ readonly day: Element; readonly left: number }>(undefined);
  const [place, setPlace] = useState({ isFirst: true, isLast: true });

  const notePlace = () => {
    const first = days.current?.children[0];
    firstShown.current = first && { day: first, left: placeOf(first) };
    const { before, after, step } = measure(days.current);
    const [isFirst, isLast] = [before < step - 1, after < step - 1];
    if (isFirst !== place.isFirst || isLast !== place.isLast) setPlace({ isFirst, isLast });
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: only other days move those in sight
  useLayoutEffect(() => {
    const list = days.current;
    if (!list) return;
    const { day, left = 0 } = firstShown.current ?? {};
    const selected = list.querySelector("[aria-current]");
    // Some browsers keep the days in place by themselves, and others keep the distance to the first one, which may be new.
    if (day?.isConnected) move(list, placeOf(day) - left);
    else if (selected) move(list, middleOf(selected) - middleOf(list));
    notePlace();
  }, [cells]);

  return {
    days,
    place,
    notePlace,
    turn(later) {
      const { before, after, step, direction } = measure(days.current);
      if ((later ? after : before) <= 1) return false;
      days.current?.scrollBy({ left: (later ? step : -step) * direction });
      return true;
    },
  };
}

/** Asked to scroll *by* the fraction of a pixel, the browser would go on to the next day. */
const move = (list: Element, distance: number) =>
  list.scrollTo({ left: list.scrollLeft + distance, behavior: "instant" });

/** The distance of a day from the left edge of the strip. */
const placeOf = (day: Element) =>
  day.getBoundingClientRect().left - (day.parentElement?.getBoundingClientRect().left ?? 0);

function middleOf(element: Element): number {
  const { left, width } = element.getBoundingClientRect();
  return left + width / 2;
}

/** How far the days can be scrolled back and on, and how wide one is, in px. */
function measure(list: HTMLElement | null) {
  if (!list) return { before: 0, after: 0, step: 1, direction: 1 };
  const { scrollLeft, scrollWidth, clientWidth, children } = list;
  const before = Math.abs(scrollLeft);
  return {
    before,
    after: scrollWidth - clientWidth - before,
    step: children[0]?.getBoundingClientRect().width ?? 1,
    direction: getComputedStyle(list).direction === "rtl" ? -1 : 1,
  };
}
