import { readFrequentFlyerProgrammes, readPassengerTitles } from "#/booking/config/kept_lists";
import type { FrequentFlyerProgramOption, PassengerTitle } from "#/booking/model/titles_and_programmes";
import type { BookingCountry } from "#/travel/lists/countries_and_airlines";
import { readBookingCountries } from "#/travel/lists/countries_and_airlines";

/** The lists from which people choose in the forms. */
export interface PassengerLists {
  readonly countries: readonly BookingCountry[];
  readonly titles: readonly PassengerTitle[];
  readonly programmes: readonly FrequentFlyerProgramOption[];
}

export const readPassengerLists = (): PassengerLists => ({
  countries: readBookingCountries(),
  titles: readPassengerTitles(),
  programmes: readFrequentFlyerProgrammes(),
});

/** The item that a code of the airline or of a profile stands for. */
export function findByCode<Item>(
  items: readonly Item[],
  codeOf: (item: Item) => string | undefined,
  code: string | undefined,
): Item | undefined {
  const wanted = code?.toUpperCase();
  return wanted ? items.find((item) => codeOf(item)?.toUpperCase() === wanted) : undefined;
}
