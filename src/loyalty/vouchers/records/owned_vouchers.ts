import * as v from "valibot";
import {
  allKeys,
  listOrEmpty,
  mainListOrEmpty,
  optional,
  optionalFlag,
  optionalInteger,
  optionalList,
  optionalText,
  optionalTexts,
} from "#/core/records";
import { answerWith, answerWithPage } from "#/loyalty/answer_with";
import { VoucherPagination } from "./voucher_catalogue";

export const VoucherImage = v.object({
  imageId: optionalInteger,
  imageLocation: optionalText,
  /** What the picture is for: "IMAGE_MOBILE" for phones. */
  imageType: optionalText,
});

const integer = v.pipe(v.number(), v.integer());

/** An outlet where a voucher is taken. */
export const VoucherMerchantLocation = v.object({
  id: integer,
  code: optionalText,
  name: optionalText,
  street: optionalText,
  city: optionalText,
  state: optionalText,
  country: optionalText,
  postcode: optionalText,
});
export type VoucherMerchantLocation = v.InferOutput<typeof VoucherMerchantLocation>;

/** One copy of a voucher. */
export const VoucherRegistryEntry = v.object({
  id: integer,
  expiryDate: optionalText,
  /** When the copy was redeemed. This says nothing of a copy that is still to be used. */
  redeemedDate: optionalText,
});
export type VoucherRegistryEntry = v.InferOutput<typeof VoucherRegistryEntry>;

export const ActiveVoucherDetail = allKeys(
  v.object({
    id: optionalInteger,
    name: optionalText,
    /** Whether the code at the till is scanned. */
    isQRValidation: optionalFlag,
    /** Whether the voucher has several copies in one. */
    isStack: optionalFlag,
    merchantId: optionalInteger,
    description: optionalText,
    sku: optionalText,
    categories: listOrEmpty(v.string()),
    type: optionalText,
    status: optionalText,
    registry: mainListOrEmpty(VoucherRegistryEntry),
    images: listOrEmpty(VoucherImage),
    /** The outlets where the voucher is taken. Without any, it is used at once, wherever people are. */
    locations: mainListOrEmpty(VoucherMerchantLocation),
  }),
);
export type ActiveVoucherDetail = v.InferOutput<typeof ActiveVoucherDetail>;

export const ActiveVoucherListPage = answerWithPage(
  v.object({ vouchers: mainListOrEmpty(ActiveVoucherDetail), pagination: optional(VoucherPagination) }),
);
export type ActiveVoucherListPage = v.InferOutput<typeof ActiveVoucherListPage>;

/** A text about a voucher. "TERMS_CONDITION", "HOW_TO_REDEEM" and "FIND_OUT_MORE" are the names that the app knows. */
export const VoucherTextField = v.object({ name: optionalText, value: optionalText });
export type VoucherTextField = v.InferOutput<typeof VoucherTextField>;

export const OwnedVoucherDetail = v.object({
  id: optionalInteger,
  name: optionalText,
  registryId: optionalInteger,
  description: optionalText,
  sku: optionalText,
  type: optionalText,
  merchant: optionalInteger,
  isQRValidation: optionalFlag,
  createdAt: optionalText,
  expiryDate: optionalText,
  categories: optionalTexts,
  textFields: optionalList(VoucherTextField),
  images: optionalList(VoucherImage),
});
export type OwnedVoucherDetail = v.InferOutput<typeof OwnedVoucherDetail>;

export const OwnedVoucherDetailResponse = answerWith(v.object({ voucher: OwnedVoucherDetail }));
export type OwnedVoucherDetailResponse = v.InferOutput<typeof OwnedVoucherDetailResponse>;

/** A voucher that was used or has expired. */
export const OwnedVoucher = v.object({
  id: optionalInteger,
  registryId: optionalInteger,
  name: optionalText,
  description: optionalText,
  images: optionalList(VoucherImage),
  status: optionalText,
  expiryDate: optionalText,
  usedDate: optionalText,
  voucherType: optionalText,
});
export type OwnedVoucher = v.InferOutput<typeof OwnedVoucher>;

export const MyVoucherListPage = answerWithPage(
  v.object({ vouchers: mainListOrEmpty(OwnedVoucher), pagination: optional(VoucherPagination) }),
);
export type MyVoucherListPage = v.InferOutput<typeof MyVoucherListPage>;
