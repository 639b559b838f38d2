import { getPeloraRemoteDataSource, profileStanding } from "#/member/session/member_services";
import { updateProfile } from "#/member/session/profile_refresh";
import { readSavedTravellers, travellersStanding } from "./travellers_service";

/**
 * For those who hand on who the member and their travellers are, with their passports: what a change without an answer has left
 * unsure is read again. If that fails, what is known has to do. Never rejects.
 */
export const makeSureOfPeople = (): Promise<unknown> =>
  Promise.allSettled([
    profileStanding.makeSure(() => updateProfile(getPeloraRemoteDataSource())),
    travellersStanding.makeSure(readSavedTravellers),
  ]);
