import { when } from "mobx";
import { isBookingPage } from "#/booking/engine/booking_pages";
import { appNavigator } from "#/toolkit/navigator";
import type { StartStep } from "#/toolkit/start_step";
import { settleStep } from "#/travel/payments/settle_at_start";

const watch = async () => (await import("./watch_orders")).watchOrders();

const settling = settleStep("open_orders", async () => {
  await watch();
  await (await import("./settle_orders")).settleOrders();
});

/**
 * Whoever has paid gets the tickets, and what people have left goes back to the airline, also when network or app ended before. Those who have
 * no order, and make none, load nothing for it.
 */
export default {
  ...settling,
  run: () => {
    void settling.run();
    when(() => appNavigator.stack.pages.some(({ name }) => isBookingPage(name)), watch);
  },
} satisfies StartStep;
