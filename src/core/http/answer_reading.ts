import { isObject, type JsonObject } from "#/core/records";
import type { HttpAnswer } from "#/platform/airline_http";
import type { ApiErrorParts } from "./api_error";

/** What a decoder gets: an object, or a top-level list as a map from each element's JSON text to the element. */
export type AnswerBody = JsonObject | ReadonlyMap<string, unknown>;

/** Why an answer is no result. */
export class AnswerFailure {
  constructor(readonly parts: ApiErrorParts) {}
}

/** The JSON of a successful answer; nothing for an empty one. Throws when the answer speaks of a failure. */
export function readSuccess({ text }: HttpAnswer): unknown {
  const body = text === "" ? undefined : readJson(text);
  if (!isObject(body)) return body;
  const failure = errorEntry(body) ?? statusCodeEntry(body);
  if (failure)
    throw new AnswerFailure({ tag: "error_response", ...failure, message: failure.message?.trim() });
  return body;
}

/** Why an answer with a status outside of 200 to 299 failed. */
export function readFailure({ status, text }: HttpAnswer): ApiErrorParts {
  const code = String(status);
  if (status === 401) return { tag: "unauthorised", code };
  if (status === 403) return { tag: "forbidden", code };
  const read = readJson(text);
  const body = isObject(read) ? read : {};
  const isServerFailure = status >= 500 && status < 600;
  const failure = isServerFailure
    ? (firstOfErrors(body) ??
      (isObject(body.error) && !isEmptyObject(body.error) ? errorEntry(body) : undefined))
    : (errorEntry(body) ?? statusCodeEntry(body) ?? firstOfErrors(body));
  // A server that fails without a code of its own says no more than its status.
  if (failure && isServerFailure) return { tag: "error_response", ...failure, code: failure.code || code };
  if (failure) return { tag: "error_response", ...failure };
  return isServerFailure ? { tag: "server", code } : { code, message: text };
}

/** Turns what was read into what a decoder takes. */
export function decoderInput(body: unknown): AnswerBody {
  if (Array.isArray(body)) return new Map(body.map((element) => [JSON.stringify(element), element]));
  if (isObject(body)) return body;
  throw new AnswerFailure({ tag: "format" });
}

type Failure = Pick<ApiErrorParts, "code" | "message">;

function errorEntry({ error }: JsonObject): Failure | undefined {
  if (isBlank(error)) return undefined;
  return isObject(error) ? codeAndMessage(error) : { code: String(error) };
}

function statusCodeEntry({ statusCode, message }: JsonObject): Failure | undefined {
  return isBlank(statusCode) ? undefined : codeAndMessage({ code: statusCode, message });
}

function firstOfErrors({ errors }: JsonObject): Failure | undefined {
  return Array.isArray(errors) && isObject(errors[0]) ? codeAndMessage(errors[0]) : undefined;
}

const codeAndMessage = ({ code, message }: JsonObject): Failure => ({
  code: optionalText(code),
  message: optionalText(message),
});

const optionalText = (value: unknown): string | undefined =>
  value === undefined || value === null ? undefined : String(value);

const isBlank = (value: unknown): boolean => value === undefined || value === null || value === "";

const isEmptyObject = (value: JsonObject): boolean => !Object.keys(value).length;

function readJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    // The browser's own message would quote the answer.
    throw new AnswerFailure({ tag: "format", message: "The answer is not valid JSON" });
  }
}
