import { type TouchEvent, useRef, useState } from "react";

/** How far a finger goes before it is clear where it wants to, in px. */
const SLOP = 8;

/**
 * Follows a finger that pulls a list down at its top, and tells how far it has come, in px. Other ways of a finger are no
 * pull: one that begins in a list that isn't at its top, however deep that lies, and one that goes sideways or up first.
 */
export function usePull(onReleased: (pulled: number) => void, rests = false) {
  const [pulled, setPulled] = useState(0);
  const finger = useRef<{ x: number; y: number; isPulling: boolean }>(undefined);
  const letGo = () => {
    finger.current = undefined;
    setPulled(0);
  };
  const listeners = {
    onTouchStart({ touches, target }: TouchEvent) {
      letGo();
      const touch = touches[0];
      if (rests || !touch || touches.length > 1 || isScrolled(target as Element)) return;
      finger.current = { x: touch.clientX, y: touch.clientY, isPulling: false };
    },
    onTouchMove({ touches }: TouchEvent) {
      const start = finger.current;
      const touch = touches[0];
      if (!start || !touch) return;
      const down = touch.clientY - start.y;
      const aside = Math.abs(touch.clientX - start.x);
      if (!start.isPulling) {
        if (Math.max(Math.abs(down), aside) < SLOP) return;
        if (down <= aside) return letGo();
        start.isPulling = true;
      }
      setPulled(Math.max(down, 0));
    },
    onTouchEnd() {
      letGo();
      if (pulled) onReleased(pulled);
    },
    // The phone has taken the finger for something else.
    onTouchCancel: letGo,
  };
  return { pulled, listeners };
}

function isScrolled(element: Element | null): boolean {
  return element !== null && (element.scrollTop > 0 || isScrolled(element.parentElement));
}
