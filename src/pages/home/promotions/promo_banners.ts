import * as v from "valibot";
import { createServiceClient } from "#/core/http/api_services";
import {
  mainList,
  optional,
  optionalFlag,
  optionalInteger,
  optionalList,
  optionalText,
  optionalTexts,
} from "#/core/records";
import { settings } from "#/core/settings";
import { contentCountry } from "#/core/store/chosen_country";

const ADDRESS = `${settings.hosts.gateway}/api/zq/mobile-app/banners/promo`;

export const PromoBannerItem = v.object({
  id: optionalInteger,
  title: optionalText,
  ctaText: optionalText,
  /** The link of the promotion's button. */
  path: optionalText,
  isFeatured: optionalFlag,
  /** The text of the promotion: HTML when it begins with "<". */
  description: optionalText,
  image: optionalText,
  altText: optionalText,
  validityPeriod: optionalText,
  promoTag: optionalTexts,
});
export type PromoBannerItem = v.InferOutput<typeof PromoBannerItem>;

/** A tab of the list of promotions, and the tag by which they belong there. */
const PromoTagging = v.object({ title: optionalText, value: optionalText });

const ShownPromotion = v.pipe(
  PromoBannerItem,
  v.check(({ title, description, image }) => Boolean(title || description || image)),
);

export const PromoBannersResponse = v.object({
  listing: optional(mainList(ShownPromotion)),
  tagging: optionalList(PromoTagging),
});
export type PromoBannersResponse = v.InferOutput<typeof PromoBannersResponse>;

export async function fetchPromoBanners(signal: AbortSignal): Promise<PromoBannersResponse> {
  const answer = await createServiceClient("mobile").call(ADDRESS, {
    query: { country: contentCountry() },
    decoder: PromoBannersResponse,
    signal,
  });
  return answer.body;
}
