import { useRef, useState } from "react";
import "./double_taps";
import "./pressed_look";

export type Press = () => unknown;

/** Answers the taps on a control that starts work: while the promise of `onPress` is open, further taps do nothing. */
export function usePress(onPress: Press | undefined): { busy: boolean; press: () => Promise<void> } {
  const [busy, setBusy] = useState(false);
  // Two taps can come before the view is drawn again.
  const working = useRef(false);
  const press = async () => {
    if (working.current || !onPress) return;
    const work = onPress();
    if (!(work instanceof Promise)) return;
    working.current = true;
    setBusy(true);
    try {
      await work;
    } finally {
      working.current = false;
      setBusy(false);
    }
  };
  return { busy, press };
}
