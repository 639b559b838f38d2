import { type RefObject, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from "react";

/** How long pages have to rest until they count as still, in milliseconds, where the browser has no event for it. */
const PAUSE = 120;
/**
 * How long a slide to a tab rests until it counts as stuck, in milliseconds. Quick taps and turning the phone can end it
 * without its event.
 */
const STUCK = 500;

interface SwipedPages {
  strip: RefObject<HTMLDivElement | null>;
  selected: number;
  /** Slides to a page, or stands there at once, as it does past other pages: whoever sees those asks for what is on them. */
  select: (page: number, behavior?: ScrollBehavior) => void;
}

/** Pages that the browser scrolls sideways. Each change is told once, when they stand still. */
export function useSwipedPages(onSettled: (page: number) => void, first = 0): SwipedPages {
  const strip = useRef<HTMLDivElement>(null);
  const [selected, setSelected] = useState(first);
  const settled = useRef(first);
  /** The page whose tab was tapped: those on the way to it don't count. A slow phone may draw the tabs only once it is there. */
  const sentTo = useRef<number>(undefined);

  // biome-ignore lint/correctness/useExhaustiveDependencies: only at the beginning
  useLayoutEffect(() => {
    const place = first ? placeOf(strip.current, first) : undefined;
    if (place !== undefined) strip.current?.scrollTo({ left: place, behavior: "instant" });
  }, []);

  const arrive = useEffectEvent(() => {
    if (sentTo.current === undefined) return;
    const place = placeOf(strip.current, sentTo.current);
    strip.current?.scrollTo({ left: place ?? 0, behavior: "instant" });
  });

  const settle = useEffectEvent(() => {
    // The slide may have ended halfway.
    arrive();
    const page = pageInSight(strip.current);
    sentTo.current = undefined;
    setSelected(page);
    if (page === settled.current) return;
    settled.current = page;
    onSettled(page);
  });

  useEffect(() => {
    const pages = strip.current;
    if (!pages) return;
    let pause: ReturnType<typeof setTimeout> | undefined;
    const tellsEnd = "onscrollend" in pages;
    const scroll = ({ target }: Event) => {
      if (target !== pages) return;
      if (sentTo.current === undefined) setSelected(pageInSight(pages));
      clearTimeout(pause);
      pause = setTimeout(
        () => (sentTo.current !== undefined || !tellsEnd) && settle(),
        tellsEnd ? STUCK : PAUSE,
      );
    };
    const end = ({ target }: Event) => {
      if (target === pages) settle();
    };
    const takeOver = () => {
      sentTo.current = undefined;
    };
    // Writing ends a slide wherever it is, and so does turning the phone, both without its event.
    const cutShort = () => arrive();
    pages.addEventListener("scroll", scroll, { passive: true });
    pages.addEventListener("scrollend", end);
    pages.addEventListener("touchstart", takeOver, { passive: true });
    pages.addEventListener("wheel", takeOver, { passive: true });
    pages.addEventListener("beforeinput", cutShort);
    window.addEventListener("resize", cutShort);
    return () => {
      clearTimeout(pause);
      pages.removeEventListener("scroll", scroll);
      pages.removeEventListener("scrollend", end);
      pages.removeEventListener("touchstart", takeOver);
      pages.removeEventListener("wheel", takeOver);
      pages.removeEventListener("beforeinput", cutShort);
      window.removeEventListener("resize", cutShort);
    };
  }, []);

  return {
    strip,
    selected,
    select(page, behavior) {
      setSelected(page);
      const place = placeOf(strip.current, page);
      if (!strip.current || place === undefined) return;
      const way = Math.abs(page - pageInSight(strip.current));
      if (sentTo.current !== undefined || Math.abs(place - strip.current.scrollLeft) >= 1)
        sentTo.current = page;
      strip.current.scrollTo({ left: place, behavior: behavior ?? (way > 1 ? "instant" : "auto") });
    },
  };
}

function placeOf(strip: HTMLElement | null, page: number): number | undefined {
  const [first, wanted] = [strip?.children[0], strip?.children[page]] as (HTMLElement | undefined)[];
  return first && wanted && wanted.offsetLeft - first.offsetLeft;
}

/**
 * The place of the page in sight. From right to left, places count downwards from 0. Pages can be narrower than the strip, so
 * that the next one shows.
 */
function pageInSight(strip: HTMLElement | null): number {
  const width = strip?.firstElementChild?.clientWidth;
  return strip && width ? Math.round(Math.abs(strip.scrollLeft) / width) : 0;
}
