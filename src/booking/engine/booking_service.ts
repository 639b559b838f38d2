import { ResponseDebugInfo } from "#/booking/model/debug_info";
import { type AnswerBody, AnswerFailure } from "#/core/http/answer_reading";
import { isApiErrorMap } from "#/core/http/api_error";
import { buildApiHeaders } from "#/core/http/api_headers";
import type { ApiResponse } from "#/core/http/api_response";
import { BaseService, type CallOptions, type ServiceTokens } from "#/core/http/base_service";
import { clientTokens } from "#/core/http/client_tokens";
import { decode, parseRecord } from "#/core/http/decoding";
import { BOOKING_TIME } from "#/core/http/time_limit";
import { isObject } from "#/core/records";
import { logDebug } from "#/core/report/app_log";
import { readChosenCountry } from "#/core/store/chosen_country";
import { appNavigator } from "#/toolkit/navigator";
import { isNoRetryBookingError } from "#/travel/failures/error_codes";
import type { BookingStateDataProvider } from "./booking_state";
import { sessionHeaders } from "./session_renewal";

const SESSION_ENDED = "700230";

/** How long the app waits before it reads once more, in milliseconds. An engine that stumbles mostly stands again by then. */
const A_MOMENT = 1000;

/** The booking engine, as one page speaks to it: its requests name the page and belong to one booking. */
export class BookingApiService {
  readonly #pageLocation = `${appNavigator.currentRouteName}/`;
  readonly #state: () => BookingStateDataProvider | undefined;

  constructor(state: () => BookingStateDataProvider | undefined) {
    this.#state = state;
  }

  /** The booking that this client speaks for. */
  get booking(): BookingStateDataProvider | undefined {
    return this.#state();
  }

  /**
   * Calls the engine, like `BaseService.call`. What comes back of the session goes to the booking that the call began with. A
   * reading that the engine fails is tried once more: people would lose their booking by it.
   */
  async call<Result = unknown>(url: string, call: CallOptions<Result> = {}): Promise<ApiResponse<Result>> {
    const state = this.#state();
    const service = new BaseService({
      timeout: BOOKING_TIME,
      commonHeaders: buildBookingEngineHeaders,
      defaultHeaders: { pageLocation: this.#pageLocation },
      tokens: state ? withSession(state, url) : clientTokens,
    });
    const { decoder } = call;
    const readsAnswer = (decoder || call.changes) && {
      // A change without a record of its own is done once nothing speaks against it.
      ...(!decoder && { emptyResult: undefined as Result }),
      decoder: (body: AnswerBody) => {
        noteRulesets(body, state);
        failIfRefused(body);
        return decoder ? decode(body, decoder) : (body as Result);
      },
    };
    try {
      const send = () => service.call(url, { ...call, ...readsAnswer });
      const answer = await send().catch(async (error) => {
        if ((call.method ?? "get") !== "get" || !hasStumbled(error)) throw error;
        await new Promise((goOn) => setTimeout(goOn, A_MOMENT));
        return send();
      });
      if (!readsAnswer) noteRulesets(answer.body, state);
      return answer;
    } catch (error) {
      // Whoever tries again at the flights gets another session.
      if (state && isApiErrorMap(error) && error.code.includes(SESSION_ENDED)) state.sessionNeedsInit = true;
      throw error;
    }
  }
}

/** A client for the page on top. Without a booking it sends no session along: before there is one, and for lists. */
export const getBookingApiService = (
  state: () => BookingStateDataProvider | undefined = () => undefined,
): BookingApiService => new BookingApiService(state);

function buildBookingEngineHeaders(): Record<string, string> {
  const country = readChosenCountry().Code;
  return { ...buildApiHeaders(), ...(country && { Country: country }) };
}

const withSession = (state: BookingStateDataProvider, url: string): ServiceTokens => ({
  headers: async () => ({
    ...(await clientTokens.headers()),
    ...(await sessionHeaders(state, url, new BookingApiService(() => state))),
  }),
  renew: (refused) => clientTokens.renew(refused),
});

/** Whether the engine has failed without a code of its own. After such a mere status, pages would send people to the web. */
const hasStumbled = (error: unknown): boolean =>
  isApiErrorMap(error) && error.code.length === 3 && isNoRetryBookingError(error.code);

/** Rejects for a refusal that comes with the status of a success. */
function failIfRefused(body: unknown): void {
  if (!isObject(body) || body.data || !Array.isArray(body.errors)) return;
  const [error] = body.errors;
  if (!isObject(error)) return;
  const { code = "", message = "" } = error;
  throw new AnswerFailure({ tag: "error_response", code: `${code}`, message: `${message}` });
}

/**
 * Notes which rules have shaped an answer, for the developers' panel. An unreadable note never spoils the answer that carries
 * it.
 */
function noteRulesets(body: unknown, state: BookingStateDataProvider | undefined): void {
  if (!state || !isObject(body) || !body.debug) return;
  try {
    state.setExecutedRulesets(parseRecord(ResponseDebugInfo, body.debug).adminRules?.rulesets);
  } catch (error) {
    logDebug("The debug section of an answer can't be read", error);
  }
}
