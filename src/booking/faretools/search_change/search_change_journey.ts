import type { Journey } from "#scripts/journey";
import { timeTap } from "#scripts/time_tap";

/** Opens the search again from among the flights. */
const searchChange: Journey = async ({ page, address }) => {
  await page.goto(`${address}#gallery`);
  await page.getByRole("button", { name: "prepared bookings", exact: true }).tap();
  await page.getByRole("button", { name: "60 flights" }).tap();
  await page.locator("article").nth(59).waitFor({ state: "attached" });
  // Nobody leaves so many flights at once.
  await page.waitForTimeout(2500);
  const value = await timeTap(page.getByRole("button", { name: "Edit" }), "dialog form");
  return [{ name: "the search opened from the flights", value, unit: "ms", limit: 100 }];
};

export default searchChange;
