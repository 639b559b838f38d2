import { type Browser, slot } from "./browsers";
import type { Fields, Received } from "./received";

export interface LoggedCall {
  readonly at: string;
  readonly method: string;
  readonly path: string;
  readonly query: Fields;
  /** The names of the headers only. */
  readonly headers: readonly string[];
  readonly body: unknown;
  /** The status of the answer. Null while there is no answer, or for good when there never was one. */
  status: number | null;
}

const MOST_CALLS = 200;
const LONGEST_BODY = 10_000;

/** The newest call comes first. */
export const requestLog = slot<LoggedCall[]>(() => []);

export function logCall(browser: Browser, { method, path, query, headers, body }: Received): LoggedCall {
  const calls = browser.memory(requestLog);
  const text = JSON.stringify(body, withoutFiles);
  const call: LoggedCall = {
    at: new Date().toISOString(),
    method,
    path,
    query,
    headers: Object.keys(headers),
    body: text.length > LONGEST_BODY ? `${text.slice(0, LONGEST_BODY)}…` : JSON.parse(text),
    status: null,
  };
  calls.unshift(call);
  calls.length = Math.min(calls.length, MOST_CALLS);
  return call;
}

/** A value as the log lists it. Of a file that comes within JSON, that is only its size in base64. */
const withoutFiles = (name: string, value: unknown) =>
  name === "file" && typeof value === "string" && value ? `${value.length} characters` : value;
