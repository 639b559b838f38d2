import * as v from "valibot";
import { getBookingApiService } from "#/booking/engine/booking_service";
import type { BookingEntryRequest } from "#/booking/model/entry_request";
import { lenient, optionalMap, optionalText } from "#/core/records";
import { settings } from "#/core/settings";
import { type PortalPage, portalPage } from "./portal_page";
import { type BookingRedirectorRequest, redirectorTripType } from "./redirector_request";

const BookingRedirectorResponse = v.object({
  /** The place where this booking belongs: the app ("dsp"), or one of two kinds of web booking. */
  platform: lenient(v.picklist(["dsp", "refx", "dx"])),
  url: optionalText,
  requestPayload: optionalMap(v.unknown()),
});

/** Finds where a booking goes on in the web. Nothing when it belongs into the app. */
async function requestRedirector(
  request: object,
  token: string | undefined,
  signal: AbortSignal,
): Promise<PortalPage | undefined> {
  const { body } = await getBookingApiService().call(`${settings.hosts.engine}/redirector/booking`, {
    method: "post",
    changes: undefined,
    headers: { "client-channel": "xob-app", ...(token && { Authorization: `Bearer ${token}` }) },
    body: request,
    decoder: BookingRedirectorResponse,
    signal,
  });
  const { platform, url, requestPayload } = body;
  if (platform === "refx") return portalPage("legacy", url, requestPayload);
  return platform === "dx" ? portalPage("custom", url, requestPayload) : undefined;
}

/** Finds the web page for a booking that can't go on in the app. */
export const requestRedirectorForRequest: (
  request: BookingRedirectorRequest,
  token: string | undefined,
  signal: AbortSignal,
) => Promise<PortalPage | undefined> = requestRedirector;

/** Finds the web page for a booking that begins. */
export const requestBookingRedirector = (
  { search, lightLogin, flowInfo, userConfig }: BookingEntryRequest,
  token: string | undefined,
  signal: AbortSignal,
): Promise<PortalPage | undefined> =>
  requestRedirector(
    {
      language: userConfig?.sessionLanguage ?? "en-GB",
      itineraries: search.itineraries,
      commercialFareFamilies: search.commercialFareFamilies,
      travelers: search.travelers,
      lightLogin,
      flightType: redirectorTripType(search.flightType),
      flowCode: flowInfo?.flowCode,
      promotionCode: search.promotionCode,
      countrySite: userConfig?.sessionCountry,
    },
    token,
    signal,
  );
