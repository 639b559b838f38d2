import { expect, test, vi } from "vitest";
import { browserMessages, type PushData, type PushEvent, takePushEvents } from "./push_messages";

/** Brings a message as the airline's push service does. */
const { bringMessage = browserMessages.arrive } = window as { bringMessage?: (data: PushData) => unknown };

test("a message comes again until the app has taken it", async () => {
  await bringMessage({ title: "While the app was closed" });
  const reported = vi.spyOn(window, "reportError").mockImplementation(() => {});
  const offered: PushEvent[] = [];
  let canTake = false;
  const titles = () => offered.flatMap((event) => (event.kind === "message" ? [event.data.title] : []));
  await takePushEvents(async (event) => {
    offered.push(event);
    if (!canTake && event.kind === "message") throw new Error("The phone is full");
  });
  await expect.poll(titles).toEqual(["While the app was closed"]);
  expect(reported).toHaveBeenCalledOnce();
  canTake = true;
  await bringMessage({ title: "Boarding", section: { gate: "C36" } });
  await expect.poll(titles).toEqual(["While the app was closed", "While the app was closed", "Boarding"]);
  expect(offered.at(-1)).toMatchObject({ hasWaited: false, data: { section: { gate: "C36" } } });
  await bringMessage({ title: "Last call" });
  await expect.poll(titles).toHaveLength(4);
});
