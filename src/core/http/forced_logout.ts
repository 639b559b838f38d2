import { reportErrorWithApiHeaders } from "#/core/report/app_errors";
import { MemberSessionState, memberSession } from "./member_session_state";
import { memberTokens } from "./member_tokens";

/** What the end of a session means. The member feature hands in its own, which tells people, too. */
export const forcedLogout = {
  logout: (): Promise<void> => memberTokens.signOut(),
  showNotice: async (): Promise<unknown> => undefined,
};

const NOTICE_DELAY = 500;

/** Signs the member out because the airline has ended the session, and says so, unless somebody has signed in since. */
export async function forceMemberLogout(): Promise<void> {
  const { signIns } = memberTokens;
  memberSession.state = MemberSessionState.forceLogout;
  await forcedLogout.logout().catch(reportErrorWithApiHeaders);
  if (memberTokens.signIns !== signIns) return;
  memberSession.state = MemberSessionState.forceLogout;
  await new Promise((resolve) => setTimeout(resolve, NOTICE_DELAY));
  if (memberTokens.signIns !== signIns) return;
  await forcedLogout.showNotice();
  if (memberSession.state === MemberSessionState.forceLogout) memberSession.state = MemberSessionState.logout;
}
