import { CHECK_IN_SITE_SECTION } from "#/analytics/experience_event";
import {
  type BookingErrorInfo,
  type ClassificationOptions,
  classifyBookingError,
} from "#/travel/failures/classify_error";
import { type BookingErrorLabel, readCorrelationId, readErrorCode } from "#/travel/failures/error_codes";

export interface CheckInErrorInfo extends BookingErrorInfo {
  /** Another try may help: the failure has no code, as without a connection. */
  readonly canRetry: boolean;
}

interface Options extends Pick<ClassificationOptions, "subSection" | "defaultTitle" | "defaultDescription"> {
  /** Keys of the texts for a failure without a code. Without them, failures of the connection have their own. */
  readonly withoutCode?: BookingErrorLabel;
}

/** For `withoutCode`: the journeys couldn't be read, and another try may help. */
export const LOAD_FAILED: BookingErrorLabel = {
  titleKey: "check_in_journey_err_title",
  descKey: "check_in_journey_err_desc",
};

/** What people read of anything that a check-in page has caught. It is reported and tracked: call it once for each. */
export function mapCheckInError(
  failure: unknown,
  route: string,
  { withoutCode, ...options }: Options = {},
): CheckInErrorInfo {
  const canRetry = readErrorCode(failure) === undefined;
  const mapper = () =>
    canRetry && withoutCode ? { label: withoutCode, correlationId: readCorrelationId(failure) } : undefined;
  const info = classifyBookingError(failure, route, {
    ...options,
    siteSection: CHECK_IN_SITE_SECTION,
    mapper,
  });
  return { ...info, canRetry };
}
