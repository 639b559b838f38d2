import { isObject, type JsonObject } from "#/core/records";
import { logDebug } from "#/core/report/app_log";
import type { BridgeResult } from "#/web/view/bridge/bridge";

const STATUS = "payment-sdk";

/** What a payment page says of a payment that went through, beside its method. */
const SUCCESS_FIELDS = [
  "currencyCode",
  "mcpCurrency",
  "tttExpiryDateTime",
  "isTTTInitialPayment",
  "paymentAmount",
  "priceTotal",
  "paymentType",
  "mopLabel",
  "concealedCardNumber",
  "authentication3dsPerformed",
  "cardBin",
  "userIpAddress",
  "paymentTransactionId",
  "voucherCodes",
  "cardVendor",
  "ppId",
];

/** Reads a message of the payment page. Most of them decide nothing and bring no result. */
export function readPaymentBridgeMessage(text: string): BridgeResult | undefined {
  const message: unknown = JSON.parse(text);
  logDebug("payment sdk bridge Resp ");
  const { type, data } = asObject(message);
  if (type === "error") return { status: STATUS, payment_status: false, error: data };
  return type === "event" ? handlePaymentBridgeMessage(asObject(data)) : undefined;
}

function handlePaymentBridgeMessage({ event, details }: JsonObject): BridgeResult | undefined {
  const { success, details: inner } = asObject(details);
  // An event without its details still says what has happened.
  const said = asObject(inner);
  const failed = { status: STATUS, payment_status: false };
  switch (event) {
    case "cancel":
      return failed;
    case "ppid-error":
      return { ...failed, ppid_error: true, error: said.error, errorCode: said.errorCode };
    case "payment-timeout":
      return { ...failed, payment_timeout: true, error: said.error };
    case "edit-extras":
      return { ...failed, editExtras: true };
    case "countdown-finished":
      return { ...failed, countdown_finished: true, payment_timeout: true };
    case "payment-status": {
      const { mopId, error, canRetry } = said;
      if (success === true) {
        const given = SUCCESS_FIELDS.filter((name) => said[name] !== undefined && said[name] !== null);
        const fields = Object.fromEntries(given.map((name) => [name, said[name]]));
        return { status: STATUS, payment_status: true, mopId, ...fields };
      }
      return canRetry === false ? { ...failed, mopId, error } : undefined;
    }
    default:
      return undefined;
  }
}

const asObject = (value: unknown): JsonObject => (isObject(value) ? value : {});
