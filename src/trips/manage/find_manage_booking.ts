import { legacyPortalBody } from "#/booking/web_booking/portal_page";
import { portalLanguageForLocale } from "#/booking/web_booking/portal_parameters";
import { PortalFacts, PortalRedirectResponse, WEB_BOOKING } from "#/booking/web_booking/portal_redirect";
import { addQuery, isSecureAddress } from "#/core/addresses";
import { AppInfo } from "#/core/app_info";
import { readEncryptionPairs } from "#/core/config/legacy_encryption";
import { createServiceClient } from "#/core/http/api_services";
import { OFFER_TIME } from "#/core/http/time_limit";
import { type JsonObject, writeRecord } from "#/core/records";
import { settings } from "#/core/settings";
import { readChosenCountry } from "#/core/store/chosen_country";
import { webLanguageTagForLocale } from "#/design/base/texts/translation_helpers";
import { getMemberFeature } from "#/member/features/member_feature";
import { currentLocale } from "#/toolkit/translations";
import { askByName, namesOnTickets } from "#/travel/contacts/lookup_names";
import { fetchTripByReference, isBookingGone } from "#/trips/store/trips_service";
import type { WebViewArguments } from "#/web/view/web_view_routes";

const PROXY = `${settings.hosts.gateway}/api/zq/mobile-app/proxy/manage-booking`;
const RETRIEVE_PAGE = `${settings.webSite}/manage-booking/retrieve`;
const PORTAL: string = import.meta.env.AIRLINE_MANAGE_BOOKING ?? `${settings.webSite}/manage-booking/portal`;

/** The header by which the airline's web site knows that the app asks. A browser leaves it out. */
const AGENT = { "User-Agent": "KwlApp" };

export interface BookingQuery {
  readonly lastName: string;
  /** A booking reference, or the number of an e-ticket. */
  readonly reference: string;
}

/** The page of the airline's web site that shows a booking. Rejects when there is none to go to. */
export async function findManageBooking(typed: BookingQuery, signal: AbortSignal): Promise<WebViewArguments> {
  const booking = { ...typed, lastName: await nameOnTicket(typed, signal) };
  if (getMemberFeature("mmb_refx")) return askRetrieval(booking, signal);
  if (getMemberFeature("mmb_dx_aem")) return askProxy(booking, signal);
  return buildPortalTarget(booking);
}

/**
 * The last name as the ticket has it. The page doesn't tell the app when it knows nobody by a name. The trips service does, for
 * bookings by their references.
 */
async function nameOnTicket({ lastName, reference }: BookingQuery, signal: AbortSignal): Promise<string> {
  if (namesOnTickets(lastName).length < 2 || reference.length > REFERENCE_LENGTH) return lastName;
  const service = createServiceClient("mobile", { timeout: OFFER_TIME });
  const ask = async (name: string) => {
    await fetchTripByReference(service, reference, { lastName: name }, signal);
    return name;
  };
  return askByName(lastName, ask, isBookingGone).catch(() => lastName);
}

async function askRetrieval({ lastName, reference }: BookingQuery, signal: AbortSignal) {
  const { body } = await createServiceClient("mobile").call(WEB_BOOKING, {
    method: "post",
    changes: undefined,
    headers: AGENT,
    body: { language: webLanguageTagForLocale(currentLocale()), lastName, ticketNumber: reference },
    decoder: PortalRedirectResponse,
    signal,
  });
  const { url = RETRIEVE_PAGE, params } = body;
  if (!params || !isSecureAddress(url)) throw new Error(`The retrieval lacks ${params ? "url" : "params"}`);
  const facts = Object.entries(writeRecord(PortalFacts, params) as JsonObject);
  const known = Object.fromEntries(facts.filter(([, value]) => value !== null));
  return {
    url,
    requestBody: legacyPortalBody({ ...known, embedded: true }),
    method: "POST",
    enableLegacyBridge: true,
  } as const;
}

async function askProxy(booking: BookingQuery, signal: AbortSignal) {
  const { body } = await createServiceClient("mobile").call(PROXY, {
    method: "post",
    changes: undefined,
    headers: AGENT,
    body: portalParameters(booking),
    decoder: PortalRedirectResponse,
    signal,
  });
  const { url = "", payload = {} } = body;
  if (!isSecureAddress(url) || !Object.keys(payload).length)
    throw new Error(`The proxy lacks ${isSecureAddress(url) ? "payload" : "url"}`);
  const { RAW_DATA: _, ...query } = payload;
  return { url: withTexts(url, query), enableCustomBridge: true };
}

async function buildPortalTarget({ lastName, reference }: BookingQuery) {
  const query = {
    ...portalParameters({ lastName, reference: reference.replaceAll("-", "").trim() }),
    ...(await readEncryptionPairs()),
  };
  return { url: withTexts(PORTAL, query), enableCustomBridge: true };
}

/** The address may end in "?" already. */
const withTexts = (address: string, values: JsonObject): string =>
  addQuery(
    address.replace(/\?$/, ""),
    Object.fromEntries(
      Object.entries(values).map(([name, value]) => [
        name,
        typeof value === "object" ? JSON.stringify(value) : String(value),
      ]),
    ),
  );

const REFERENCE_LENGTH = 6;

const portalParameters = ({ lastName, reference }: BookingQuery) => ({
  SITE: "B90GE41M",
  ACTION: "MODIFY",
  EXTERNAL_ID: "ZQapps",
  DIRECT_RETRIEVE: "TRUE",
  EMBEDDED_TRANSACTION: "RetrievePNR",
  DIRECT_RETRIEVE_LASTNAME: lastName,
  ...(reference.length > REFERENCE_LENGTH
    ? { E_TICKET_NUMBER: `${reference.slice(0, 3)}-${reference.slice(3)}` }
    : { REC_LOC: reference }),
  COUNTRY_SITE: readChosenCountry().Code?.toUpperCase() ?? "",
  LANGUAGE: portalLanguageForLocale(currentLocale()),
  RODEV: AppInfo.version,
  SO_SITE_OFFICE_ID: "QVZZQ08AA",
});
