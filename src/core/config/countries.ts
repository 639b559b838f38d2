import * as v from "valibot";
import { optionalList } from "#/core/records";
import { ChosenCountry } from "#/core/store/chosen_country";

/** The countries that people can choose in the settings. */
export const CountryList = v.object({ Countries: optionalList(ChosenCountry) });
export type CountryList = v.InferOutput<typeof CountryList>;
