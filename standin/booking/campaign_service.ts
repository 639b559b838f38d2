import type { AlwaysOnCampaign } from "#/core/http/always_on_campaign";
import { countryNames } from "../config/countries";
import { Service } from "../core/service";
import { webPage } from "../home/banners_service";
import { DISCOUNT_COUNTRIES } from "./fares";

/** Between which countries members pay less. */
export const service = new Service();

service.gateway.get(
  "/api/zq/mobile-app/configs/pelora/always-on-campaign",
  (call): AlwaysOnCampaign => ({
    eligibleCountries: DISCOUNT_COUNTRIES.map(countryNames("en")),
    enabledDefault: true,
    moreInfoUrl: webPage(call, "/pelora/always-on"),
  }),
);
