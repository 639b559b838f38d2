import type { Page } from "playwright-core";
import { comeAsRegular, type Journey } from "#scripts/journey";
import { longestFrame } from "#scripts/longest_frame";
import { timeTap } from "#scripts/time_tap";

/** All that only boarding passes need, in kB. */
const passCode = (page: Page): Promise<number> =>
  page.evaluate(() =>
    performance
      .getEntriesByType("resource")
      .filter(({ name }) => /\/(boarding_pass|qr_code|merge_passes)/.test(name))
      .reduce((sum, entry) => sum + (entry as PerformanceResourceTiming).decodedBodySize / 1000, 0),
  );

/** Turns a pass, and tells how many of the pictures never came. */
async function turn(page: Page): Promise<number> {
  const missing = page.evaluate(async () => {
    const frame = () => new Promise<number>((shown) => requestAnimationFrame(shown));
    // The look of a pressed button changes sooner than the pass begins to turn.
    const turns = () =>
      document.getAnimations().filter(({ effect }) => Number(effect?.getTiming().duration) > 500);
    while (!turns().some((turn) => turn.currentTime)) await frame();
    const begun = await frame();
    let [shown, last] = [0, begun];
    while (turns().some(({ playState }) => playState === "running")) {
      last = await frame();
      shown++;
    }
    const due = Math.round((last - begun) / (1000 / 60));
    return (100 * Math.max(0, due - shown)) / due;
  });
  await page.getByRole("button", { name: "Flip Button" }).first().tap();
  return missing;
}

/** Opens passes whose fresh ones are held back until the page rests. */
async function refresh(page: Page): Promise<number> {
  await page.evaluate(() =>
    fetch("/airline/desk/answers", {
      method: "POST",
      body: JSON.stringify({ path: "/check-in/journey/*/boarding-pass", delay: 3000 }),
    }),
  );
  await page.getByRole("button", { name: "Nine travellers with fresh passes" }).tap();
  await page.locator("article").nth(8).waitFor({ state: "attached" });
  await page.waitForTimeout(1500);
  return longestFrame(page, async () => {
    // The links are looked for in the page. By role or with `waitForFunction`, that would hold up the pictures itself: each
    // brings a large script.
    await page.evaluate(async () => {
      const links = () =>
        [...document.querySelectorAll("article button")].filter(
          ({ textContent }) => textContent === "Download as PDF",
        );
      for (let tries = 0; links().length < 9; tries++) {
        if (tries === 300) throw new Error("The fresh passes don't come");
        await new Promise((next) => setTimeout(next, 100));
      }
    });
    await page.waitForTimeout(300);
  });
}

/** Opens the list with many stored flights, and the passes of a large family. */
const boardingPasses: Journey = async ({ page, address }) => {
  await comeAsRegular(page);
  await page.goto(address);
  await page.getByRole("button", { name: "Let's go" }).waitFor();
  await page.waitForLoadState("networkidle");
  const atStart = await passCode(page);

  // An empty page comes between, since another part of the same address would start nothing anew.
  await page.goto("about:blank");
  await page.goto(`${address}#gallery`);
  await page.getByRole("button", { name: "boarding passes", exact: true }).tap();
  const back = page.getByRole("button", { name: /^go back/ }).last();
  const refreshed = await refresh(page);
  await back.tap();
  await page.getByRole("button", { name: "Store 200 flights, nearly all past" }).tap();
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
    {
      name: "longest block as fresh passes of nine travellers come",
      value: refreshed,
      unit: "ms",
      limit: 50,
    },
  ];
};

export default boardingPasses;
