import { isApiErrorMap } from "./api_error";

/**
 * Whether what a call asked for has surely not happened. Only a call that was never sent, and an answer that refuses it, tell so;
 * after all else, it may have happened.
 */
export function isRefused(error: unknown): boolean {
  if (!isApiErrorMap(error)) return false;
  if (error.isUnsent) return true;
  if (error.tag === "no_internet") return error.stack === undefined;
  // A gateway that has waited in vain for a service answers with its own status as the code.
  if (error.tag === "error_response") return !/^5\d\d$/.test(error.code);
  return ["", "unauthorised", "forbidden"].includes(error.tag);
}
