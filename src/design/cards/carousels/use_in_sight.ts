import { reaction } from "mobx";
import { type RefObject, useContext, useEffect, useState } from "react";
import { EntryContext } from "#/toolkit/entry_context";
import { appNavigator } from "#/toolkit/navigator";
import { afterPicture } from "#/toolkit/use_first_picture";

/** Whether people can look at an element: on the uppermost page, half of it scrolled into sight, the screen on. */
export function useInSight(element: RefObject<Element | null>): boolean {
  const entry = useContext(EntryContext);
  const [isInside, setInside] = useState(false);
  const [isAwake, setAwake] = useState(!document.hidden);
  const [isUppermost, setUppermost] = useState(true);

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

  // Whatever comes to lie above is drawn first: to stop a video takes a slow phone a while.
  useEffect(() => {
    if (!entry) return;
    let callOff = () => {};
    const stop = reaction(
      () => entry === appNavigator.stack.top,
      (isTop) => {
        callOff();
        callOff = afterPicture(() => setUppermost(isTop));
      },
      { fireImmediately: true },
    );
    return () => {
      stop();
      callOff();
    };
  }, [entry]);

  return isInside && isAwake && isUppermost;
}
