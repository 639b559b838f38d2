import { useSyncExternalStore } from "react";

const wish = matchMedia("(prefers-reduced-motion: reduce)");

/** Whether people want less motion, for what styles can't reach. */
export const useLittleMotion = (): boolean =>
  useSyncExternalStore(
    (listen) => {
      wish.addEventListener("change", listen);
      return () => wish.removeEventListener("change", listen);
    },
    () => wish.matches,
  );
