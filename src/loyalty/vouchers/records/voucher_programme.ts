import * as v from "valibot";
import { lenient, mainList, optional, optionalInteger, optionalText } from "#/core/records";
import { answerWith } from "#/loyalty/answer_with";
import { VoucherPrice } from "./voucher_catalogue";

/** How many were taken, and how many can be. */
export const VoucherRedemptionLimit = v.object({ count: optionalInteger, limit: optionalInteger });

const common = {
  id: optionalText,
  name: optionalText,
  /** The description, which can be HTML, also escaped. */
  description: optionalText,
  price: optional(VoucherPrice),
  redemptions: optional(VoucherRedemptionLimit),
  expiryDate: optionalText,
  tiers: lenient(v.array(v.string())),
};

/** One of the forms in which a voucher is sold. */
export const VoucherVariant = v.object(common);
export type VoucherVariant = v.InferOutput<typeof VoucherVariant>;

/** Everything that the shop says of a voucher. */
export const VoucherProgramme = v.object({
  ...common,
  image: optionalText,
  quantityLimit: optionalInteger,
  termsAndConditions: optionalText,
  findOutMore: optionalText,
  howToUse: optionalText,
  variants: optional(mainList(VoucherVariant)),
});
export type VoucherProgramme = v.InferOutput<typeof VoucherProgramme>;

export const VoucherCatalogueItemDetailResponse = answerWith(v.object({ catalogueItem: VoucherProgramme }));
export type VoucherCatalogueItemDetailResponse = v.InferOutput<typeof VoucherCatalogueItemDetailResponse>;
