import { type RefObject, useEffect, useLayoutEffect, useRef } from "react";

interface Wheel {
  /** The value that should stand under the band. */
  readonly value: number;
  readonly from: number;
  readonly to: number;
  readonly onStart: () => void;
  readonly onTurned: (value: number) => void;
  readonly onRest: () => void;
  readonly onArrived: () => void;
}

/** Older web views don't say when scrolling has ended. */
const SAYS_END = "onscrollend" in window;
const STILL_AFTER = 120;

/** How many rows a wheel can be led slowly. Farther on, it is there at once. */
const FAR = 30;

/**
 * Tells which value of a wheel stands in the middle, and leads the wheel to a value that was set elsewhere. The browser scrolls
 * it, with its own momentum and snapping.
 */
export function useWheel(wheel: Wheel): {
  element: RefObject<HTMLDivElement | null>;
  isTurning: () => boolean;
} {
  const { value, from, to } = wheel;
  const element = useRef<HTMLDivElement>(null);
  const own = useRef({
    wheel,
    isTurning: false,
    /** Where the wheel is led, in px from its top. */
    ledTo: undefined as number | undefined,
    isHeld: false,
    /** Whether a finger or a mouse has set the wheel going. */
    isByHand: false,
    timer: 0,
  }).current;

  useLayoutEffect(() => {
    own.wheel = wheel;
  });

  const limits = useRef<string>(undefined);
  useLayoutEffect(() => {
    const box = element.current;
    if (!box || own.isTurning) return;
    const row = rowHeight(box, to - from);
    const top = (value - from) * row;
    const distance = Math.abs(box.scrollTop - top);
    const isNew = limits.current !== `${from}-${to}`;
    limits.current = `${from}-${to}`;
    if (distance < 1 && own.ledTo === undefined) return;
    own.ledTo = top;
    const isCalm = isNew || distance > FAR * row || matchMedia("(prefers-reduced-motion: reduce)").matches;
    box.scrollTo({ top, behavior: isCalm ? "instant" : "smooth" });
  }, [own, value, from, to]);

  useEffect(() => {
    const box = element.current;
    if (!box) return;
    const leaving = new AbortController();
    const on = (event: string, react: () => void) =>
      box.addEventListener(event, react, { passive: true, signal: leaving.signal });

    const rest = () => {
      clearTimeout(own.timer);
      own.isByHand = own.isHeld;
      const { ledTo } = own;
      if (own.isTurning) {
        own.isTurning = false;
        own.wheel.onRest();
      } else if (ledTo === undefined || Math.abs(box.scrollTop - ledTo) < 1) {
        own.ledTo = undefined;
        own.wheel.onArrived();
        // A screen reader may have scrolled to a value that there isn't.
        const { from, to, value } = own.wheel;
        const top = (value - from) * rowHeight(box, to - from);
        if (Math.abs(box.scrollTop - top) < 1) return;
        own.ledTo = top;
        box.scrollTo({ top, behavior: "instant" });
      } else {
        // The end that has come was that of an earlier way. Whatever may have stopped the new one, it ends where it should.
        own.timer = window.setTimeout(() => box.scrollTo({ top: ledTo, behavior: "instant" }), STILL_AFTER);
      }
    };
    const restSoon = () => {
      clearTimeout(own.timer);
      if (!SAYS_END && !own.isHeld) own.timer = window.setTimeout(rest, STILL_AFTER);
    };
    on("scrollend", rest);
    on("scroll", () => {
      restSoon();
      if (own.ledTo !== undefined) return;
      const { from, to, value } = own.wheel;
      const turned = from + Math.round(box.scrollTop / rowHeight(box, to - from));
      // A screen reader scrolls by a part of what is in sight, and would pass over every other value.
      if (!own.isTurning && !own.isByHand && Math.abs(turned - value) > 1) {
        own.wheel.onTurned(value + Math.sign(turned - value));
        own.wheel.onRest();
        return;
      }
      if (!own.isTurning) own.wheel.onStart();
      own.isTurning = true;
      if (turned !== value && turned >= from && turned <= to) own.wheel.onTurned(turned);
    });
    // Whoever takes hold of a wheel that moves by itself has it.
    const hold = () => {
      own.ledTo = undefined;
      own.isByHand = true;
    };
    on("wheel", hold);
    on("touchstart", () => {
      hold();
      own.isHeld = true;
    });
    for (const event of ["touchend", "touchcancel"]) {
      on(event, () => {
        own.isHeld = false;
        restSoon();
      });
    }
    return () => {
      clearTimeout(own.timer);
      leaving.abort();
    };
  }, [own]);

  return { element, isTurning: () => own.isTurning };
}

const rowHeight = (box: HTMLElement, steps: number) =>
  steps > 0 ? (box.scrollHeight - box.clientHeight) / steps : 1;
