import { isObject, type JsonObject } from "#/core/records";

/** Values without what is null or absent, at every level. Lists keep their nulls, and empty objects and lists stay. */
export function removeNullValues(values: object): JsonObject {
  const present = Object.entries(values).filter(([, value]) => value !== null && value !== undefined);
  return Object.fromEntries(present.map(([key, value]) => [key, cleanValue(value)]));
}

function cleanValue(value: unknown): unknown {
  if (Array.isArray(value)) return value.map((item) => (isObject(item) ? removeNullValues(item) : item));
  return isObject(value) ? removeNullValues(value) : value;
}
