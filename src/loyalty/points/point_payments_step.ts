import { memberTokens } from "#/core/http/member_tokens";
import { secureStoreContainsKey } from "#/core/store/secure_store";
import { onSignedIn } from "#/member/session/session_events";
import { onNetworkChange } from "#/platform/network";
import { onForegroundChange } from "#/platform/phone_app";
import { afterFirstPage } from "#/toolkit/first_page";
import type { StartStep } from "#/toolkit/start_step";

/** Only few people have paid for points without an answer. The others load nothing for it. */
async function settle(): Promise<void> {
  if (!memberTokens.auth || !(await secureStoreContainsKey("point_payments", "all"))) return;
  const { settlePointPayments } = await import("./tell_payments");
  await settlePointPayments();
}

/** Whoever has paid for points gets them, also when session or app ended before the airline had heard of it. */
export default {
  name: "point_payments",
  after: "",
  firstPageWaits: false,
  run: () => {
    onSignedIn(settle);
    onNetworkChange((isUp) => isUp && settle());
    // Nobody hears of a network that has come and gone meanwhile.
    onForegroundChange((inForeground) => inForeground && settle());
    afterFirstPage(settle);
  },
} satisfies StartStep;
