import type { Page } from "playwright-core";
import type { Journey } from "#scripts/journey";
import { longestFrame } from "#scripts/longest_frame";
import { scrollByFinger, takePhoneScreen } from "#scripts/scroll_by_finger";
import { timeTap } from "#scripts/time_tap";

/** Has the airline answer like a shop with 20 categories. */
const arrangeCategories = (page: Page) =>
  page.evaluate(() => {
    const tabs = Array.from({ length: 21 }, (_, place) => ({
      index: place + 1,
      title: `Category ${place}`,
      filter: { category: "eats" },
    }));
    const answer = { path: "*/client/catalogue/mobile-app/ui/tabs", body: { data: { tabs } } };
    return fetch("/airline/desk/answers", { method: "POST", body: JSON.stringify(answer) });
  });

/** A guest opens the older shop, and scrolls through it. */
const earlierShop: Journey = async ({ page, devtools, address }) => {
  await page.goto(`${address}#gallery`);
  await page.getByRole("button", { name: "shop", exact: true }).tap();
  await arrangeCategories(page);
  const opener = page.getByRole("button", { name: "Open the older shop" });
  const open = async () => {
    const time = await timeTap(opener, "main:last-of-type h1", 1, "Vouchers");
    await page.getByRole("heading", { name: "Category 20" }).waitFor();
    await page.waitForLoadState("networkidle");
    return time;
  };
  // What people see after the first time.
  await open();
  await page.getByRole("button", { name: "go back from Vouchers" }).tap();
  await page.waitForTimeout(600);
  const opened = await open();
  await takePhoneScreen(devtools);
  await page.waitForTimeout(1000);
  const scrolling = await longestFrame(page, () => scrollByFinger(devtools));
  return [
    { name: "the older voucher shop opened", value: opened, unit: "ms", limit: 100 },
    { name: "the longest frame among 20 categories", value: scrolling, unit: "ms", limit: 34 },
  ];
};

export default earlierShop;
