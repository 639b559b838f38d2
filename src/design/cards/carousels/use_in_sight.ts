import { type RefObject, useContext, useEffect, useState } from "react";
import { EntryContext } from "#/toolkit/entry_context";
import { appNavigator } from "#/toolkit/navigator";

/** Whether people can look at an element: on the uppermost page, half of it scrolled into sight, the screen on. */
export function useInSight(element: RefObject<Element | null>): boolean {
  const entry = useContext(EntryContext);
  const [isInside, setInside] = useState(false);
  const [isAwake, setAwake] = useState(!document.hidden);

  useEffect(() => {
    if (!element.current) return;
    const observer = new IntersectionObserver(
      (changes) => setInside(changes.at(-1)?.isIntersecting ?? false),
      { threshold: 0.5 },
    );
    observer.observe(element.current);
    return () => observer.disconnect();
  }, [element]);

  useEffect(() => {
    const look = () => setAwake(!document.hidden);
    document.addEventListener("visibilitychange", look);
    return () => document.removeEventListener("visibilitychange", look);
  }, []);

  return isInside && isAwake && (!entry || entry === appNavigator.stack.top);
}
