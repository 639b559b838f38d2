import type { Journey } from "#scripts/journey";
import { timeTap } from "#scripts/time_tap";

/** Opens the cart of nine people on four flights, with 60 extras. */
const cart: Journey = async ({ page, address }) => {
  await page.goto(`${address}#gallery`);
  await page.getByRole("button", { name: "cart", exact: true }).tap();
  await page.getByRole("button", { name: "Nine people on four flights" }).tap();
  await page.getByRole("heading", { name: "Your flights" }).waitFor();
  // Once the first visit has brought pictures and code, the cart is opened again.
  await page.getByRole("button", { name: "Edit Extra services" }).waitFor();
  await page.waitForTimeout(1000);
  await page
    .getByRole("button", { name: /^go back from/ })
    .last()
    .tap();
  const again = page.getByRole("button", { name: "The last booking again" });
  await again.waitFor();
  const drawn = await page.evaluateHandle(() => {
    const measure = async () => {
      performance.clearResourceTimings();
      do await new Promise((frame) => requestAnimationFrame(frame));
      while (!document.querySelector("main[data-covered=false] h3"));
      const shownAt = await scheduler.postTask(() => performance.now(), { priority: "user-blocking" });
      const answers = performance
        .getEntriesByType("resource")
        .filter(({ name }) => /\/(orders|pages)\//.test(name))
        .map((answer) => (answer as PerformanceResourceTiming).responseEnd);
      return shownAt - Math.max(...answers);
    };
    return { time: measure() };
  });
  const stands = await timeTap(again, "main[data-covered=false] h1", 1, "Your booking");
  const time = await drawn.evaluate((measured) => measured.time);
  return [
    { name: "the cart opened", value: stands, unit: "ms", limit: 100 },
    { name: "the cart after its last answer", value: time, unit: "ms", limit: 100 },
  ];
};

export default cart;
