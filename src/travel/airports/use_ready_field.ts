import { type RefObject, useEffect } from "react";

/**
 * Gets a search field ready before people type, once the sheet is at rest: a key is pressed that means nothing, and a text
 * reported that hasn't changed. On a slow phone it takes 15 ms to get the code ready that listens to them, and otherwise the
 * first letter would wait for that.
 */
export function useReadyField(around: RefObject<HTMLElement | null>, search: () => unknown): void {
  useEffect(() => {
    const timer = setTimeout(() => {
      const field = around.current?.querySelector("input");
      for (const type of ["keydown", "keypress"])
        field?.dispatchEvent(new KeyboardEvent(type, { key: "Unidentified", bubbles: true }));
      field?.dispatchEvent(new CustomEvent("textInput", { bubbles: true }));
      field?.dispatchEvent(new InputEvent("input", { bubbles: true }));
      search();
    }, 500);
    return () => clearTimeout(timer);
  }, [around, search]);
}
