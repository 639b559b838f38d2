import * as v from "valibot";
import { optional, optionalText } from "#/core/records";
import { answerWith } from "#/loyalty/answer_with";
import { enumeration, type ValueOf } from "#/toolkit/enumeration";

export interface PointServiceOrderRequest {
  readonly code: string;
  readonly quantity: number;
  readonly sku: string;
  /** The member who gets the points, where that is somebody else. */
  readonly beneficiaryId?: string;
}

export const PointServiceOrder = v.object({
  authCode: optionalText,
  invoiceNumber: optionalText,
  orderId: optionalText,
  /** The airline's name for the payment. */
  ppId: optionalText,
  paymentUrl: optionalText,
  price: optional(v.object({ currency: optionalText, total: optionalText })),
});
export type PointServiceOrder = v.InferOutput<typeof PointServiceOrder>;

export const PointServiceOrderResponse = answerWith(PointServiceOrder);
export type PointServiceOrderResponse = v.InferOutput<typeof PointServiceOrderResponse>;

export interface PointServiceConfirmationRequest {
  /** The means of payment, if the payment page has told it. */
  readonly mopId?: string | undefined;
  readonly authCode: string;
  readonly invoiceNumber: string;
  readonly orderId: string;
  readonly orderStatus: "completed" | "cancelled";
}

export const PointServiceConfirmation = v.object({
  invoiceNumber: optionalText,
  orderId: optionalText,
  total: optionalText,
  currency: optionalText,
  paymentMethod: optionalText,
  transactionStatus: optionalText,
  paymentRefID: optionalText,
  date: optionalText,
});
export type PointServiceConfirmation = v.InferOutput<typeof PointServiceConfirmation>;

export const PointServiceConfirmationResponse = answerWith(PointServiceConfirmation);
export type PointServiceConfirmationResponse = v.InferOutput<typeof PointServiceConfirmationResponse>;

/** How people read that a payment has ended. */
export const PointServiceOrderResult = enumeration("PointServiceOrderResult", "success", "error");
export type PointServiceOrderResult = ValueOf<typeof PointServiceOrderResult>;
