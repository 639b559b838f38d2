import { translate } from "#/toolkit/translations";
import type { PromoBannersResponse } from "./promo_banners";
import { type PromoContentCard, toPromoContentCard } from "./promo_content_card";

/** A tab of the list. The first one has all promotions, whatever it is called. */
export interface PromotionCategory {
  readonly label: string;
  readonly cards: readonly PromoContentCard[];
}

/** The tabs of the list, by the airline's tags. */
export function categoriesByTags({ listing = [], tagging = [] }: PromoBannersResponse): PromotionCategory[] {
  const tags = tagging.flatMap(({ title, value }) => (title && value ? [{ label: title, value }] : []));
  if (!tags.some(({ value }) => value === "all"))
    tags.unshift({ label: translate("promotion_list_category_all"), value: "all" });
  return tags.map(({ label, value }, place) => ({
    label,
    // A part of a tag is enough: "eat" finds "eats", too.
    cards: listing
      .filter(({ promoTag = [] }) => place === 0 || promoTag.join(", ").includes(value))
      .map(toPromoContentCard),
  }));
}

const FIXED: readonly (readonly [label: string, ...keys: string[]])[] = [
  ["promotion_list_category_privilege", "privilege"],
  ["promotion_list_category_eats", "eats"],
  ["promotion_list_category_travel_leisure", "travel", "leisure"],
  ["promotion_list_category_shop_activities", "shop"],
];

/** The tabs of the list, for cards that know their category themselves. */
export const fixedCategories = (cards: readonly PromoContentCard[]): PromotionCategory[] => [
  { label: translate("promotion_list_category_all"), cards },
  ...FIXED.map(([label, ...keys]) => ({
    label: translate(label),
    cards: cards.filter(({ category = "" }) => keys.includes(category)),
  })),
];
