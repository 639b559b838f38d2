import * as v from "valibot";
import { allKeys, optionalText } from "#/core/records";
import { localEntry } from "./local_entry";

/** A country that can be chosen in the settings. */
export const ChosenCountry = allKeys(
  v.object({ Code: optionalText, Name: optionalText, Currency: optionalText }),
);
export type ChosenCountry = v.InferOutput<typeof ChosenCountry>;

export const storedCountry = localEntry("phone", "country_chosen", ChosenCountry);

/** The country somebody has chosen; all its fields are empty before that. */
export const readChosenCountry = (): ChosenCountry => storedCountry.read() ?? {};

/** The chosen country as the services for content want it: "gb". Empty before a country is chosen. */
export const contentCountry = (): string => readChosenCountry().Code?.toLowerCase() ?? "";
