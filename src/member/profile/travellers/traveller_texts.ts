import { capitalizeEachWord } from "#/core/capital_letters";
import { ageInYears, readCalendarDay } from "#/core/dates/calendar_days";
import { readFormDate } from "#/core/dates/form_dates";
import { joinNames, shortNameOf, titleText } from "#/core/people_names";
import { ADULT_AGE } from "#/member/profile/shared/child_titles";
import type { SavedTraveller } from "#/member/travellers/saved_travellers";
import { translate } from "#/toolkit/translations";

/** A traveller's name with the title, such as "Mr Daniel Ashworth", however it has been saved. */
export const titledNameOf = (traveller: SavedTraveller): string =>
  joinNames(titleText(traveller.title), capitalizeEachWord(shortNameOf(traveller)));

/** "Adult" or "Child"; nothing without a readable date of birth. */
export function travellerType({ dateOfBirth }: SavedTraveller): string {
  const born = readCalendarDay(readFormDate(dateOfBirth));
  if (!born) return "";
  return translate(
    ageInYears(born) < ADULT_AGE
      ? "my_travellers_travellers_type_kid"
      : "my_travellers_travellers_type_adult",
  );
}
