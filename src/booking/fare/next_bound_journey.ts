import type { Journey } from "#scripts/journey";
import { timeTap } from "#scripts/time_tap";

/** Chooses a fare on a busy day, and goes on to the way back. */
const nextBound: Journey = async ({ page, address }) => {
  await page.goto(`${address}#gallery`);
  await page.getByRole("button", { name: "prepared bookings", exact: true }).tap();
  await page.getByRole("button", { name: "60 flights" }).tap();
  await page.locator("article").nth(59).waitFor({ state: "attached" });
  // Nobody chooses among so many flights at once. Meanwhile the pictures come.
  await page.waitForTimeout(2500);
  await page.locator("article [aria-expanded]").first().tap();
  // Whoever takes the first fare is offered a better one.
  await page.locator("article [aria-pressed]").nth(1).tap();
  const goOn = page.getByRole("button", { name: "Continue" });
  await goOn.waitFor();
  await page.waitForTimeout(1000);

  const value = await timeTap(goOn, "h1", (await page.locator("h1").count()) + 1);
  return [{ name: "from a busy day to the next flight's page", value, unit: "ms", limit: 100 }];
};

export default nextBound;
