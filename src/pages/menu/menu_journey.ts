import { comeAsRegular, type Journey } from "#scripts/journey";
import { longestFrame } from "#scripts/longest_frame";
import { timeTap } from "#scripts/time_tap";

/** Opens a long menu and a long group in it, then takes a shortcut of the home page to another place. */
const menus: Journey = async ({ page, devtools, address }) => {
  await comeAsRegular(page);
  await page.goto(`${address}airline/desk`);
  await page.evaluate(() =>
    fetch("/airline/desk/switches", { method: "PATCH", body: '{"menus": "sixty more entries"}' }),
  );
  await page.goto(address);
  await page.getByRole("button", { name: "Let's go" }).tap();
  const opener = page.getByRole("button", { name: "Side Menu" });
  await opener.waitFor();
  await page.waitForLoadState("networkidle");
  const menu = await timeTap(opener, "[aria-label^='tap on Settings']");
  const group = await timeTap(
    page.getByRole("button", { name: /tap on Help/ }).last(),
    "[aria-label='tap on Flight status']",
    12,
  );
  await page.getByRole("button", { name: "go back from menu" }).tap();

  await page.getByRole("button", { name: "go to More" }).tap();
  await page.getByRole("button", { name: "Manage" }).tap();
  const tile = page.locator("[data-movable]").first();
  await tile.waitFor();
  // The page has come to rest.
  await page.waitForTimeout(600);
  const { x = 0, y = 0 } = (await tile.boundingBox()) ?? {};
  const touch = (type: "touchStart" | "touchMove" | "touchEnd", way = 0) =>
    devtools.send("Input.dispatchTouchEvent", {
      type,
      touchPoints: type === "touchEnd" ? [] : [{ x: x + 40 + way, y: y + 40 }],
    });
  await touch("touchStart");
  const moving = await longestFrame(page, async () => {
    for (let way = 4; way <= 180; way += 4) await touch("touchMove", way);
  });
  await touch("touchEnd");
  return [
    { name: "the side menu with 60 entries", value: menu, unit: "ms", limit: 100 },
    { name: "a group of 60 entries", value: group, unit: "ms", limit: 100 },
    { name: "the longest frame while a tile moves", value: moving, unit: "ms", limit: 34 },
  ];
};

export default menus;
