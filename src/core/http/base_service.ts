import { addQuery, type Query } from "#/core/addresses";
import { isObject, withoutUnsaid } from "#/core/records";
import { isAborted } from "#/core/report/app_errors";
import { logDebug } from "#/core/report/app_log";
import { errorText } from "#/core/report/report_cleaner";
import { emptiedIn, noteEmptied } from "#/core/store/left_out";
import { type HttpAnswer, sendRequest } from "#/platform/airline_http";
import { AnswerFailure, readFailure, readSuccess } from "./answer_reading";
import { type ApiErrorMap, type ApiErrorParts, buildApiErrorMap, isApiErrorMap } from "./api_error";
import type { ApiResponse } from "./api_response";
import { validateHostCertificate } from "./certificate_check";
import { isConnected } from "./connectivity";
import { type Decoder, decode, isEmptyAnswer } from "./decoding";
import { type RequestBody, writeBody } from "./request_body";
import { logNetworkRequestToNative } from "./request_log";
import type { Standing } from "./standing";
import { timeLimit, USUAL_TIME } from "./time_limit";

/** Whether a call changes something, and what: whoever writes the call has to say so. */
type Intent =
  | {
      readonly method?: "get";
      readonly changes?: undefined;
      readonly isDone?: undefined;
      readonly replaces?: undefined;
      readonly remembered?: undefined;
    }
  | ({
      /** What the call changes. Nothing for a call that only asks, or whose loss nobody has to know of. */
      readonly changes: Standing | undefined;
      /** Whether a refusal says that this has been done already, which is a success if an earlier try went unanswered. */
      readonly isDone?: (refusal: ApiErrorMap, method: string | undefined) => boolean;
    } & (
      | {
          readonly method: "post" | "patch" | "delete";
          readonly replaces?: undefined;
          readonly remembered?: undefined;
        }
      | {
          readonly method: "put";
          /** "everything" for a body in which people have said all there is. */
          readonly replaces: "everything";
          readonly remembered?: undefined;
        }
      | {
          readonly method: "put";
          /**
           * The record that people had before them. A field that wasn't there can't have been emptied by them, and isn't sent
           * as empty: an answer may have left it out.
           */
          readonly replaces: object;
          /**
           * The name by which `withRemembered` keeps what answers leave out of the record, if it does. What people empty now
           * isn't remembered any more.
           */
          readonly remembered: string | undefined;
        }
    ));

export type CallOptions<Result> = Intent & CommonOptions<Result>;

interface CommonOptions<Result> {
  /** The standing of which a success tells the state. */
  readonly reads?: Standing | undefined;
  readonly body?: RequestBody | undefined;
  readonly contentType?: string;
  readonly headers?: Readonly<Record<string, string>>;
  readonly query?: Query;
  /** Makes the result of the answer. Without a decoder, the answer's JSON is the result, whatever it is. */
  readonly decoder?: Decoder<Result>;
  /** What an empty answer means, for a call that may get one. For all others, an answer that says nothing is a failure. */
  readonly emptyResult?: Result;
  /** Ends the call with the page that asked. The call then rejects with an `AbortError`, which nobody reports. */
  readonly signal?: AbortSignal | undefined;
  /** The packaged file that answers in mock mode. */
  readonly mockAsset?: string;
}

/** Puts a token on requests, and renews it when a service no longer takes it. */
export interface ServiceTokens {
  headers(): Promise<Readonly<Record<string, string>>>;
  /** After a 401: whether the request can be sent once more. `refused` are the headers that it had from here. */
  renew(refused: Readonly<Record<string, string>>): Promise<boolean>;
}

export interface ServiceOptions {
  /** How long each request may take, up to the last byte of its answer, in milliseconds. */
  readonly timeout?: number;
  readonly mockEnabled?: boolean;
  /** What the service wants with every request, written anew for each. A call's own headers replace them. */
  readonly commonHeaders?: () => Readonly<Record<string, string>>;
  /** What this client sends along, whatever a call says. */
  readonly defaultHeaders?: Readonly<Record<string, string>>;
  readonly tokens?: ServiceTokens;
}

/** The way to a service of the airline. A client never changes, so no page gets into another one's requests. */
export class BaseService {
  readonly #options: ServiceOptions;

  constructor(options: ServiceOptions = {}) {
    this.#options = options;
  }

  /**
   * Makes a call, which ends in a decoded result or rejects with an `ApiErrorMap`. Whether a change has surely not happened is
   * in the error, too, and what it was to change knows when nobody can tell.
   */
  async call<Result = unknown>(url: string, call: CallOptions<Result> = {}): Promise<ApiResponse<Result>> {
    if (call.remembered && isObject(call.body))
      await noteEmptied(call.remembered, emptiedIn(call.body, call.replaces));
    const noteReading = call.reads?.beginReading();
    const ask = () => this.#ask(url, call);
    const answer = await (call.changes ? call.changes.change(url, call, ask) : ask());
    noteReading?.();
    return answer;
  }

  async #ask<Result>(url: string, call: CallOptions<Result>): Promise<ApiResponse<Result>> {
    const { commonHeaders, defaultHeaders, mockEnabled } = this.#options;
    const headers = { ...commonHeaders?.(), ...call.headers, ...defaultHeaders };
    let answer: HttpAnswer | undefined;
    try {
      await validateHostCertificate(url);
      if (!(await isConnected())) throw new AnswerFailure({ tag: "no_internet" });
      answer =
        mockEnabled && call.mockAsset
          ? await (await import("./mock_answer")).loadMockAnswer(call.mockAsset)
          : await this.#send(url, headers, call);
      if (answer.status < 200 || answer.status > 299) throw new AnswerFailure(readFailure(answer));
      return {
        statusCode: answer.status,
        statusText: answer.statusText,
        headers: answer.headers,
        bodyText: answer.text,
        body: readResult(answer, call),
      };
    } catch (error) {
      call.signal?.throwIfAborted();
      if (isAborted(error) || isApiErrorMap(error)) throw error;
      const failure = buildApiErrorMap(failureParts(error), {
        url,
        headers,
        request: call.body,
        query: call.query,
        response: answer?.text,
        responseHeaders: answer?.headers,
      });
      logDebug(failure.tag, failure);
      throw failure;
    }
  }

  async #send(
    url: string,
    headers: Readonly<Record<string, string>>,
    call: CallOptions<unknown>,
  ): Promise<HttpAnswer> {
    const { method = "get", contentType, query, signal } = call;
    const { tokens, timeout = USUAL_TIME } = this.#options;
    const written = method === "get" ? {} : await writeBody(saidIn(call), contentType);
    const send = async (tokenHeaders: Readonly<Record<string, string>>) => {
      const request = {
        url: addQuery(url, query),
        method: method.toUpperCase(),
        headers: { ...written.headers, ...headers, ...tokenHeaders },
        body: written.body,
      };
      const logAnswer = logNetworkRequestToNative(request);
      const answer = await timeLimit(timeout, signal, (end) => sendRequest(request, end));
      logAnswer(answer);
      return answer;
    };
    const tokenHeaders = (await unsent(tokens?.headers())) ?? {};
    const answer = await send(tokenHeaders);
    const again = answer.status === 401 && (await unsent(tokens?.renew(tokenHeaders)));
    return again && tokens ? send((await unsent(tokens.headers())) ?? {}) : answer;
  }
}

/**
 * The token of a call. When it can't be had, the call itself hasn't happened, whatever became of the question for the token.
 */
async function unsent<Token>(token: Promise<Token> | undefined): Promise<Token | undefined> {
  try {
    return await token;
  } catch (error) {
    throw isApiErrorMap(error) ? ({ ...error, isUnsent: true } satisfies ApiErrorMap) : error;
  }
}

const saidIn = ({ body, replaces }: CallOptions<unknown>): RequestBody | undefined =>
  isObject(body) && isObject(replaces) ? withoutUnsaid(body, replaces) : body;

function readResult<Result>(answer: HttpAnswer, call: CallOptions<Result>): Result {
  const { decoder } = call;
  // The next picture is asked for now, so that it comes as soon as the answer is drawn. Else people wait for up to a sixtieth
  // of a second more.
  requestAnimationFrame(() => {});
  try {
    const body = readSuccess(answer);
    if ("emptyResult" in call && isEmptyAnswer(body)) return call.emptyResult as Result;
    return decoder ? decode(body, decoder) : (body as Result);
  } catch (error) {
    // Whoever only asks, and for no record, takes any answer, as long as it speaks of no failure.
    if (decoder || call.changes || !(error instanceof AnswerFailure) || error.parts.tag !== "format")
      throw error;
    logDebug("format", error.parts.message);
    return undefined as Result;
  }
}

function failureParts(error: unknown): ApiErrorParts {
  if (error instanceof AnswerFailure) return error.parts;
  // Some answers carry JSON as a text, which their decoder reads.
  const tag = error instanceof SyntaxError ? "format" : "unknown";
  return { tag, message: errorText(error), error };
}
