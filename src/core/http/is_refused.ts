import { isApiErrorMap } from "./api_error";

/**
 * Whether what a call asked for has surely not happened. Only a call that was never sent, and an answer that refuses it, tell so;
 * after all else, it may have happened.
 */
export function isRefused(error: unknown): boolean {
  if (!isApiErrorMap(error)) return false;
  if (error.tag === "no_internet") return error.stack === undefined;
  return ["", "unauthorised", "forbidden", "error_response"].includes(error.tag);
}
