import { BOOKING_SITE_SECTION } from "#/analytics/experience_event";
import { trackError } from "#/analytics/tracking";
import { reportFailure } from "#/core/http/api_error";
import { isObject } from "#/core/records";
import { hasTranslation, translateKeyInEnglish } from "#/design/base/texts/translation_helpers";
import { findText, markersOf, translate } from "#/toolkit/translations";
import {
  type BookingErrorLabel,
  type BookingErrorMapping,
  readCorrelationId,
  readErrorCode,
} from "./error_codes";
import { ExplainedFailure } from "./explained_failure";

/** A failure as people read it. */
export interface BookingErrorInfo {
  readonly title?: string | undefined;
  /** What has happened, with the code at its end, if there is one. */
  readonly description: string;
  readonly code?: string | undefined;
  readonly correlationId?: string | undefined;
}

export interface ClassificationOptions {
  readonly siteSection?: string;
  /** The part of the page that failed. */
  readonly subSection?: string;
  /** Finds texts, which come first. For most booking pages this is `mapLabelledBookingError`. */
  readonly mapper?: (failure: unknown) => BookingErrorMapping | undefined;
  /** Whether a text that was made for the code comes before that of the mapper. */
  readonly prefersTextsOfCode?: boolean;
  // The title and description for all other failures: keys of texts, or texts.
  readonly defaultTitle?: string;
  readonly defaultDescription?: string;
  /** The description for failures of the connection. Without it, these are told apart. */
  readonly networkDescription?: string;
}

/**
 * Turns whatever a booking or check-in page has caught into something to read, reports and tracks it: call it once for each
 * failure. Without a failure it tracks the default description.
 */
export function classifyBookingError(
  failure: unknown,
  route: string,
  options: ClassificationOptions = {},
): BookingErrorInfo {
  if (failure !== undefined) reportFailure(failure);
  const mapping = options.mapper?.(failure);
  const code = mapping ? mapping.errorCode : readErrorCode(failure);
  const correlationId = mapping ? mapping.correlationId : readCorrelationId(failure);
  const { titleKey, descKey } = labelOf(failure, code, mapping, options);
  const codeText = code ? translate("dsp_error_code", { code }) : "";
  const { siteSection = BOOKING_SITE_SECTION, subSection } = options;
  trackError(route, `${translateKeyInEnglish(descKey)} ${englishCodeText(code)}`.trim(), "UI Error", {
    siteSection,
    subSection,
    errorCode: code,
    correlationId,
  });
  return {
    title: titleKey && textOf(titleKey),
    description: `${textOf(descKey)} ${codeText}`.trim(),
    code,
    correlationId,
  };
}

function labelOf(
  failure: unknown,
  code: string | undefined,
  mapping: BookingErrorMapping | undefined,
  options: ClassificationOptions,
): BookingErrorLabel {
  if (failure instanceof ExplainedFailure) return failure.label;
  const { defaultTitle, defaultDescription = "error_general", networkDescription } = options;
  const own = { titleKey: keyOfCode("title", code), descKey: keyOfCode("desc", code) };
  if (mapping && !options.prefersTextsOfCode) return mapping.label;
  const tag = isObject(failure) ? failure.tag : undefined;
  if (!mapping && (tag === "no_internet" || tag === "timeout")) {
    return { titleKey: defaultTitle, descKey: networkDescription ?? `network_${tag}` };
  }
  if (options.prefersTextsOfCode) {
    return {
      titleKey: own.titleKey ?? mapping?.label.titleKey ?? defaultTitle,
      descKey: own.descKey ?? mapping?.label.descKey ?? defaultDescription,
    };
  }
  // The general title wouldn't fit a text of its own.
  if (own.descKey) return { titleKey: own.titleKey, descKey: own.descKey };
  return { titleKey: defaultTitle, descKey: defaultDescription };
}

function keyOfCode(part: "title" | "desc", code: string | undefined): string | undefined {
  const key = `dsp_error_${part}_${code}`;
  return code && hasTranslation(key) ? key : undefined;
}

const englishCodeText = (code: string | undefined): string =>
  code ? translateKeyInEnglish("dsp_error_code").replace(markersOf(["code"]), () => code) : "";

const textOf = (keyOrText: string): string => findText(keyOrText) ?? keyOrText;
