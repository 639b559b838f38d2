import { isApiErrorMap } from "#/core/http/api_error";
import { isRefused } from "#/core/http/is_refused";

/**
 * Whether the booking engine has surely not done what a call asked for. The gateway before it answers with its own status as the
 * code when it has waited in vain: then nobody knows.
 */
export const isDeclined = (error: unknown): boolean =>
  isRefused(error) && isApiErrorMap(error) && !/^5\d\d$/.test(error.code);
