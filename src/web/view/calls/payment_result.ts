import type { JsonObject } from "#/core/records";

/** How a payment ended: what a payment page closes with. Fields that can't be read are left out. */
export interface PaymentResult {
  /** Whether the payment went through. */
  readonly status: boolean;
  readonly mopId: string | null;
  readonly error: string | null;
  readonly errorCode: string | null;
  /** Whether people want to change their extras first. */
  readonly editExtras?: boolean;
  readonly mcpCurrency?: string;
  readonly tttExpiryDateTime?: string;
  readonly isTTTInitialPayment?: boolean;
  readonly paymentAmount?: string;
  readonly priceTotal?: string;
  readonly paymentType?: string;
  readonly mopLabel?: string;
  readonly currencyCode?: string;
  readonly ppidError?: boolean;
  readonly paymentTimeOut?: boolean;
  readonly concealedCardNumber?: string;
  readonly authentication3dsPerformed?: boolean;
  readonly cardBin?: string;
  readonly userIpAddress?: string;
  readonly paymentTransactionId?: string;
  readonly voucherCodes?: readonly string[];
  readonly cardVendor?: string;
  readonly ppId?: string;
}

type Reader = (value: unknown) => unknown;

/** A field's text. Amounts and codes arrive as numbers from some pages. */
const text: Reader = (value) =>
  typeof value === "string" || typeof value === "number" ? String(value) : undefined;

const flag: Reader = (value) =>
  value === true || value === "true" ? true : value === false || value === "false" ? false : undefined;

const texts: Reader = (value) =>
  Array.isArray(value) ? value.map(text).filter((item) => item !== undefined) : undefined;

/** The text of an error, which may be anything. People who look into it get all of it. */
const errorOf: Reader = (value) => text(value) ?? (value ? JSON.stringify(value) : undefined);

/** The fields of a result in their order, with the names that payment pages use. */
const fields: readonly (readonly [name: keyof PaymentResult, from: string, read: Reader])[] = [
  ["editExtras", "editExtras", flag],
  ["mcpCurrency", "mcpCurrency", text],
  ["tttExpiryDateTime", "tttExpiryDateTime", text],
  ["isTTTInitialPayment", "isTTTInitialPayment", flag],
  ["paymentAmount", "paymentAmount", text],
  ["priceTotal", "priceTotal", text],
  ["paymentType", "paymentType", text],
  ["mopLabel", "mopLabel", text],
  ["currencyCode", "currencyCode", text],
  ["ppidError", "ppid_error", flag],
  ["paymentTimeOut", "payment_timeout", flag],
  ["concealedCardNumber", "concealedCardNumber", text],
  ["authentication3dsPerformed", "authentication3dsPerformed", flag],
  ["cardBin", "cardBin", text],
  ["userIpAddress", "userIpAddress", text],
  ["paymentTransactionId", "paymentTransactionId", text],
  ["voucherCodes", "voucherCodes", texts],
  ["cardVendor", "cardVendor", text],
  ["ppId", "ppId", text],
];

/** Whether a result says what the bank has done. Neither the end of the page's time nor a fault of the page does. */
export const isLastWord = ({ status, paymentTimeOut, ppidError, error, mopId }: PaymentResult): boolean =>
  status || !(paymentTimeOut || (error && !mopId && !ppidError));

export function buildPaymentResult(result: JsonObject): PaymentResult {
  const read = fields.map(([name, from, reader]) => [name, reader(result[from])] as const);
  return {
    status: result.payment_status === true,
    mopId: (text(result.mopId) ?? null) as string | null,
    error: (errorOf(result.error) ?? null) as string | null,
    errorCode: (text(result.errorCode) ?? null) as string | null,
    ...Object.fromEntries(read.filter(([, value]) => value !== undefined)),
  };
}
