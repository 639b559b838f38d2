import { observableRef } from "mobx";
import * as v from "valibot";
import { memberTokens } from "#/core/http/member_tokens";
import { logDebug } from "#/core/report/app_log";
import { writeLocalBool } from "#/core/store/local_settings";
import { readSecureValue, writeSecureValue } from "#/core/store/secure_store";
import { SavedTravellerList, type TravellersResponse } from "#/member/travellers/saved_travellers";
import { MemberProfile } from "./member_profile";

/** The signed-in member, for the whole run. Views that read it follow each change. */
export class MemberSession {
  /** Without any field while nobody is signed in. */
  @observableRef accessor profile: MemberProfile = {};
  @observableRef accessor savedTravellers: SavedTravellerList = {};

  /** Goes on with what the last run stored, without a request. Answers whether there was anything. */
  async restoreMemberProfileCache(): Promise<boolean> {
    const [profile, travellers] = await Promise.all([
      readStored("main", MemberProfile),
      readStored("travellers", SavedTravellerList),
    ]);
    this.profile = profile ?? {};
    this.savedTravellers = travellers ?? {};
    return Boolean(profile ?? travellers);
  }

  /** Keeps a profile for the current session. Each time, biometric sign-in is off unless it is asked for anew. */
  async saveMemberProfile(profile: MemberProfile, biometricEnabled = false): Promise<void> {
    if (!memberTokens.auth) return;
    this.profile = profile;
    // Both begin at once: a logout that comes in between deletes both.
    await Promise.all([
      writeSecureValue("profiles", "main", JSON.stringify(profile)),
      writeLocalBool("biometric_enabled", biometricEnabled),
    ]);
  }

  /** An answer without data changes nothing. */
  async storeSavedTravellers(response: TravellersResponse | undefined): Promise<void> {
    if (!response?.data || !memberTokens.auth) return;
    this.savedTravellers = response.data;
    await writeSecureValue("profiles", "travellers", JSON.stringify(response.data));
  }

  forget(): void {
    this.profile = {};
    this.savedTravellers = {};
  }
}

export const SessionManager = new MemberSession();

async function readStored<Result>(
  key: string,
  schema: v.GenericSchema<unknown, Result>,
): Promise<Result | undefined> {
  const text = await readSecureValue("profiles", key);
  if (!text) return undefined;
  try {
    return v.parse(schema, JSON.parse(text));
  } catch (error) {
    logDebug(`The stored ${key} can't be read`, error);
    return undefined;
  }
}
