import { type RefObject, useEffect } from "react";

/**
 * Presses a key that means nothing, once the sheet is at rest. On a slow phone it takes 10 ms to get the code ready that
 * listens to keys, and otherwise the first letter would wait for it.
 */
export function useReadyKeys(element: RefObject<HTMLElement | null>): void {
  useEffect(() => {
    const press = () =>
      element.current?.dispatchEvent(new KeyboardEvent("keydown", { key: "Unidentified", bubbles: true }));
    const timer = setTimeout(press, 500);
    return () => clearTimeout(timer);
  }, [element]);
}
