import type { AnswerBody } from "#/core/http/answer_reading";
import type { ApiResponse } from "#/core/http/api_response";
import { createServiceClient } from "#/core/http/api_services";
import { decode } from "#/core/http/decoding";
import { isAbsent, type JsonObject, lacksItems } from "#/core/records";
import { settings } from "#/core/settings";
import { StaticDataResponse } from "#/travel/lists/countries_and_airlines";
import {
  CHECK_IN,
  callCheckIn,
  callJourney,
  journeyReader,
  journeyStanding,
  recordOf,
} from "./check_in_call";
import { type JourneyNews, tellNews } from "./journey_news";
import { awaitNoNews } from "./late_news";
import { clearClientOfficeId } from "./office_id";
import { CheckInAcceptanceResponse } from "./records/acceptance";
import { CheckInCatalogueResponse } from "./records/catalogue";
import {
  CheckInJourneyDetailsResponse,
  CheckInJourneysResponse,
  type CheckInTraveler,
} from "./records/journeys";
import { CheckInUnpaidItems } from "./records/unpaid_items";

/** What a booking is found by. */
export interface CheckInRetrieveRequest {
  /** A booking reference, or the number of an e-ticket. */
  readonly orderLocator?: string | undefined;
  readonly lastName?: string | undefined;
  readonly firstName?: string | undefined;
}

/** Reads the journeys of an answer. Of a booking that only the web check-in can help, the airline may send a warning alone. */
function readJourneys(answer: AnswerBody): CheckInJourneysResponse {
  const { data, warnings } = answer as JsonObject;
  const isWarning = Array.isArray(warnings) && warnings.length > 0;
  return decode(isWarning ? { ...answer, data: data ?? [] } : answer, CheckInJourneysResponse);
}

const retrieval = (
  { orderLocator, lastName, firstName }: CheckInRetrieveRequest,
  signal: AbortSignal | undefined,
) =>
  ({
    method: "post",
    changes: undefined,
    // The request is made of what people have typed.
    body: {
      orderLocator: orderLocator?.trim().toUpperCase(),
      lastName: lastName?.trim(),
      firstName: firstName?.trim(),
    } satisfies CheckInRetrieveRequest,
    decoder: readJourneys,
    reads: journeyStanding,
    signal,
  }) as const;

/** The news in a retrieval. With a warning, the airline tells of a booking that it doesn't check in here. */
const newsInRetrieval = ({ data, warnings }: CheckInJourneysResponse): JourneyNews => ({
  journeys: warnings.length ? [] : data,
  isWhole: !lacksItems(data),
});

/** Finds the journeys of a booking. Each time, check-in begins anew: they get new ids, and nobody is missing. */
export const retrieveJourneys = (
  request: CheckInRetrieveRequest,
  signal?: AbortSignal,
): Promise<ApiResponse<CheckInJourneysResponse>> =>
  tellNews(callCheckIn(`${CHECK_IN}/journey`, retrieval(request, signal)), ({ body }) =>
    newsInRetrieval(body),
  );

/** Retrieves a booking that people are working on. The next answer tells which office has it now. */
export function retrieveJourneysAfterReset(
  request: CheckInRetrieveRequest,
  signal?: AbortSignal,
): Promise<CheckInJourneysResponse> {
  clearClientOfficeId();
  const answer = createServiceClient("checkIn").call(`${CHECK_IN}/journey`, retrieval(request, signal));
  return tellNews(recordOf(answer), newsInRetrieval);
}

type JourneyReader = (journeyId: string, signal?: AbortSignal) => Promise<CheckInJourneyDetailsResponse>;

const tellingReader =
  (read: JourneyReader): JourneyReader =>
  (journeyId, signal) =>
    tellNews(read(journeyId, signal), ({ data }) => ({ journeys: [data], isWhole: false }));

export const getJourneyDetails = tellingReader(
  journeyReader("details", CheckInJourneyDetailsResponse, { reads: journeyStanding }),
);

/** Reads a journey for whoever shows it to nobody: what a page is unsure about, it has to read by itself. */
export const lookAtJourney = tellingReader(journeyReader("details", CheckInJourneyDetailsResponse));

const readBill = journeyReader("unpaid-items", CheckInUnpaidItems);

/**
 * Asks what isn't paid. With nothing on the bill, nothing is due. The airline may have left it out once, so it is asked again,
 * and then believed.
 */
export async function getUnpaidItems(journeyId: string, signal?: AbortSignal): Promise<CheckInUnpaidItems> {
  const bill = await readBill(journeyId, signal);
  return Object.values(bill.data).every(isAbsent) ? readBill(journeyId, signal) : bill;
}

/** An empty answer says that nothing is for sale. */
export const getCatalogues = journeyReader("catalogues", CheckInCatalogueResponse, {
  emptyResult: { data: [] },
});

/** Countries and airlines, for `loadMissingStaticLists`. */
export const getStaticConfig = (signal?: AbortSignal): Promise<StaticDataResponse> =>
  recordOf(
    callCheckIn(`${settings.hosts.engine}/config/static`, {
      decoder: StaticDataResponse,
      signal,
    }),
  );

// The calls below change something, so they run to their end, whatever becomes of the page.

const deletion =
  (part: string, idsName: string) =>
  async (journeyId: string, ids: readonly string[]): Promise<void> => {
    if (!ids.length) return;
    await callJourney(part, journeyId, {
      method: "delete",
      changes: journeyStanding,
      query: { [idsName]: ids.join(",") },
    });
  };

export const deleteUnpaidItems = deletion("unpaid-items", "serviceIds");
/** Leaves travellers out of a journey, until it is retrieved again. */
export const removePassengers = deletion("passengers", "travelerIds");

/** How a traveller is reached from now on. */
export interface CheckInContactUpdate {
  readonly travelerId?: string | undefined;
  readonly email?: string | undefined;
  readonly phoneNumber?: string | undefined;
  readonly countryPhoneExtension?: string | undefined;
}

/**
 * The contacts of a traveller as they are sent. Beside a number, an absent dialling code is sent as empty: left out, that of a
 * former number would stay.
 */
export const contactUpdateFromTraveler = ({ id, contacts }: CheckInTraveler): CheckInContactUpdate => ({
  travelerId: id,
  ...contacts,
  ...(contacts?.phoneNumber && { countryPhoneExtension: contacts.countryPhoneExtension ?? "" }),
});

export async function updateContacts(
  journeyId: string,
  contacts: readonly CheckInContactUpdate[],
): Promise<void> {
  await callJourney("contacts", journeyId, {
    method: "put",
    replaces: "everything",
    changes: journeyStanding,
    body: contacts,
  });
}

export interface CheckInFrequentFlyerUpdate {
  readonly frequentFlyerId: string;
  readonly companyCode: string;
  readonly travelerId: string;
}

export async function updateFrequentFlyer(
  journeyId: string,
  update: CheckInFrequentFlyerUpdate,
): Promise<void> {
  await callJourney("frequent-flyer", journeyId, { method: "post", changes: journeyStanding, body: update });
}

/** A service that a traveller adds. */
export interface CheckInServiceSelection {
  readonly serviceId: string;
  readonly travelerId: string;
  readonly quantity: number;
}

export async function addServices(
  journeyId: string,
  selections: readonly CheckInServiceSelection[],
): Promise<void> {
  await callJourney("services", journeyId, { method: "post", changes: journeyStanding, body: selections });
}

/** Checks in everybody who is still in the journey. */
export const acceptCheckIn = (journeyId: string): Promise<CheckInAcceptanceResponse> =>
  recordOf(
    callJourney("acceptance", journeyId, {
      method: "patch",
      changes: journeyStanding,
      decoder: CheckInAcceptanceResponse,
    }),
  );

/** Takes back the check-in of all but these travellers. */
export async function cancelCheckIn(journeyId: string, keptTravelerIds: readonly string[]): Promise<void> {
  clearClientOfficeId();
  awaitNoNews();
  await callJourney("cancel", journeyId, {
    method: "delete",
    changes: journeyStanding,
    body: { checkInTravelerIds: keptTravelerIds },
  });
  clearClientOfficeId();
}
