import { afterFirstPage } from "#/toolkit/first_page";
import type { StartStep } from "#/toolkit/start_step";

/** Messages, taps on notifications and fences wait in the phone until people see their first page. */
export default {
  name: "notifications",
  after: "",
  firstPageWaits: false,
  run: () => afterFirstPage(async () => (await import("./start_notifications")).startNotifications()),
} satisfies StartStep;
