import { useEffect } from "react";

/** The forms for changing a search are large, and few people need them. */
export const loadModifySearch = () => import("./open_modify_search");

/** For pages with a way to them: fetches them as soon as the phone has nothing else to do, so that a tap finds them there. */
export function useModifySearch(isOffered: boolean): void {
  useEffect(() => {
    if (!isOffered) return;
    // Should that fail, the tap tries again.
    const idle = requestIdleCallback(() => void loadModifySearch().catch(() => {}));
    return () => cancelIdleCallback(idle);
  }, [isOffered]);
}
