import type { BookingEntryRequest } from "#/booking/model/entry_request";
import { buildInitialisationRequest, type InitialisationData } from "#/booking/model/initialisation";
import { getBookingApiService } from "./booking_service";
import type { BookingStateDataProvider } from "./booking_state";
import { type InitialisationResult, initialiseBookingSession } from "./initialisation_calls";

/** The first session of a booking. */
export const initialiseBookingSessionForEntry = (
  request: BookingEntryRequest,
  signal?: AbortSignal,
): Promise<InitialisationResult> =>
  initialiseBookingSession(getBookingApiService(), buildInitialisationRequest(request), signal);

/**
 * Opens the session of a booking again, after its search has changed. Answers whether the engine gave it a new token:
 * until then it has to be done again.
 */
export async function initialiseBookingSessionKeepingSession(
  state: BookingStateDataProvider,
  signal?: AbortSignal,
): Promise<boolean> {
  const service = getBookingApiService(() => state);
  const request = { ...buildInitialisationRequest(state.entryRequest), keepSession: true };
  const { sessionToken, data } = await initialiseBookingSession(service, request, signal);
  state.sessionToken = sessionToken ?? state.sessionToken;
  state.initialisationData = data;
  state.entryRequest = withCorporateCode(state.entryRequest, data);
  return sessionToken !== undefined;
}

/**
 * Opens the session again, but only if that has still to be done, or there is no session yet: the first answer may have come
 * without a token. Pages that load flights or their prices call it first.
 */
export async function renewChangedSession(
  state: BookingStateDataProvider,
  signal: AbortSignal,
): Promise<void> {
  if (state.sessionNeedsInit || !state.sessionToken)
    state.sessionNeedsInit = !(await initialiseBookingSessionKeepingSession(state, signal));
}

/**
 * Makes a call in a session that holds, for what the app does by itself, long after people have left: the session of the
 * booking may be over, or was one of an earlier run.
 */
export async function callInSession<Answer>(
  state: BookingStateDataProvider,
  call: () => Promise<Answer>,
  signal: AbortSignal,
): Promise<Answer> {
  const callOnce = async () => {
    await renewChangedSession(state, signal);
    return call();
  };
  try {
    return await callOnce();
  } catch (error) {
    if (!state.sessionNeedsInit) throw error;
    return callOnce();
  }
}

/** The engine answers a promotion code with the corporate code that later searches carry. */
export function withCorporateCode(
  request: BookingEntryRequest,
  data: InitialisationData | undefined,
): BookingEntryRequest {
  const corporateCode = data?.promotionCode?.corporateCode;
  if (corporateCode === undefined) return request;
  return { ...request, search: { ...request.search, corporateCode } };
}
