import { hasLocalKey } from "#/core/store/local_settings";
import { onNetworkChange } from "#/platform/network";
import { afterFirstPage } from "#/toolkit/first_page";
import type { StartStep } from "#/toolkit/start_step";

/** Only few people have an order of which nobody knows whether it has been paid. The others load nothing for it. */
async function settle(): Promise<void> {
  if (!hasLocalKey("open_orders")) return;
  const { settleFromNow } = await import("./settle_orders");
  await settleFromNow();
}

/** Whoever has paid gets the tickets, also when network or app ended before the airline had said so. */
export default {
  name: "open_orders",
  after: "",
  firstPageWaits: false,
  run: () => {
    afterFirstPage(settle);
    onNetworkChange((isUp) => isUp && settle());
  },
} satisfies StartStep;
