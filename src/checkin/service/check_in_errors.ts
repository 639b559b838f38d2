import { CHECK_IN_SITE_SECTION } from "#/analytics/experience_event";
import { translate } from "#/toolkit/translations";
import {
  type BookingErrorInfo,
  type ClassificationOptions,
  classifyBookingError,
} from "#/travel/failures/classify_error";
import { type BookingErrorLabel, readCorrelationId, readErrorCode } from "#/travel/failures/error_codes";
import { JourneyChangedError } from "./journey_changed_error";
import { isUnknown } from "./settle_change";

export interface CheckInErrorInfo extends BookingErrorInfo {
  /** Whether another try may help: the failure has no code, as without a connection, or the server fails for a moment. */
  readonly canRetry: boolean;
}

interface Options extends Pick<ClassificationOptions, "subSection" | "defaultTitle" | "defaultDescription"> {
  /** Keys of the texts for a failure without a code. Without them, failures of the connection have their own. */
  readonly withoutCode?: BookingErrorLabel;
}

/** The texts for `withoutCode`: the journeys couldn't be read, and another try may help. */
export const LOAD_FAILED: BookingErrorLabel = {
  titleKey: "check_in_journey_err_title",
  descKey: "check_in_journey_err_desc",
};

/** The texts for a failure of which it is known what has happened, or that nobody knows it. */
function ownLabelOf(failure: unknown): BookingErrorLabel | undefined {
  if (failure instanceof JourneyChangedError) return failure;
  return isUnknown(failure) ? { titleKey: "outcome_unknown", descKey: "outcome_unknown_desc" } : undefined;
}

/** Whether another try may help: see `canRetry`. */
export const mayWorkLater = (failure: unknown): boolean => /^(5\d\d)?$/.test(readErrorCode(failure) ?? "");

/** What people read of anything that a check-in page has caught. It is reported and tracked: call it once for each. */
export function mapCheckInError(
  failure: unknown,
  route: string,
  { withoutCode, ...options }: Options = {},
): CheckInErrorInfo {
  const errorCode = readErrorCode(failure);
  const canRetry = mayWorkLater(failure);
  const label = ownLabelOf(failure) ?? (canRetry && withoutCode);
  const info = classifyBookingError(failure, route, {
    ...options,
    siteSection: CHECK_IN_SITE_SECTION,
    mapper: () => (label ? { label, errorCode, correlationId: readCorrelationId(failure) } : undefined),
    prefersTextsOfCode: label !== undefined && label === withoutCode,
  });
  const isSilent = canRetry && info.description.startsWith(translate("error_general"));
  const description = isSilent ? `${info.description}. ${translate("error_try_again")}` : info.description;
  return { ...info, description, canRetry };
}
