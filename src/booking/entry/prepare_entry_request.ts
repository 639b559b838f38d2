import { loadBookingSimulation } from "#/booking/engine/simulation_calls";
import type { BookingEntryRequest } from "#/booking/model/entry_request";
import {
  buildLightLoginFromProfile,
  buildLightLoginFromSavedTraveller,
} from "#/booking/model/known_travelers";
import type { LightLoginTraveler } from "#/booking/model/light_login";
import { savedCountryCode } from "#/core/config/languages";
import { buildApiHeaders } from "#/core/http/api_headers";
import { BaseService } from "#/core/http/base_service";
import { tagOfLocale } from "#/core/locale_names";
import { MemberProfile } from "#/member/session/member_profile";
import { MEMBERSHIP_ADDRESS } from "#/member/session/member_services";
import { SessionManager } from "#/member/session/session_manager";
import { makeSureOfPeople } from "#/member/travellers/make_sure_of_people";
import type { SavedTraveller } from "#/member/travellers/saved_travellers";
import { fetchSavedTravellers } from "#/member/travellers/travellers_service";
import { currentLocale } from "#/toolkit/translations";

/** What a booking is to begin with: a search, or the id of a prepared one, which comes first. */
export interface EntrySource {
  readonly entryPage?: string | undefined;
  readonly metadata?: BookingEntryRequest | undefined;
  readonly cacheKey?: string | undefined;
}

/** Completes the search with who travels, as far as the airline knows them, and with where people book. */
export async function prepareEntryRequest(
  { metadata, cacheKey }: EntrySource,
  signal: AbortSignal,
): Promise<BookingEntryRequest> {
  const request = cacheKey ? (await loadBookingSimulation(cacheKey, signal)).data : metadata;
  if (!request) throw new Error("There is no search to book");
  return {
    ...request,
    lightLogin: await knownTravelers(request, signal),
    userConfig: {
      sessionLanguage: tagOfLocale(currentLocale()),
      sessionCountry: savedCountryCode() || undefined,
    },
  };
}

async function knownTravelers(
  { ssoToken, lightLogin }: BookingEntryRequest,
  signal: AbortSignal,
): Promise<LightLoginTraveler[] | undefined> {
  if (ssoToken) return (await fetchTravelers(ssoToken, signal)) ?? lightLogin;
  if (lightLogin) return lightLogin;
  await makeSureOfPeople();
  const { profile, savedTravellers } = SessionManager;
  return profile.lastName ? travelersOf(profile, savedTravellers.items) : undefined;
}

const travelersOf = (
  profile: MemberProfile,
  companions: readonly SavedTraveller[] = [],
): LightLoginTraveler[] => [
  buildLightLoginFromProfile(profile),
  ...companions.map(buildLightLoginFromSavedTraveller),
];

/** Fetches who travels for a member who has signed in somewhere else, and is known here by a token only. */
async function fetchTravelers(token: string, signal: AbortSignal): Promise<LightLoginTraveler[] | undefined> {
  const service = buildTokenMemberService(token);
  const [{ body: profile }, { data }] = await Promise.all([
    service.call<MemberProfile | undefined>(MEMBERSHIP_ADDRESS, {
      method: "post",
      changes: undefined,
      body: { access_token: `Bearer ${token}` },
      decoder: MemberProfile,
      emptyResult: undefined,
      signal,
    }),
    fetchSavedTravellers(service, signal),
  ]);
  return profile && travelersOf(profile, data?.items);
}

const buildTokenMemberService = (token: string): BaseService =>
  new BaseService({
    commonHeaders: buildApiHeaders,
    tokens: { headers: async () => ({ Authorization: `Bearer ${token}` }), renew: async () => false },
  });
