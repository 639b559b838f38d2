import { expect, test } from "vitest";
import { hearNews } from "./network";

const wifi = { connected: true, connectionType: "wifi" };
const listeners = new Set<(status: typeof wifi) => void>();
const tell = (status: typeof wifi) => listeners.forEach((listener) => void listener(status));
const phone: Parameters<typeof hearNews>[0] = {
  getStatus: async () => wifi,
  async addListener(_, listener) {
    listeners.add(listener);
    return { remove: async () => void listeners.delete(listener) };
  },
};

test("a phone that tells of each change of the signal has news only when a network comes or goes", async () => {
  const heard: boolean[] = [];
  const stop = hearNews(phone, (isUp) => heard.push(isUp));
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
