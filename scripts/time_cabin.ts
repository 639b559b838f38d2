import type { Page } from "playwright-core";

/**
 * Watches a cabin. Called before it opens, and its answer afterwards: that tells how many milliseconds after the airline's
 * answer people see the first seats.
 */
export async function watchCabin(page: Page, answersTo: string): Promise<() => Promise<number>> {
  const drawn = await page.evaluateHandle((part) => {
    const measure = async () => {
      performance.clearResourceTimings();
      do await new Promise((shown) => requestAnimationFrame(shown));
      while (!document.querySelector("[data-seat]"));
      const shownAt = await scheduler.postTask(() => performance.now(), { priority: "user-blocking" });
      const answers = performance.getEntriesByType("resource").filter(({ name }) => name.includes(part));
      return shownAt - (answers.at(-1) as PerformanceResourceTiming).responseEnd;
    };
    return { time: measure() };
  }, answersTo);
  return () => drawn.evaluate(({ time }) => time);
}

/** The longest time between two pictures while a cabin scrolls, in milliseconds. */
export async function scrollCabin(page: Page): Promise<number> {
  const frames = await page.evaluateHandle(() => {
    const measure = async () => {
      const frame = () => new Promise<number>((shown) => requestAnimationFrame(shown));
      const deck = document.querySelector("[data-seat]")?.closest("fieldset")?.parentElement;
      let [last, longest] = [await frame(), 0];
      for (let step = 0; step < 60; step++) {
        deck?.scrollBy({ top: 15, behavior: "instant" });
        const next = await frame();
        longest = Math.max(longest, next - last);
        last = next;
      }
      return longest;
    };
    return { time: measure() };
  });
  return frames.evaluate(({ time }) => time);
}
