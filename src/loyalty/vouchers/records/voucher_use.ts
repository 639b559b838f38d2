import * as v from "valibot";
import {
  isObject,
  listOrEmpty,
  mainList,
  optional,
  optionalInteger,
  optionalList,
  optionalText,
} from "#/core/records";
import { answerWith } from "#/loyalty/answer_with";
import { enumeration, type ValueOf } from "#/toolkit/enumeration";
import type { VoucherTextField } from "./owned_vouchers";

/** Why a voucher can't be used any more. */
export const ZQVoucherStatus = enumeration("ZQVoucherStatus", "used", "expired");
export type ZQVoucherStatus = ValueOf<typeof ZQVoucherStatus>;

export interface VoucherUseRequest {
  /** The copies that are used. */
  readonly registryId: readonly number[];
  readonly type?: string | undefined;
  /** The code of the outlet, where one was scanned. */
  readonly location?: string | undefined;
}

export const VoucherCode = v.object({
  /** The kind of code: "VOUCHERCODE", "BARCODE", "PIN", "CARDNUMBER" or "URL". */
  title: optionalText,
  value: optionalText,
});
export type VoucherCode = v.InferOutput<typeof VoucherCode>;

/** What was got for one copy. */
export const UsedVoucherRedemption = v.object({
  registryId: optionalInteger,
  redeemedDate: optionalText,
  expiryDate: optionalText,
  usedDate: optionalText,
  codes: optional(mainList(VoucherCode)),
});
export type UsedVoucherRedemption = v.InferOutput<typeof UsedVoucherRedemption>;

/** A text about a used voucher. Here the service calls a text's name its type. */
const UsedTextField = v.pipe(
  v.object({ name: optionalText, type: optionalText, value: optionalText }),
  v.transform(({ name, type, value }): VoucherTextField => ({ name: name ?? type, value })),
);

export const UsedVoucher = v.object({
  id: optionalInteger,
  name: optionalText,
  description: optionalText,
  usedDate: optionalText,
  categories: listOrEmpty(v.string()),
  type: optionalText,
  /** Where the voucher was used. */
  location: optionalText,
  textFields: optionalList(UsedTextField),
  images: optionalList(
    v.object({ imageID: optionalInteger, imageLocation: optionalText, imageType: optionalText }),
  ),
  redemptions: optional(mainList(UsedVoucherRedemption)),
});
export type UsedVoucher = v.InferOutput<typeof UsedVoucher>;

/** The vouchers that were used. One may come by itself in place of a list. */
const UsedVouchers = v.pipe(
  v.custom<Readonly<Record<string, unknown>>>(isObject),
  v.transform(({ vouchers, voucher }) => ({ vouchers: vouchers ?? [voucher] })),
  v.object({ vouchers: mainList(UsedVoucher) }),
);
export type UsedVouchers = v.InferOutput<typeof UsedVouchers>;

/** The answer to the use of vouchers. Without any voucher, it doesn't say what has become of them. */
export const VoucherUseResponse = answerWith(
  v.pipe(
    UsedVouchers,
    v.check(({ vouchers }) => vouchers.length > 0),
  ),
);
export type VoucherUseResponse = v.InferOutput<typeof VoucherUseResponse>;
