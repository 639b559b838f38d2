import { checkInPayments } from "./check_in_payments";

/** What a test leaves open would be asked about in the next one. */
export async function forgetCheckInPayments(): Promise<void> {
  for (const payment of await checkInPayments.own()) await checkInPayments.forget(payment);
}
