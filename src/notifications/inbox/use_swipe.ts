import { type RefObject, type TouchEvent, useRef } from "react";

/** How far a finger goes before it is clear where it wants to. */
const SLOP = 8;
/** How far a row has to be moved, as a part of its own width. */
const FAR_ENOUGH = 0.2;

interface Finger {
  readonly x: number;
  readonly y: number;
  /** The direction towards the start of a line: to the left where people read from there. */
  readonly way: 1 | -1;
  distance?: number;
}

/**
 * Lets a row follow a finger towards its start. Once it has come far enough, `isMeant` is asked: then the row goes and folds up,
 * and `onGone` follows; else it comes back. The row needs `touch-action: pan-y`, and its frame hides what moves out of it.
 */
export function useSwipe(
  frame: RefObject<HTMLElement | null>,
  row: RefObject<HTMLElement | null>,
  isMeant: () => Promise<boolean | undefined>,
  onGone: () => void,
) {
  const finger = useRef<Finger>(undefined);
  const isAsking = useRef(false);

  const letGo = async (far: number, way: number) => {
    const [box, moved] = [frame.current, row.current];
    if (!box || !moved) return;
    isAsking.current = true;
    const isSure = far >= box.offsetWidth * FAR_ENOUGH && (await isMeant());
    isAsking.current = false;
    const motion = { duration: duration(200), easing: "ease-out" };
    const from = `translateX(${far * way}px)`;
    const to = isSure ? `translateX(${way * 100}%)` : "none";
    moved.style.transform = to;
    await moved.animate({ transform: [from, to] }, motion).finished;
    if (!isSure) {
      box.dataset.swiped = "false";
      return;
    }
    const folding = { blockSize: [`${box.offsetHeight}px`, "0"] };
    await box.animate(folding, { duration: duration(300), easing: "ease-in-out", fill: "forwards" }).finished;
    onGone();
  };

  const end = () => {
    const { distance, way = 1 } = finger.current ?? {};
    finger.current = undefined;
    if (distance !== undefined) void letGo(distance, way);
  };

  return {
    onTouchStart({ touches, currentTarget }: TouchEvent<HTMLElement>) {
      const touch = touches[0];
      if (!touch || touches.length > 1 || isAsking.current) return;
      const way = getComputedStyle(currentTarget).direction === "rtl" ? 1 : -1;
      finger.current = { x: touch.clientX, y: touch.clientY, way };
    },
    onTouchMove({ touches }: TouchEvent) {
      const touch = touches[0];
      const { current: start } = finger;
      if (!touch || !start || !row.current || !frame.current) return;
      const far = (touch.clientX - start.x) * start.way;
      if (start.distance === undefined) {
        const aside = Math.abs(touch.clientY - start.y);
        if (Math.max(Math.abs(far), aside) < SLOP) return;
        if (far <= aside) {
          finger.current = undefined;
          return;
        }
        frame.current.dataset.swiped = "true";
      }
      start.distance = Math.max(far, 0);
      row.current.style.transform = `translateX(${start.distance * start.way}px)`;
    },
    onTouchEnd: end,
    onTouchCancel: end,
  };
}

const duration = (usual: number): number =>
  matchMedia("(prefers-reduced-motion: reduce)").matches ? 0 : usual;
