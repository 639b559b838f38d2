import type { Journey } from "#scripts/journey";

/** From an empty browser to the first page, and on to the first one that people can use. */
const start: Journey = async ({ page, address }) => {
  await page.goto(address);
  return page.evaluate(async () => {
    const frame = () => new Promise((shown) => requestAnimationFrame(shown));
    while (document.getElementById("launch_screen")) await frame();
    const shown = performance.now();
    const scripts = (performance.getEntriesByType("resource") as PerformanceResourceTiming[])
      .filter(({ name }) => name.endsWith(".js"))
      .reduce((bytes, { decodedBodySize }) => bytes + decodedBodySize, 0);
    while (!document.querySelector("main h1")) await frame();
    await frame();
    return [
      { name: "first page shown", value: shown, unit: "ms", limit: 900 },
      { name: "language and country shown", value: performance.now(), unit: "ms", limit: 1700 },
      { name: "scripts loaded by then", value: scripts / 1000, unit: "kB", limit: 450 },
    ] as const;
  });
};

export default start;
