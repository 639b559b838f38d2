import * as v from "valibot";
import { parseRecord } from "#/core/http/decoding";
import { writeRecord } from "#/core/records";

/** A value as the phone stores it: a text as it stands, everything else as JSON. */
export const toStoredText = <Value>(schema: v.GenericSchema<unknown, Value>, value: Value): string =>
  typeof value === "string" ? value : JSON.stringify(writeRecord(schema, value));

/** The value of a stored text. Throws when the text can't be read, without quoting it. */
export function fromStoredText<Value>(schema: v.GenericSchema<unknown, Value>, text: string): Value {
  const asItStands = v.safeParse(schema, text);
  return asItStands.success ? asItStands.output : parseRecord(schema, readJson(text));
}

function readJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    throw new Error("It is no valid JSON");
  }
}
