import { useEffect } from "react";

/** Fetches code that people may soon want, as soon as the phone has nothing else to do. */
export function useIdleFetch(fetchCode: (() => Promise<unknown>) | undefined): void {
  useEffect(() => {
    if (!fetchCode) return;
    // Should the code fail to come, the tap tries again.
    const idle = requestIdleCallback(() => void fetchCode().catch(() => {}));
    return () => cancelIdleCallback(idle);
  }, [fetchCode]);
}
