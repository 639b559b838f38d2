import { decodeJwtPayload } from "#/core/http/jwt";
import { memberTokens } from "#/core/http/member_tokens";
import { logDebug } from "#/core/report/app_log";

const RENEWED_BEFORE_END = 180_000;

/** Whether the member's token has ended or is about to. One that doesn't tell counts as valid. */
function isAuthExpired(auth = memberTokens.auth): boolean {
  if (!auth?.access_token) return false;
  try {
    const end = Number(decodeJwtPayload(auth.access_token)?.exp) * 1000;
    if (Number.isNaN(end)) throw new Error("The token doesn't say when it ends");
    const isExpired = Date.now() + RENEWED_BEFORE_END >= end;
    logDebug(`isAuthExpired: Existing - ${new Date(end).toISOString()}, need refreshing: ${isExpired}`);
    return isExpired;
  } catch (error) {
    logDebug("isAuthExpired", error);
    return false;
  }
}

/**
 * Renews a token that is about to end, which spares the first calls of a run a detour. The configuration itself needs no
 * member, so a failure stops nothing: after a refused renewal, which ends the session by itself, the run goes on as a guest's.
 */
export async function refreshMemberTokenIfExpiring(): Promise<void> {
  if (!isAuthExpired()) return;
  await memberTokens.refresh().catch((error) => logDebug("The member's token isn't renewed", error));
}
