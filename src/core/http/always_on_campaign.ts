import * as v from "valibot";
import { getMobileApiDataSource } from "./api_services";
import type { BaseService } from "./base_service";
import { MobileApiEndpoints } from "./endpoints";

/** A lasting discount that the flight search offers to people of some countries. */
export const AlwaysOnCampaign = v.object({
  eligibleCountries: v.nullish(v.array(v.string())),
  enabledDefault: v.nullish(v.boolean()),
  moreInfoUrl: v.nullish(v.string()),
});
export type AlwaysOnCampaign = v.InferOutput<typeof AlwaysOnCampaign>;

export async function fetchAlwaysOnCampaign(
  service: BaseService,
  signal?: AbortSignal,
): Promise<AlwaysOnCampaign> {
  const answer = await service.call(MobileApiEndpoints.alwaysOnCampaign, {
    decoder: AlwaysOnCampaign,
    signal,
  });
  return answer.body;
}

export const fetchAlwaysOnCampaignForSearch = (): Promise<AlwaysOnCampaign> =>
  fetchAlwaysOnCampaign(getMobileApiDataSource());
