import * as v from "valibot";
import {
  allKeys,
  lenient,
  listOrEmpty,
  mainList,
  mainListOrEmpty,
  optional,
  optionalFlag,
  optionalInteger,
  optionalText,
} from "#/core/records";
import { answerWith, answerWithPage } from "#/loyalty/answer_with";

/** A price in points, as the service writes it. */
export const VoucherPrice = v.object({
  value: optionalText,
  currency: optionalText,
  currencyDisplay: optionalText,
  /** The price as people read it. */
  fullDisplay: optionalText,
  currencyPrepend: optionalFlag,
});
export type VoucherPrice = v.InferOutput<typeof VoucherPrice>;

export const VoucherPagination = v.object({
  limit: optionalInteger,
  offset: optionalInteger,
  /** How many items there are over all pages. */
  count: optionalInteger,
  totalPages: optionalInteger,
  pageNumber: optionalInteger,
});
export type VoucherPagination = v.InferOutput<typeof VoucherPagination>;

export const VoucherCatalogueItem = allKeys(
  v.object({
    id: optionalText,
    name: optionalText,
    variantName: optionalText,
    description: optionalText,
    variantDescription: optionalText,
    expiryDate: optionalText,
    price: lenient(VoucherPrice),
    /** The price before a reduction. */
    oriPrice: lenient(VoucherPrice),
    thumbnailImage: optionalText,
    catalogueImage: optionalText,
    /** The most that one order may take, and what a claim takes. */
    quantityLimit: optionalInteger,
    count: optionalInteger,
    tags: listOrEmpty(v.string()),
    categories: listOrEmpty(v.string()),
  }),
);
export type VoucherCatalogueItem = v.InferOutput<typeof VoucherCatalogueItem>;

export const VoucherCatalogueItemsPage = v.object({
  catalogueItems: mainListOrEmpty(VoucherCatalogueItem),
  pagination: optional(VoucherPagination),
});

export const VoucherCatalogueItemsResponse = answerWithPage(VoucherCatalogueItemsPage);
export type VoucherCatalogueItemsResponse = v.InferOutput<typeof VoucherCatalogueItemsResponse>;

/** What was given to a member comes without pages. So for those who have nothing, no more than {"data": {}} may be left of it. */
export const FirstGiftsResponse = answerWith(VoucherCatalogueItemsPage);

const VoucherTabFilter = v.object({
  category: optionalText,
  tag: optionalText,
  /** The kind of vouchers: "BUNDLE" for the tab of bundles. */
  type: optionalText,
});
export type VoucherTabFilter = v.InferOutput<typeof VoucherTabFilter>;

export const VoucherCategoryTab = v.object({
  /** The number of the tab, from 1 on. */
  index: optionalInteger,
  filter: optional(VoucherTabFilter),
  title: optionalText,
  mobileIconURL: optionalText,
});
export type VoucherCategoryTab = v.InferOutput<typeof VoucherCategoryTab>;

export const VoucherCategoryTabsResponse = answerWithPage(
  v.object({ tabs: mainListOrEmpty(VoucherCategoryTab) }),
);
export type VoucherCategoryTabsResponse = v.InferOutput<typeof VoucherCategoryTabsResponse>;

export const VoucherCampaign = v.object({
  id: optionalInteger,
  name: optionalText,
  bannerImage: optionalText,
});
export type VoucherCampaign = v.InferOutput<typeof VoucherCampaign>;

export const VoucherCampaignsResponse = answerWith(
  v.object({ campaigns: mainListOrEmpty(VoucherCampaign), pagination: optional(VoucherPagination) }),
);
export type VoucherCampaignsResponse = v.InferOutput<typeof VoucherCampaignsResponse>;

/** A country whose vouchers the shop sells. */
export const VoucherMarket = v.object({ code: optionalText, name: optionalText, image: optionalText });
export type VoucherMarket = v.InferOutput<typeof VoucherMarket>;

export const VoucherMarketListResponse = v.object({ countries: mainList(VoucherMarket) });
export type VoucherMarketListResponse = v.InferOutput<typeof VoucherMarketListResponse>;
