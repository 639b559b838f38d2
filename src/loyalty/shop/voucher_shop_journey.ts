import { fetchWholeLists } from "#/loyalty/order/vouchers_journey";
import type { Journey } from "#scripts/journey";
import { longestFrame } from "#scripts/longest_frame";
import { scrollByFinger, takePhoneScreen } from "#scripts/scroll_by_finger";
import { timeTap } from "#scripts/time_tap";

const inFront = "main:last-of-type";

/** A guest opens the shop, changes the category and scrolls. */
const voucherShop: Journey = async ({ page, devtools, address }) => {
  await page.goto(`${address}#gallery`);
  await page.getByRole("button", { name: "shop", exact: true }).tap();
  const opener = page.getByRole("button", { name: "Open the voucher shop" });
  const open = async () => {
    const time = await timeTap(opener, `${inFront} h1`, 1, "Vouchers");
    await page.getByRole("article").first().waitFor();
    await page.waitForLoadState("networkidle");
    return time;
  };
  // What people see after the first time.
  await open();
  await page.getByRole("button", { name: "go back from Vouchers" }).tap();
  await page.waitForTimeout(600);
  const opened = await open();
  const tab = page.getByRole("tab", { name: "Eat and drink" });
  const category = await timeTap(tab, `${inFront} [role=tab][aria-selected=true]`, 1, "Eat and drink");
  await page.getByRole("tabpanel", { name: "Eat and drink" }).getByRole("article").first().waitFor();
  await page.getByRole("button", { name: "go back from Vouchers" }).tap();
  await page.waitForTimeout(600);
  await takePhoneScreen(devtools);
  await fetchWholeLists(page);
  await open();
  await tab.tap();
  await page.getByRole("article").nth(299).waitFor({ state: "attached" });
  await page.waitForTimeout(1500);
  const frame = await longestFrame(page, () => scrollByFinger(devtools));
  return [
    { name: "the voucher shop opened", value: opened, unit: "ms", limit: 100 },
    { name: "another category of vouchers", value: category, unit: "ms", limit: 100 },
    { name: "the longest frame among 300 vouchers", value: frame, unit: "ms", limit: 34 },
  ];
};

export default voucherShop;
