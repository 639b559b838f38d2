import { CHECK_IN_SITE_SECTION } from "#/analytics/experience_event";
import { trackError } from "#/analytics/tracking";
import type { DspBoardingPassResponse } from "#/checkin/service/records/boarding_passes";
import { translateKeyInEnglish } from "#/design/base/texts/translation_helpers";
import { PASSES } from "./calls/live_calls";

/** Reports hear of each traveller who gets no pass, once: `told` has those that they know. */
export function trackWithheldPasses(
  { boardingPassesByFlight = [] }: DspBoardingPassResponse,
  told: Set<string>,
): void {
  for (const { documentType, journeyElementId = "" } of boardingPassesByFlight.flatMap(
    ({ boardingPasses = [] }) => boardingPasses,
  )) {
    if (documentType === "boardingPass" || told.has(journeyElementId)) continue;
    told.add(journeyElementId);
    trackError(PASSES, translateKeyInEnglish("boarding_pass_inhibited_error"), "UI Error", {
      siteSection: CHECK_IN_SITE_SECTION,
    });
  }
}
