import { repeatedQuestion } from "#/core/ask_again";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import { isBeingRead, tellOfPayment } from "#/travel/payments/tell_of_payment";
import { type CheckInPayment, checkInPayments, type PaymentEnd } from "./check_in_payments";
import texts from "./payment_built_in_texts";

addBuiltInTexts(texts);

type News = (payment: CheckInPayment, end: PaymentEnd) => boolean;

const listeners = new Set<News>();

/**
 * Lets the page of the payment listen: a listener that answers true tells people by itself. The function returned ends the
 * listening.
 */
export function onCheckInPaymentNews(listener: News): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

/** Finds out how payments have ended, and tells people. Answers whether there is one of which they haven't read. */
async function settleAndTell(): Promise<boolean> {
  const tellIfEnded = async (payment: CheckInPayment) => {
    const end = await checkInPayments.ask(payment);
    // People may have read the end while the airline was asked.
    if (end !== "awaited" && checkInPayments.isNews(payment)) void tellOfEnd(payment, end);
  };
  // Without an answer, nothing has changed.
  await Promise.allSettled((await checkInPayments.closed()).map(tellIfEnded));
  return (await checkInPayments.own()).length > 0;
}

/** Asks again and again after a payment whose end nobody knows. */
export const settleLater = repeatedQuestion(settleAndTell);

/** Asks how payments have ended, at once, and later if that has to be. */
export async function settleCheckInPayments(): Promise<void> {
  if (await settleAndTell()) settleLater();
}

/** Tells people how a payment has ended, wherever they are, unless the page of the payment does. */
export async function tellOfEnd(payment: CheckInPayment, end: PaymentEnd): Promise<void> {
  if (isBeingRead(payment)) return;
  // The news of another payment for the same may have come meanwhile.
  const isRead = checkInPayments.isRead(payment);
  const isTaken = [...listeners].map((listener) => listener(payment, end)).includes(true);
  const isRefused = end === "refused";
  // Whoever has paid anew since isn't told that the first try has failed.
  if (isRefused && (isTaken || isRead)) return checkInPayments.forget(payment);
  if (isTaken) return;
  const arrival = isRead ? "check_in_payment_arrived_too" : "check_in_payment_arrived";
  const text = isRefused ? "check_in_payment_refused" : arrival;
  const answer = await tellOfPayment(payment, {
    title: translate(text),
    message: translate(`${text}_des`),
    yes: translate("alert_close_label"),
  });
  if (answer !== undefined) await checkInPayments.forget(payment);
  else if (checkInPayments.isNews(payment)) await tellOfEnd(payment, end);
}
