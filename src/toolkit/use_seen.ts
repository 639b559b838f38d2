import { autorun, untracked } from "mobx";
import { startTransition, useEffect, useState } from "react";
import { afterPicture } from "./use_first_picture";

/**
 * Whether people have seen what is drawn since `holds` answers true. That never changes back, and only it is followed: whoever
 * asks isn't drawn again together with what people wait for. With `fromStart`, what holds already is part of the first picture.
 */
export function useSeen(holds: () => boolean, { fromStart = false } = {}): boolean {
  const [isSeen, setSeen] = useState(() => fromStart && untracked(holds));
  // biome-ignore lint/correctness/useExhaustiveDependencies: it never changes
  useEffect(() => {
    let callOff = () => {};
    const stop = autorun(() => {
      callOff();
      if (holds()) callOff = afterPicture(() => startTransition(() => setSeen(true)));
      else setSeen(false);
    });
    return () => {
      stop();
      callOff();
    };
  }, []);
  return isSeen;
}
