import type { BookingDictionaries } from "#/booking/model/dictionaries";
import type { FareAttributeData } from "#/booking/model/fare_attributes";
import { sentText } from "#/design/base/texts/translation_helpers";
import { translate } from "#/toolkit/translations";

const cabinKeys: ReadonlyMap<string | undefined, string> = new Map([
  ["eco", "booking_fare_family_eco"],
  ["business", "booking_fare_family_bus"],
  ["first", "booking_fare_family_first"],
]);

/** The name of a fare, by its code. One that is newer than the list of fares has that of its cabin. */
export function fareFamilyName(
  code: string | undefined,
  families: FareAttributeData["fareFamilies"],
  dictionaries: BookingDictionaries | undefined,
): string {
  if (!code) return "";
  const cabin = cabinKeys.get(dictionaries?.fareFamilyWithServices?.[code]?.cabin);
  return sentText(families?.[code]?.localization, cabin && translate(cabin));
}
