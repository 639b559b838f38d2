import { capitalizeEachWord } from "#/core/capital_letters";
import { ageInYears, readCalendarDay } from "#/core/dates/calendar_days";
import { readFormDate } from "#/core/dates/form_dates";
import { ADULT_AGE } from "#/member/profile/shared/child_titles";
import { titleName } from "#/member/session/member_name";
import type { SavedTraveller } from "#/member/travellers/saved_travellers";
import { translate } from "#/toolkit/translations";

export const fullNameOf = ({ firstName, lastName }: SavedTraveller): string =>
  `${firstName ?? ""} ${lastName ?? ""}`.trim();

/** "Mr Daniel Ashworth", however it has been saved. */
export const titledNameOf = (traveller: SavedTraveller): string =>
  [traveller.title && titleName(traveller.title), capitalizeEachWord(fullNameOf(traveller))]
    .filter(Boolean)
    .join(" ");

/** At most two of them. */
export const initialsOf = (name: string): string =>
  name
    .split(" ")
    .filter(Boolean)
    .slice(0, 2)
    .map(([first = ""]) => first.toUpperCase())
    .join("");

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
