import { expect, test, vi } from "vitest";
import { playedStore } from "#/platform/played_store";
import bridge from "./page_web_bridge";

test.each([
  { told: { ask_for_app_rating: true }, asked: ["rating"] },
  { told: { ask_for_app_rating: "true" }, asked: [] },
  { told: {}, asked: [] },
])("after a toast with $told, $asked is asked for", async ({ told, asked }) => {
  playedStore.asked.length = 0;
  vi.useFakeTimers({ toFake: ["setTimeout"] });
  bridge.actions.toast({ message: "You have checked in", ...told });
  await vi.advanceTimersByTimeAsync(1999);
  expect(playedStore.asked).toEqual([]);
  await vi.advanceTimersByTimeAsync(1);
  expect(playedStore.asked).toEqual(asked);
});
