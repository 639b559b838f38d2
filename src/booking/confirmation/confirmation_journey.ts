import type { Journey } from "#scripts/journey";

/** Pays for nine people on four flights, with 60 extras, and waits for what they read then. */
const confirmation: Journey = async ({ page, address }) => {
  await page.goto(`${address}#gallery`);
  await page.getByRole("button", { name: "confirmation", exact: true }).tap();
  await page.getByRole("button", { name: "Nine people on four flights" }).waitFor();
  const shown = await page.evaluateHandle(() => {
    const isAnswer = ({ name }: PerformanceEntry) =>
      name.endsWith("/confirmation") || /\/confirmation\?/.test(name);
    const answers = () => performance.getEntriesByType("resource").filter(isAnswer);
    const measure = async () => {
      const before = answers().length;
      const isShown = () =>
        answers().length > before && document.querySelector("main:last-of-type [role=status] h2");
      do await new Promise((frame) => requestAnimationFrame(frame));
      while (!isShown());
      const shownAt = await scheduler.postTask(() => performance.now(), { priority: "user-blocking" });
      return shownAt - (answers().at(-1) as PerformanceResourceTiming).responseEnd;
    };
    return { time: measure() };
  });
  await page.getByRole("button", { name: "Nine people on four flights" }).tap();
  const time = await shown.evaluate((measured) => measured.time);
  return [{ name: "the confirmation after its answer", value: time, unit: "ms", limit: 100 }];
};

export default confirmation;
