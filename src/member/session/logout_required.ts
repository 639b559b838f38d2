import { isObject } from "#/core/records";

/** Whether a failed call means that the session is over. */
export const isLogoutRequiredError = (error: unknown): boolean =>
  isObject(error) && (error.actionNeeded === "logout" || error.code === "400");
