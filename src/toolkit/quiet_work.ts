/** In milliseconds. A phone that is never idle still gets it done. */
const LONGEST_PAUSE = 200;

const waiting: (() => void)[] = [];

/**
 * For what nobody waits for, such as reports: it is done in its order, but only when people have the answer to their tap. It has
 * to see to its own failures.
 */
export function whenQuiet(run: () => void): void {
  if (!waiting.length) requestIdleCallback(finishQuietWork, { timeout: LONGEST_PAUSE });
  waiting.push(run);
}

/** At once, because something is about to change that the work waiting would read. */
export function finishQuietWork(): void {
  for (const run of waiting.splice(0)) run();
}
