import * as v from "valibot";
import { type AnswerBody, AnswerFailure, decoderInput } from "./answer_reading";

/** A schema, or a function that gets the answer's object (a top-level list as a `Map` of its elements). */
export type Decoder<Result> = v.GenericSchema<unknown, Result> | ((body: AnswerBody) => Result);

export function decode<Result>(body: unknown, decoder: Decoder<Result>): Result {
  const input = decoderInput(body);
  if (typeof decoder !== "function") return parseRecord(decoder, input);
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

function describeIssue({ path, expected, kind }: v.BaseIssue<unknown>): string {
  const place = path?.map(({ key }) => String(key)).join(".") || "The answer";
  return expected ? `${place} is not of the kind ${expected}` : `${place} fails its ${kind}`;
}

/**
 * Reads a record all of whose fields are optional. An answer that has none of them but something else, such as "The service
 * is busy", is a failure.
 */
export const recognised =
  <Result>(record: v.GenericSchema<unknown, Result> & { readonly entries: object }) =>
  (answer: AnswerBody): Result => {
    const keys = Object.keys(answer);
    const isOther = keys.length > 0 && !keys.some((key) => key in record.entries);
    if (isOther || answer instanceof Map) throw new AnswerFailure({ tag: "format" });
    return parseRecord(record, answer);
  };
