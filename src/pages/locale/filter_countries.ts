import type { ChosenCountry } from "#/core/store/chosen_country";
import { plainText } from "#/design/forms/lists/letter_groups";

/** The countries whose code or name contains the text, as people type it. Without a text, all of them. */
export function filterCountries(
  countries: readonly ChosenCountry[],
  query: string,
): readonly ChosenCountry[] {
  const wanted = plainText(query).trim();
  return countries.filter(({ Code = "", Name = "" }) =>
    [Code, Name].some((text) => plainText(text).includes(wanted)),
  );
}
