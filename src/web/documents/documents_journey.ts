import type { Journey } from "#scripts/journey";

/** Opens a document of a hundred pages and reads it from the first to the last, twice. */
const documents: Journey = async ({ page, devtools, address }) => {
  await page.goto(`${address}#gallery`);
  await page.getByRole("button", { name: "documents", exact: true }).tap();
  await page.getByRole("button", { name: "A hundred pages" }).tap();

  const firstPage = await page.evaluate(async () => {
    const frame = () => new Promise((shown) => requestAnimationFrame(shown));
    while (!document.querySelector('ol > li[aria-busy="false"]')) await frame();
    await frame();
    const arrival = performance.getEntriesByType("resource").find(({ name }) => name.endsWith(".pdf"));
    return performance.now() - (arrival as PerformanceResourceTiming).responseEnd;
  });

  const read = async () => {
    for (let number = 1; number <= 100; number += 11) {
      await page.locator(`ol > li:nth-child(${number})`).scrollIntoViewIfNeeded();
      await page.locator(`canvas[aria-label*="page ${number} of 100"]`).waitFor();
    }
    await devtools.send("HeapProfiler.collectGarbage");
    const canvases = await page.evaluate(() =>
      [...document.querySelectorAll("canvas")].reduce(
        (sum, { width, height }) => sum + width * height * 4,
        0,
      ),
    );
    return (await devtools.send("Runtime.getHeapUsage")).usedSize + canvases;
  };
  const once = await read();
  return [
    { name: "a document's first page after its arrival", value: firstPage, unit: "ms", limit: 1000 },
    { name: "kept after reading it again", value: ((await read()) - once) / 1000, unit: "kB", limit: 1000 },
  ];
};

export default documents;
