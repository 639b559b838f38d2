import { expect, test } from "vitest";
import { port } from "./port";

test("a phone that lacks the other half answers like a browser", async () => {
  Object.assign(window, { androidBridge: {} });
  const torch = port("Torch", () => ({ isOn: async () => false }));
  expect(await torch.isOn()).toBe(false);
});
