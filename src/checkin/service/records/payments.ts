import * as v from "valibot";
import { allKeys, optional, optionalFlag, optionalText, optionalTexts, plainKeys } from "#/core/records";
import { answerData } from "./answer_data";

export const CheckInCreatedPayment = allKeys(
  v.object({
    status: optionalText,
    /** The id by which the payment's status is asked for. */
    ppId: optionalText,
    /** Where people pay. */
    paymentUrl: optionalText,
  }),
);

export const CheckInPaymentResponse = v.object({ data: answerData(CheckInCreatedPayment) });
export type CheckInPaymentResponse = v.InferOutput<typeof CheckInPaymentResponse>;

export const CheckInPaymentLink = allKeys(v.object({ methods: optionalTexts, href: optionalText }));

export const CheckInPaymentInstrument = allKeys(v.object({ paymentSystem: optionalText }));

export const CheckInPaymentCard = allKeys(
  v.object({
    tokenizedCardNumber: optionalText,
    vendorCode: optionalText,
    expiryDate: optionalText,
    holderName: optionalText,
    redactedCardNumber: optionalText,
  }),
);

/** The amount is a decimal text. */
export const CheckInPaymentPrice = allKeys(v.object({ currency: optionalText, amount: optionalText }));

export const CheckInPaymentOperation = allKeys(
  v.object({ externalId: optionalText, paymentMerchantReference: optionalText }),
);

export const CheckInPaymentAuthorization = v.object({ operation: optional(CheckInPaymentOperation) });

export const CheckInPaymentRecord = plainKeys(
  v.object({
    id: optionalText,
    instrument: optional(CheckInPaymentInstrument),
    paymentCard: optional(CheckInPaymentCard),
    price: optional(CheckInPaymentPrice),
    authorization: optional(CheckInPaymentAuthorization),
  }),
);

/** How a payment has ended: paid, if its status is "OK". */
export const CheckInPaymentResult = plainKeys(
  v.object({
    isPaymentCardStored: optionalFlag,
    id: optionalText,
    status: optionalText,
    self: optional(CheckInPaymentLink),
    paymentRecords: optional(CheckInPaymentRecord),
  }),
);
export interface CheckInPaymentResult extends v.InferOutput<typeof CheckInPaymentResult> {
  /** How people have paid. The payment page tells it, not the service. */
  readonly mopId?: string | undefined;
}
