import { CHECK_IN_SITE_SECTION } from "#/analytics/experience_event";
import { windowState } from "#/checkin/journeys/rules/journey_window";
import { type CheckInErrorInfo, mapCheckInError } from "#/checkin/service/check_in_errors";
import type { CheckInJourney } from "#/checkin/service/records/journeys";
import { isApiErrorMap } from "#/core/http/api_error";
import { isRefused } from "#/core/http/is_refused";
import { appNavigator } from "#/toolkit/navigator";
import { translate } from "#/toolkit/translations";
import { classifyBookingError } from "#/travel/failures/classify_error";
import { readCorrelationId, readErrorCode } from "#/travel/failures/error_codes";
import { CheckInFlowStep } from "./check_in_flow_steps";
import { UNUSABLE } from "./passengers/validate_details";

const ROUTE = "/check_in_flow";

/** Whether the airline has said no. After a lost connection or the failure of a server, another try may help. */
export const isRefusal = (failure: unknown): boolean =>
  !isApiErrorMap(failure) || (isRefused(failure) && failure.tag !== "no_internet");

/** Whether the forms don't help any more, but the airline's web site may. */
export const needsWebCheckIn = (failure: unknown): boolean =>
  ["600047", UNUSABLE].includes(readErrorCode(failure) ?? "");

/** What people read of a failure where the content of the page should be. */
export const describeLoadFailure = (failure: unknown, step?: CheckInFlowStep): CheckInErrorInfo =>
  mapCheckInError(failure, ROUTE, {
    subSection: step,
    defaultTitle: "check_in_error_page_title",
    defaultDescription: "check_in_error_page_desc",
  });

export const describeSaveFailure = (
  failure: unknown,
  step: CheckInFlowStep = CheckInFlowStep.pax_information,
): CheckInErrorInfo => mapCheckInError(failure, ROUTE, { subSection: step });

/** The texts of a failure after the check-in. Whoever is checked in hears that first, whatever has failed since. */
export const afterCheckIn = (error: CheckInErrorInfo): CheckInErrorInfo => ({
  ...error,
  title: translate("check_in_confirmation_success_msg"),
  description: error.canRetry ? translate("check_in_pax_info_passes_follow") : error.description,
});

/** How a check-in has ended that people can try again. Nobody fears to be checked in twice. */
export const withAnotherTry = (
  error: CheckInErrorInfo,
  { isUncertain }: { readonly isUncertain: boolean },
): CheckInErrorInfo => ({
  ...error,
  title: translate(isUncertain ? "check_in_acceptance_unsure_title" : "check_in_acceptance_error_title"),
  description: translate("check_in_pax_info_submit_again"),
});

/** Why nobody was checked in. Some begin in time, and come too late: they needn't try again. */
export function describeAcceptanceFailure(
  failure: unknown,
  journey: CheckInJourney | undefined,
): CheckInErrorInfo {
  const hasClosed = journey !== undefined && windowState(journey, Date.now()).kind === "closed";
  return mapCheckInError(failure, ROUTE, {
    defaultTitle: hasClosed
      ? "check_in_journey_selection_check_in_closed"
      : "check_in_acceptance_error_title",
    defaultDescription: hasClosed ? "check_in_acceptance_closed" : "check_in_acceptance_error_desc",
  });
}

export const describeUnusableForms = (failure: unknown): CheckInErrorInfo => ({
  ...classifyBookingError(failure, ROUTE, {
    subSection: CheckInFlowStep.pax_information,
    siteSection: CHECK_IN_SITE_SECTION,
    mapper: () => ({
      label: {
        titleKey: "check_in_acceptance_error_title",
        descKey: "check_in_regulatory_unhandled_error_desc",
      },
      errorCode: readErrorCode(failure),
      correlationId: readCorrelationId(failure),
    }),
  }),
  canRetry: false,
});

/** Opens the page for a failed check-in in the place of the flow. `onCheckIn` is another way to check in. */
export function openAcceptanceError({ title, description }: CheckInErrorInfo, onCheckIn?: () => void): void {
  void appNavigator.openAbove("/check_in_journey_selection", "/check_in_acceptance_error", {
    errorTitle: title,
    errorDesc: description,
    onCheckIn,
  });
}
