import type { Call } from "../core/call";
import type { Landscape, Thing } from "../design/drawings";
import type { Text } from "../home/local_content";
import { ownedSpecials, special } from "./sellable";
import { shopVouchers } from "./shop_vouchers";
import { voucherSwitches } from "./vouchers_switches";

/** What a voucher is, whoever sells or holds it. */
export interface Voucher {
  readonly id: string;
  readonly name: Text;
  readonly text?: Text;
  /** The price in points. What has no price is for nobody to buy. */
  readonly points?: number;
  readonly pointsBefore?: number;
  readonly picture?: Thing | Landscape;
  readonly category: string;
  readonly isHotDeal?: boolean;
  readonly isBundle?: boolean;
  /** The markets that sell the voucher. Without any, all do. */
  readonly markets?: readonly string[];
  /** The tiers that the voucher is for. Without any, it is for all tiers and for guests. */
  readonly tiers?: readonly string[];
  readonly limit?: number;
  readonly campaign?: number;
  /** How the voucher is used at the till. */
  readonly voucherType: string;
  readonly isQRValidation?: boolean;
  /** The codes of the outlets that take the voucher. */
  readonly places?: readonly string[];
  /** The voucher's codes by their kinds. Without any, it gets a voucher code. */
  readonly codes?: Readonly<Record<string, string>>;
  readonly options?: readonly VoucherOption[];
  readonly order?: { readonly refusal?: string; readonly isSilent?: true; readonly after?: number };
  readonly use?: { readonly refusal?: string; readonly isSilent?: true };
}

export interface VoucherOption {
  readonly id: string;
  readonly name: Text;
  readonly text?: Text;
  readonly points: number;
  readonly redeemed?: number;
  readonly limit?: number;
}

const places = [
  "Harbour",
  "Station",
  "Old Town",
  "Riverside",
  "Market Hall",
  "Castle",
  "Lakeside",
  "Airport",
];
/** What there is to eat and drink, with its price in points. */
const treats = [
  ["coffee", "Café", "cup", 700],
  ["breakfast", "Petit-déjeuner", "plate", 1800],
  ["lunch", "Déjeuner", "plate", 2900],
  ["tea for two", "Thé pour deux", "cup", 1400],
  ["soup of the day", "Soupe du jour", "plate", 1100],
] as const;

const extras = [
  ["", "", 0],
  [" and cake", " et gâteau", 800],
  [" with a newspaper", " et journal", 400],
  [" to take away", " à emporter", -100],
  [" for early birds", " des lève-tôt", -150],
  [" by the window", " près de la fenêtre", 50],
  [" after work", " après le travail", -50],
  [" on Sundays", " du dimanche", 100],
] as const;

/** Vouchers for meals: enough to scroll for a while, each with a name of its own. The first ones are the newest. */
const meals = Array.from({ length: 300 }, (_, place): Voucher => {
  const where = places[place % places.length] as string;
  const [english, french, picture, points] = treats[place % treats.length] as (typeof treats)[number];
  const [more, plus, added] = extras[
    Math.floor(place / (places.length * treats.length))
  ] as (typeof extras)[number];
  return {
    id: `EAT-${place + 1}`,
    name: [`${where} ${english}${more}`, `${french}${plus} chez ${where}`],
    text: [`Valid every day at the ${where} café`, `Valable tous les jours au café ${where}`],
    points: points + added,
    picture,
    category: "eats",
    voucherType: "CODE",
  };
});

export const catalogue: readonly Voucher[] = [
  {
    id: "LOUNGE-1",
    name: ["Lounge visit", "Accès au salon"],
    text: [
      "Three hours in any of our lounges, with a meal",
      "Trois heures dans l'un de nos salons, repas compris",
    ],
    points: 9000,
    pointsBefore: 12_000,
    picture: "lounge",
    category: "travel",
    isHotDeal: true,
    limit: 4,
    campaign: 1,
    voucherType: "CODE",
  },
  {
    id: "SPA-1",
    name: ["A day at the baths with a massage and a light lunch for two", "Une journée aux bains pour deux"],
    text: ["Weekdays only. Please bring your own towels, or hire them there.", "En semaine seulement"],
    points: 14_500,
    pointsBefore: 16_000,
    picture: "coast",
    category: "leisure",
    isHotDeal: true,
    campaign: 1,
    voucherType: "CODE",
  },
  {
    id: "BOAT-1",
    name: ["Harbour cruise", "Croisière dans le port"],
    points: 4200,
    picture: "coast",
    category: "leisure",
    isHotDeal: true,
    markets: ["DOVRANIA"],
    campaign: 1,
    voucherType: "SCAN",
    isQRValidation: true,
    places: ["HARBOUR-PIER"],
  },
  {
    id: "FERRY-1",
    name: ["Ferry to the islands", "Ferry vers les îles"],
    text: ["One way, with a bicycle", "Aller simple, vélo compris"],
    points: 3100,
    picture: "coast",
    category: "travel",
    isHotDeal: true,
    markets: ["NETHERLANDS"],
    campaign: 3,
    voucherType: "CODE",
  },
  {
    id: "SKI-1",
    name: ["Lift pass", "Forfait de ski"],
    text: ["One day on all slopes", "Une journée sur toutes les pistes"],
    points: 6800,
    picture: "mountains",
    category: "travel",
    markets: ["AUSTRIA"],
    campaign: 4,
    voucherType: "CODE",
  },
  {
    id: "GOLD-1",
    name: ["Dinner with the chef", "Dîner avec le chef"],
    text: ["For gold and platinum members", "Pour les membres Gold et Platinum"],
    points: 22_000,
    picture: "plate",
    category: "travel",
    tiers: ["GOLD", "PLATINUM"],
    voucherType: "CODE",
  },
  // A voucher of which nobody has filled in more.
  { id: "MISC-1", name: ["Surprise", "Surprise"], category: "testers", voucherType: "CODE" },
  {
    id: "SHOP-1",
    name: ["Bookshop", "Librairie"],
    text: ["20% off any book", "20 % sur tous les livres"],
    points: 2500,
    picture: "book",
    category: "shops",
    limit: 3,
    campaign: 2,
    voucherType: "CODE",
  },
  {
    id: "BUNDLE-1",
    name: ["Weekend bundle", "Offre week-end"],
    text: ["Lounge, breakfast and a taxi home", "Salon, petit-déjeuner et taxi"],
    points: 15_000,
    picture: "parcel",
    category: "bundles",
    isBundle: true,
    voucherType: "BUNDLE",
  },
  {
    id: "BUNDLE-2",
    name: ["Family bundle", "Offre famille"],
    text: ["Zoo, lunch and ice cream for four", "Zoo, déjeuner et glaces pour quatre"],
    points: 18_000,
    picture: "ticket",
    category: "bundles",
    isBundle: true,
    voucherType: "BUNDLE",
  },
  {
    id: "CONCERT-1",
    name: ["Jazz by the harbour", "Jazz au bord du port"],
    text: ["Two seats on a Friday night", "Deux places, un vendredi soir"],
    points: 5200,
    picture: "ticket",
    category: "concerts",
    voucherType: "CODE",
  },
  {
    id: "CONCERT-2",
    name: ["An evening with the city orchestra", "Une soirée avec l'orchestre de la ville"],
    text: ["Any concert of the season", "Tous les concerts de la saison"],
    points: 7400,
    picture: "ticket",
    category: "concerts",
    voucherType: "CODE",
  },
  ...shopVouchers,
  ...special,
  ...meals,
];

/** Countries that the airline flies to. */
export const markets = [
  { code: "DOVRANIA", country: "DV", colours: ["#14694a", "#ffffff", "#c8463c"] },
  { code: "NETHERLANDS", country: "NL", colours: ["#ad1d25", "#ffffff", "#1e4785"] },
  { code: "AUSTRIA", country: "AT", colours: ["#c8102e", "#ffffff", "#c8102e"] },
] as const;

/** A campaign of the shop. Each market has its own, and the first one belongs to all. */
interface Campaign {
  readonly id: number;
  readonly name: Text;
  readonly picture: string;
  readonly market?: string;
}

export const campaigns: readonly Campaign[] = [
  { id: 1, name: ["Treat yourself", "Faites-vous plaisir"], picture: "coast" },
  { id: 2, name: ["Rainy days", "Jours de pluie"], picture: "city", market: "DOVRANIA" },
  { id: 3, name: ["Island summer", "Un été sur les îles"], picture: "mountains", market: "NETHERLANDS" },
  { id: 4, name: ["First snow", "Premières neiges"], picture: "mountains", market: "AUSTRIA" },
];

const tabs = [
  { title: ["Hot deals", "Bons plans"], icon: "flame", filter: { category: "", tag: "HOTDEALS", type: "" } },
  { title: ["Eat and drink", "Boire et manger"], icon: "cup", filter: { category: "eats" } },
  { title: ["Shops", "Boutiques"], icon: "bag", filter: { category: "shops" } },
  { title: ["Bundles", "Offres groupées"], icon: "parcel", filter: { category: "bundles", type: "BUNDLE" } },
  { title: ["Concerts", "Concerts"], icon: "note", filter: { category: "concerts" } },
  { title: ["For testers", "Pour les testeurs"], icon: "tools", filter: { category: "testers" } },
] as const satisfies readonly { title: Text; icon: string; filter: object }[];

/** The tabs of the shop. Whoever tries the app meets no vouchers that fail, unless a switch of the desk brings them. */
export const tabsFor = (call: Call) =>
  tabs.filter(({ icon }) => icon !== "tools" || call.memory(voucherSwitches).failingVouchers);

/** The voucher with an id, also when it isn't sold, or when the id is that of one of its options. */
export const voucherOf = (id: string): Voucher | undefined =>
  [...catalogue, ...ownedSpecials].find(
    (voucher) => voucher.id === id || voucher.options?.some((option) => option.id === id),
  );
