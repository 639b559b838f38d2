import * as v from "valibot";
import {
  allKeys,
  listOrEmpty,
  mainListOrEmpty,
  optional,
  optionalFlag,
  optionalInteger,
  optionalText,
  optionalTexts,
} from "#/core/records";
import { answerWith, answerWithPage } from "#/loyalty/answer_with";
import { VoucherPagination, VoucherPrice } from "./voucher_catalogue";
import { VoucherRedemptionLimit } from "./voucher_programme";

// What the first version of the voucher service sends.

export const VoucherCatalogueItemV1 = v.object({
  sku: optionalText,
  category: optionalText,
  title: optionalText,
  description: optionalText,
  thumbnailImageURL: optionalText,
  bannerImagesURL: listOrEmpty(v.string()),
  price: optional(VoucherPrice),
  tags: optionalTexts,
});
export type VoucherCatalogueItemV1 = v.InferOutput<typeof VoucherCatalogueItemV1>;

export const VoucherCatalogueItemsV1Response = answerWithPage(
  v.object({
    catalogueItems: mainListOrEmpty(VoucherCatalogueItemV1),
    pagination: optional(VoucherPagination),
  }),
);
export type VoucherCatalogueItemsV1Response = v.InferOutput<typeof VoucherCatalogueItemsV1Response>;

export const VoucherCatalogueDetailV1 = v.object({
  sku: optionalText,
  category: optionalText,
  title: optionalText,
  description: optionalText,
  thumbnailImageURL: optionalText,
  termsAndConditions: optionalText,
  bannerImagesURL: listOrEmpty(v.string()),
  startDate: optionalText,
  endDate: optionalText,
  quantityLimit: optionalInteger,
  branchLocationUrl: optionalText,
  moreInfoURL: optionalText,
  howToUse: optionalText,
  price: optional(VoucherPrice),
  redemptions: optional(VoucherRedemptionLimit),
});
export type VoucherCatalogueDetailV1 = v.InferOutput<typeof VoucherCatalogueDetailV1>;

export const VoucherCatalogueDetailV1Response = answerWith(
  v.object({ catalogueItem: VoucherCatalogueDetailV1 }),
);
export type VoucherCatalogueDetailV1Response = v.InferOutput<typeof VoucherCatalogueDetailV1Response>;

const owned = {
  type: optionalInteger,
  findOutMore: optionalText,
  termsAndCond: optionalText,
  programName: optionalText,
  category: optionalText,
  hotDeal: optionalFlag,
  voucherCode: optionalText,
  programKey: optionalText,
  description: optionalText,
  campaignEndDate: optionalText,
  redeemByMerchant: optionalFlag,
  campaignStartDate: optionalText,
  activationStatus: optionalFlag,
  expiryDate: optionalText,
  voucherStatus: optionalText,
  thumbnailImage: optionalText,
  /** Whether the voucher is one of the programme itself. */
  peloraVoucher: optionalFlag,
};

export const MyActiveVoucherV1Item = allKeys(
  v.object({
    ...owned,
    howToRedeem: optionalText,
    voucherInfoId: optionalInteger,
    merchantCode: optionalInteger,
    outletName: optionalText,
    merchantName: optionalText,
    voucherIcon: optionalText,
    assignedVoucherCount: optionalInteger,
  }),
);
export type MyActiveVoucherV1Item = v.InferOutput<typeof MyActiveVoucherV1Item>;

/** A voucher that was used or has expired. */
export const MyVoucherV1Item = allKeys(
  v.object({
    ...owned,
    merchantCode: optionalInteger,
    merchantName: optionalText,
    voucherIcon: optionalText,
    assignedVoucherCount: optionalInteger,
    redeemedDate: optionalText,
    referenceNumber: optionalText,
    qrCodeImage: optionalText,
    redeemMessage: optionalText,
    voucherInfoId: optionalInteger,
    redemptionURL: optionalText,
    pinCode: optionalText,
    barCodeImage: optionalText,
  }),
);
export type MyVoucherV1Item = v.InferOutput<typeof MyVoucherV1Item>;

const outcome = {
  successMessage: optionalText,
  /** The code of a refusal, and 0 for a success. Both have the same status. */
  errorCode: optionalInteger,
  errorMessage: optionalText,
  totalCount: optionalInteger,
};

export const EarlierOutcome = v.object(outcome);
export type EarlierOutcome = v.InferOutput<typeof EarlierOutcome>;

export const ActiveVoucherListEnvelope = v.object({
  ...outcome,
  dataObj: mainListOrEmpty(MyActiveVoucherV1Item),
});
export type ActiveVoucherListEnvelope = v.InferOutput<typeof ActiveVoucherListEnvelope>;

export const PastVoucherListEnvelope = v.object({ ...outcome, dataObj: mainListOrEmpty(MyVoucherV1Item) });
export type PastVoucherListEnvelope = v.InferOutput<typeof PastVoucherListEnvelope>;

export interface AddVoucherRequest {
  /** The reference of a booking, with the last name that stands in it. */
  readonly pnr: string;
  readonly lastName: string;
}

/** What was got for a voucher. It has the fields that a past one has. */
export const VoucherRedeemV1Result = v.object({ ...outcome, dataObj: optional(MyVoucherV1Item) });
export type VoucherRedeemV1Result = v.InferOutput<typeof VoucherRedeemV1Result>;
