import type { Page } from "playwright-core";

/**
 * The longest time between two pictures while something goes on, in milliseconds. Two sixtieths of a second are no fault: while
 * a finger scrolls, the browser leaves out some itself, even on an empty page.
 */
export async function longestFrame(page: Page, goOn: () => Promise<unknown>): Promise<number> {
  const frames = await page.evaluateHandle(() => {
    const frames = { last: performance.now(), longest: 0 };
    const count = (now: number) => {
      frames.longest = Math.max(frames.longest, now - frames.last);
      frames.last = now;
      requestAnimationFrame(count);
    };
    requestAnimationFrame(count);
    return frames;
  });
  await goOn();
  return frames.evaluate(({ longest }) => longest);
}
