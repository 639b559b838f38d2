import { isObject } from "#/core/http/answer_reading";

/** Whether a failed call means that the session is over. */
export const isLogoutRequiredError = (error: unknown): boolean =>
  isObject(error) && (error.actionNeeded === "logout" || error.code === "400");
