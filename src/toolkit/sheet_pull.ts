import { appNavigator } from "./navigator";
import { BELOW } from "./sheet_size";
import type { PanelEntry } from "./stack_entry";

/** How far a finger may move without meaning it, in px: one that is put down wavers a little. */
const SLOP = 3;
/** How long the last part of a movement is that tells its speed, in milliseconds. */
const LAST_PART = 80;
/** How long a sheet that is flung would have gone on, in milliseconds. */
const GOES_ON = 150;

interface Finger {
  readonly x: number;
  readonly y: number;
  readonly element: Element;
  /**
   * The pull, once it is clear that the finger means the sheet: how far the sheet was below the screen, and where the finger
   * has been.
   */
  pull?: { readonly below: number; readonly trail: { y: number; at: number }[] };
}

/**
 * Lets a sheet follow the finger until `signal` ends that. Whatever in it has the attribute `data-keeps-finger` has its own use
 * for one that moves up or down.
 */
export function followFinger(entry: PanelEntry, sheet: HTMLElement, signal: AbortSignal): void {
  const { draggable, dismissible } = entry.options;
  if (dismissible === false && !draggable) return;
  let finger: Finger | undefined;

  const start = ({ touches, target }: TouchEvent) => {
    const [touch, another] = touches;
    if (finger?.pull) return;
    const isFree = touch && !another && !(target as Element).closest("[data-keeps-finger]");
    finger = isFree ? { x: touch.clientX, y: touch.clientY, element: target as Element } : undefined;
  };

  const move = (event: TouchEvent) => {
    const touch = event.touches[0];
    if (!finger || !touch) return;
    const down = touch.clientY - finger.y;
    if (!finger.pull) {
      const aside = Math.abs(touch.clientX - finger.x);
      if (Math.max(Math.abs(down), aside) < SLOP) return;
      const below = sheet.getBoundingClientRect().bottom - innerHeight;
      const isMeant = down > 0 ? !isScrolled(finger.element, sheet) : below >= 1;
      if (Math.abs(down) <= aside || !isMeant || !event.cancelable) {
        finger = undefined;
        return;
      }
      finger.pull = { below, trail: [] };
      sheet.style.transition = "none";
    }
    // Without this, the browser would scroll the content.
    event.preventDefault();
    finger.pull.trail.push({ y: touch.clientY, at: event.timeStamp });
    sheet.style.transform = `translateY(${Math.max(finger.pull.below + down, 0)}px)`;
  };

  const end = ({ timeStamp }: TouchEvent) => {
    const { pull } = finger ?? {};
    finger = undefined;
    if (!pull) return;
    const { top, height } = sheet.getBoundingClientRect();
    const inSight = innerHeight - top - speedOf(pull.trail, timeStamp) * GOES_ON;
    const least = draggable ? draggable.from * innerHeight : height / 2;
    const isPulledAway = inSight <= least && dismissible !== false;
    if (isPulledAway) appNavigator.back();
    // A sheet that leaves moves out from where it is.
    if (entry.phase === "leaving") return;
    // Who is asked first, or has to wait, finds it where it was.
    if (draggable && !isPulledAway) {
      const below = height - Math.min(Math.max(inSight, least), height);
      sheet.style.setProperty(BELOW, `${(below / innerHeight) * 100}vh`);
    }
    sheet.style.transition = "";
    sheet.style.transform = "";
  };

  sheet.addEventListener("touchstart", start, { passive: true, signal });
  sheet.addEventListener("touchmove", move, { passive: false, signal });
  sheet.addEventListener("touchend", end, { signal });
  sheet.addEventListener("touchcancel", end, { signal });
}

/** The speed of a finger downwards, in px a millisecond. One that rested before it let go has none. */
function speedOf(trail: readonly { y: number; at: number }[], now: number): number {
  const last = trail.at(-1);
  const first = trail.find(({ at }) => now - at < LAST_PART);
  return first && last && last.at > first.at ? (last.y - first.y) / (last.at - first.at) : 0;
}

/** Whether what the finger touches, or a list around it, could still be scrolled back. */
const isScrolled = (element: Element | null, sheet: Element): boolean =>
  element !== null &&
  (element.scrollTop > 0 || (element !== sheet && isScrolled(element.parentElement, sheet)));
