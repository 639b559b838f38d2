import { secureStoreContainsKey } from "#/core/store/secure_store";
import { onSignedIn } from "#/member/session/session_events";
import { onNetworkChange } from "#/platform/network";
import { onForegroundChange } from "#/platform/phone_app";
import { afterFirstPage } from "#/toolkit/first_page";
import type { StartStep } from "#/toolkit/start_step";

/** Only few people have such a payment. The others load nothing for it. */
async function settle(): Promise<void> {
  if (!(await secureStoreContainsKey("check_in_payments", "all"))) return;
  const { settleCheckInPayments } = await import("./tell_check_in_payments");
  await settleCheckInPayments();
}

/** Whoever has paid at check-in reads so, also when the app ended before the airline had the money. */
export default {
  name: "check_in_payments",
  after: "",
  firstPageWaits: false,
  run: () => {
    // Their session may have ended on the payment page.
    onSignedIn(settle);
    onNetworkChange((isUp) => isUp && settle());
    onForegroundChange((inForeground) => inForeground && settle());
    afterFirstPage(settle);
  },
} satisfies StartStep;
