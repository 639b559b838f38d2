import type { Journey } from "#scripts/journey";
import { timeTap } from "#scripts/time_tap";

/** Opens and closes hosted pages, as members do who look after their account. */
const webView: Journey = async ({ page, devtools, address }) => {
  await page.goto(`${address}#gallery`);
  await page.getByText("web view", { exact: true }).tap();
  const opener = page.getByRole("button", { name: "Links", exact: true });

  const close = async () => {
    await page.frameLocator("iframe").getByRole("button", { name: "Close this page" }).tap();
    await page.locator("iframe").waitFor({ state: "detached" });
  };
  const openAndClose = async () => {
    await opener.tap();
    await close();
  };
  const memory = async () => {
    await devtools.send("HeapProfiler.collectGarbage");
    return (await devtools.send("Runtime.getHeapUsage")).usedSize;
  };

  await openAndClose();
  const opened = await timeTap(opener, "main:last-of-type [role=status]");
  await close();
  await page.emulateMedia({ reducedMotion: "reduce" });
  for (let warmUp = 0; warmUp < 5; warmUp++) await openAndClose();
  const before = await memory();
  for (let times = 0; times < 50; times++) await openAndClose();
  return [
    { name: "a hosted page's bar and loader", value: opened, unit: "ms", limit: 100 },
    {
      name: "kept after fifty hosted pages",
      value: ((await memory()) - before) / 1000,
      unit: "kB",
      limit: 1000,
    },
  ];
};

export default webView;
