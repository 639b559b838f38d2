import { CHECK_IN_SITE_SECTION } from "#/analytics/experience_event";
import type { CheckInJourney } from "#/checkin/service/records/journeys";
import { appNavigator } from "#/toolkit/navigator";
import type { CheckInFlowStep } from "./check_in_flow_steps";

/** A journey that the airline can be asked about. */
export type KnownJourney = CheckInJourney & { readonly id: string };

/** Checks in the travellers of a journey: in all steps, unless some are named. */
export const openCheckInFlow = (
  journey: KnownJourney,
  steps?: readonly CheckInFlowStep[],
): Promise<undefined> =>
  appNavigator.open("/check_in_flow", {
    journeyId: journey.id,
    checkInData: journey,
    siteSection: CHECK_IN_SITE_SECTION,
    ...(steps && { steps }),
  });
