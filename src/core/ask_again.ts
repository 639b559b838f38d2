/**
 * The first pause before a question, in milliseconds. Money that people have just sent needs some seconds, and at times
 * minutes.
 */
const FIRST_PAUSE = 5000;

/**
 * Repeats a question, such as whether money has arrived or what must follow it has been done. Each call of the returned
 * function begins a row of questions: `ask` runs after a pause, then after one twice as long, until it answers that nothing is
 * left to ask about. A failure isn't the end. Call it when there is something new to ask about, and never from within `ask`, or
 * the pauses would stay short.
 */
export function repeatedQuestion(ask: () => Promise<boolean>): () => void {
  let latest: ReturnType<typeof setTimeout> | undefined;
  function askAfter(pause: number): void {
    clearTimeout(latest);
    const timer = setTimeout(async () => {
      const isLeft = await ask().catch(() => true);
      // Meanwhile, another row may have begun.
      if (isLeft && timer === latest) askAfter(2 * pause);
    }, pause);
    latest = timer;
  }
  return () => askAfter(FIRST_PAUSE);
}
