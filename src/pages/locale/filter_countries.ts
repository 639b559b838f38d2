import type { ChosenCountry } from "#/core/store/chosen_country";

/** Those whose code or name contains the text, in whatever case. Without a text, all of them. */
export function filterCountries(
  countries: readonly ChosenCountry[],
  query: string,
): readonly ChosenCountry[] {
  const wanted = query.toLowerCase();
  return countries.filter(({ Code, Name }) =>
    [Code, Name].some((text) => text?.toLowerCase().includes(wanted)),
  );
}
