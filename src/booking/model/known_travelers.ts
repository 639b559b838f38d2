import { type CalendarDay, readCalendarDay } from "#/core/dates/calendar_days";
import type { MemberProfile } from "#/member/session/member_profile";
import { emailAddress, membershipNumber, pointsBalance, tierName } from "#/member/session/profile_readers";
import type { SavedTraveller } from "#/member/travellers/saved_travellers";
import type { LightLoginTraveler } from "./light_login";

/** The signed-in member as a traveller. */
export function buildLightLoginFromProfile(profile: MemberProfile): LightLoginTraveler {
  const phone = present({
    countryPhoneExtension: profile.cellPhoneIntCode,
    number: profile.cellPhoneNumber,
  });
  const email = present({ address: emailAddress(profile) });
  const mainContact = present({ phone, email });
  const points = pointsBalance(profile);
  return {
    name: present({
      title: normaliseTravelerTitle(profile.title),
      firstName: profile.firstName,
      lastName: profile.lastName,
    }),
    passport: present({
      documentNumber: profile.passportNumber,
      expiry: parseCompactDate(profile.passportExpiryDate),
      documentIssueCountry: profile.issuanceCountry,
    }),
    frequentFlyerCard: present({
      companyCode: profile.PREF_AIR_FREQ_AIRLINE_1_1,
      cardNumber: membershipNumber(profile),
      tierLevel: tierName(profile),
    }),
    milesAssetBalance: points ? [{ assetType: "Points", assetValue: points }] : undefined,
    contacts: present({ mainContact }),
    nationalityCode: profile.nationality || undefined,
    gender: genderFromLetter(profile.gender),
    dateOfBirth: parseCompactDate(profile.birthDate),
    isPrimaryTraveler: true,
  };
}

/** Somebody whom the member travels with. */
export function buildLightLoginFromSavedTraveller(traveller: SavedTraveller): LightLoginTraveler {
  return {
    name: present({
      title: normaliseTravelerTitle(traveller.title),
      firstName: traveller.firstName,
      lastName: traveller.lastName,
    }),
    frequentFlyerCard: present({
      companyCode: traveller.frequentFlyerAirlineCode,
      cardNumber: traveller.frequentFlyerNumber,
    }),
    passport: present({
      documentNumber: traveller.passportNumber,
      expiry: readCalendarDay(traveller.passportExpiry),
      documentIssueCountry: traveller.passportIssuingCountry,
    }),
    nationalityCode: traveller.nationality || undefined,
    dateOfBirth: readCalendarDay(traveller.dateOfBirth),
  };
}

type Present<Block> = { [Key in keyof Block]?: Exclude<Block[Key], null> };

/** A block without its empty fields; nothing when all are empty. */
function present<Block extends object>(block: Block): Present<Block> | undefined {
  const fields = Object.entries(block).filter(
    ([, value]) => value !== undefined && value !== null && value !== "",
  );
  return fields.length ? (Object.fromEntries(fields) as Present<Block>) : undefined;
}

/** Titles as the booking engine writes them. */
export function normaliseTravelerTitle(title: string | null | undefined): string {
  const letters = (title ?? "").toUpperCase().replace(/[^A-Z]/g, "");
  return { MASTER: "MSTR", LORDMAYOR: "LORD MAYOR" }[letters] ?? letters;
}

function genderFromLetter(letter: string | null | undefined): "female" | "male" | undefined {
  const capital = letter?.toUpperCase();
  if (capital === "F") return "female";
  return capital === "M" ? "male" : undefined;
}

/** The day of "19900131", with or without a time behind it. */
function parseCompactDate(text: string | null | undefined): CalendarDay | undefined {
  return readCalendarDay(text?.slice(0, 8));
}
