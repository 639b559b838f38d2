import * as v from "valibot";
import { optionalList } from "#/core/records";
import { ChosenCountry } from "#/core/store/chosen_country";
import { localEntry } from "#/core/store/local_entry";

/** The countries that people can choose in the settings: at least one. */
export const CountryList = v.pipe(
  v.object({ Countries: optionalList(ChosenCountry) }),
  v.check(({ Countries = [] }) => Countries.some(({ Code }) => Code)),
);
export type CountryList = v.InferOutput<typeof CountryList>;

export const storedCountries = localEntry("phone", "countries", CountryList);
