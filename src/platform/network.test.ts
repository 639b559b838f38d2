import { expect, test, vi } from "vitest";
import { onNetworkChange } from "./network";

const phone = vi.hoisted(() => {
  const wifi = { connected: true, connectionType: "wifi" };
  const listeners = new Set<(status: typeof wifi) => void>();
  return {
    wifi,
    tell: (status: typeof wifi) => listeners.forEach((listener) => void listener(status)),
    getStatus: async () => wifi,
    addListener: async (_: string, listener: (status: typeof wifi) => void) => {
      listeners.add(listener);
      return { remove: async () => void listeners.delete(listener) };
    },
  };
});
vi.mock("./port", () => ({ port: () => phone }));

test("a phone that tells of each change of the signal has news only when a network comes or goes", async () => {
  const { wifi, tell } = phone;
  const heard: boolean[] = [];
  const stop = onNetworkChange((isUp) => heard.push(isUp));
  await phone.getStatus();
  for (let changes = 0; changes < 3; changes++) tell(wifi);
  expect(heard).toEqual([]);
  const none = { connected: false, connectionType: "none" };
  for (const status of [none, none, wifi, wifi, { ...wifi, connectionType: "cellular" }]) tell(status);
  expect(heard).toEqual([false, true, true]);
  stop();
  await phone.getStatus();
  tell(none);
  expect(heard).toHaveLength(3);
});
