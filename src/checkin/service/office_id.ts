import { templateOf } from "#/core/addresses";
import type { ApiResponse } from "#/core/http/api_response";
import { logDebug } from "#/core/report/app_log";

/** Whose check-in the airline's office has under way. It comes with answers, and payments are booked to it. */
let officeId = "";
/** How often the id was forgotten. */
let times = 0;

export const heldOfficeId = (): string => officeId;

/**
 * Notes what the answer of a call says of the office. Call it as the call begins. Once the id has been forgotten, answers of
 * calls that were under way by then don't bring it back: the next booking would be paid with it.
 */
export function captureClientOfficeId(address: string): (answer: ApiResponse<unknown>) => void {
  const begunAt = times;
  return ({ headers, statusCode }) => {
    if (begunAt !== times) return;
    const { "client-office-id": id = "" } = headers;
    const place = `[status=${statusCode}, url=${templateOf(address)}]`;
    if (!id) log(`no client-office-id in response headers ${place}`);
    else if (id === officeId) log(`client-office-id unchanged ("${id}") ${place}`);
    else log(`captured client-office-id="${id}" ${place}`);
    officeId = id || officeId;
  };
}

/** The header with the office, for the two payment calls only. */
export function officeIdHeader(id = officeId): Readonly<Record<string, string>> {
  if (!id) return {};
  log(`sending client-office-id="${id}"`);
  return { "client-office-id": id };
}

/** Forgets the office when check-in has ended, or begins anew. */
export function clearClientOfficeId(): void {
  if (officeId) log(`clearing client-office-id (was: ${officeId})`);
  officeId = "";
  times += 1;
}

const log = (text: string): void => logDebug(`[CheckInApiService] VAVO: ${text}`);
