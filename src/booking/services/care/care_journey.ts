import type { Page } from "playwright-core";
import type { Journey } from "#scripts/journey";
import { timeTap } from "#scripts/time_tap";

/** Nine travellers on four flights order from a menu of twelve dishes, ask for special meals and for assistance. */
const care: Journey = async ({ page, address }) => {
  await page.setViewportSize({ width: 360, height: 640 });
  const button = (name: string | RegExp) => page.getByRole("button", { name }).first();
  const openPage = (tile: string) =>
    timeTap(page.getByRole("article", { name: tile }).getByRole("button").first(), "h1", 1, tile);

  await openExtras(page, address);
  const special = await openPage("Special meals");
  const options = await timeTap(button("Type of meal"), "dialog h2");
  await button("Kosher meal").tap();
  await page.locator("dialog").waitFor({ state: "detached" });
  await button(/^go back from Special/).tap();
  const assistance = await openPage("Special assistance");
  const help = await timeTap(button(/^Selected/), "dialog h2");

  await extendMenu(page);
  await page.reload();
  await openExtras(page, address);
  const menu = await openPage("Order a meal");
  const dish = await timeTap(button("select Grilled"), "dialog h2");
  await page.getByRole("button", { name: "Add", exact: true }).tap();
  await page.locator("dialog").waitFor({ state: "detached" });
  const portions = await timeTap(button("add Grilled"), "article [aria-live]", 1, "2");
  return [
    { name: "the special meals opened", value: special, unit: "ms", limit: 100 },
    { name: "their list", value: options, unit: "ms", limit: 100 },
    { name: "the assistance opened", value: assistance, unit: "ms", limit: 100 },
    { name: "its options", value: help, unit: "ms", limit: 100 },
    { name: "the menu opened", value: menu, unit: "ms", limit: 100 },
    { name: "a dish of it", value: dish, unit: "ms", limit: 100 },
    { name: "another portion", value: portions, unit: "ms", limit: 50 },
  ];
};

async function openExtras(page: Page, address: string): Promise<void> {
  await page.goto(`${address}#gallery`);
  const tap = (name: string) => page.getByRole("button", { name, exact: true }).tap();
  await tap("extras");
  await tap("Nine travellers on four flights");
  await tap("Open the extras");
  await tap("No, continue");
}

/** Has the special meals stand on the menu, too. */
const extendMenu = (page: Page): Promise<void> =>
  page.evaluate(async () => {
    const engine = "/airline/engine";
    const body = new URLSearchParams({ grant_type: "client_credentials" });
    const answer = await fetch(`${engine}/security/oauth2/token`, { method: "POST", body });
    const { access_token: token } = await answer.json();
    const path = "/config/global/static/extra-service";
    const headers = { "Api-Token": `Bearer ${token}` };
    const config = await (await fetch(engine + path, { headers })).json();
    for (const meal of Object.values<{ code: string; category: string }>(config.data.services))
      if (meal.category === "MEAL" && meal.code !== "BBML") meal.category = "EYPOML";
    await fetch("/airline/desk/answers", { method: "POST", body: JSON.stringify({ path, body: config }) });
  });

export default care;
