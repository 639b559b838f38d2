import type { Journey } from "#scripts/journey";

/** Comes from the fares to the passengers, and looks at what the price is made of. */
const passengerStep: Journey = async ({ page, address }) => {
  await page.setViewportSize({ width: 360, height: 640 });
  await page.goto(`${address}#gallery`);
  await page.getByRole("button", { name: "prepared bookings", exact: true }).tap();
  await page.getByRole("button", { name: "One way" }).tap();
  await page
    .getByRole("button", { name: /^Select fare family with price/ })
    .first()
    .tap();
  await page.getByRole("button", { name: "Economy Flex", exact: true }).tap();
  const onward = page.getByRole("button", { name: "Continue" });
  await onward.waitFor();
  await page.waitForTimeout(1500);

  const drawn = await page.evaluateHandle(() => {
    const measure = async () => {
      performance.clearResourceTimings();
      performance.setResourceTimingBufferSize(1000);
      const isThere = () =>
        [...document.querySelectorAll("h2")].some(({ textContent }) => textContent === "Who is travelling?");
      do await new Promise((shown) => requestAnimationFrame(shown));
      while (!isThere());
      const shownAt = await scheduler.postTask(() => performance.now(), { priority: "user-blocking" });
      const answers = performance
        .getEntriesByType("resource")
        .filter(({ name }) => name.includes("/config/booking/pages/"));
      return shownAt - Math.max(...answers.map((entry) => (entry as PerformanceResourceTiming).responseEnd));
    };
    return { time: measure() };
  });
  await onward.tap();
  const ready = await drawn.evaluate(({ time }) => time);

  await page.waitForTimeout(2000);
  const frames = await page.evaluateHandle(() => {
    const measure = async () => {
      await new Promise((tapped) =>
        document.addEventListener("click", tapped, { capture: true, once: true }),
      );
      const frame = () => new Promise<number>((shown) => requestAnimationFrame(shown));
      const first = await frame();
      let [last, longest] = [first, 0];
      while (last - first < 300) {
        const next = await frame();
        longest = Math.max(longest, next - last);
        last = next;
      }
      return longest;
    };
    return { time: measure() };
  });
  await page.locator("section[data-draggable=true] > button[aria-expanded=false]").tap();
  const longest = await frames.evaluate(({ time }) => time);
  return [
    { name: "the passengers after their last answer", value: ready, unit: "ms", limit: 100 },
    { name: "the longest frame as the price panel opens", value: longest, unit: "ms", limit: 34 },
  ];
};

export default passengerStep;
