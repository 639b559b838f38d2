import { CHECK_IN_SITE_SECTION } from "#/analytics/experience_event";
import type { AnalyticsFlightInfo } from "#/analytics/xdm_event";
import type { CheckInRetrieveRequest } from "#/checkin/service/journey_calls";
import type { CheckInJourneysResponse } from "#/checkin/service/records/journeys";
import { appNavigator } from "#/toolkit/navigator";

/** Shows the journeys that people can check in for. Ends when they have closed the page. */
export const openJourneySelection = (
  data: CheckInJourneysResponse,
  request: CheckInRetrieveRequest,
  officeId: string,
): Promise<undefined> =>
  appNavigator.open("/check_in_journey_selection", {
    data,
    ...request,
    flightInfo: flightInfoOf(data, request, officeId),
    siteSection: CHECK_IN_SITE_SECTION,
  });

function flightInfoOf(
  { data: [journey] }: CheckInJourneysResponse,
  { orderLocator }: CheckInRetrieveRequest,
  officeID: string,
): AnalyticsFlightInfo {
  const [flight] = journey?.flights ?? [];
  return {
    officeID,
    numberOfPassengers: String(journey?.travelers.length ?? 0),
    departureDate: flight?.departure?.dateTime,
    flightNumber: flight?.id,
    passengerNameReference: orderLocator,
  };
}
