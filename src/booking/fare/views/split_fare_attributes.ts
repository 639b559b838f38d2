import type { FareCharacteristic } from "#/booking/model/fare_attributes";

/** The attributes that a fare includes, or those that it doesn't: the last part of their id begins with "NO-". */
export const splitFareAttributes = (
  attributes: readonly FareCharacteristic[] = [],
  included = true,
): readonly FareCharacteristic[] =>
  attributes.filter(({ id = "" }) => id.split(".").at(-1)?.startsWith("NO-") !== included);
