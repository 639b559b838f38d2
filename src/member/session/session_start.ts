import { configUpdateHooks } from "#/core/config/update_hooks";
import { forcedLogout } from "#/core/http/forced_logout";
import { SessionManager } from "./session_manager";
import { hasStoredAuth } from "./signed_in";

const logout = async () => (await import("./logout")).logout();

/** Goes on with the last run's session, and tells other layers how one ends. */
export async function startMemberSession(): Promise<void> {
  forcedLogout.logout = logout;
  forcedLogout.showNotice = async () => (await import("./session_expired")).showSessionExpiredNotice();
  configUpdateHooks.checkLogoutNeeded = async (error) =>
    (await import("./session_expired")).checkLogoutNeeded(error, false);
  const isSomebodyKnown = await SessionManager.restoreMemberProfileCache();
  // The app was closed in the middle of a logout.
  if (isSomebodyKnown && !(await hasStoredAuth())) await logout();
}
