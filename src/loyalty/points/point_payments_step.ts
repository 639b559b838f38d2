import { memberTokens } from "#/core/http/member_tokens";
import { settleStep } from "#/travel/payments/settle_at_start";

/** Whoever has paid for points gets them. */
export default settleStep("point_payments", async () => {
  if (memberTokens.auth) await (await import("./tell_payments")).settlePointPayments();
});
