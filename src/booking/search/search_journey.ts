import type { Page } from "playwright-core";
import type { Journey } from "#scripts/journey";
import { timeTap } from "#scripts/time_tap";

/** The time from the press of a key until the airports for it have been drawn. */
async function timeKey(page: Page, key: string): Promise<number> {
  const results = page.locator("dialog ul").first();
  const drawn = await results.evaluateHandle((list) => {
    const scroller = list.closest("section")?.parentElement as HTMLElement;
    let pressed = 0;
    const notePress = (event: Event) => {
      pressed = event.timeStamp;
    };
    document.addEventListener("keydown", notePress, { capture: true, once: true });
    const time = new Promise<number>((tell) => {
      const changes = new MutationObserver(() => {
        changes.disconnect();
        requestAnimationFrame(() => {
          const drawn = () => tell(performance.now() - pressed);
          void scheduler.postTask(drawn, { priority: "user-blocking" });
          requestAnimationFrame(drawn);
        });
      });
      changes.observe(scroller, { subtree: true, childList: true, characterData: true });
    });
    return { time };
  });
  await page.keyboard.press(key);
  return drawn.evaluate(({ time }) => time);
}

const closeSheet = async (page: Page) => {
  await page.keyboard.press("Escape");
  await page.locator("dialog").waitFor({ state: "detached" });
};

/** Looks for an airport among 300, and for a day among those of a year. */
const search: Journey = async ({ page, address }) => {
  await page.goto(`${address}#gallery`);
  await page.getByRole("button", { name: "search", exact: true }).tap();

  await page.getByRole("button", { name: "All airports" }).tap();
  await page.locator("dialog li").nth(10).waitFor({ state: "attached" });
  await page.locator("dialog input").tap();
  // Nobody types before the sheet is at rest.
  await page.waitForTimeout(1000);
  const strokes: number[] = [];
  for (const key of ["l", "o", "n", "Backspace", "Backspace", "Backspace"])
    strokes.push(await timeKey(page, key));
  await closeSheet(page);

  const openCalendar = () =>
    timeTap(page.getByRole("button", { name: "There and back" }), "dialog [data-day]");
  await openCalendar();
  await closeSheet(page);
  const calendar = await openCalendar();
  return [
    { name: "a key stroke among 300 airports", value: Math.max(...strokes), unit: "ms", limit: 40 },
    { name: "the calendar opened", value: calendar, unit: "ms", limit: 100 },
  ];
};

export default search;
