import * as v from "valibot";
import { readableItems } from "#/core/records";

// A text of the profile. The stored copies hold every key, with null for what is absent, so the records do, too.
const text = v.nullish(v.string(), null);
const flag = v.nullish(v.boolean(), null);

const CoBrandCard = v.object({
  coBrand: text,
  codeOfCard: text,
  /** The kind of card: "S" is a supplementary one. */
  cardType: text,
  isPrinciple: flag,
});
export type CoBrandCard = v.InferOutput<typeof CoBrandCard>;

const PointsExpiry = v.object({ milesExpiryDate: text, expiringPeloraMiles: text });
export type PointsExpiry = v.InferOutput<typeof PointsExpiry>;

const SpouseProfile = v.object({
  email: text,
  phone: v.nullish(v.object({ countryCallingCode: text, number: text }), null),
  name: v.nullish(v.object({ firstName: text, lastName: text, title: text }), null),
  membershipId: text,
});
export type SpouseProfile = v.InferOutput<typeof SpouseProfile>;

/** What the member service knows of a member. Numbers and dates come as texts and stay so. */
export const MemberProfile = v.object({
  PREF_AIR_FREQ_AIRLINE_1_1: text,
  currentDate: text,
  NUMBER_OF_PROFILES: text,
  lifetimePoints: text,
  USER_ID: text,
  CONTACT_POINT_EMAIL_1: text,
  /** The elite points at the blue, silver, gold and platinum marks of the progress bar. */
  barValue: v.nullish(v.array(v.pipe(v.unknown(), v.transform(String))), null),
  expireDateOnCard: text,
  homAddressLine1: text,
  homAddressLine2: text,
  homAddressLine3: text,
  homZipCode: text,
  homCountry: text,
  homCity: text,
  homState: text,
  homPoBox: text,
  homStatus: flag,
  allianceTier: text,
  PREF_AIR_FREQ_LEVEL_1_1: text,
  /** The tier's name. */
  PREF_AIR_FREQ_LEVEL_NAME_1_1: text,
  /** The code of the tier: "BLUE", "SILV", "GOLD" or "PLAT". */
  ffTier: text,
  eliteMiles: text,
  eliteSector: text,
  maxCapEliteSector: text,
  award: text,
  /** The points balance. */
  PREF_AIR_FREQ_MILES_1_1: text,
  title: text,
  firstName: text,
  lastName: text,
  TITLE_1: text,
  FIRST_NAME_1: text,
  LAST_NAME_1: text,
  label: text,
  /** The date of birth, which begins with "yyyyMMdd". */
  birthDate: text,
  DATE_OF_BIRTH_1: text,
  nationality: text,
  NATIONALITY_1: text,
  nationalId: text,
  passportNumber: text,
  passportExpiryDate: text,
  issuanceCountry: text,
  id: text,
  /** The membership number. */
  PREF_AIR_FREQ_NUMBER_1_1: text,
  enrolmentSource: text,
  error: text,
  message: text,
  statusCode: text,
  isSpecialCard: flag,
  enrolmentDate: text,
  /** How much of the profile is filled in, in percent. */
  profileCompleteness: v.nullish(v.pipe(v.number(), v.integer()), 0),
  gender: text,
  perEmailAddress: text,
  perEmailPreferred: flag,
  perEmailStatus: flag,
  cellPhoneIntCode: text,
  cellPhoneNumber: text,
  cellPhonePreferred: flag,
  nextCard: text,
  maxCapEliteMiles: text,
  targetDate: text,
  isPrinciple: flag,
  isSpouseNominated: flag,
  isSpouseEnable: flag,
  isComplementary: flag,
  isSpouse: flag,
  isLifetime: flag,
  complementaryFfTier: text,
  complementaryTargetDate: text,
  comp_allianceTier: text,
  COMP_PREF_AIR_FREQ_LEVEL_1_1: text,
  COMP_PREF_AIR_FREQ_LEVEL_NAME_1_1: text,
  upgradeTargetDate: text,
  maxCapUpgradeEliteMiles: text,
  renewalCard: text,
  renewalTargetDate: text,
  maxCapRenewalEliteMiles: text,
  tierValidityEndDate: text,
  cardImageUrl: text,
  tierFastTrack: text,
  // The two lists of cards and of expiring points are absent instead of null.
  cobrandCards: v.nullish(readableItems(CoBrandCard), () => undefined),
  peloraExpiryPoints: v.nullish(readableItems(PointsExpiry), () => undefined),
  spouseProfile: v.nullish(SpouseProfile, null),
  /** Elite points carried forward, and the year they come from. */
  tepCarryForwardAmount: text,
  tepCarryForwardYear: text,
});
/** Nobody is signed in while all fields are absent. */
export type MemberProfile = Partial<v.InferOutput<typeof MemberProfile>>;

/** What members have told of themselves. All else, such as the end of a tier, is over when the airline doesn't tell it any more. */
const OWN_DETAILS: readonly (keyof MemberProfile)[] = [
  "USER_ID",
  "PREF_AIR_FREQ_NUMBER_1_1",
  "title",
  "firstName",
  "lastName",
  "TITLE_1",
  "FIRST_NAME_1",
  "LAST_NAME_1",
  "birthDate",
  "DATE_OF_BIRTH_1",
  "gender",
  "nationality",
  "NATIONALITY_1",
  "nationalId",
  "passportNumber",
  "passportExpiryDate",
  "issuanceCountry",
  "homAddressLine1",
  "homAddressLine2",
  "homAddressLine3",
  "homZipCode",
  "homCountry",
  "homCity",
  "homState",
  "homPoBox",
  "CONTACT_POINT_EMAIL_1",
  "perEmailAddress",
  "cellPhoneIntCode",
  "cellPhoneNumber",
];

export const ownDetailsOf = (profile: MemberProfile): MemberProfile =>
  Object.fromEntries(OWN_DETAILS.map((name) => [name, profile[name]]));
