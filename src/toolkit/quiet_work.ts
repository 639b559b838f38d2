/** How long work waits at most, in milliseconds. A phone that is never idle still gets it done. */
const LONGEST_PAUSE = 200;

const waiting: (() => void)[] = [];

/**
 * Runs what nobody waits for, such as reports: in its order, but only when people have the answer to their tap. Each run has to
 * see to its own failures.
 */
export function whenQuiet(run: () => void): void {
  if (!waiting.length) requestIdleCallback(finishQuietWork, { timeout: LONGEST_PAUSE });
  waiting.push(run);
}

/** Runs at once all work that waits, because something is about to change that it would read. */
export function finishQuietWork(): void {
  for (const run of waiting.splice(0)) run();
}
