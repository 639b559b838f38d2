import { getPeloraRemoteDataSource, profileStanding } from "#/member/session/member_services";
import { updateProfile } from "#/member/session/profile_refresh";
import { readSavedTravellers, travellersStanding } from "./travellers_service";

/**
 * Reads again what a change without an answer has left unsure of the member and their travellers, for those who hand on who
 * they are, with their passports. If that fails, what is known has to do. Never rejects.
 */
export const makeSureOfPeople = (): Promise<unknown> =>
  Promise.allSettled([
    profileStanding.makeSure(() => updateProfile(getPeloraRemoteDataSource())),
    travellersStanding.makeSure(readSavedTravellers),
  ]);
