import type { Journey } from "#scripts/journey";

/** Goes on to another day with 60 flights. Whoever scrolls or taps meanwhile waits for the longest block. */
const anotherDay: Journey = async ({ page, address }) => {
  await page.goto(`${address}#gallery`);
  await page.getByRole("button", { name: "prepared bookings", exact: true }).tap();
  await page.getByRole("button", { name: "60 flights" }).tap();
  await page.locator("article").nth(59).waitFor({ state: "attached" });
  await page.waitForTimeout(2500);

  const blocks = await page.evaluateHandle(() => {
    const durations: number[] = [0];
    const note = (list: PerformanceObserverEntryList) =>
      durations.push(...list.getEntries().map(({ duration }) => duration));
    new PerformanceObserver(note).observe({ type: "longtask" });
    return durations;
  });
  const earlier = await page.locator("article").first().elementHandle();
  await page.locator("[aria-current=date]").locator("xpath=../following-sibling::li[1]/button").tap();
  await page.waitForFunction((card) => !card?.isConnected, earlier);
  await page.locator("article").nth(59).waitFor({ state: "attached" });
  await page.waitForTimeout(1000);
  const value = await blocks.evaluate((durations) => Math.max(...durations));
  return [{ name: "longest block as another day's 60 flights come", value, unit: "ms", limit: 200 }];
};

export default anotherDay;
