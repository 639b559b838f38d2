import type { FareFamilyAttributes } from "#/booking/model/fare_attributes";
import { translate } from "#/toolkit/translations";

export const fareFamilyName = (fareFamily: FareFamilyAttributes | undefined): string =>
  fareFamily?.localization ? translate(fareFamily.localization) : "";
