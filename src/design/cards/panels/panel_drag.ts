import type { PointerEvent } from "react";
import type { PanelMotion } from "./panel_motion";

const SLOP = 6;
/** How far a panel has to be open to go on opening when it is let go, from 0 to 1. */
const MOSTLY_OPEN = 0.7;
/** How long the last part of a movement is that tells its speed, in milliseconds. */
const LAST_PART = 80;

interface Drag {
  readonly startPosition: number;
  /** The places of the finger, from the first touch on. */
  readonly trail: { y: number; at: number }[];
}

/** Lets a panel follow the finger, and says where it is to go afterwards. */
export function panelDrag(motion: () => PanelMotion | undefined, onEnd: (opens: boolean) => void) {
  let touched: { id: number; x: number; y: number; at: number } | undefined;
  let drag: Drag | undefined;

  const end = ({ clientY, timeStamp }: PointerEvent) => {
    const panel = motion();
    if (drag && panel) onEnd(opens(panel, speedOf(drag.trail, { y: clientY, at: timeStamp })));
    touched = undefined;
    drag = undefined;
  };

  return {
    onPointerDown({ pointerId, clientX, clientY, timeStamp, isPrimary, target }: PointerEvent) {
      if (!isPrimary || isScrolled(target as Element)) return;
      touched = { id: pointerId, x: clientX, y: clientY, at: timeStamp };
    },
    onPointerMove({ pointerId, clientX, clientY, timeStamp, currentTarget }: PointerEvent) {
      const panel = motion();
      if (touched?.id !== pointerId || !panel || panel.way <= 0) return;
      if (!drag) {
        const [aside, up] = [Math.abs(clientX - touched.x), Math.abs(clientY - touched.y)];
        if (Math.max(aside, up) < SLOP) return;
        if (aside > up) {
          touched = undefined;
          return;
        }
        // The buttons inside don't take the end of a drag for a tap.
        currentTarget.setPointerCapture(pointerId);
        drag = { startPosition: panel.position, trail: [touched] };
      }
      drag.trail.push({ y: clientY, at: timeStamp });
      panel.place(Math.min(Math.max(drag.startPosition - (clientY - touched.y) / panel.way, 0), 1));
    },
    onPointerUp: end,
    onPointerCancel: end,
  };
}

/** The speed of the finger downwards, in px a second. */
function speedOf(trail: Drag["trail"], last: Drag["trail"][number]): number {
  const first = trail.find(({ at }) => last.at - at < LAST_PART);
  return first && last.at > first.at ? ((last.y - first.y) / (last.at - first.at)) * 1000 : 0;
}

/** A quick flick decides, else the place. */
function opens(panel: PanelMotion, speed: number): boolean {
  if (Math.abs(speed) > panel.height) return speed < 0;
  return panel.position >= MOSTLY_OPEN;
}

function isScrolled(element: Element | null): boolean {
  return element !== null && (element.scrollTop > 0 || isScrolled(element.parentElement));
}
