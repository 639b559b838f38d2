import type { FareCharacteristic } from "#/booking/model/fare_attributes";
import { translateOrFallback } from "#/design/base/texts/translation_helpers";

/** What a fare includes or lacks, in words: "Checked bag 23 kg". The airline can write it as HTML. */
export const characteristicText = ({ localization }: FareCharacteristic): string =>
  `${textOf(localization?.title)} ${textOf(localization?.value)}`.trim();

const textOf = (key = "") => key && translateOrFallback(key, key);
