import type { Locator } from "playwright-core";

/**
 * Taps a control, and tells how many ms later the page has drawn as many elements as awaited. The time begins as the finger
 * leaves, so it holds all that the browser does before the app hears of the tap.
 */
export async function timeTap(control: Locator, awaited: string, count = 1): Promise<number> {
  const drawn = await control.page().evaluateHandle(
    ([selector, least]) => {
      const measure = async () => {
        const lifted = await new Promise<number>((tell) => {
          const note = ({ timeStamp }: Event) => tell(timeStamp);
          document.addEventListener("pointerup", note, { capture: true, once: true });
        });
        const frame = () => new Promise((shown) => requestAnimationFrame(shown));
        do await frame();
        while (document.querySelectorAll(selector).length < least);
        const painted = new MessageChannel();
        await new Promise((tell) => {
          painted.port1.onmessage = tell;
          painted.port2.postMessage("");
        });
        return performance.now() - lifted;
      };
      return { time: measure() };
    },
    [awaited, count] as const,
  );
  await control.tap();
  return drawn.evaluate(({ time }) => time);
}
