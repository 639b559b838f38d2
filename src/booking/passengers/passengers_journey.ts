import type { Page } from "playwright-core";
import type { Journey } from "#scripts/journey";
import { timeTap } from "#scripts/time_tap";

/** From the press of a key until the field with the letter has been drawn. */
async function timeLetter(page: Page, letter: string): Promise<number> {
  const drawn = await page.evaluateHandle(() => {
    const time = new Promise<number>((tell) => {
      document.addEventListener(
        "keydown",
        ({ timeStamp }) =>
          requestAnimationFrame(() =>
            scheduler.postTask(() => tell(performance.now() - timeStamp), { priority: "user-blocking" }),
          ),
        { capture: true, once: true },
      );
    });
    return { time };
  });
  await page.keyboard.press(letter);
  return drawn.evaluate(({ time }) => time);
}

/** Opens an adult's form with travel documents, and enters a name. */
const passengers: Journey = async ({ page, address }) => {
  await page.goto(`${address}#gallery`);
  await page.evaluate(() =>
    fetch("/airline/desk/switches", { method: "PATCH", body: '{"travelDocuments": "mandatory"}' }),
  );
  await page.getByRole("button", { name: "passengers", exact: true }).tap();
  const adult = page.getByRole("button", { name: "Adult 1" });
  const open = () => timeTap(adult, "dialog [data-form-field]", 12);
  await open();
  await page.keyboard.press("Escape");
  await page.locator("dialog").waitFor({ state: "detached" });
  const form = await open();

  await page.getByRole("textbox", { name: "Last name" }).tap();
  await page.waitForTimeout(1000);
  const letters: number[] = [];
  for (const letter of "Marsh") letters.push(await timeLetter(page, letter));
  return [
    { name: "a passenger's form opened", value: form, unit: "ms", limit: 150 },
    { name: "a letter in a passenger's name", value: Math.max(...letters), unit: "ms", limit: 50 },
  ];
};

export default passengers;
