import { type TouchEvent, useMemo } from "react";

const SLOP = 8;

/**
 * Tells a pull from other ways of a finger: one that begins in a list that isn't at its top, however deep that lies,
 * and one that goes sideways or up first.
 */
export function usePullGuard() {
  return useMemo(() => {
    let start: { clientX: number; clientY: number } | undefined;
    let isPull = false;
    return {
      isPull: () => isPull,
      listeners: {
        onTouchStart({ touches, target }: TouchEvent<HTMLElement>) {
          start = touches.length === 1 && !isScrolled(target as Element) ? touches[0] : undefined;
          isPull = false;
        },
        onTouchMove({ touches }: TouchEvent<HTMLElement>) {
          const now = touches[0];
          if (!start || !now || isPull) return;
          const down = now.clientY - start.clientY;
          const aside = Math.abs(now.clientX - start.clientX);
          if (Math.max(Math.abs(down), aside) < SLOP) return;
          isPull = down > aside;
          start = undefined;
        },
      },
    };
  }, []);
}

function isScrolled(element: Element | null): boolean {
  return element !== null && (element.scrollTop > 0 || isScrolled(element.parentElement));
}
