import { isApiErrorMap } from "#/core/http/api_error";
import { addBuiltInTexts } from "#/toolkit/translations";
import type { ClassificationOptions } from "#/travel/failures/classify_error";
import texts from "./unanswered_built_in_texts";

addBuiltInTexts(texts);

/**
 * The texts for a change of which nobody knows whether it was made. They are for pages that look how things stand before the
 * next try, so that people can simply try again.
 */
export const unansweredTexts = (failure: unknown): ClassificationOptions =>
  isApiErrorMap(failure) && failure.outcome
    ? { defaultTitle: "outcome_unknown", networkDescription: "booking_unanswered" }
    : {};
