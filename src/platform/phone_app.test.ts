import { expect, test, vi } from "vitest";
import { onBackKey } from "./phone_app";

test("each press of the back button is caught, and the history doesn't grow", async () => {
  const back = vi.fn();
  onBackKey(back);
  await new Promise((done) => setTimeout(done));
  const { length } = window.history;
  for (const press of [1, 2, 3]) {
    window.history.back();
    await vi.waitFor(() => expect(back).toHaveBeenCalledTimes(press));
  }
  expect(window.history).toHaveLength(length);
});
