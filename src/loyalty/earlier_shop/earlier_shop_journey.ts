import type { Journey } from "#scripts/journey";
import { timeTap } from "#scripts/time_tap";

/** A guest opens the older shop. */
const earlierShop: Journey = async ({ page, address }) => {
  await page.goto(`${address}#gallery`);
  await page.getByRole("button", { name: "shop", exact: true }).tap();
  const opener = page.getByRole("button", { name: "Open the older shop" });
  const open = async () => {
    const time = await timeTap(opener, "main:last-of-type h1", 1, "Vouchers");
    await page.getByRole("article").first().waitFor();
    await page.waitForLoadState("networkidle");
    return time;
  };
  // What people see after the first time.
  await open();
  await page.getByRole("button", { name: "go back from Vouchers" }).tap();
  await page.waitForTimeout(600);
  return [{ name: "the older voucher shop opened", value: await open(), unit: "ms", limit: 100 }];
};

export default earlierShop;
