import { observableRef } from "mobx";
import * as v from "valibot";
import { memberTokens } from "#/core/http/member_tokens";
import { localEntry } from "#/core/store/local_entry";
import { secureEntry } from "#/core/store/secure_entry";
import { SavedTravellerList, type TravellersResponse } from "#/member/travellers/saved_travellers";
import { MemberProfile } from "./member_profile";

export const storedProfile = secureEntry<MemberProfile>("member", "profiles", "main", MemberProfile);
const storedTravellers = secureEntry<SavedTravellerList>(
  "member",
  "profiles",
  "travellers",
  SavedTravellerList,
);

/** Whether people confirm a sign-in by finger or face. */
export const biometricEnabled = localEntry("member", "biometric_enabled", v.boolean());

/** A mark that is there from the sign-in until people have read that their session is over. */
export const endIsUntold = localEntry("session", "end_untold", v.boolean());

/** The signed-in member, for the whole run. Views that read it follow each change. */
export class MemberSession {
  /** The member's profile, without any field while nobody is signed in. */
  @observableRef accessor profile: MemberProfile = {};
  @observableRef accessor savedTravellers: SavedTravellerList = {};
  /** The first page doesn't wait for a phone that takes long to tell who is signed in. Whoever has to know does. */
  search: Promise<unknown> = Promise.resolve();

  /** Goes on with the profile and the travellers that the last run stored, without a request. */
  async restoreMemberProfileCache(): Promise<void> {
    const [profile = {}, travellers = {}] = await Promise.all([
      storedProfile.read(),
      storedTravellers.read(),
    ]);
    this.profile = profile;
    this.savedTravellers = travellers;
  }

  /** Keeps a profile for the current session. Each time, biometric sign-in is off until it is asked for anew. */
  async saveMemberProfile(profile: MemberProfile): Promise<void> {
    if (!memberTokens.auth) return;
    this.profile = profile;
    await Promise.all([storedProfile.write(profile), biometricEnabled.write(false)]);
  }

  /** An answer without data changes nothing. */
  async storeSavedTravellers(response: TravellersResponse | undefined): Promise<void> {
    if (!response?.data || !memberTokens.auth) return;
    this.savedTravellers = response.data;
    await storedTravellers.write(response.data);
  }

  forget(): void {
    this.profile = {};
    this.savedTravellers = {};
  }
}

export const SessionManager = new MemberSession();
