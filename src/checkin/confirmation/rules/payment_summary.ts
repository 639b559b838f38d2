import type { XdmOrder } from "#/analytics/xdm_event";
import type { CheckInPaymentResult } from "#/checkin/service/records/payments";
import { formatDateWithPattern } from "#/core/dates/date_texts";
import { formatAmountText } from "#/core/number_texts";
import { findText, translate } from "#/toolkit/translations";
import { cardName } from "#/travel/payments/card_name";

/**
 * The line that says what was paid: "GBP 96.00 was charged to your card on 07 Mar 2025." Nothing for a payment of which nothing
 * is known.
 */
export function buildPaymentInfoText(payment: CheckInPaymentResult | undefined): string | undefined {
  if (!payment?.paymentRecords) return undefined;
  const { currency = "", amount = "" } = payment.paymentRecords.price ?? {};
  return translate("check_in_confirmation_payment_info", {
    currency,
    value: formatAmountText(amount),
    card: meansOfPayment(payment),
    date: formatDateWithPattern(new Date(), "dd MMM yyyy"),
  });
}

function meansOfPayment({ paymentRecords, mopId }: CheckInPaymentResult): string {
  const { paymentSystem } = paymentRecords?.instrument ?? {};
  const { vendorCode } = paymentRecords?.paymentCard ?? {};
  return (paymentSystem && findText(`check_in_${paymentSystem}`)) || cardName(vendorCode) || (mopId ?? "");
}

/** What reports learn of a payment. An amount that is no number counts as 0. */
export function buildPaymentSummary({ paymentRecords, mopId }: CheckInPaymentResult): XdmOrder {
  const { amount, currency } = paymentRecords?.price ?? {};
  const total = Number(amount ?? 0) || 0;
  return {
    currencyCode: currency,
    priceTotal: total,
    payments: [{ paymentAmount: total, paymentType: mopId }],
  };
}
