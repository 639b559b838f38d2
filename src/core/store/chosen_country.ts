import * as v from "valibot";
import { allKeys, optionalText, writeRecord } from "#/core/records";
import { readLocalString, writeLocalString } from "./local_settings";

/** A country that can be chosen in the settings. */
export const ChosenCountry = allKeys(
  v.object({ Code: optionalText, Name: optionalText, Currency: optionalText }),
);
export type ChosenCountry = v.InferOutput<typeof ChosenCountry>;

const KEY = "country_chosen";

/** The country somebody has chosen; all its fields are empty before that. Throws when it can't be read. */
export function readChosenCountry(): ChosenCountry {
  return v.parse(ChosenCountry, JSON.parse(readLocalString(KEY) ?? "{}"));
}

export function writeChosenCountry(country: ChosenCountry): Promise<boolean> {
  return writeLocalString(KEY, JSON.stringify(writeRecord(ChosenCountry, country)));
}
