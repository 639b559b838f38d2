import * as v from "valibot";
import type { BannerDisplay } from "#/analytics/propositions/banner_response";
import { today } from "#/core/dates/calendar_days";
import { allKeys, optionalInteger, optionalText } from "#/core/records";
import { localEntry } from "#/core/store/local_entry";

/** How often the latest full-screen banner has opened on its latest day. */
const InAppBannerRecord = allKeys(
  v.object({
    id: optionalText,
    displayCountPerDay: optionalInteger,
    /** Whatever its name says, it is written as "20250307". */
    lastDisplayDDMMYYYY: optionalText,
  }),
);

export const storedInAppBanner = localEntry("phone", "in_app_banner", InAppBannerRecord);

/** What is stored once this banner has opened again, or nothing when it may not today. */
export function countOpening({ bannerId, action = {} }: BannerDisplay) {
  const { id, displayCountPerDay = 0, lastDisplayDDMMYYYY } = storedInAppBanner.read() ?? {};
  const { frequency } = action;
  const day = today().replaceAll("-", "");
  const isFirst = id !== bannerId || lastDisplayDDMMYYYY !== day;
  if (!isFirst && frequency !== undefined && displayCountPerDay >= frequency) return undefined;
  return { id: bannerId, displayCountPerDay: isFirst ? 1 : displayCountPerDay + 1, lastDisplayDDMMYYYY: day };
}
