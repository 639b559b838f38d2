import type { ApiResponse } from "#/core/http/base_service";
import { recognised } from "#/core/http/decoding";
import { writeRecord } from "#/core/records";
import { settings } from "#/core/settings";
import { callCheckIn } from "./check_in_call";
import { CheckInJourneysResponse, CheckInRetrieveRequest } from "./records/journeys";

const JOURNEYS = `${settings.hosts.engine}/check-in/journey`;

/** Finds the journeys of a booking. Each time, the airline begins anew, and gives them other ids. */
export const retrieveJourneys = (
  request: CheckInRetrieveRequest,
  signal?: AbortSignal,
): Promise<ApiResponse<CheckInJourneysResponse>> =>
  callCheckIn<CheckInJourneysResponse>(JOURNEYS, {
    method: "post",
    body: writeRecord(CheckInRetrieveRequest, request) as object,
    decoder: recognised(CheckInJourneysResponse),
    signal,
  });
