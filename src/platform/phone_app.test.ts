import { expect, test, vi } from "vitest";
import { onBackKey, onForegroundChange } from "./phone_app";

// What a hand does to the device. The tests below look at the port only, so that they also hold on a phone.
const walked = () => new Promise((done) => window.addEventListener("popstate", done, { once: true }));
const pressBack = async () => {
  const down = walked();
  window.history.back();
  await down;
  await walked();
};
const putAway = (away: boolean) => {
  vi.spyOn(document, "visibilityState", "get").mockReturnValue(away ? "hidden" : "visible");
  document.dispatchEvent(new Event("visibilitychange"));
};

const registered = () => new Promise((done) => setTimeout(done));

test("each press of the back key is told once, and none leaves the app", async () => {
  const back = vi.fn();
  onBackKey(back);
  await registered();
  for (const presses of [1, 2, 3, 4, 5]) {
    await pressBack();
    expect(back).toHaveBeenCalledTimes(presses);
  }
});

test("what is written behind the address of the open app is no press of the back key", async () => {
  const back = vi.fn();
  onBackKey(back);
  await registered();
  const written = walked();
  location.hash = "#gallery";
  await written;
  expect(back).not.toHaveBeenCalled();
  const down = walked();
  window.history.back();
  await down;
  expect(back).toHaveBeenCalledOnce();
});

test("tells when the app goes to the background and comes back, until stopped", async () => {
  const heard: boolean[] = [];
  const stop = onForegroundChange((inForeground) => heard.push(inForeground));
  await registered();
  putAway(true);
  putAway(false);
  stop();
  await registered();
  putAway(true);
  expect(heard).toEqual([false, true]);
});
