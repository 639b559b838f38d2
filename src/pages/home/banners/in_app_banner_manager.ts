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
    /** The day, written as "20250307", whatever the field's name says. */
    lastDisplayDDMMYYYY: optionalText,
  }),
);

const storedRecord = localEntry("phone", "in_app_banner", InAppBannerRecord);

/** Sees to it that a banner opens no more often a day than it wants. */
export const InAppBannerManager = {
  /** Whether a banner may open now. The first time of a day is always free, and without a frequency every time is. */
  shouldShowBanner(banner: BannerDisplay): boolean {
    const { frequency = Number.POSITIVE_INFINITY } = banner.action ?? {};
    return openingsToday(banner) < Math.max(frequency, 1);
  },

  noteOpening(banner: BannerDisplay): void {
    void storedRecord.write({
      id: banner.bannerId,
      displayCountPerDay: openingsToday(banner) + 1,
      lastDisplayDDMMYYYY: thisDay(),
    });
  },
};

const thisDay = (): string => today().replaceAll("-", "");

function openingsToday({ bannerId }: BannerDisplay): number {
  const { id, displayCountPerDay = 0, lastDisplayDDMMYYYY } = storedRecord.read() ?? {};
  return id === bannerId && lastDisplayDDMMYYYY === thisDay() ? displayCountPerDay : 0;
}
