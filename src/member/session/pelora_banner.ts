import { fetchHomeBanners } from "#/analytics/propositions/banner_calls";
import type { BannerResponse } from "#/analytics/propositions/banner_response";
import { logDebug } from "#/core/report/app_log";

/** What the member area offers. */
export async function getPeloraBanner(signal?: AbortSignal): Promise<BannerResponse> {
  try {
    return await fetchHomeBanners("pelora", signal);
  } catch (error) {
    logDebug("[pelora_remote_data_source_impl] getPeloraBanner error: ", error);
    throw error;
  }
}
