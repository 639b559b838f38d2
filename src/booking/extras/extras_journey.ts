import type { Journey } from "#scripts/journey";
import { timeAnswer } from "#scripts/time_answer";
import { timeTap } from "#scripts/time_tap";

/** Looks at the extras of nine travellers on four flights, and gives one of them a bundle. */
const extras: Journey = async ({ page, address }) => {
  await page.setViewportSize({ width: 360, height: 640 });
  await page.goto(`${address}#gallery`);
  await page.getByRole("button", { name: "extras", exact: true }).tap();
  await page.getByRole("button", { name: "Nine travellers on four flights" }).tap();
  const opener = page.getByRole("button", { name: "Open the extras" });
  await opener.waitFor();

  // As on a phone, the last answer comes when the page stands. Else the drawing of the page would count for the tiles, too.
  await page.evaluate(() =>
    fetch("/airline/desk/answers", {
      method: "POST",
      body: JSON.stringify({ path: "*/services-catalogue", delay: 1500 }),
    }),
  );
  const drawn = await timeAnswer(page, /\/services-catalogue\b/, "[aria-busy=false] article");
  const landing = await timeTap(opener, "h1", 1, "Extra services");
  const tiles = await drawn();

  await page.getByRole("button", { name: "No, continue" }).tap();
  const bundle = page.getByRole("article", { name: "Premium bundle" }).getByRole("button").first();
  const bundles = await timeTap(bundle, "h1", 1, "Premium bundle");
  const ticked = await timeTap(page.getByRole("checkbox", { name: /^Ben/ }).first(), "input:checked");
  return [
    { name: "the extras opened", value: landing, unit: "ms", limit: 100 },
    { name: "their tiles after the last answer", value: tiles, unit: "ms", limit: 50 },
    { name: "the bundles opened", value: bundles, unit: "ms", limit: 100 },
    { name: "a ticked passenger", value: ticked, unit: "ms", limit: 50 },
  ];
};

export default extras;
