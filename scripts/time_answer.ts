import type { Page } from "playwright-core";

/**
 * How many milliseconds after an answer of the airline the page has drawn what is awaited. This is begun before whatever asks
 * for the answer. It looks from inside the page: each look from outside would take a slow page longer than much of what is
 * measured.
 */
export async function timeAnswer(
  page: Page,
  address: RegExp,
  awaited: string,
): Promise<() => Promise<number>> {
  const drawn = await page.evaluateHandle(
    ([pattern, selector]) => {
      performance.clearResourceTimings();
      performance.setResourceTimingBufferSize(1000);
      const answers = () =>
        (performance.getEntriesByType("resource") as PerformanceResourceTiming[]).filter(({ name }) =>
          new RegExp(pattern).test(name),
        );
      const nextChange = () =>
        new Promise<void>((changed) => {
          const changes = new MutationObserver(() => {
            changes.disconnect();
            changed();
          });
          changes.observe(document, { subtree: true, childList: true, attributes: true });
        });
      const measure = async () => {
        const frame = () => new Promise((shown) => requestAnimationFrame(shown));
        // This is done once before, so that it takes no time from the page later.
        await frame();
        // Changes are awaited, not pictures: for each of those, the page would have to be asked, and a slow one draws them
        // instead of reading the answer.
        while (!document.querySelector(selector)) await nextChange();
        await frame();
        // Another picture may follow at once, before any task.
        await Promise.race([scheduler.postTask(() => {}, { priority: "user-blocking" }), frame()]);
        const shownAt = performance.now();
        while (!answers().length) await new Promise((next) => setTimeout(next));
        return shownAt - Math.max(...answers().map(({ responseEnd }) => responseEnd));
      };
      return { time: measure() };
    },
    [address.source, awaited] as const,
  );
  return () => drawn.evaluate(({ time }) => time);
}
