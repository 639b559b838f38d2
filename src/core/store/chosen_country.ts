import * as v from "valibot";
import { readLocalString, writeLocalString } from "./local_settings";

const optionalText = v.nullish(v.string(), () => undefined);

/** A country that can be chosen in the settings. */
export const chosenCountrySchema = v.object({
  Code: optionalText,
  Name: optionalText,
  Currency: optionalText,
});

export type ChosenCountry = Partial<v.InferOutput<typeof chosenCountrySchema>>;

const KEY = "country_chosen";

/** The country somebody has chosen; all its fields are empty before that. Throws when it can't be read. */
export function readChosenCountry(): ChosenCountry {
  return v.parse(chosenCountrySchema, JSON.parse(readLocalString(KEY) ?? "{}"));
}

export function writeChosenCountry({ Code, Name, Currency }: ChosenCountry): Promise<boolean> {
  const country = { Code: Code ?? null, Name: Name ?? null, Currency: Currency ?? null };
  return writeLocalString(KEY, JSON.stringify(country));
}
