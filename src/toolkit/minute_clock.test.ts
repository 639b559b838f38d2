import { autorun } from "mobx";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { currentMinute } from "./minute_clock";

const start = Date.parse("2027-03-01T12:00:40Z");

beforeEach(() => vi.useFakeTimers({ now: start }));
afterEach(() => vi.useRealTimers());

test("whoever reads the clock follows it on whole minutes, for as long as anybody does", () => {
  const seen: number[] = [];
  const stop = autorun(() => seen.push(currentMinute() - start));
  vi.advanceTimersByTime(85_000);
  expect(seen).toEqual([0, 20_000, 80_000]);
  stop();
  expect(vi.getTimerCount()).toBe(0);
  vi.advanceTimersByTime(3_600_000);
  expect(currentMinute()).toBe(Date.now());
});

test("coming back to the app counts at once, though the phone slept", async () => {
  vi.useFakeTimers({ now: start, toFake: ["Date"] });
  const seen: number[] = [];
  const stop = autorun(() => seen.push(currentMinute() - start));
  vi.setSystemTime(start + 7_200_000);
  await expect
    .poll(() => {
      document.dispatchEvent(new Event("visibilitychange"));
      return seen.at(-1);
    })
    .toBeGreaterThanOrEqual(7_200_000);
  stop();
});
