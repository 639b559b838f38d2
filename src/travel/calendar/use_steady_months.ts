import { type RefObject, useLayoutEffect, useRef, useState } from "react";

interface Sight {
  readonly month: Element;
  readonly top: number;
}

const scrollerOf = (list: Element): Element => list.closest("[data-months]") ?? list;

/**
 * Answers with `content` when it can be drawn. If the months grow by that, the one in sight stays where it is: the browser
 * doesn't see to this where the months above aren't laid out.
 */
export function useSteadyMonths<Content>(list: RefObject<HTMLElement | null>, content: Content): Content {
  const [drawn, setDrawn] = useState<{ readonly content: Content }>({ content });
  const seen = useRef<Sight>(undefined);
  useLayoutEffect(() => {
    if (!list.current) return;
    const scroller = scrollerOf(list.current);
    if (drawn.content !== content) {
      const edge = scroller.getBoundingClientRect().top;
      const month = [...list.current.children].find((each) => each.getBoundingClientRect().bottom > edge + 1);
      seen.current = month && { month, top: month.getBoundingClientRect().top };
      setDrawn({ content });
    } else if (seen.current) {
      const { month, top } = seen.current;
      seen.current = undefined;
      scroller.scrollTop += month.getBoundingClientRect().top - top;
    }
  }, [list, drawn, content]);
  return drawn.content;
}
