import type { Page } from "playwright-core";

/** The time from the press of a key until the field with the letter has been drawn. */
export async function timeLetter(page: Page, letter: string): Promise<number> {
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
