import type { Journey } from "#scripts/journey";
import { timeTap } from "#scripts/time_tap";

/** Looks at the extras of nine travellers on four flights, and gives one of them a bundle. */
const extras: Journey = async ({ page, address }) => {
  await page.setViewportSize({ width: 360, height: 640 });
  await page.goto(`${address}#gallery`);
  await page.getByRole("button", { name: "extras", exact: true }).tap();
  await page.getByRole("button", { name: "Nine travellers on four flights" }).tap();
  const opener = page.getByRole("button", { name: "Open the extras" });
  await opener.waitFor();

  const drawn = await page.evaluateHandle(() => {
    const measure = async () => {
      performance.clearResourceTimings();
      performance.setResourceTimingBufferSize(1000);
      do await new Promise((shown) => requestAnimationFrame(shown));
      while (!document.querySelector("article"));
      const shownAt = await scheduler.postTask(() => performance.now(), { priority: "user-blocking" });
      const answers = performance
        .getEntriesByType("resource")
        .filter(({ name }) => /services-catalogue|extra-service/.test(name));
      return shownAt - Math.max(...answers.map((entry) => (entry as PerformanceResourceTiming).responseEnd));
    };
    return { time: measure() };
  });
  const landing = await timeTap(opener, "h1", 1, "Extra services");
  const tiles = await drawn.evaluate(({ time }) => time);

  await page.getByRole("button", { name: "No, continue" }).tap();
  const bundle = page.getByRole("article", { name: "Premium bundle" }).getByRole("button").first();
  const bundles = await timeTap(bundle, "h1", 1, "Premium bundle");
  const ticked = await timeTap(page.getByRole("checkbox", { name: /^Ben/ }).first(), "input:checked");
  return [
    { name: "the extras opened", value: landing, unit: "ms", limit: 100 },
    { name: "their tiles after the last answer", value: tiles, unit: "ms", limit: 50 },
    { name: "the bundles opened", value: bundles, unit: "ms", limit: 100 },
    { name: "a ticked passenger", value: ticked, unit: "ms", limit: 50 },
  ];
};

export default extras;
