import * as v from "valibot";
import { mainListOrEmpty, optionalText } from "#/core/records";
import { answerWith } from "#/loyalty/answer_with";
import { enumeration, type ValueOf } from "#/toolkit/enumeration";

export const PointServiceTransactionStatus = enumeration(
  "PointServiceTransactionStatus",
  "completed",
  "cancelled",
  "pending",
);
export type PointServiceTransactionStatus = ValueOf<typeof PointServiceTransactionStatus>;

const PointServiceTransaction = v.object({
  amount: optionalText,
  authCode: optionalText,
  currency: optionalText,
  date: optionalText,
  id: optionalText,
  invoiceNumber: optionalText,
  paymentRefId: optionalText,
  /** The status, as a rule a `PointServiceTransactionStatus`. */
  status: optionalText,
});
export type PointServiceTransaction = v.InferOutput<typeof PointServiceTransaction>;

export const PointServiceTransactionsResponse = answerWith(
  v.object({
    items: mainListOrEmpty(PointServiceTransaction),
    /** The token that asks for the next page. Absent or empty on the last one. */
    paginationToken: optionalText,
  }),
);
export type PointServiceTransactionsResponse = v.InferOutput<typeof PointServiceTransactionsResponse>;
