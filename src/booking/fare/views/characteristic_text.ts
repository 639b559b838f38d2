import type { FareCharacteristic } from "#/booking/model/fare_attributes";
import { sentText } from "#/design/base/texts/translation_helpers";

/** What a fare includes or lacks, in words: "Checked bag 23 kg". The airline can write it as HTML. */
export const characteristicText = ({ localization }: FareCharacteristic): string =>
  `${sentText(localization?.title)} ${sentText(localization?.value)}`.trim();
