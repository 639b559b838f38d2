import { expect, test, vi } from "vitest";
import { onBackKey } from "./phone_app";

test("each press of the back button is caught, and the history stays as it was", async () => {
  const back = vi.fn();
  onBackKey(back);
  await new Promise((done) => setTimeout(done));
  const { length, state } = window.history;
  for (const presses of [1, 2, 3, 4, 5]) {
    window.history.back();
    await vi.waitFor(() => expect(back).toHaveBeenCalledTimes(presses));
    await vi.waitFor(() => expect(window.history.state).toBe(state));
  }
  expect(window.history).toHaveLength(length);
});
