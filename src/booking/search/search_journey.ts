import type { Page } from "playwright-core";
import type { Journey } from "../../../scripts/journey";

/** From a tap until the view that it opens has been drawn. */
const timeOpening = (page: Page, name: string, opened: string) =>
  page.getByRole("button", { name }).evaluate(async (button: HTMLElement, selector) => {
    const frame = () => new Promise((shown) => requestAnimationFrame(shown));
    const before = performance.now();
    button.click();
    while (!document.querySelector(selector)) await frame();
    await frame();
    return performance.now() - before;
  }, opened);

const closeSheet = async (page: Page) => {
  await page.keyboard.press("Escape");
  await page.locator("[role=dialog]").waitFor({ state: "detached" });
};

/** Looks for an airport among 300, and for a day among those of a year. */
const search: Journey = async ({ page, address }) => {
  await page.goto(`${address}#gallery`);
  await page.getByRole("button", { name: "search", exact: true }).tap();

  await page.getByRole("button", { name: "All airports" }).tap();
  await page.locator("[role=dialog] li").nth(20).waitFor({ state: "attached" });
  const field = page.locator("[role=dialog] input");
  const type = (text: string) =>
    field.evaluate(async (input: HTMLInputElement, typed) => {
      const frame = () => new Promise((shown) => requestAnimationFrame(shown));
      await frame();
      const before = performance.now();
      Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, "value")?.set?.call(input, typed);
      input.dispatchEvent(new InputEvent("input", { bubbles: true }));
      await frame();
      await new Promise((drawn) => setTimeout(drawn));
      return performance.now() - before;
    }, text);
  const strokes = [await type("l"), await type("lo"), await type("lon"), await type("lo"), await type("")];
  await closeSheet(page);

  await timeOpening(page, "There and back", "[role=dialog] [data-day]");
  await closeSheet(page);
  const calendar = await timeOpening(page, "There and back", "[role=dialog] [data-day]");
  return [
    { name: "a key stroke among 300 airports", value: Math.max(...strokes), unit: "ms", limit: 50 },
    { name: "the calendar opened", value: calendar, unit: "ms", limit: 100 },
  ];
};

export default search;
