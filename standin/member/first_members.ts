import type { MemberProfile } from "#/member/session/member_profile";
import type { SavedTraveller } from "#/member/travellers/saved_travellers";
import { compactDate, yearsFromToday } from "./dates";
import { everybody, firstTravellers, type Relative } from "./first_travellers";
import { type FlownTrip, flownTrips } from "./flown_trips";
import { type PointsAccount, tierYear } from "./points";
import { pointsHistory } from "./points_history";
import { beyondTier, complimentaryFields, nameOfTier, type Tier, tierEndFields, tierFields } from "./tiers";

export interface Member extends PointsAccount {
  /** The subject of the member's tokens. */
  readonly id: string;
  /** What this member is good for. */
  readonly note: string;
  /** The member's profile; change it in place. What it tells of points isn't in here: that follows from `movements`. */
  readonly profile: MemberProfile;
  readonly travellers: SavedTraveller[];
  /**
   * Whether the member has no trips, travellers, vouchers or answers. What is empty isn't in what the services tell of them.
   */
  readonly hasNothing?: boolean | undefined;
  readonly trouble?: "profile fails" | "tokens end soon" | "renewal refused" | "slow";
}

interface Plan extends Person, Pick<Member, "id" | "note" | "trouble" | "hasNothing"> {
  readonly number: string;
  readonly phone: readonly [code: `+${number}`, number: string];
  /** Where somebody is a citizen, if not where they live. */
  readonly nationality?: string;
  readonly tier?: Tier;
  /** The elite points of each year, the current one first. Without any, nothing was ever earned or spent. */
  readonly elite?: readonly number[];
  readonly travellers?: readonly Relative[];
  /** How many days ago friends have joined whom this member had invited. */
  readonly friends?: readonly number[];
  readonly more?: MemberProfile;
}

/** What somebody tells of themselves who joins. */
interface Person {
  readonly title: "MR" | "MRS" | "MS" | "MISS";
  readonly name: readonly [first: string, last: string];
  readonly born: Date;
  readonly home: readonly [country: string, street: string, city: string, postcode: string, state?: string];
}

/** The members with whom the airline opens. The first one is filled in at the sign-in. */
const plans = (): readonly Plan[] => [
  {
    id: "gold",
    note: "Gold, with a complete profile, three travellers and a co-branded card",
    title: "MS",
    name: ["Imogen", "Ashworth"],
    number: "800214776",
    born: bornOn(41, 5, 17),
    home: ["GB", "14 Harbour Row", "Brighton", "BN1 4AL"],
    phone: ["+44", "7700900142"],
    tier: "GOLD",
    elite: [71, 64, 66, 62],
    travellers: ["Daniel", "Freya", "Arlo"],
    friends: [130, 220, 310],
    more: {
      homAddressLine2: "Flat 3",
      passportNumber: "533018812",
      passportExpiryDate: `${compactDate(yearsFromToday(5, { month: 6, day: 30 }))}0000`,
      issuanceCountry: "GB",
      cobrandCards: [{ coBrand: "Corvessa", codeOfCard: "CRV1", cardType: "P", isPrinciple: true }],
    },
  },
  {
    id: "blue",
    note: "Blue, without travellers",
    title: "MR",
    name: ["Tom", "Okafor"],
    number: "800377120",
    born: bornOn(29, 9, 3),
    home: ["GB", "22 Mill Lane", "Leeds", "LS6 2QT"],
    phone: ["+44", "7700900381"],
    tier: "BLUE",
    elite: [0, 0, 13],
  },
  {
    id: "silver",
    note: "Silver, and today is the birthday",
    title: "MS",
    name: ["Clémence", "Vidal"],
    number: "800391558",
    born: yearsFromToday(-34),
    home: ["FR", "3 rue des Tanneurs", "Lyon", "69002"],
    phone: ["+33", "639980417"],
    tier: "SILV",
    elite: [38, 41, 33],
    travellers: ["Zoë"],
    more: {
      cobrandCards: [{ coBrand: "Corvessa", codeOfCard: "CRV2", cardType: "S", isPrinciple: false }],
    },
  },
  {
    id: "platinum",
    note: "Platinum for life, with eight travellers",
    title: "MR",
    name: ["Rajan", "Sutherland"],
    number: "800100093",
    born: bornOn(58, 1, 26),
    home: ["GB", "8 Vine Court", "London", "SE1 7KD"],
    phone: ["+44", "7700900618"],
    tier: "PLAT",
    elite: [164, 210, 188, 175],
    travellers: everybody,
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
      spouseProfile: companion("Elena", "MRS", "800100094", "+1 5035550142"),
    },
  },
  {
    id: "complimentary",
    note: "Blue, with complimentary gold and a date of birth without a time",
    title: "MRS",
    name: ["Hanne", "Lindqvist"],
    number: "800455031",
    born: bornOn(52, 11, 3),
    home: ["SE", "Skeppargatan 8", "Stockholm", "114 52"],
    phone: ["+46", "701740612"],
    tier: "BLUE",
    elite: [8, 8],
    travellers: ["Ian", "Margaret"],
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
    born: bornOn(55, 7, 9),
    home: ["US", "410 Alder Street", "Portland", "97205", "OR"],
    phone: ["+1", "5035550142"],
    tier: "PLAT",
    elite: [0, 0, 0, 0],
    travellers: ["Priya"],
    more: {
      isPrinciple: false,
      isSpouse: true,
      spouseProfile: companion("Rajan", "MR", "800100093", "+44 7700900618"),
    },
  },
  {
    id: "seventeen",
    note: "Seventeen until tomorrow",
    title: "MR",
    name: ["Noah", "Brandt"],
    number: "800512840",
    born: new Date(yearsFromToday(-18).getTime() + 86_400_000),
    home: ["GB", "5 Castle Meadow", "Norwich", "NR1 3DH"],
    phone: ["+44", "7700900724"],
    tier: "BLUE",
    elite: [2],
  },
  {
    id: "cases",
    note: "Gold, with a booking for each thing that can become of one, and an order of points in each status",
    title: "MS",
    name: ["Harriet", "Ashworth"],
    number: "800600018",
    born: bornOn(63, 10, 1),
    home: ["GB", "19 Station Approach", "Lewes", "BN7 2UP"],
    phone: ["+44", "7700900218"],
    tier: "GOLD",
    elite: [0, 0, 64],
  },
  {
    id: "no-tier",
    note: "Without a tier, a postcode or a choice of interests",
    title: "MS",
    name: ["Aoife", "Byrne"],
    number: "800600011",
    born: bornOn(37, 2, 14),
    home: ["IE", "27 Quay Street", "Galway", ""],
    phone: ["+353", "209103344"],
  },
  {
    id: "no-profile",
    note: "Can't sign in: the profile can't be fetched",
    trouble: "profile fails",
    title: "MR",
    name: ["Victor", "Mäkinen"],
    number: "800600012",
    born: bornOn(46, 12, 6),
    home: ["GB", "61 Fore Street", "Exeter", "EX4 3AN"],
    phone: ["+44", "7700900267"],
  },
  {
    id: "short",
    note: "The first tokens last two minutes; lives in a country that no list knows, and has a card without a picture",
    trouble: "tokens end soon",
    title: "MR",
    name: ["Marek", "Nowak"],
    number: "800600013",
    born: bornOn(33, 8, 21),
    home: ["ZZ", "17 Wharf Road", "Bristol", "BS1 6JP"],
    phone: ["+44", "7700900533"],
    nationality: "GB",
    tier: "SILV",
    elite: [21, 36, 31],
    travellers: ["Zoë"],
    more: { isSpecialCard: true },
  },
  {
    id: "refused",
    note: "Signed out after two minutes: the renewal is refused; titled like a child",
    trouble: "renewal refused",
    title: "MISS",
    name: ["Ines", "Duarte"],
    number: "800600014",
    born: bornOn(44, 4, 30),
    home: ["GB", "9 Orchard Hill", "Cardiff", "CF10 2EF"],
    phone: ["+44", "7700900805"],
    tier: "GOLD",
    elite: [64, 70, 61],
    travellers: ["Daniel"],
    more: { isSpecialCard: true },
  },
  {
    id: "slow",
    note: "Every answer takes five seconds",
    trouble: "slow",
    title: "MR",
    name: ["Callum", "Reid"],
    number: "800600015",
    born: bornOn(39, 10, 12),
    home: ["GB", "30 Dean Terrace", "Reading", "RG1 7QU"],
    phone: ["+44", "7700900459"],
    tier: "GOLD",
    elite: [66, 62],
    travellers: ["Margaret", "Arlo"],
  },
  {
    id: "frequent",
    note: "Gold, with trips for months to come, more than fit into a list",
    title: "MS",
    name: ["Priya", "Nair"],
    number: "800600016",
    born: bornOn(48, 6, 5),
    home: ["GB", "112 Park Crescent", "London", "W1B 1AB"],
    phone: ["+44", "7700900976"],
    tier: "GOLD",
    elite: [66, 91],
  },
  {
    id: "new",
    note: "Has just joined and has nothing at all, and whatever is empty is left out of the answers",
    hasNothing: true,
    title: "MS",
    name: ["Ottilie", "Marr"],
    number: "800600017",
    born: bornOn(26, 3, 19),
    home: ["GB", "4 Abbey Walk", "York", "YO1 8NZ"],
    phone: ["+44", "7700900590"],
    tier: "BLUE",
  },
];

function companion(
  firstName: string,
  title: string,
  membershipId: string,
  phone: string,
): MemberProfile["spouseProfile"] {
  const [countryCallingCode = "", number = ""] = phone.split(" ");
  return {
    email: `${firstName}.sutherland@example.com`.toLowerCase(),
    phone: { countryCallingCode, number },
    name: { firstName, lastName: "Sutherland", title },
    membershipId,
  };
}

/** Who can sign in when the airline opens for a browser. */
export const firstMembers = (): Member[] =>
  plans().map(({ id, note, trouble, hasNothing, travellers = [], ...plan }) => ({
    id,
    note,
    trouble,
    hasNothing,
    profile: profileOf({ nationality: plan.home[0], ...plan }),
    movements: pointsHistory(id, tripsOf({ id, ...plan }), !!plan.more?.cobrandCards, plan.friends),
    tierYearFrom: tierYear().from.getTime(),
    travellers: firstTravellers(id, plan.name[1], plan.nationality ?? plan.home[0], travellers),
  }));

const tripsOf = ({ id, home: [country], elite = [] }: Pick<Plan, "id" | "home" | "elite">): FlownTrip[] =>
  flownTrips(id, country, elite);

/** Where members were before the airline opened for a browser. */
export const allFlownTrips = (): (FlownTrip & { readonly member: string })[] =>
  plans().flatMap((plan) => tripsOf(plan).map((trip) => ({ ...trip, member: plan.id })));

export interface Newcomer extends Person {
  readonly email: string;
}

/** A member who has just joined: they are what they have typed, and have nothing yet. */
export const newMember = (number: string, { email, ...person }: Newcomer): Member => ({
  id: `joined ${number}`,
  note: "Has joined at the sign-in",
  profile: {
    ...profileOf({ ...person, number, tier: "BLUE" }),
    ...emailFields(email),
  },
  movements: [],
  tierYearFrom: Date.now(),
  travellers: [],
});

/** The name that a member had when the airline opened for a browser. */
export const nameOfMember = (id: string): Plan["name"] =>
  plans().find((plan) => plan.id === id)?.name ?? ["", ""];

export const numberOfMember = (id: string): string => plans().find((plan) => plan.id === id)?.number ?? "";

/** The tier of a member as boarding passes have it, such as "gold". */
export const tierOfMember = (id: string): string => tierOfNumber(numberOfMember(id));

export function tierOfNumber(number: string | undefined): string {
  const { tier } = plans().find((plan) => plan.number === number) ?? {};
  return tier ? nameOfTier(tier).toLowerCase() : "";
}

/** How somebody can be reached who has booked. */
export function contactOfMember(id: string) {
  const { phone: [code = "", number = ""] = [], name = ["", ""] } =
    plans().find((plan) => plan.id === id) ?? {};
  return { email: emailOf(name), phone: { countryCode: code.slice(1), number } };
}

/** A profile has the address twice. */
export const emailFields = (email: string | undefined): MemberProfile => ({
  CONTACT_POINT_EMAIL_1: email,
  perEmailAddress: email,
});

/** Addresses have no accents, whatever the name. */
const emailOf = (name: Plan["name"]): string =>
  `${name.join(".").normalize("NFD").replace(/\p{M}/gu, "")}@example.com`.toLowerCase();

const bornOn = (age: number, month: number, day: number): Date => yearsFromToday(-age, { month, day });

function profileOf({
  title,
  name,
  number,
  born,
  home: [country, street, city, postcode, homState],
  phone,
  nationality,
  tier,
  elite = [],
  more,
}: Omit<Plan, "id" | "note" | "phone"> & Partial<Pick<Plan, "phone">>): MemberProfile {
  const [firstName, lastName] = name;
  const birthDate = `${compactDate(born)}0000`;
  return {
    PREF_AIR_FREQ_AIRLINE_1_1: "ZQ",
    currentDate: compactDate(new Date()),
    USER_ID: number,
    PREF_AIR_FREQ_NUMBER_1_1: number,
    ...emailFields(emailOf(name)),
    title,
    firstName,
    lastName,
    TITLE_1: title,
    FIRST_NAME_1: firstName.toUpperCase(),
    LAST_NAME_1: lastName.toUpperCase(),
    gender: title === "MR" ? "M" : "F",
    birthDate,
    DATE_OF_BIRTH_1: birthDate,
    ...(nationality && { nationality, NATIONALITY_1: nationality }),
    homCountry: country,
    homAddressLine1: street,
    homCity: city,
    homZipCode: postcode,
    ...(homState && { homState }),
    homStatus: true,
    enrolmentDate: compactDate(
      elite.length ? yearsFromToday(-elite.length - 1, { month: 3, day: 2 }) : new Date(),
    ),
    perEmailPreferred: true,
    perEmailStatus: true,
    ...(phone && { cellPhoneIntCode: phone[0], cellPhoneNumber: phone[1] }),
    isPrinciple: true,
    tepCarryForwardAmount: String(tier ? beyondTier(tier, elite[1]) : 0),
    tepCarryForwardYear: String(new Date().getFullYear()),
    // Whoever has just joined has a whole year to reach the next tier.
    ...(tier && { ...tierFields(tier), ...tierEndFields(elite.length ? tierYear().to : yearsFromToday(1)) }),
    ...more,
  };
}
