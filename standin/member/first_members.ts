import type { MemberProfile } from "#/member/session/member_profile";
import { compactDate, yearsFromToday } from "./dates";
import { firstTravellers } from "./first_travellers";
import type { Member } from "./members";
import { pointsHistory } from "./points_history";
import { complimentaryFields, nameOfTier, type Tier, tierFields } from "./tiers";

interface Plan extends Pick<Member, "id" | "note" | "trouble" | "hasNothing"> {
  readonly title?: "MR" | "MRS" | "MS" | "MISS";
  readonly name: readonly [first: string, last: string];
  readonly number: string;
  readonly born?: Date;
  readonly home?: keyof typeof homes;
  readonly tier?: Tier;
  /** The elite points of each year, the current one first. Without any, nothing was ever earned or spent. */
  readonly elite?: readonly number[];
  readonly travellers?: number;
  readonly more?: MemberProfile;
}

const homes = {
  GB: { homAddressLine1: "14 Harbour Row", homCity: "Brighton", homZipCode: "BN1 4AL" },
  FR: { homAddressLine1: "3 rue des Tanneurs", homCity: "Lyon", homZipCode: "69002" },
  IE: { homAddressLine1: "27 Quay Street", homCity: "Galway", homZipCode: "H91 E2K7" },
  SE: { homAddressLine1: "Skeppargatan 8", homCity: "Stockholm", homZipCode: "114 52" },
} as const;

const plans = (): readonly Plan[] => [
  {
    id: "gold",
    note: "Gold, with a complete profile, three travellers and a co-branded card",
    title: "MS",
    name: ["Imogen", "Ashworth"],
    number: "800214776",
    tier: "GOLD",
    elite: [71, 84, 66, 62],
    travellers: 3,
    more: {
      homAddressLine2: "Flat 3",
      passportNumber: "533018812",
      passportExpiryDate: `${compactDate(yearsFromToday(5, { month: 6, day: 30 }))}0000`,
      issuanceCountry: "GB",
      cobrandCards: [{ coBrand: "Corvessa", codeOfCard: "CRV1", cardType: "P", isPrinciple: true }],
      tepCarryForwardAmount: "4",
      tepCarryForwardYear: String(new Date().getFullYear()),
    },
  },
  {
    id: "blue",
    note: "Blue, without travellers",
    name: ["Tom", "Okafor"],
    number: "800377120",
    tier: "BLUE",
    elite: [4, 9],
  },
  {
    id: "silver",
    note: "Silver, and today is the birthday",
    title: "MS",
    name: ["Clémence", "Vidal"],
    number: "800391558",
    born: yearsFromToday(-34),
    home: "FR",
    tier: "SILV",
    elite: [38, 41, 33],
    travellers: 1,
    more: {
      profileCompleteness: 100,
      cobrandCards: [{ coBrand: "Corvessa", codeOfCard: "CRV2", cardType: "S", isPrinciple: false }],
    },
  },
  {
    id: "platinum",
    note: "Platinum for life, with eight travellers",
    name: ["Rajan", "Sutherland"],
    number: "800100093",
    tier: "PLAT",
    elite: [164, 210, 188, 175],
    travellers: 8,
    more: {
      isLifetime: true,
      cobrandCards: ["CRV2", "CRV3"].map((codeOfCard) => ({
        coBrand: "Corvessa",
        codeOfCard,
        cardType: "S",
        isPrinciple: false,
      })),
      isSpouseNominated: true,
      isSpouseEnable: true,
      spouseProfile: companion("Elena", "MRS", "800100094"),
    },
  },
  {
    id: "complimentary",
    note: "Blue, with complimentary gold and a date of birth without a time",
    title: "MRS",
    name: ["Hanne", "Lindqvist"],
    number: "800455031",
    home: "SE",
    tier: "BLUE",
    elite: [11, 18],
    travellers: 2,
    more: {
      ...complimentaryFields("GOLD"),
      birthDate: compactDate(yearsFromToday(-52, { month: 11, day: 3 })),
    },
  },
  {
    id: "companion",
    note: "The companion of a platinum member, in a country with states",
    title: "MRS",
    name: ["Elena", "Sutherland"],
    number: "800100094",
    tier: "PLAT",
    elite: [0, 0, 0, 0],
    travellers: 1,
    more: {
      isPrinciple: false,
      isSpouse: true,
      spouseProfile: companion("Rajan", "MR", "800100093"),
      homAddressLine1: "410 Alder Street",
      homCity: "Portland",
      homZipCode: "97205",
      homCountry: "US",
      homState: "OR",
    },
  },
  {
    id: "seventeen",
    note: "Seventeen until tomorrow",
    name: ["Noah", "Brandt"],
    number: "800512840",
    born: new Date(yearsFromToday(-18).getTime() + 86_400_000),
    tier: "BLUE",
    elite: [2],
  },
  {
    id: "no-tier",
    note: "Without a tier, a postcode or a choice of interests",
    title: "MS",
    name: ["Aoife", "Byrne"],
    number: "800600011",
    home: "IE",
    more: { homZipCode: "" },
  },
  {
    id: "no-profile",
    note: "The profile can't be fetched",
    trouble: "profile fails",
    name: ["Victor", "Mäkinen"],
    number: "800600012",
  },
  {
    id: "short",
    note: "The first tokens last two minutes; lives in a country that no list knows, and has a card without a picture",
    trouble: "tokens end soon",
    name: ["Marek", "Nowak"],
    number: "800600013",
    tier: "SILV",
    elite: [21, 36, 31],
    travellers: 1,
    more: { homCountry: "ZZ", isSpecialCard: true },
  },
  {
    id: "refused",
    note: "Signed out after two minutes: the renewal is refused; titled like a child",
    trouble: "renewal refused",
    title: "MISS",
    name: ["Ines", "Duarte"],
    number: "800600014",
    tier: "GOLD",
    elite: [64, 70, 61],
    travellers: 1,
    more: { isSpecialCard: true },
  },
  {
    id: "slow",
    note: "Every answer takes five seconds",
    trouble: "slow",
    name: ["Callum", "Reid"],
    number: "800600015",
    tier: "GOLD",
    elite: [66, 62],
    travellers: 2,
  },
  {
    id: "frequent",
    note: "Gold, with trips for months to come, and more flown ones than the app lists",
    title: "MS",
    name: ["Priya", "Nair"],
    number: "800600016",
    tier: "GOLD",
    elite: [88, 91],
  },
  {
    id: "new",
    note: "Has just joined and has nothing at all, and whatever is empty is left out of the answers",
    hasNothing: true,
    title: "MS",
    name: ["Ottilie", "Marr"],
    number: "800600017",
    tier: "BLUE",
  },
];

function companion(firstName: string, title: string, membershipId: string): MemberProfile["spouseProfile"] {
  return {
    email: `${firstName}.sutherland@example.com`.toLowerCase(),
    phone: { countryCallingCode: "+44", number: "7700900142" },
    name: { firstName, lastName: "Sutherland", title },
    membershipId,
  };
}

/** Who can sign in when the airline opens for a browser. */
export const firstMembers = (): Member[] =>
  plans().map(({ id, note, trouble, hasNothing, travellers = 0, ...plan }) => ({
    id,
    note,
    trouble,
    hasNothing,
    profile: profileOf(plan),
    movements: pointsHistory(id, plan.elite ?? []),
    travellers: firstTravellers(id, plan.name[1], travellers),
  }));

export interface Newcomer extends Pick<Plan, "title" | "name"> {
  readonly email: string;
}

export const newMember = (number: string, { email, ...person }: Newcomer): Member => ({
  id: `joined ${number}`,
  note: "Has joined at the sign-in",
  hasNothing: true,
  profile: profileOf({
    ...person,
    number,
    tier: "BLUE",
    more: { CONTACT_POINT_EMAIL_1: email, perEmailAddress: email },
  }),
  movements: [],
  travellers: [],
});

/** Nobody else of this name can sign in, and nobody changes it. */
export const nameOfMember = (id: string): Plan["name"] =>
  plans().find((plan) => plan.id === id)?.name ?? ["", ""];

export const numberOfMember = (id: string): string => plans().find((plan) => plan.id === id)?.number ?? "";

/** As boarding passes have it, such as "gold". */
export function tierOfMember(id: string): string {
  const { tier } = plans().find((plan) => plan.id === id) ?? {};
  return tier ? nameOfTier(tier).toLowerCase() : "";
}

function profileOf({
  title = "MR",
  name,
  number,
  born,
  home = "GB",
  tier,
  elite = [],
  more,
}: Omit<Plan, "id" | "note">): MemberProfile {
  const [firstName, lastName] = name;
  const email = `${firstName}.${lastName}@example.com`.toLowerCase();
  const birthDate = `${compactDate(born ?? yearsFromToday(-41, { month: 5, day: 17 }))}0000`;
  return {
    PREF_AIR_FREQ_AIRLINE_1_1: "ZQ",
    currentDate: compactDate(new Date()),
    USER_ID: number,
    PREF_AIR_FREQ_NUMBER_1_1: number,
    CONTACT_POINT_EMAIL_1: email,
    title,
    firstName,
    lastName,
    TITLE_1: title,
    FIRST_NAME_1: firstName.toUpperCase(),
    LAST_NAME_1: lastName.toUpperCase(),
    gender: title === "MR" ? "M" : "F",
    birthDate,
    DATE_OF_BIRTH_1: birthDate,
    nationality: home,
    NATIONALITY_1: home,
    ...(home === "GB" && { nationalId: `${number}512` }),
    homCountry: home,
    ...homes[home],
    homStatus: true,
    enrolmentDate: compactDate(yearsFromToday(-Math.max(1, elite.length) - 1, { month: 3, day: 2 })),
    profileCompleteness: 80,
    perEmailAddress: email,
    perEmailPreferred: true,
    perEmailStatus: true,
    cellPhoneIntCode: "+44",
    cellPhoneNumber: "7700900142",
    isPrinciple: true,
    tepCarryForwardAmount: "0",
    ...(tier && tierFields(tier)),
    ...more,
  };
}
