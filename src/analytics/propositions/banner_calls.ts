import { memberContext } from "#/analytics/member_context";
import { appendAdobeUrlVariables } from "#/analytics/url_variables";
import { addQuery, fillPath } from "#/core/addresses";
import { createServiceClient } from "#/core/http/api_services";
import { splitLocale } from "#/core/locale_names";
import { settings } from "#/core/settings";
import { contentCountry } from "#/core/store/chosen_country";
import { currentLocale } from "#/toolkit/translations";
import { BannerResponse } from "./banner_response";

const BANNERS = `${settings.hosts.gateway}/api/zq/mobile-app/banners/v2/{0}`;
const FULL_BANNERS = `${settings.hosts.gateway}/api/zq/mobile-app/banners/full`;

/** Where banners stand: on the home page or in the member area. */
type BannerPlacement = "main" | "pelora";

export async function fetchHomeBanners(
  placement: BannerPlacement,
  signal?: AbortSignal,
): Promise<BannerResponse> {
  const answer = await createServiceClient("mobile").call(fillPath(BANNERS, placement), {
    query: { country: contentCountry() },
    decoder: BannerResponse,
    signal,
  });
  return answer.body;
}

/** Fetches the banners that take the whole screen. */
export async function fetchFullBanners(): Promise<BannerResponse> {
  const { language } = splitLocale(currentLocale());
  const query = { country: contentCountry(), tier: memberContext.read().tier || "none", language };
  const address = appendAdobeUrlVariables(addQuery(FULL_BANNERS, query));
  return (await createServiceClient("mobile").call(address, { decoder: BannerResponse })).body;
}
