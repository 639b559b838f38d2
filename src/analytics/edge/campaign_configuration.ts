import { analyticsSettings } from "#/analytics/analytics_settings";
import { edgeClient } from "./edge_client";

/** Lets events go out, and actions take along where the campaign service is. */
export function configureCampaign(): void {
  const { campaign } = analyticsSettings;
  edgeClient.configuration = Object.fromEntries(Object.entries(campaign).filter(([, value]) => value));
  edgeClient.open();
}
