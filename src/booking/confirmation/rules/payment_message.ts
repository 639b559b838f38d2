import texts from "#/booking/confirmation/confirmation_built_in_texts";
import { formatSessionDate } from "#/booking/shared/flights/session_dates";
import type { CalendarDay } from "#/core/dates/calendar_days";
import { formatAmountText } from "#/core/number_texts";
import type { BookingSessionLocale } from "#/design/base/texts/translation_helpers";
import { addBuiltInTexts, findText, translate } from "#/toolkit/translations";
import { cardName } from "#/travel/payments/card_name";
import type { PaymentResult } from "#/web/view/calls/payment_result";

addBuiltInTexts(texts);

interface PaymentFacts {
  readonly payment: PaymentResult;
  readonly paidOn: CalendarDay;
  readonly isOnHold: boolean;
  readonly isHoldOver?: boolean;
  readonly hasTickets: boolean;
  readonly email: string | undefined;
  readonly session: BookingSessionLocale;
}

/** Says whether people will fly, and what they have paid for it, when and how. */
export function describePayment({ payment, paidOn, session, email, ...state }: PaymentFacts) {
  const { currencyCode = "", paymentAmount = "", cardVendor = "", concealedCardNumber = "" } = payment;
  const { mopLabel } = payment;
  if (state.isHoldOver)
    return { title: translate("booking_hold_over"), message: translate("booking_hold_over_desc") };
  return {
    title: translate(state.isOnHold ? "booking_currently_on_hold" : "booking_confirmation_booking_confirm"),
    message: translate(`booking_confirmation_payment_success${outcomeOf(payment, state)}`, {
      currency: currencyCode,
      value: formatAmountText(paymentAmount),
      card: `${cardName(cardVendor) ?? cardVendor} ${partedNumber(concealedCardNumber)}`.trim(),
      paymentType:
        (mopLabel && findText(`booking_${mopLabel}`)) || translate("booking_confirmation_any_payment_type"),
      date: formatSessionDate(paidOn, session, "booking_date_format_short", "dd MMM yyyy"),
      email: email?.toLowerCase().replace("@", "\u200b@") || translate("booking_confirmation_any_email"),
    }),
  };
}

/** The concealed number of a card, parted: where it needs two lines, the digits that people know stay together. */
const partedNumber = (concealed: string): string => concealed.replace(/(X{4,})(?=\d+$)/, "$1\u200b");

function outcomeOf(
  { concealedCardNumber, mopLabel }: PaymentResult,
  { isOnHold, hasTickets }: Pick<PaymentFacts, "isOnHold" | "hasTickets">,
): string {
  if (isOnHold) return concealedCardNumber ? "_TTT" : "_TTT_non_card";
  const tickets = hasTickets ? "" : "_ticketing_fail";
  if (concealedCardNumber) return tickets;
  return `${tickets}${mopLabel === "label_voucher" ? "_voucher" : "_non_card"}`;
}
