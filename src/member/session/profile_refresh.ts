import type { BaseService } from "#/core/http/base_service";
import { withKnown } from "#/core/records";
import { logDebug } from "#/core/report/app_log";
import { travellersStanding, tryFetchSavedTravellers } from "#/member/travellers/travellers_service";
import { withKnownDetails } from "./known_details";
import { type MemberProfile, ownDetailsOf } from "./member_profile";
import { fetchMembership, profileStanding } from "./member_services";
import { askForSession } from "./own_session";
import { membershipNumber } from "./profile_readers";
import { announceProfileRefreshed } from "./session_events";
import { SessionManager } from "./session_manager";

interface RefreshOptions {
  /** Whether the travellers are fetched as well, without waiting for them. Those that are unsure come in any case. */
  readonly withTravellers?: boolean;
}

/** Fetches the member's profile. After a failure the session is as it was, and the answer is nothing. */
export async function refreshProfile(
  service: BaseService,
  options?: RefreshOptions,
): Promise<MemberProfile | undefined> {
  try {
    return await updateProfile(service, options);
  } catch (error) {
    logDebug("SessionManager failed to update profile", error);
    return undefined;
  }
}

/** Fetches the member's profile for those who tell people of a failure: it rejects. */
export async function updateProfile(
  service: BaseService,
  { withTravellers = false }: RefreshOptions = {},
): Promise<MemberProfile | undefined> {
  const hasChanged = profileStanding.watchChanges();
  const answer = await askForSession(() => fetchMembership(service));
  if (!answer) return undefined;
  const { profile: known } = SessionManager;
  // An answer from before a change would take the change back.
  const profile = hasChanged() ? withKnown(ownDetailsOf(known), answer) : withKnownDetails(answer, known);
  await SessionManager.saveMemberProfile(profile);
  if (membershipNumber(profile)) announceProfileRefreshed(profile);
  logDebug("membership updated");
  if (withTravellers || travellersStanding.isUnsure)
    void refreshTravellers(service, "SessionManager failed to update travellers");
  return profile;
}

/** Fetches the travellers in the background. `failure` begins the log line when they can't be stored. */
export async function refreshTravellers(service: BaseService, failure: string): Promise<void> {
  try {
    await SessionManager.storeSavedTravellers(await tryFetchSavedTravellers(service));
    logDebug("travellers stored");
  } catch (error) {
    logDebug(failure, error);
  }
}
