import { addDuration } from "#/core/config/durations";
import { logDebug } from "#/core/report/app_log";
import type { BannerResponse } from "./banner_response";

/** How long each banner stays, in milliseconds. Nothing where the answer doesn't say it, or not as a duration. */
export function bannerInterval({ config }: BannerResponse): number | undefined {
  if (!config?.duration) return undefined;
  try {
    return addDuration(new Date(0), config.duration).getTime() || undefined;
  } catch (error) {
    logDebug("Error parsing banner duration: ", error);
    return undefined;
  }
}
