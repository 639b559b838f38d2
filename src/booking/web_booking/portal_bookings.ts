import { fetchEdgeEcid } from "#/analytics/edge/edge_identity";
import type { BookingEntryRequest } from "#/booking/model/entry_request";
import {
  buildLightLoginFromProfile,
  buildLightLoginFromSavedTraveller,
} from "#/booking/model/known_travelers";
import { memberTokens } from "#/core/http/member_tokens";
import { reportAppError } from "#/core/report/app_errors";
import { logDebug } from "#/core/report/app_log";
import { readChosenCountry } from "#/core/store/chosen_country";
import { SessionManager } from "#/member/session/session_manager";
import { currentLocale } from "#/toolkit/translations";
import { CabinClass, findCabin } from "#/travel/lists/cabins";
import { TripType, tripTypeOfCode } from "#/travel/lists/trip_types";
import type { PortalBooking, PortalItinerary } from "./portal_parameters";

/** A booking that has begun in the app, as the web booking takes it. */
export function portalBookingOfEntry(
  { search, flowInfo, userConfig, lightLogin = [] }: BookingEntryRequest,
  token: string | undefined,
): PortalBooking {
  const tripType = tripTypeOfCode(search.flightType);
  if (!tripType) throw new Error("A search without its type of trip can't go on in the web");
  const member = lightLogin.find(({ isPrimaryTraveler }) => isPrimaryTraveler);
  return {
    country: userConfig?.sessionCountry,
    locale: userConfig?.sessionLanguage ?? currentLocale(),
    visitorId: fetchExperienceCloudId(),
    tripType,
    passengers: (search.travelers ?? []).map(({ passengerTypeCode = "" }) => passengerTypeCode),
    itineraries: (search.itineraries ?? []).map((itinerary) => ({
      origin: itinerary.originLocationCode,
      destination: itinerary.destinationLocationCode,
      date: itinerary.departureDate,
    })),
    cabin: findCabin("fareFamily", search.commercialFareFamilies?.[0]) ?? CabinClass.economy,
    isRedemption: flowInfo?.flowCode === "redemption",
    promotionCode: search.promotionCode,
    member: lightLogin.length
      ? {
          userId: member?.frequentFlyerCard?.cardNumber ?? "",
          token,
          hasCampaign: flowInfo?.flowCode === "qvt app",
          travelers: lightLogin,
        }
      : undefined,
  };
}

/** The entries that people have made in a search form. */
export interface PortalSearchForm {
  readonly tripType: TripType;
  /** The flights wanted, one for each direction or city. */
  readonly itineraries: readonly PortalItinerary[];
  /** The type of each passenger. */
  readonly passengers: readonly string[];
  readonly cabin: CabinClass;
  readonly promotionCode?: string | undefined;
  readonly paysWithPoints: boolean;
  readonly hasAlwaysOnDiscount: boolean;
}

/** A search that goes to the web at once, with the member's own data. */
export function portalBookingOfForm(form: PortalSearchForm): PortalBooking {
  const { profile, savedTravellers } = SessionManager;
  const isMultiCity = form.tripType === TripType.multiCity;
  return {
    ...form,
    country: readChosenCountry().Code,
    locale: currentLocale(),
    visitorId: fetchExperienceCloudId(),
    isRedemption: form.paysWithPoints && !isMultiCity,
    member: profile.lastName
      ? {
          userId: profile.USER_ID ?? "",
          token: memberTokens.auth?.access_token ?? undefined,
          hasCampaign: form.hasAlwaysOnDiscount && !isMultiCity,
          travelers: [
            buildLightLoginFromProfile(profile),
            ...(savedTravellers.items ?? []).map(buildLightLoginFromSavedTraveller),
          ],
        }
      : undefined,
  };
}

/**
 * The id under which the airline's reports know the visitor. The web booking works without it, but its visits count as those of
 * somebody else.
 */
function fetchExperienceCloudId(): string {
  const id = fetchEdgeEcid();
  if (id) return id;
  const failure = "Bookflight Failed to retrieve Experience Cloud Id";
  logDebug(failure);
  reportAppError(failure, "", false);
  return "";
}
