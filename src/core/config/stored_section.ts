import type * as v from "valibot";
import { parseRecord } from "#/core/http/decoding";
import { reportErrorWithApiHeaders } from "#/core/report/app_errors";
import { readLocalString, removeLocalKey } from "#/core/store/local_settings";

/**
 * What an earlier run has stored of a configuration section. One that can't be read is reported and removed, so that the
 * next update fetches it anew.
 */
export function readStoredSection<Schema extends v.GenericSchema>(
  key: string,
  schema: Schema,
): v.InferOutput<Schema> | undefined {
  const text = readLocalString(key)?.trim();
  if (!text || text === "{}") return undefined;
  try {
    return parseRecord(schema, JSON.parse(text));
  } catch (error) {
    reportErrorWithApiHeaders(error, [`The stored "${key}" can't be read`]);
    void removeLocalKey(key);
    return undefined;
  }
}
