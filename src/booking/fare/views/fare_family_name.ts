import { translate } from "../../../toolkit/translations";
import type { FareFamilyAttributes } from "../../model/fare_attributes";

export const fareFamilyName = (fareFamily: FareFamilyAttributes | undefined): string =>
  fareFamily?.localization ? translate(fareFamily.localization) : "";
