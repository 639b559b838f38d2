import * as v from "valibot";
import { isObject, optional, unreadableItems } from "#/core/records";

const shortened = new WeakSet<object>();

/** Whether a map came with entries that couldn't be read. */
export const lacksEntries = (map: object): boolean => shortened.has(map);

/**
 * Records or values by key, without those that can't be read: for what is looked up and shown, one by one. In an `optionalMap`, one
 * wrong entry makes the whole record unreadable.
 */
export function readableMap<Schema extends v.GenericSchema>(entry: Schema) {
  const map = v.record(v.string(), v.nonNullish(optional(entry)));
  const run: (typeof map)["~run"] = (dataset, config) => {
    const { value } = dataset;
    const whole = map["~run"](dataset, config);
    if (!whole.issues || !isObject(value)) return whole;
    const readable = Object.entries(value).map(([key, content]) => {
      const read = map["~run"]({ value: { [key]: content } }, config);
      if (!read.issues) return read.value;
      unreadableItems.onFound?.(read.issues[0]);
      return {};
    });
    const entries = Object.assign({}, ...readable);
    shortened.add(entries);
    return { typed: true, value: entries };
  };
  return optional({ ...map, "~run": run });
}
