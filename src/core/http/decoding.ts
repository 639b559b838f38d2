import * as v from "valibot";
import { isAbsent, type JsonObject, unreadableItems } from "#/core/records";
import { reportErrorWithApiHeaders } from "#/core/report/app_errors";
import { type AnswerBody, AnswerFailure, decoderInput } from "./answer_reading";

/** A schema, or a function that gets the answer's object (a top-level list as a `Map` of its elements). */
export type Decoder<Result> = v.GenericSchema<unknown, Result> | ((body: AnswerBody) => Result);

export function decode<Result>(body: unknown, decoder: Decoder<Result>): Result {
  const input = decoderInput(body);
  if (typeof decoder !== "function") {
    if (saysNothing(decoder, input)) throw new AnswerFailure({ tag: "format", message: NOTHING_SAID });
    return parseRecord(decoder, input);
  }
  const result = decoder(input);
  if (result === undefined || result === null) throw new Error("The decoder gave no result");
  return result;
}

/** Reads a record, or says which entry is wrong, without the entry's value. */
export function parseRecord<Result>(schema: v.GenericSchema<unknown, Result>, value: unknown): Result {
  const { success, output, issues } = v.safeParse(schema, value, { abortEarly: true });
  if (success) return output;
  throw new AnswerFailure({ tag: "format", message: describeIssue(issues[0]) });
}

const NOTHING_SAID = "The answer has none of the fields asked for";

/** What may stand around the record that was asked for. */
const BESIDE_DATA = ["errors", "warnings", "dictionaries", "dictionary", "debug"];

/**
 * Whether an answer has nothing of its record: {}, {"message": "Later"}, {"data": null}, {"data": []}, or only what went wrong. "There
 * is nothing" is an empty list in its own place, or a record that leaves it out.
 */
function saysNothing(record: object, answer: AnswerBody): boolean {
  if (!("entries" in record)) return false;
  if (answer instanceof Map) return true;
  const { errors, data } = answer as JsonObject;
  const entries = record.entries as Readonly<Record<string, object>>;
  // To the schema library, a list is an object, too.
  if (Array.isArray(data) && entries.data && "entries" in entries.data) return true;
  const fields = Object.keys(entries);
  // Errors are an answer only to a record that has them.
  const tellsErrors = fields.includes("errors") && Array.isArray(errors) && errors.length > 0;
  if (fields.includes("data") && isAbsent(data)) return !tellsErrors;
  return !fields.some((field) => !BESIDE_DATA.includes(field) && !isAbsent((answer as JsonObject)[field]));
}

/**
 * Whether a body is empty: nothing, [], {} or {"data": null}. Whatever else stands there, such as a message, is no empty
 * answer.
 */
export const isEmptyAnswer = (body: unknown): boolean =>
  Object.entries(body ?? {}).every(
    ([key, value]) => isAbsent(value) || (BESIDE_DATA.includes(key) && !Object.keys(value).length),
  );

/** The mistakes that the airline has been told of. It hears of each kind once in a run. */
const reported = new Set<string>();

unreadableItems.onFound = (reason) => {
  const text = `An item of a list was left out: ${describeIssue(reason)}`;
  if (reported.has(text)) return;
  reported.add(text);
  reportErrorWithApiHeaders(new Error(text));
};

function describeIssue({ path, expected, kind }: v.BaseIssue<unknown>): string {
  const place = path?.map(({ key }) => String(key)).join(".") || "The answer";
  return expected ? `${place} is not of the kind ${expected}` : `${place} fails its ${kind}`;
}
