import { isObject } from "#/core/records";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import type { BookingErrorInfo } from "#/travel/failures/classify_error";
import texts from "./removal_built_in_texts";

const failures = new WeakSet<object>();

/** Adds to an order what takes the place of lines that have just been removed. If that fails, people read that those have gone. */
export async function addAfterRemoval<Answer>(
  removedIds: readonly string[],
  add: () => Promise<Answer>,
): Promise<Answer> {
  try {
    return await add();
  } catch (failure) {
    if (removedIds.length && isObject(failure)) failures.add(failure);
    throw failure;
  }
}

/** For a page on which people can choose again. */
export function withRemoval(failure: unknown, info: BookingErrorInfo): BookingErrorInfo {
  if (!isObject(failure) || !failures.has(failure)) return info;
  // All open pages follow new texts, so these come only when they are needed.
  addBuiltInTexts(texts);
  return { ...info, description: `${translate("booking_removed_not_replaced")} ${info.description}` };
}
