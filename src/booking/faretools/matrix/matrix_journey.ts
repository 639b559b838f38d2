import type { Journey } from "#scripts/journey";
import { timeTap } from "#scripts/time_tap";

/** Goes on to the next fifteen departures, and chooses one of them. */
const matrix: Journey = async ({ page, address }) => {
  await page.goto(`${address}#gallery`);
  await page.getByRole("button", { name: "prepared bookings", exact: true }).tap();
  await page.getByRole("button", { name: "No flight that week" }).tap();
  await page.locator("td > button").nth(100).waitFor({ state: "attached" });
  await page.waitForTimeout(2000);

  // A longer way back leaves room for later departures.
  const goOn = async (arrow: string) => {
    const { length } = await page.evaluate(() => {
      performance.setResourceTimingBufferSize(1000);
      const box = document.querySelector("table")?.parentElement;
      box?.scrollTo({ left: 9999, top: 9999 });
      return performance.getEntriesByType("resource");
    });
    const drawn = await page.evaluateHandle((known) => {
      const first = document.querySelector("td > button");
      const measure = async () => {
        const answers = () =>
          performance
            .getEntriesByType("resource")
            .slice(known)
            .filter(({ name }) => name.includes("/calendar-matrix"));
        do await new Promise((shown) => requestAnimationFrame(shown));
        while (first?.isConnected || !document.querySelector("td > button"));
        const shownAt = await scheduler.postTask(() => performance.now(), { priority: "user-blocking" });
        while (!answers().length) await new Promise((next) => setTimeout(next));
        return shownAt - (answers()[0] as PerformanceResourceTiming).responseEnd;
      };
      return { time: measure() };
    }, length);
    await page.getByRole("button", { name: arrow }).tap();
    return drawn.evaluate(({ time }) => time);
  };
  await goOn("Later returns");
  await page.waitForTimeout(1000);
  const answered = await goOn("Later departures");
  await page.waitForTimeout(1000);
  const price = page.locator("td > button[aria-pressed=false]").nth(100);
  const name = await price.getAttribute("aria-label");
  const marked = await timeTap(price, `[aria-label="${name}"][aria-pressed=true]`);
  return [
    { name: "225 prices after their answer", value: answered, unit: "ms", limit: 100 },
    { name: "a pair of days marked", value: marked, unit: "ms", limit: 50 },
  ];
};

export default matrix;
