import type { Journey } from "#scripts/journey";
import { timeTap } from "#scripts/time_tap";

/** Opens a card and changes the cabin on a busy day: 60 flights with five fares each. */
const fares: Journey = async ({ page, address }) => {
  await page.goto(`${address}#gallery`);
  await page.getByRole("button", { name: "fare", exact: true }).tap();
  await page.getByRole("button", { name: "60 flights" }).tap();
  await page.locator("article").nth(59).waitFor({ state: "attached" });

  const tap = (control: string, awaited: string) => timeTap(page.locator(control), awaited);
  const card = (position: number) => `li:nth-child(${position}) > article [aria-expanded`;
  const open = (position: number) => tap(`${card(position)}]`, `li:nth-child(${position}) [aria-pressed]`);
  const change = (position: number) =>
    tap(`[role=tab]:nth-child(${position})`, `[role=tab]:nth-child(${position})[aria-selected="true"]`);

  // The second opening is what people see after the first time.
  await open(1);
  await change(2);
  await page.waitForTimeout(1000);
  return [
    { name: "a card of 60 flights opened", value: await open(3), unit: "ms", limit: 80 },
    { name: "60 flights in another cabin", value: await change(1), unit: "ms", limit: 100 },
  ];
};

export default fares;
