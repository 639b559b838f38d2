import { useEffect, useRef, useState } from "react";

/** How long after the finger its tap can still come, in milliseconds. */
const TAP_DELAY = 100;

/**
 * What is typed, and the query whose finds are shown. A tap on one of them also ends the typing. If the list followed at once,
 * the tap would meet another row or none, so it waits until the finger has gone.
 */
export function useSteadySearch() {
  const [typed, type] = useState("");
  const [query, show] = useState("");
  const latest = useRef("");
  const isHeld = useRef(false);
  useEffect(() => {
    let timer = 0;
    const release = () => {
      timer = window.setTimeout(() => {
        isHeld.current = false;
        show(latest.current);
      }, TAP_DELAY);
    };
    const ends = ["pointerup", "pointercancel"];
    for (const end of ends) window.addEventListener(end, release);
    return () => {
      clearTimeout(timer);
      for (const end of ends) window.removeEventListener(end, release);
    };
  }, []);
  const search = (text: string) => {
    latest.current = text;
    type(text);
    if (!isHeld.current) show(text);
  };
  const hold = () => {
    isHeld.current = true;
  };
  return { typed, query, search, hold };
}
