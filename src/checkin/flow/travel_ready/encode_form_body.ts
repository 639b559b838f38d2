import { isObject } from "#/core/records";

/**
 * An object as the body of a form. What lies in it gets a name with brackets: "segments[0][segmentId]". Names are the app's
 * own and stay as they are; values are escaped as in JSON first, as the airline's web host reads them.
 */
export const encodeFormBody = (fields: object): string =>
  flatten(fields)
    .map(([name, value]) => `${name}=${encodeValue(value)}`)
    .join("&");

type Field = readonly [name: string, value: string];

const flatten = (fields: object, prefix = ""): readonly Field[] =>
  Object.entries(fields).flatMap(([key, value]) => fieldsOf(prefix ? `${prefix}[${key}]` : key, value));

function fieldsOf(name: string, value: unknown): readonly Field[] {
  if (Array.isArray(value)) return value.flatMap((item, place) => fieldsOf(`${name}[${place}]`, item));
  return isObject(value) ? flatten(value, name) : [[name, String(value)]];
}

const encodeValue = (value: string): string => encodeURIComponent(JSON.stringify(value).slice(1, -1));
