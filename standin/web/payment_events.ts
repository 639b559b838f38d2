/** What a payment page can say, by the words on its buttons. */
export function paymentEvents(amount: string | number, currencyCode = "GBP") {
  const status = (details: object, success = false) => ({
    event: "payment-status",
    details: { success, details },
  });
  const failure = (event: string, details: object) => ({ event, details: { details } });
  return {
    Pay: status(
      {
        mopId: "CARD",
        currencyCode,
        paymentAmount: amount,
        priceTotal: amount,
        paymentType: "card",
        mopLabel: "Credit card",
        concealedCardNumber: "XXXXXXXXXXXX4242",
        authentication3dsPerformed: true,
        cardVendor: "VI",
        paymentTransactionId: "TX-1",
        voucherCodes: [],
        ppId: "PP-1",
      },
      true,
    ),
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
