import * as v from "valibot";
import { optionalFlag, optionalInteger, optionalList, optionalText } from "#/core/records";
import { answerWith } from "#/loyalty/answer_with";

export interface VoucherOrderPrice {
  /** The price in points. */
  readonly value: number;
  readonly currency?: string | undefined;
}

export interface VoucherOrderLine {
  readonly id: string;
  readonly quantity: number;
  /** The price. What was given to the member has none. */
  readonly price?: VoucherOrderPrice;
}

export interface VoucherCatalogueOrderRequest {
  readonly data: { readonly orders: readonly VoucherOrderLine[] };
}

export const VoucherClaimResult = answerWith(
  v.object({
    /** The copies of the vouchers that are the member's own now. */
    registryIds: optionalList(v.pipe(v.number(), v.integer())),
    isQRValidation: optionalFlag,
    voucherType: optionalText,
    orders: optionalList(v.object({ id: optionalText, quantity: optionalInteger })),
  }),
);
export type VoucherClaimResult = v.InferOutput<typeof VoucherClaimResult>;
