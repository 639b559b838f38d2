import { isObject, type JsonObject } from "#/core/records";

/** The outcomes of failures of the booking engine: what is to be done after them. */
interface CodeOutcomes<Outcome> {
  /** The outcome when trying again won't help: the booking goes on in the web, or ends. */
  readonly noRetry: Outcome;
  readonly gatewayTimeout: Outcome;
  readonly other: Outcome;
}

function matchBookingErrorCode<Outcome>(
  code: string | undefined,
  { noRetry, gatewayTimeout, other }: CodeOutcomes<Outcome>,
): Outcome {
  if (code === "600040") return noRetry;
  if (code?.startsWith("504")) return gatewayTimeout;
  return code?.startsWith("5") ? noRetry : other;
}

export const isNoRetryBookingError = (code: string | undefined): boolean =>
  matchBookingErrorCode(code, { noRetry: true, gatewayTimeout: false, other: false });

/** The keys of a failure's texts. */
export interface BookingErrorLabel {
  readonly titleKey?: string | undefined;
  readonly descKey: string;
}

/** The texts that a page itself has for a failure. */
export interface BookingErrorMapping {
  readonly label: BookingErrorLabel;
  readonly errorCode?: string | undefined;
  readonly correlationId?: string | undefined;
}

const titleKey = "booking_general_error_title";

/** The texts of the failures that are told apart by their code alone. */
const bookingErrorLabelForCode = (failure: unknown): BookingErrorLabel | undefined =>
  matchBookingErrorCode<BookingErrorLabel | undefined>(readErrorCode(failure), {
    noRetry: { titleKey, descKey: "booking_no_retry_error_desc" },
    gatewayTimeout: { titleKey, descKey: "dsp_error_gateway_timeout" },
    other: undefined,
  });

/** The mapper of most booking pages. */
export function mapLabelledBookingError(failure: unknown): BookingErrorMapping | undefined {
  const label = bookingErrorLabelForCode(failure);
  return label && { label, errorCode: readErrorCode(failure), correlationId: readCorrelationId(failure) };
}

export const readErrorCode = (failure: unknown): string | undefined => textIn(failure, "code");
export const readCorrelationId = (failure: unknown): string | undefined => textIn(failure, "correlation-id");

function textIn(failure: unknown, key: string): string | undefined {
  const value = isObject(failure) ? (failure as JsonObject)[key] : undefined;
  return typeof value === "string" && value ? value : undefined;
}
