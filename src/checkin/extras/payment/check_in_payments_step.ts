import { settleStep } from "#/travel/payments/settle_at_start";

/** Whoever has paid at check-in reads so. */
export default settleStep("check_in_payments", async () =>
  (await import("./tell_check_in_payments")).settleCheckInPayments(),
);
