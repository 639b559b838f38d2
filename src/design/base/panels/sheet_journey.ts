import type { Journey } from "#scripts/journey";
import { timeTap } from "#scripts/time_tap";

/** Opens the first sheet as soon as people can, and another one later. */
const sheet: Journey = async ({ page, address }) => {
  await page.goto(`${address}#gallery`);
  await page.getByRole("button", { name: "panels", exact: true }).tap();
  const opener = page.getByRole("button", { name: "Short sheet" });

  const open = () => timeTap(opener, "dialog li");

  const first = await open();
  await page.keyboard.press("Escape");
  await page.locator("dialog").waitFor({ state: "detached" });
  return [
    { name: "the very first sheet opened", value: first, unit: "ms", limit: 250 },
    { name: "a sheet opened", value: await open(), unit: "ms", limit: 100 },
  ];
};

export default sheet;
