import { isApiErrorMap } from "#/core/http/api_error";

/** Whether a change may have happened all the same, though it has failed. */
export const isUnknown = (failure: unknown): boolean =>
  isApiErrorMap(failure) && failure.outcome !== undefined;

/**
 * Sends a change. When no answer comes, `readEnd` looks how it has ended, and answers nothing when it wasn't done: then it rejects as
 * with any refusal. Only when that can't be read either, nobody knows, and people are told so.
 */
export async function settleChange<Result>(
  send: () => Promise<Result>,
  readEnd: () => Promise<Result | undefined>,
): Promise<Result> {
  try {
    return await send();
  } catch (failure) {
    if (!isApiErrorMap(failure) || !isUnknown(failure)) throw failure;
    const end = await readEnd().catch(() => {
      throw failure;
    });
    if (end !== undefined) return end;
    const { outcome, ...refusal } = failure;
    throw refusal;
  }
}
