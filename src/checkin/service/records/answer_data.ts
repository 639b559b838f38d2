import * as v from "valibot";
import { isObject, optional } from "#/core/records";

/** What an answer is about. One without it, or with nothing of it, says nothing: {"data": null}, {"data": {}}. */
export function answerData<Schema extends v.GenericSchema & { readonly entries: object }>(record: Schema) {
  const fields = Object.keys(record.entries);
  const isSilent = (value: unknown) =>
    isObject(value) && fields.every((field) => value[field] === undefined || value[field] === null);
  const run: Schema["~run"] = (dataset, config) =>
    record["~run"](isSilent(dataset.value) ? { ...dataset, value: null } : dataset, config);
  return v.nonOptional(optional({ ...record, "~run": run }));
}
