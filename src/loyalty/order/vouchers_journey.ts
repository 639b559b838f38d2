import type { CDPSession, Page } from "playwright-core";
import { signIn } from "#/loyalty/points/point_services_journey";
import type { Journey } from "#scripts/journey";
import { longestFrame } from "#scripts/longest_frame";
import { scrollByFinger, takePhoneScreen } from "#scripts/scroll_by_finger";
import { timeAnswer } from "#scripts/time_answer";
import { timeTap } from "#scripts/time_tap";

const inFront = "main:last-of-type";

/** A camera with something new to read all the time, but no code. */
const playCamera = (page: Page): Promise<unknown> =>
  page.addInitScript(() => {
    const canvas = Object.assign(document.createElement("canvas"), { width: 640, height: 480 });
    const drawing = canvas.getContext("2d");
    setInterval(() => {
      for (let bar = 0; bar < 640; bar += 20) {
        if (drawing) drawing.fillStyle = Math.random() < 0.5 ? "#000" : "#fff";
        drawing?.fillRect(bar, 0, 20, 480);
      }
    }, 50);
    navigator.mediaDevices.getUserMedia = async () => canvas.captureStream(20);
  });

/**
 * Runs at full speed what only leads to the next figure. If it took as long as on a slow phone, the journey would outlast its
 * time.
 */
async function atFullSpeed(devtools: CDPSession, way: () => Promise<unknown>): Promise<void> {
  await devtools.send("Emulation.setCPUThrottlingRate", { rate: 1 });
  await way();
  await devtools.send("Emulation.setCPUThrottlingRate", { rate: 4 });
}

/** Lists of vouchers come in pages of ten. In one, they are there before somebody scrolls. */
export const fetchWholeLists = (page: Page): Promise<unknown> =>
  page.route(/[?&]limit=10\b/, (route) =>
    route.continue({ url: route.request().url().replace("limit=10", "limit=300") }),
  );

/** A member opens a voucher, chooses how many, looks through a full wallet, and uses vouchers. */
const vouchers: Journey = async ({ page, devtools, address }) => {
  await playCamera(page);
  await page.goto(`${address}#gallery`);
  const button = (name: string | RegExp) => page.getByRole("button", { name, exact: true }).last();
  const tab = (name: string) => page.locator(inFront).getByRole("tab", { name, exact: true });
  await atFullSpeed(devtools, async () => {
    await signIn(page, "cases");
    await button("shop").tap();
    await button("Open the voucher shop").tap();
    await tab("Shops").tap();
    await page.waitForLoadState("networkidle");
  });

  const details = await timeTap(button("Night in a hotel"), `${inFront} header button`);
  await page.getByRole("radio").first().waitFor();
  const sheet = await timeTap(button("Redeem"), "dialog h2");
  await atFullSpeed(devtools, async () => {
    await page.keyboard.press("Escape");
    await page.waitForTimeout(600);
    await button(/^go back from/).tap();
    await page.waitForTimeout(600);
    await button("My vouchers").tap();
    await tab("Past").waitFor();
    await takePhoneScreen(devtools);
    await fetchWholeLists(page);
    await tab("Eat and drink").tap();
    await page.getByRole("article").nth(289).waitFor({ state: "attached" });
    await page.unrouteAll();
    await page.waitForTimeout(1500);
  });
  const frame = await longestFrame(page, () => scrollByFinger(devtools));
  await tab("Concerts").tap();
  await button("Use now: Museum").tap();
  await button("Yes").tap();
  await button("Toggle Flash Off").waitFor();
  await page.waitForTimeout(1000);
  const light = await timeTap(button("Toggle Flash Off"), "[aria-label='Toggle Flash On']");
  await button("Close").tap();
  await tab("Past").tap();
  await page.waitForTimeout(600);
  const codes = await timeAnswer(page, /\/vouchers\/past\//, "[aria-label='1 of 1'] svg path");
  await page.getByRole("tabpanel", { name: "Past" }).getByRole("article").getByRole("button").first().tap();
  return [
    { name: "a voucher opened", value: details, unit: "ms", limit: 100 },
    { name: "the sheet that adds it to the cart", value: sheet, unit: "ms", limit: 100 },
    { name: "the longest frame among 300 own vouchers", value: frame, unit: "ms", limit: 34 },
    { name: "the scanner's light while it reads", value: light, unit: "ms", limit: 100 },
    { name: "the codes of a voucher after the answer", value: await codes(), unit: "ms", limit: 100 },
  ];
};

export default vouchers;
