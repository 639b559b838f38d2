import type { Page } from "playwright-core";
import { comeAsRegular, type Journey } from "#scripts/journey";
import { timeTap } from "#scripts/time_tap";

/** All that only boarding passes need, in kB. */
const passCode = (page: Page): Promise<number> =>
  page.evaluate(() =>
    performance
      .getEntriesByType("resource")
      .filter(({ name }) => /\/(boarding_pass|qr_code|merge_passes)/.test(name))
      .reduce((sum, entry) => sum + (entry as PerformanceResourceTiming).decodedBodySize / 1000, 0),
  );

/** Turns a pass, and counts the pictures that came too late. */
async function turn(page: Page): Promise<number> {
  const dropped = page.evaluate(async () => {
    const frame = () => new Promise<number>((shown) => requestAnimationFrame(shown));
    while (!document.getAnimations().some((turn) => turn.currentTime)) await frame();
    let [late, last] = [0, await frame()];
    while (document.getAnimations().some(({ playState }) => playState === "running")) {
      const now = await frame();
      late += Math.round((now - last) / (1000 / 60)) - 1;
      last = now;
    }
    return late;
  });
  await page.getByRole("button", { name: "Flip Button" }).first().tap();
  return dropped;
}

/** Opens the list with many stored flights, and the passes of a large family. */
const boardingPasses: Journey = async ({ page, address }) => {
  await comeAsRegular(page);
  await page.goto(address);
  await page.getByRole("button", { name: "Let's go" }).waitFor();
  await page.waitForLoadState("networkidle");
  const atStart = await passCode(page);

  // Another part of the same address would start nothing anew.
  await page.goto("about:blank");
  await page.goto(`${address}#gallery`);
  await page.getByRole("button", { name: "boarding passes", exact: true }).tap();
  await page.getByRole("button", { name: "Store 200 flights, nearly all past" }).tap();
  const back = page.getByRole("button", { name: /^go back/ }).last();
  const open = async (name: string, awaited: string, count?: number) => {
    // The first time, the page's code would be loaded, too.
    await page.getByRole("button", { name }).tap();
    await page.locator(awaited).first().waitFor();
    await back.tap();
    await page.locator(awaited).first().waitFor({ state: "detached" });
    return timeTap(page.getByRole("button", { name }), awaited, count);
  };
  const list = await open("Stored passes", "[role=tabpanel] li button", 5);
  await back.tap();
  const passes = await open("Nine travellers on four flights", "article svg[role=img]");
  await page.waitForTimeout(500);
  return [
    { name: "boarding pass code at the start", value: atStart, unit: "kB", limit: 0 },
    { name: "the list of 200 stored flights", value: list, unit: "ms", limit: 100 },
    { name: "the passes of nine travellers", value: passes, unit: "ms", limit: 100 },
    { name: "pictures dropped while a pass turns", value: await turn(page), unit: "%", limit: 0 },
  ];
};

export default boardingPasses;
