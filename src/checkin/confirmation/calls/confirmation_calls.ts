import { BannerResponse } from "#/analytics/propositions/banner_response";
import { CheckInBaggageAllowanceResponse } from "#/checkin/confirmation/records/baggage_allowance";
import { callCheckIn, journeyReader, recordOf } from "#/checkin/service/check_in_call";
import { settings } from "#/core/settings";
import { contentCountry } from "#/core/store/chosen_country";

export const getBaggagePolicies = journeyReader("baggage-policies", CheckInBaggageAllowanceResponse);

/** Asks for the banners of the confirmation. Mostly there is none for somebody. */
export const getConfirmationBanner = (signal?: AbortSignal): Promise<BannerResponse> =>
  recordOf(
    callCheckIn(`${settings.hosts.engine}/banners/check-in/confirmation`, {
      query: { country: contentCountry() },
      decoder: BannerResponse,
      emptyResult: {},
      signal,
    }),
  );
