import * as v from "valibot";
import { optionalFlag, optionalText, optionalTexts } from "#/core/records";
import { settings } from "#/core/settings";
import { memoryEntry } from "#/core/store/memory_entry";
import { createServiceClient } from "./api_services";
import type { BaseService } from "./base_service";

const ADDRESS = `${settings.hosts.gateway}/api/zq/mobile-app/configs/pelora/always-on-campaign`;

/** A lasting discount that the flight search offers to people of some countries. */
export const AlwaysOnCampaign = v.object({
  eligibleCountries: optionalTexts,
  enabledDefault: optionalFlag,
  moreInfoUrl: optionalText,
});
export type AlwaysOnCampaign = v.InferOutput<typeof AlwaysOnCampaign>;

export const keptAlwaysOnCampaign = memoryEntry<AlwaysOnCampaign>("phone", "always_on_campaign");

export async function fetchAlwaysOnCampaign(
  service: BaseService,
  signal?: AbortSignal,
): Promise<AlwaysOnCampaign> {
  const answer = await service.call(ADDRESS, {
    decoder: AlwaysOnCampaign,
    signal,
  });
  return answer.body;
}

export const fetchAlwaysOnCampaignForSearch = (): Promise<AlwaysOnCampaign> =>
  fetchAlwaysOnCampaign(createServiceClient("mobile"));
