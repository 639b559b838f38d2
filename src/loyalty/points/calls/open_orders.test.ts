import { expect, test } from "vitest";
import { loadLocalSettings } from "#/core/store/local_settings";
import { closeOffMemberEntries, openMemberEntries } from "#/core/store/owner";
import { desk } from "#standin/core/desk_client";
import { keepOpenOrder, tellOutcome } from "./open_orders";

test("what was paid after the session got lost is told as paid, also by the next run", async () => {
  await desk.reset();
  await loadLocalSettings();
  openMemberEntries();
  const order = { ppId: "P", authCode: "A", invoiceNumber: "I", orderId: "O" };
  await keepOpenOrder({ ...order, orderStatus: "cancelled" });
  closeOffMemberEntries();
  await desk.arrange({ path: "*/confirmation", noAnswer: "broken", once: true });
  await expect(tellOutcome({ ...order, orderStatus: "completed" })).rejects.toBeDefined();
  openMemberEntries();
  await desk.arrange({ path: "*/confirmation", body: { data: { orderId: "O" } } });
  await desk.clearLog();
  const nextRun: typeof import("./open_orders") = await import("./open_orders?next_run" as string);
  await nextRun.tellOpenOutcomes().catch(() => {});
  await nextRun.tellOpenOutcomes();
  const told = (await desk.log()).filter(({ path }) => path.endsWith("/confirmation"));
  expect(told.map(({ body }) => body)).toEqual([expect.objectContaining({ orderStatus: "completed" })]);
});
