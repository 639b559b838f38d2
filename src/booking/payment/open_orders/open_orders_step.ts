import { when } from "mobx";
import { isBookingPage } from "#/booking/engine/booking_pages";
import { hasLocalKey } from "#/core/store/local_settings";
import { afterFirstPage } from "#/toolkit/first_page";
import { appNavigator } from "#/toolkit/navigator";
import type { StartStep } from "#/toolkit/start_step";

const watch = async () => (await import("./watch_orders")).watchOrders();

/**
 * Whoever has paid gets the tickets, and what people have left goes back to the airline, also when network or app ended before. Those who have
 * no order, and make none, load nothing for it.
 */
export default {
  name: "open_orders",
  after: "",
  firstPageWaits: false,
  run: () => {
    afterFirstPage(() => hasLocalKey("open_orders") && watch());
    when(() => appNavigator.stack.pages.some(({ name }) => isBookingPage(name)), watch);
  },
} satisfies StartStep;
