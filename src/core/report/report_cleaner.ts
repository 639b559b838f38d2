import { templateOf } from "#/core/addresses";

/**
 * The one place that decides what a log, a trace or a report may hold. Keys, tokens and visitor ids are left
 * out; of bodies and queries only the shape stays: their keys, and of each value its kind.
 */
const CREDENTIAL_HEADERS = new Set([
  "authorization",
  "api-token",
  "session-token",
  "ocp-apim-subscription-key",
  "adobe_mc",
  "cookie",
]);

/** What an answer says about its own failure. */
const TELLING_KEYS = new Set(["code", "message", "statusCode"]);

/** The longest text in a report. Of longer ones, it holds no more than their beginning. */
const LONGEST = 10_000;

type Shape = string | Shape[] | { [key: string]: unknown };

export function cleanHeaders(headers: Readonly<Record<string, string>> = {}): Record<string, string> {
  return Object.fromEntries(
    Object.entries(headers).filter(
      ([name]) => !CREDENTIAL_HEADERS.has(name.toLowerCase()) && !mentionsToken(name),
    ),
  );
}

/** An address without its query and fragment, and with "{0}" where `fillPath` has put in a booking's reference. */
export const cleanAddress = (address: string): string => templateOf(address.replace(/[?#].*$/s, ""));

/** The shape of a request's body or query. */
export function shapeOf(value: unknown): Shape {
  return shape(value, false);
}

/** The shape of an answer, with its own words on what went wrong. */
export function answerShape(value: unknown): Shape {
  return shape(value, true);
}

function shape(value: unknown, isAnswer: boolean): Shape {
  const content = typeof value === "string" ? readJson(value) : value;
  if (content instanceof FormData || content instanceof URLSearchParams || content instanceof Map) {
    return shape(Object.fromEntries(content), isAnswer);
  }
  if (Array.isArray(content)) {
    const shapes = content.map((item) => shape(item, isAnswer));
    return [...new Map(shapes.map((item) => [JSON.stringify(item), item])).values()];
  }
  if (typeof content !== "object" || content === null) return kindOf(content);
  return Object.fromEntries(
    Object.entries(content)
      .filter(([key]) => !mentionsToken(key))
      .map(([key, item]) => [
        key,
        isAnswer && TELLING_KEYS.has(key) && typeof item !== "object"
          ? cleanText(String(item))
          : shape(item, isAnswer),
      ]),
  );
}

function readJson(text: string): unknown {
  if (text.length > LONGEST || !/^\s*[[{]/.test(text)) return text;
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

function kindOf(value: unknown): string {
  if (value === null || value === undefined) return "nothing";
  if (typeof value !== "string") return typeof value;
  return value.length > LONGEST ? lengthOf(value) : "text";
}

const lengthOf = (text: string): string => `a text of ${text.length} characters`;

const mentionsToken = (key: string): boolean => /token/i.test(key);

/** What stands in front of a message: "[AdobeLaunch]", "[404]". A longer number may be somebody's, in a list. */
const NAMES = /^(\s*\[([a-z][\w-]{0,40}|\d{1,6})\])*\s*/i;

/**
 * A message as it may be written: addresses without their query, no tokens, and nothing of the data that the
 * browser or a schema quotes when it can't read them.
 */
export function cleanText(text: string): string {
  const unquoted = withoutQuotedJson(text);
  const [names = ""] = NAMES.exec(unquoted) ?? [];
  const rest = unquoted.slice(names.length);
  if (/^[[{<"]/.test(rest)) return names + describeRawBody(rest);
  return cut(unquoted)
    .replace(/\breceived ".*/s, "received a text")
    .replace(/\bhttps?:\/\/[^\s"'<>]*[^\s"'<>.,:;)]/g, cleanAddress)
    .replace(/\bBearer\s+\S+/gi, "Bearer")
    .replace(/\bey[\w-]{8,}\.[\w-]+\.[\w-]*/g, "token");
}

/** The browser says: 'Unexpected token 'D', "Doe" is not valid JSON'. */
function withoutQuotedJson(text: string): string {
  const start = text.indexOf('"');
  const end = text.lastIndexOf(" is not valid JSON");
  return start < 0 || end < start ? text : `${text.slice(0, start)}the text${text.slice(end)}`;
}

const cut = (text: string): string => (text.length > LONGEST ? `${text.slice(0, LONGEST)}…` : text);

/** A whole answer that has become a message, perhaps with its code behind it. */
function describeRawBody(text: string): string {
  const [code = ""] = /\s\s\[\w*\]$/.exec(text) ?? [];
  const body = text.slice(0, text.length - code.length);
  const content = readJson(body);
  return (typeof content === "string" ? lengthOf(body) : JSON.stringify(answerShape(content))) + code;
}

/** Anything that was thrown, as a text that may be written. */
export function errorText(error: unknown): string {
  if (error instanceof Error) return `${error.name}: ${cleanText(error.message)}`;
  if (typeof error !== "object" || error === null) return cleanText(String(error));
  return JSON.stringify(isErrorMap(error) ? cleanErrorMap(error) : answerShape(error));
}

const isErrorMap = (error: object): boolean => "source" in error && error.source === "api";

/** The error of a failed call: all that it says itself, without what caused it. */
export function cleanErrorMap({ stack: _, ...said }: { readonly stack?: unknown }): Record<string, string> {
  return Object.fromEntries(Object.entries(said).map(([key, value]) => [key, cleanText(String(value))]));
}

/** Where an error was thrown, without its message. */
export function stackText(error: unknown): string {
  if (!(error instanceof Error) || !error.stack) return "";
  const frames = error.stack.split("\n").filter((line) => /^\s+at /.test(line));
  // "at draw (http://host/page.tsx?t=1:20:5)": the line number stands behind the query.
  return frames.map((frame) => frame.replace(/\?[^:)\s]*/, "")).join("\n");
}
