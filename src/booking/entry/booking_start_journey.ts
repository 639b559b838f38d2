import type { Journey } from "#scripts/journey";

/** Begins a second booking, for which the phone has all lists, and counts the time in which the app waits for nobody. */
const bookingStart: Journey = async ({ page, address }) => {
  await page.goto(`${address}#gallery`);
  await page.getByRole("button", { name: "prepared bookings", exact: true }).tap();
  const start = page.getByRole("button", { name: "One way" });

  const begin = async () => {
    const measured = await page.evaluateHandle(() => {
      const measure = async () => {
        const frame = () => new Promise((shown) => requestAnimationFrame(shown));
        const pages = () => [...document.querySelectorAll("h1")].map(({ textContent }) => textContent);
        const loader = "Book a flight";
        performance.clearResourceTimings();
        performance.setResourceTimingBufferSize(1000);
        while (!pages().includes(loader)) await frame();
        const from = performance.now();
        while (pages().at(-1) === loader) await frame();
        await frame();
        const to = performance.now();
        const calls = performance
          .getEntriesByType("resource")
          .filter(({ name }) => name.includes("/airline/"))
          .map(
            ({ startTime, duration }) =>
              [Math.max(startTime, from), Math.min(startTime + duration, to)] as const,
          )
          .sort(([one], [other]) => one - other);
        let idle = 0;
        let busyUntil = from;
        for (const [begins, ends] of calls) {
          idle += Math.max(begins - busyUntil, 0);
          busyUntil = Math.max(busyUntil, ends);
        }
        return idle + Math.max(to - busyUntil, 0);
      };
      return { time: measure() };
    });
    await start.tap();
    return measured.evaluate(({ time }) => time);
  };

  await begin();
  await page.waitForTimeout(1500);
  await page.evaluate(() => history.back());
  await page.waitForTimeout(1500);
  return [
    { name: "from the loader to the fares, without requests", value: await begin(), unit: "ms", limit: 150 },
  ];
};

export default bookingStart;
