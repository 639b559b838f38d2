import { buildInitialisationRequest } from "#/booking/model/initialisation";
import type { BaseService } from "#/core/http/base_service";
import { shareRun } from "#/core/http/shared_run";
import { logDebug } from "#/core/report/app_log";
import type { BookingStateDataProvider } from "./booking_state";
import { EngineAddresses } from "./engine_addresses";
import { initialiseBookingSession } from "./initialisation_calls";
import { decodeSessionTokenPayload } from "./session_token";

const RENEWED_BEFORE_END = 300_000;

/** The token that a booking uses, and since when. The phone's clock may be hours wrong, but runs as fast as the airline's. */
const tokensInUse = new WeakMap<
  BookingStateDataProvider,
  { readonly token: string; readonly since: number }
>();

/** One renewal for all requests of a booking that need it at the same time. */
const renewals = new WeakMap<BookingStateDataProvider, () => Promise<void>>();

/**
 * The header that ties a request to its booking. A session that ends soon is renewed first, through `service`; when that
 * fails, so do the requests that wait for it, and the old token stays.
 */
export async function sessionHeaders(
  state: BookingStateDataProvider,
  url: string,
  service: Pick<BaseService, "call">,
): Promise<Readonly<Record<string, string>>> {
  const isRenewal = url === EngineAddresses.initialisation;
  if (!isRenewal && state.sessionToken) {
    const end = endOf(state, state.sessionToken);
    // The engine takes no token that can't be read.
    if (end === undefined) return {};
    if (end - RENEWED_BEFORE_END < Date.now()) await renewalOf(state, service)();
  }
  return state.sessionToken ? { "session-token": state.sessionToken } : {};
}

function renewalOf(state: BookingStateDataProvider, service: Pick<BaseService, "call">): () => Promise<void> {
  const renewal =
    renewals.get(state) ??
    shareRun(async () => {
      const request = { ...buildInitialisationRequest(state.entryRequest), keepSession: true };
      const { sessionToken } = await initialiseBookingSession(service, request);
      state.sessionToken = sessionToken ?? state.sessionToken;
      // Its time runs from now on, also if people take an hour until their next tap.
      if (sessionToken) endOf(state, sessionToken);
    });
  renewals.set(state, renewal);
  return renewal;
}

/** When a session ends, by the phone's clock. Nothing for a token that can't be read. */
function endOf(state: BookingStateDataProvider, token: string): number | undefined {
  try {
    const { iat, exp } = decodeSessionTokenPayload(token) ?? {};
    if (exp === undefined) return undefined;
    if (iat === undefined) return exp * 1000;
    const known = tokensInUse.get(state);
    const inUse = known?.token === token ? known : { token, since: Date.now() };
    tokensInUse.set(state, inUse);
    return inUse.since + (exp - iat) * 1000;
  } catch (error) {
    logDebug("The session token can't be read", error);
    return undefined;
  }
}
