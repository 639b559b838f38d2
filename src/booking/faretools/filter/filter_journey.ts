import type { Journey } from "#scripts/journey";
import { timeTap } from "#scripts/time_tap";

/** Opens the filter on a busy day, and turns the order of its 60 flights around. */
const filter: Journey = async ({ page, address }) => {
  await page.goto(`${address}#gallery`);
  await page.getByRole("button", { name: "prepared bookings", exact: true }).tap();
  await page.getByRole("button", { name: "60 flights" }).tap();
  await page.locator("article").nth(59).waitFor({ state: "attached" });
  await page.waitForTimeout(2500);

  const open = () =>
    timeTap(page.getByRole("button", { name: "Sort and filter", exact: true }), "dialog [type=range]");
  // What people see after the first time.
  await open();
  await page.keyboard.press("Escape");
  await page.locator("dialog").waitFor({ state: "detached" });
  const opened = await open();

  await page.getByRole("radio", { name: "Latest departure" }).tap();
  const last = (await page.locator("article").last().textContent()) ?? "";
  const apply = page.getByRole("button", { name: "Apply" });
  const applied = await timeTap(apply, "li:first-child > article", 1, last);
  return [
    { name: "the filter opened", value: opened, unit: "ms", limit: 100 },
    { name: "60 flights in another order", value: applied, unit: "ms", limit: 100 },
  ];
};

export default filter;
