import * as v from "valibot";
import { optionalFlag, optionalList, optionalText } from "#/core/records";
import { getMobileApiDataSource } from "./api_services";
import type { BaseService } from "./base_service";
import { MobileApiEndpoints } from "./endpoints";

/** A lasting discount that the flight search offers to people of some countries. */
export const AlwaysOnCampaign = v.object({
  eligibleCountries: optionalList(v.string()),
  enabledDefault: optionalFlag,
  moreInfoUrl: optionalText,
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
