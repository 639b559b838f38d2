import { settleStep } from "#/travel/payments/settle_at_start";

/** Tells whoever has paid at check-in that they have. */
export default settleStep("check_in_payments", async () =>
  (await import("./tell_check_in_payments")).settleCheckInPayments(),
);
