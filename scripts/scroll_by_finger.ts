import type { CDPSession } from "playwright-core";

/**
 * Gives a browser the screen of a phone, on which it scrolls by moving what has been painted. At a desk it paints anew, for
 * finer type.
 */
export const takePhoneScreen = (devtools: CDPSession): Promise<unknown> =>
  devtools.send("Emulation.setDeviceMetricsOverride", {
    width: 390,
    height: 844,
    deviceScaleFactor: 1,
    mobile: true,
  });

/** Pushes a page up with quick moves of a finger, so that it runs on by itself. */
export async function scrollByFinger(devtools: CDPSession, times = 6): Promise<void> {
  const touch = (type: "touchStart" | "touchMove" | "touchEnd", ...touchPoints: { x: number; y: number }[]) =>
    devtools.send("Input.dispatchTouchEvent", { type, touchPoints });
  for (let time = 0; time < times; time++) {
    await touch("touchStart", { x: 195, y: 700 });
    for (let y = 680; y > 200; y -= 30) {
      await touch("touchMove", { x: 195, y });
      await pause(16);
    }
    await touch("touchEnd");
    await pause(500);
  }
}

const pause = (time: number) => new Promise((done) => setTimeout(done, time));
