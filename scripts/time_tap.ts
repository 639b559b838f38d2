import type { Locator } from "playwright-core";

/**
 * Taps a control, and tells how many ms later the page has drawn as many elements as awaited. The time begins as the finger
 * leaves, so it holds all that the browser does before the app hears of the tap. With a text, only elements that say it count.
 */
export async function timeTap(control: Locator, awaited: string, count = 1, text = ""): Promise<number> {
  const drawn = await control.page().evaluateHandle(
    ([selector, least, said]) => {
      const measure = async () => {
        const lifted = await new Promise<number>((tell) => {
          const note = ({ timeStamp }: Event) => tell(timeStamp);
          document.addEventListener("pointerup", note, { capture: true, once: true });
        });
        const frame = () => new Promise((shown) => requestAnimationFrame(shown));
        const there = () =>
          [...document.querySelectorAll(selector)].filter(({ textContent }) => textContent?.includes(said));
        do await frame();
        while (there().length < least);
        // The time ends right after the picture, before whatever the page does then: that may be another picture at once.
        await Promise.race([scheduler.postTask(() => {}, { priority: "user-blocking" }), frame()]);
        return performance.now() - lifted;
      };
      return { time: measure() };
    },
    [awaited, count, text] as const,
  );
  await tapLikeAFinger(control);
  return drawn.evaluate(({ time }) => time);
}

/**
 * Taps on a page at rest, and for a moment, as a finger does. Playwright's own tap comes while the page is still busy with its
 * beginning.
 */
async function tapLikeAFinger(control: Locator): Promise<void> {
  await control.scrollIntoViewIfNeeded();
  await control.page().waitForTimeout(300);
  const { x = 0, y = 0, width = 0, height = 0 } = (await control.boundingBox()) ?? {};
  const touchPoints = [{ x: x + width / 2, y: y + height / 2 }];
  const devtools = await control.page().context().newCDPSession(control.page());
  await devtools.send("Input.dispatchTouchEvent", { type: "touchStart", touchPoints });
  await control.page().waitForTimeout(80);
  await devtools.send("Input.dispatchTouchEvent", { type: "touchEnd", touchPoints: [] });
  await devtools.detach();
}
