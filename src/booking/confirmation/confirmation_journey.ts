import type { Journey } from "#scripts/journey";

/** Pays for nine people on four flights, with 60 extras, and waits for what they read then. */
const confirmation: Journey = async ({ page, address }) => {
  await page.goto(`${address}#gallery`);
  await page.getByRole("button", { name: "confirmation", exact: true }).tap();
  await page.getByRole("button", { name: "Nine people on four flights" }).waitFor();
  const shown = await page.evaluateHandle(() => {
    const measure = async () => {
      performance.clearResourceTimings();
      // One of the headings belongs to the gallery below.
      do await new Promise((frame) => requestAnimationFrame(frame));
      while (document.querySelectorAll("main [role=status] h2").length < 2);
      const shownAt = await scheduler.postTask(() => performance.now(), { priority: "user-blocking" });
      const answers = performance
        .getEntriesByType("resource")
        .filter(({ name }) => name.includes("/confirmation?"));
      return shownAt - (answers.at(-1) as PerformanceResourceTiming).responseEnd;
    };
    return { time: measure() };
  });
  await page.getByRole("button", { name: "Nine people on four flights" }).tap();
  const time = await shown.evaluate((measured) => measured.time);
  return [{ name: "the confirmation after its answer", value: time, unit: "ms", limit: 100 }];
};

export default confirmation;
