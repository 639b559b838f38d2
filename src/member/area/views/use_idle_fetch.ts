import { useEffect } from "react";

/** Fetches code that people may soon want, while nothing else is to be done. */
export function useIdleFetch(fetchCode: () => Promise<unknown>): void {
  useEffect(() => {
    // What fails is fetched again when it is needed.
    const idle = requestIdleCallback(() => void fetchCode().catch(() => {}));
    return () => cancelIdleCallback(idle);
  }, [fetchCode]);
}
