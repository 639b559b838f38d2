import { comeAsRegular, type Journey } from "#scripts/journey";

/** The app starts again, with two tables of 3,000 texts in its store. */
const returningStart: Journey = async ({ page, address }) => {
  await comeAsRegular(page);
  await page.goto(address);
  await page.getByRole("button", { name: "Let's go" }).tap();
  await page.getByRole("navigation").waitFor();
  await page.waitForLoadState("networkidle");
  await page.evaluate(() => {
    const table = Object.fromEntries(
      Array.from({ length: 3000 }, (_, number) => [
        `page_text_${number}`,
        `A text of some length, number ${number}`,
      ]),
    );
    const key = Object.keys(localStorage).find((name) => name.endsWith("translation")) as string;
    localStorage.setItem(key, `text:${JSON.stringify({ en_GB: table, fr_FR: table })}`);
  });
  await page.reload({ waitUntil: "commit" });
  return page.evaluate(async () => {
    const frame = () => new Promise((shown) => requestAnimationFrame(shown));
    while (!document.body || document.getElementById("launch_screen")) await frame();
    return [{ name: "returning start", value: performance.now(), unit: "ms", limit: 850 }] as const;
  });
};

export default returningStart;
