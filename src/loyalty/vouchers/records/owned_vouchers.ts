import * as v from "valibot";
import { allKeys, listOrEmpty, optional, optionalFlag, optionalInteger, optionalText } from "#/core/records";
import { optionalDate, VoucherPagination } from "./voucher_catalogue";

export const VoucherImage = v.object({
  imageId: optionalInteger,
  imageLocation: optionalText,
  /** "IMAGE_MOBILE" for phones. */
  imageType: optionalText,
});
export type VoucherImage = v.InferOutput<typeof VoucherImage>;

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
  expiryDate: optionalDate,
  redeemedDate: v.nonOptional(optionalDate),
});
export type VoucherRegistryEntry = v.InferOutput<typeof VoucherRegistryEntry>;

export const ActiveVoucherDetail = allKeys(
  v.object({
    id: optionalInteger,
    name: optionalText,
    /** The code at the till is scanned. */
    isQRValidation: optionalFlag,
    /** Several copies in one. */
    isStack: optionalFlag,
    merchantId: optionalInteger,
    description: optionalText,
    sku: optionalText,
    categories: listOrEmpty(v.string()),
    type: optionalText,
    status: optionalText,
    registry: listOrEmpty(VoucherRegistryEntry),
    images: listOrEmpty(VoucherImage),
    locations: listOrEmpty(VoucherMerchantLocation),
  }),
);
export type ActiveVoucherDetail = v.InferOutput<typeof ActiveVoucherDetail>;

export const ActiveVoucherListPage = v.object({
  data: v.object({ vouchers: v.array(ActiveVoucherDetail), pagination: optional(VoucherPagination) }),
});
export type ActiveVoucherListPage = v.InferOutput<typeof ActiveVoucherListPage>;
