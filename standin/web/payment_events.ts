const status = (details: object, success = false) => ({
  event: "payment-status",
  details: { success, details },
});

type Amount = string | number;

const paidByCard = (amount: Amount, currencyCode: string) => ({
  mopId: "CARD",
  currencyCode,
  paymentAmount: amount,
  priceTotal: amount,
  paymentType: "card",
  mopLabel: "label_mop_creditcard",
  concealedCardNumber: "XXXXXXXXXXXX4242",
  authentication3dsPerformed: true,
  cardVendor: "VI",
  paymentTransactionId: "TX-1",
  voucherCodes: [],
  ppId: "PP-1",
});

interface OrderPayment {
  readonly amount: string;
  readonly currencyCode: string;
  /** Whether people have chosen the currency in the app. */
  readonly isConverted: boolean;
  readonly converted: { readonly amount: string; readonly currencyCode: string };
  /** What a hold costs, and how long it lasts. */
  readonly hold: { readonly amount: string; readonly until: string };
}

/** What the page for a booking can say beside what every payment page can. */
export function orderPaymentEvents({ amount, currencyCode, isConverted, converted, hold }: OrderPayment) {
  const { concealedCardNumber: _, cardVendor: __, ...paid } = paidByCard(amount, currencyCode);
  const voucher = {
    mopId: "VOUCHER",
    mopLabel: "label_voucher",
    paymentType: "voucher",
    voucherCodes: ["EV-1"],
  };
  return {
    ...(isConverted && {
      Pay: status({ ...paidByCard(amount, currencyCode), mcpCurrency: currencyCode }, true),
    }),
    "Pay only to hold the booking": status(
      {
        ...paidByCard(hold.amount, currencyCode),
        isTTTInitialPayment: true,
        tttExpiryDateTime: hold.until,
      },
      true,
    ),
    "Pay with a voucher": status({ ...paid, ...voucher }, true),
    "Pay in another currency": status(
      { ...paidByCard(converted.amount, converted.currencyCode), mcpCurrency: converted.currencyCode },
      true,
    ),
    "Pay without a transaction id": status(
      { ...paidByCard(amount, currencyCode), paymentTransactionId: undefined },
      true,
    ),
  };
}

/** What a payment page can say, by the words on its buttons. */
export function paymentEvents(amount: Amount, currencyCode = "GBP") {
  const failure = (event: string, details: object) => ({ event, details: { details } });
  return {
    Pay: status(paidByCard(amount, currencyCode), true),
    "The card is refused for good": status({ mopId: "CARD", error: "The bank has refused", canRetry: false }),
    "The card is refused, try again": status({ mopId: "CARD", error: "Mistyped", canRetry: true }),
    "The flight has changed": failure("ppid-error", { error: "The order has changed", errorCode: "PPID-4" }),
    "The flight is gone": failure("ppid-error", {
      error: "Invalid flight status",
      errorCode: "PPID-5",
    }),
    "The time is over": failure("payment-timeout", { error: "Too late" }),
    "Change extras": { event: "edit-extras" },
    Cancel: { event: "cancel" },
    "The countdown ends": { event: "countdown-finished" },
  };
}
