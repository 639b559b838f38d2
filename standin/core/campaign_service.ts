import type { AlwaysOnCampaign } from "#/core/http/always_on_campaign";
import { SITE } from "./addresses";
import { Service } from "./service";

export const service = new Service();

service.gateway.get(
  "/api/zq/mobile-app/configs/pelora/always-on-campaign",
  ({ context }): AlwaysOnCampaign => ({
    eligibleCountries: ["United Kingdom", "France", "Germany"],
    enabledDefault: true,
    moreInfoUrl: `${new URL(context.req.url).origin}${SITE}/pelora/always-on`,
  }),
);
