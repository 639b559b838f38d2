import type { Journey } from "#scripts/journey";
import { longestFrame } from "#scripts/longest_frame";
import { timeTap } from "#scripts/time_tap";

const inFront = "main:last-of-type";

/** A member opens a voucher, chooses how many, and looks through a full wallet. */
const vouchers: Journey = async ({ page, address }) => {
  await page.goto(`${address}#gallery`);
  const button = (name: string | RegExp) => page.getByRole("button", { name, exact: true }).last();
  await button("member").tap();
  await button("Sign in").tap();
  const form = page.frameLocator("iframe").first();
  await form.getByLabel("Password").fill("any");
  await form.getByRole("button", { name: "Continue" }).click();
  await form.getByLabel("One-time code").fill("123456");
  await form.getByRole("button", { name: "Sign in" }).click();
  await button("Log out").waitFor();
  await button("go back from member").tap();
  await button("shop").tap();
  await button("Open the voucher shop").tap();
  await page.getByRole("tab", { name: "Shops" }).tap();
  await page.waitForLoadState("networkidle");

  const details = await timeTap(button("Night in a hotel"), `${inFront} header button`);
  await page.getByRole("radio").first().waitFor();
  const sheet = await timeTap(button("Redeem"), "dialog h2");
  await page.keyboard.press("Escape");
  await page.waitForTimeout(600);
  await button(/^go back from/).tap();
  await page.waitForTimeout(600);
  await button("My vouchers").tap();
  await page.getByRole("tab", { name: "Eat and drink" }).tap();
  await page.getByRole("article").nth(5).waitFor();
  await page.mouse.move(200, 600);
  const frame = await longestFrame(page, async () => {
    for (let turns = 0; turns < 40; turns++) {
      await page.mouse.wheel(0, 120);
      await page.waitForTimeout(50);
    }
  });
  return [
    { name: "a voucher opened", value: details, unit: "ms", limit: 100 },
    { name: "the sheet that adds it to the cart", value: sheet, unit: "ms", limit: 100 },
    { name: "the longest frame among 300 own vouchers", value: frame, unit: "ms", limit: 34 },
  ];
};

export default vouchers;
