import type { MemberProfile } from "#/member/session/member_profile";
import { compactDate, yearsFromToday } from "./dates";
import { complimentaryFields, type Tier, tierFields } from "./tiers";

export interface Member {
  /** The subject of the member's tokens. */
  readonly id: string;
  /** What this member is good for. */
  readonly note: string;
  readonly profile: Partial<MemberProfile>;
  /** How many travellers are saved at first. */
  readonly travellers: number;
  readonly trouble?: "profile fails" | "tokens end soon" | "renewal refused" | "slow";
}

interface Person {
  readonly title?: string;
  readonly name: readonly [string, string];
  readonly number: string;
  readonly born?: Date;
  readonly country?: string;
  readonly points?: number;
}

function person({
  title = "MR",
  name,
  number,
  born,
  country = "GB",
  points = 0,
}: Person): Partial<MemberProfile> {
  const [firstName, lastName] = name;
  const email = `${firstName}.${lastName}@example.com`.toLowerCase();
  const birthDate = compactDate(born ?? yearsFromToday(-41, { month: 5, day: 17 }));
  return {
    PREF_AIR_FREQ_AIRLINE_1_1: "ZQ",
    currentDate: compactDate(new Date()),
    USER_ID: `U${number}`,
    CONTACT_POINT_EMAIL_1: email,
    title,
    firstName,
    lastName,
    TITLE_1: title,
    FIRST_NAME_1: firstName.toUpperCase(),
    LAST_NAME_1: lastName.toUpperCase(),
    birthDate: `${birthDate}0000`,
    DATE_OF_BIRTH_1: `${birthDate}0000`,
    nationality: country,
    NATIONALITY_1: country,
    homCountry: country,
    homAddressLine1: "14 Harbour Row",
    homCity: "Brighton",
    homZipCode: "BN1 4AL",
    homStatus: true,
    PREF_AIR_FREQ_NUMBER_1_1: number,
    PREF_AIR_FREQ_MILES_1_1: String(points),
    lifetimePoints: String(points * 4),
    award: String(points),
    enrolmentDate: compactDate(yearsFromToday(-6, { month: 3, day: 2 })),
    profileCompleteness: 80,
    perEmailAddress: email,
    perEmailPreferred: true,
    perEmailStatus: true,
    cellPhoneIntCode: "44",
    cellPhoneNumber: "7700900142",
    isPrinciple: true,
    tepCarryForwardAmount: "0",
    peloraExpiryPoints: points > 0 ? pointsToExpire(points) : [],
  };
}

const pointsToExpire = (points: number) =>
  [1, 4, 7].map((months) => ({
    milesExpiryDate: new Date(new Date().getFullYear(), new Date().getMonth() + months, 1).toLocaleDateString(
      "en-GB",
      { month: "long", year: "numeric" },
    ),
    expiringPeloraMiles: String(Math.round(points / (months * 9))),
  }));

const ofTier = (tier: Tier, elitePoints: number, who: Person, more: Partial<MemberProfile> = {}) => ({
  ...person(who),
  ...tierFields(tier, elitePoints),
  ...more,
});

/** Who can sign in. The first one stands in for ids that nobody has. */
export const members: readonly Member[] = [
  {
    id: "gold",
    note: "Gold, with three travellers and a co-branded card",
    travellers: 3,
    profile: ofTier(
      "GOLD",
      71_400,
      { title: "MS", name: ["Imogen", "Ashworth"], number: "800214776", points: 148_250 },
      {
        cobrandCards: [{ coBrand: "Corvessa", codeOfCard: "CRV1", cardType: "P", isPrinciple: true }],
        tepCarryForwardAmount: "4200",
        tepCarryForwardYear: String(new Date().getFullYear()),
      },
    ),
  },
  {
    id: "blue",
    note: "Blue, without travellers",
    travellers: 0,
    profile: ofTier("BLUE", 4_300, { name: ["Tom", "Okafor"], number: "800377120", points: 9_860 }),
  },
  {
    id: "silver",
    note: "Silver, and today is the birthday",
    travellers: 1,
    profile: ofTier("SILV", 38_900, {
      title: "MS",
      name: ["Clémence", "Vidal"],
      number: "800391558",
      born: yearsFromToday(-34),
      country: "FR",
      points: 52_075,
    }),
  },
  {
    id: "platinum",
    note: "Platinum for life, with eight travellers",
    travellers: 8,
    profile: ofTier(
      "PLAT",
      164_000,
      { name: ["Rajan", "Sutherland"], number: "800100093", points: 1_204_600 },
      { isLifetime: true, isSpouseNominated: true, isSpouseEnable: true },
    ),
  },
  {
    id: "complimentary",
    note: "Blue, with complimentary gold",
    travellers: 2,
    profile: ofTier(
      "BLUE",
      11_200,
      { title: "MRS", name: ["Hanne", "Lindqvist"], number: "800455031", country: "SE", points: 23_900 },
      complimentaryFields("GOLD"),
    ),
  },
  {
    id: "companion",
    note: "The companion of a platinum member",
    travellers: 1,
    profile: ofTier(
      "PLAT",
      0,
      { title: "MRS", name: ["Elena", "Sutherland"], number: "800100094", points: 61_300 },
      {
        isPrinciple: false,
        isSpouse: true,
        spouseProfile: {
          email: "rajan.sutherland@example.com",
          phone: { countryCallingCode: "44", number: "7700900142" },
          name: { firstName: "Rajan", lastName: "Sutherland", title: "MR" },
          membershipId: "800100093",
        },
      },
    ),
  },
  {
    id: "seventeen",
    note: "Seventeen until tomorrow",
    travellers: 0,
    profile: ofTier("BLUE", 900, {
      name: ["Noah", "Brandt"],
      number: "800512840",
      born: new Date(yearsFromToday(-18).getTime() + 86_400_000),
      points: 2_150,
    }),
  },
  {
    id: "no-tier",
    note: "Without a tier",
    travellers: 0,
    profile: person({ title: "MS", name: ["Aoife", "Byrne"], number: "800600011", country: "IE" }),
  },
  {
    id: "no-profile",
    note: "The profile can't be fetched",
    travellers: 0,
    trouble: "profile fails",
    profile: person({ name: ["Victor", "Mäkinen"], number: "800600012" }),
  },
  {
    id: "short",
    note: "The first tokens last two minutes",
    travellers: 1,
    trouble: "tokens end soon",
    profile: ofTier("SILV", 31_000, { name: ["Marek", "Nowak"], number: "800600013", points: 40_000 }),
  },
  {
    id: "refused",
    note: "Signed out after two minutes: the renewal is refused",
    travellers: 1,
    trouble: "renewal refused",
    profile: ofTier("GOLD", 64_000, {
      title: "MS",
      name: ["Ines", "Duarte"],
      number: "800600014",
      points: 80_000,
    }),
  },
  {
    id: "slow",
    note: "Every answer takes five seconds",
    travellers: 2,
    trouble: "slow",
    profile: ofTier("GOLD", 66_000, { name: ["Callum", "Reid"], number: "800600015", points: 90_000 }),
  },
];
