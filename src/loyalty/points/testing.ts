import { desk } from "#standin/core/desk_client";
import { pointPayments } from "./calls/point_payments";

/** What a test leaves open would be asked about in the next one. Its member is still signed in. */
export async function forgetPointPayments(): Promise<void> {
  const paid = { transactionStatus: "completed", paymentRefID: "PAY-1" };
  await desk.arrange({ path: "*/confirmation", body: { data: paid } });
  await pointPayments.settle();
  await pointPayments.noteRead(() => true);
}
