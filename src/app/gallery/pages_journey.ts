import type { Journey } from "#scripts/journey";
import { timeTap } from "#scripts/time_tap";

/** Opens and closes pages, as somebody does who looks around for a while. */
const pages: Journey = async ({ page, devtools, address }) => {
  await page.goto(`${address}#gallery`);
  await page.getByText("stack").tap();
  const opener = page.getByRole("button", { name: "Page", exact: true });

  const counter = page.locator("output[aria-label=Count]");

  const close = async () => {
    await page.evaluate(() => window.history.back());
    await counter.waitFor({ state: "detached" });
  };
  const openAndClose = async () => {
    await opener.tap();
    await counter.waitFor();
    await close();
  };
  const memory = async () => {
    await devtools.send("HeapProfiler.collectGarbage");
    return (await devtools.send("Runtime.getHeapUsage")).usedSize;
  };

  const opened = await timeTap(opener, "output[aria-label=Count]");
  await close();
  await page.emulateMedia({ reducedMotion: "reduce" });
  for (let warmUp = 0; warmUp < 10; warmUp++) await openAndClose();
  const before = await memory();
  for (let times = 0; times < 100; times++) await openAndClose();
  return [
    { name: "a page opened", value: opened, unit: "ms", limit: 100 },
    {
      name: "kept after a hundred pages",
      value: ((await memory()) - before) / 1000,
      unit: "kB",
      limit: 1000,
    },
  ];
};

export default pages;
