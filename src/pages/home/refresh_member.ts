import { logDebug } from "#/core/report/app_log";
import { getPeloraRemoteDataSource } from "#/member/session/member_services";
import { refreshProfile } from "#/member/session/profile_refresh";

/** How long the profile isn't asked for again, in milliseconds. */
const PAUSE = 2000;

let last = Number.NEGATIVE_INFINITY;

/** Brings the member's profile up to date, though not twice in a row. */
export async function refreshMemberInBackground(): Promise<void> {
  const now = performance.now();
  if (now - last < PAUSE) return logDebug("_backgroundRefreshProfileDetails", `Debounce ${PAUSE} ms`);
  last = now;
  await refreshProfile(getPeloraRemoteDataSource("home"));
}
