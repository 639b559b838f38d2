import { isObject } from "#/core/records";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import type { BookingErrorInfo } from "#/travel/failures/classify_error";
import texts from "./removal_built_in_texts";

/** The texts for what has become of the order, by the failure with which its change has ended. */
const outcomes = new WeakMap<object, readonly [key: string, params?: Readonly<Record<string, string>>]>();

/** Adds to an order what takes the place of lines that have just been removed. If that fails, people read that those have gone. */
export async function addAfterRemoval<Answer>(
  removedIds: readonly string[],
  add: () => Promise<Answer>,
): Promise<Answer> {
  try {
    return await add();
  } catch (failure) {
    if (removedIds.length && isObject(failure)) outcomes.set(failure, ["booking_removed_not_replaced"]);
    throw failure;
  }
}

/** Notes what has become of the order: it is as it was before, has lost some extras for good, or nobody knows. */
export function withLoss(failure: unknown, lost: readonly string[] | "unknown"): unknown {
  if (!isObject(failure)) return failure;
  if (lost === "unknown") outcomes.set(failure, ["booking_extras_unknown"]);
  else if (lost.length) outcomes.set(failure, ["booking_extras_lost", { extras: lost.join(", ") }]);
  else outcomes.set(failure, ["booking_extras_unchanged"]);
  return failure;
}

/** The text for what has become of the order, if anything was noted. */
export function outcomeText(failure: unknown): string {
  const outcome = isObject(failure) && outcomes.get(failure);
  if (!outcome) return "";
  // All open pages follow new texts, so these come only when they are needed.
  addBuiltInTexts(texts);
  return translate(...outcome);
}

/**
 * Adds what has become of the order to an error, for a page on which people can choose again. What they have lost matters more
 * than why.
 */
export function withOutcome(failure: unknown, info: BookingErrorInfo): BookingErrorInfo {
  const outcome = outcomeText(failure);
  const hasLost = isObject(failure) && outcomes.get(failure)?.[0] === "booking_extras_lost";
  if (!hasLost) return { ...info, description: `${outcome} ${info.description}`.trim() };
  // A loss that is found out later isn't about what they have just tried.
  return { ...info, title: failure instanceof Error ? undefined : info.title, description: outcome };
}
