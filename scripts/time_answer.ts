import type { Page } from "playwright-core";

/**
 * Tells how many ms after an answer of the airline the page has drawn what is awaited. Begun before whatever asks for it. It
 * looks from inside the page: each look from outside would take a slow page longer than much of what is measured.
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
        // Done once before, it takes no time from the page later.
        await frame();
        // To look at each picture, it would have to ask for them: a slow page draws those instead of reading the answer.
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
