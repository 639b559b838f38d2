import { readFormDate } from "#/core/dates/form_dates";
import { isAgeConsistentWithTitle } from "#/member/profile/shared/child_titles";
import { countryName, type Lists, stateName, statesOf } from "#/member/profile/shared/form_lists";
import type { MemberProfile } from "#/member/session/member_profile";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import texts from "./personal_built_in_texts";
import { isHomeNationality, type PersonalDetails, type PersonalField } from "./personal_details";

addBuiltInTexts(texts);

export type PersonalSection = "profile" | "travelDocument" | "address";

type Errors = Partial<Record<PersonalField | "firstName" | "lastName" | "birthDate", string | undefined>>;

/** What is wrong, section by section. A section without errors is complete. */
export type PersonalErrors = Readonly<Record<PersonalSection, Errors>>;

export function findPersonalErrors(
  profile: MemberProfile,
  details: PersonalDetails,
  lists: Lists,
): PersonalErrors {
  const { passportNumber, homCountry } = details;
  return {
    profile: {
      title: missing(details.title),
      firstName: missing(profile.firstName),
      lastName: missing(profile.lastName),
      birthDate: findBirthDateError(profile, details.title),
      nationalId: isHomeNationality(details) ? findNationalIdError(details.nationalId) : undefined,
      nationality: missing(countryName(lists, details.nationality)),
    },
    travelDocument: passportNumber
      ? {
          passportExpiryDate: missing(details.passportExpiryDate),
          issuanceCountry: missing(countryName(lists, details.issuanceCountry)),
        }
      : {},
    address: {
      homAddressLine1: missing(details.homAddressLine1) ?? findQuote(details.homAddressLine1),
      homAddressLine2: findQuote(details.homAddressLine2),
      homAddressLine3: findQuote(details.homAddressLine3),
      homCountry: missing(countryName(lists, homCountry)),
      homZipCode: details.homZipCode.trim() ? undefined : translate("personal_info_no_postcode"),
      homCity: missing(details.homCity),
      homState: statesOf(lists, homCountry).length
        ? missing(stateName(lists, homCountry, details.homState))
        : undefined,
    },
  };
}

export const isComplete = (errors: Errors): boolean => !Object.values(errors).some(Boolean);

const missing = (text: string | null | undefined) =>
  text?.trim() ? undefined : translate("form_empty_error_required");

const findQuote = (text: string) =>
  text.includes('"') ? translate("form_incorrect_format_error") : undefined;

const findNationalIdError = (number: string) =>
  /^\d{12}$/.test(number) ? undefined : translate("personal_info_national_id");

function findBirthDateError({ birthDate }: MemberProfile, title: string): string | undefined {
  if (!birthDate) return translate("my_travellers_required");
  return isAgeConsistentWithTitle(readFormDate(birthDate), title)
    ? undefined
    : translate("my_travellers_child_desc");
}
