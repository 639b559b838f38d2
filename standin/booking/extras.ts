/** Something that people can add to an order, beside its flights. */
export interface Extra {
  readonly code: string;
  readonly category: string;
  readonly name: string;
  /** What one adult pays. */
  readonly dollars: number;
  /** How many of an extra one passenger can have on a flight: as a rule one. For some dishes, nobody has set a limit. */
  readonly limit?: number | "unset";
  /** The code under which an extra is cheaper than usual. */
  readonly discount?: string;
  readonly isForAdults?: boolean;
}

const meal = (code: string, name: string): Extra => ({ code, category: "MEAL", name, dollars: 0 });
const assistance = (code: string, name: string): Extra => ({
  code,
  category: "SPECIALASSISTANCE",
  name,
  dollars: 0,
});

/** In the app's configuration, extra baggage has another code. */
export const BAGGAGE: Extra = { code: "XBAG", category: "BAGGAGE", name: "Extra baggage", dollars: 0 };
export const DOLLARS_PER_KILOGRAM = 4;

export const LOUNGE: Extra = {
  code: "LOUG",
  category: "AIRPORT_SERVICES",
  name: "Lounge access",
  dollars: 48,
};
export const FAST_TRACK: Extra = {
  code: "FAST",
  category: "KELVARA_FASTTRACK_LOUG",
  name: "Fast track",
  dollars: 15,
};
export const RAIL: Extra = {
  code: "KEXP",
  category: "SKORVA_AIRPORT_TRANSFER",
  name: "Train between airport and city",
  dollars: 12,
};
export const HOLD: Extra = { code: "TIME", category: "TIME", name: "Time to think", dollars: 25 };

/** Bundles for all flights of a direction, or for none. */
export const BOUND_BUNDLES: readonly Extra[] = [
  { code: "XBSS", category: "VALUE_BUNDLE", name: "Value bundle", dollars: 35 },
  { code: "SBLO", category: "SUPER_SAVER_BUNDLE", name: "Super saver bundle", dollars: 70 },
];
export const FLIGHT_BUNDLE: Extra = {
  code: "LOEL",
  category: "PREMIUM_BUNDLE",
  name: "Premium bundle",
  dollars: 70,
};

export const MEALS: readonly Extra[] = [
  meal("VGML", "Vegan meal"),
  meal("AVML", "Asian vegetarian meal"),
  meal("MOML", "Halal meal"),
  meal("KSML", "Kosher meal"),
  meal("GFML", "Gluten-free meal"),
  meal("CHML", "Child's meal"),
];
export const INFANT_MEAL: Extra = meal("BBML", "Baby meal");

/**
 * Dishes are chosen before departure, in each cabin from its own menu. Each menu has a dish that has just run out. It is never the
 * cheapest, whose price stands above the menu.
 */
export const ECONOMY_MENU: readonly Extra[] = [
  { code: "EYCH", category: "EYPOML", name: "Grilled chicken with rice", dollars: 14, limit: 3 },
  { code: "EYPA", category: "EYPOML", name: "Pasta with roasted vegetables", dollars: 12 },
  { code: "EYBR", category: "EYPOML", name: "Hot breakfast", dollars: 11 },
  { code: "EYSA", category: "EYPOML", name: "Salmon with new potatoes", dollars: 16, discount: "ONLINE" },
  { code: "EYCU", category: "EYPOML", name: "Chickpea curry", dollars: 12, limit: "unset" },
  { code: "EYCB", category: "EYPOML", name: "Cheese with grapes and bread", dollars: 13 },
  { code: "EYSO", category: "EYPOML", name: "Soup of the day", dollars: 11, limit: 0 },
];
export const BUSINESS_MENU: readonly Extra[] = [
  { code: "BZFI", category: "MEAL_ORDER", name: "Sea bass with fennel", dollars: 0, limit: 3 },
  { code: "BZBE", category: "MEAL_ORDER", name: "Braised beef with root vegetables", dollars: 0 },
  { code: "BZMU", category: "MEAL_ORDER", name: "Mushroom risotto", dollars: 0 },
  { code: "BZLO", category: "MEAL_ORDER", name: "Lobster with saffron", dollars: 24, discount: "ONLINE" },
  { code: "BZAU", category: "MEAL_ORDER", name: "Aubergine with pomegranate", dollars: 0, limit: "unset" },
  { code: "BZLA", category: "MEAL_ORDER", name: "Lamb with apricots", dollars: 0 },
  { code: "BZDU", category: "MEAL_ORDER", name: "Duck with cherries", dollars: 0, limit: 0 },
];

export const ASSISTANCE: readonly Extra[] = [
  assistance("WCHR", "Wheelchair to the gate"),
  assistance("BLND", "Help for blind passengers"),
  assistance("DEAF", "Help for deaf passengers"),
  { ...assistance("SVAN", "Travelling with an assistance dog"), isForAdults: true },
];

/** Passes for the sights of a city, sold to those who fly there. */
export const CITY_PASSES: ReadonlyMap<string, readonly Extra[]> = new Map(
  ["SIN", "BKK", "LHR", "SYD", "ICN"].map((city) => [
    city,
    [
      {
        code: `${city}1`,
        category: `${city}_MULTI_ATTRACTION`,
        name: "Attraction pass for a day",
        dollars: 55,
      },
      {
        code: `${city}3`,
        category: `${city}_MULTI_ATTRACTION`,
        name: "Attraction pass for three days",
        dollars: 120,
      },
    ],
  ]),
);

export const extras: readonly Extra[] = [
  BAGGAGE,
  ...BOUND_BUNDLES,
  FLIGHT_BUNDLE,
  ...ECONOMY_MENU,
  ...BUSINESS_MENU,
  ...MEALS,
  INFANT_MEAL,
  LOUNGE,
  FAST_TRACK,
  RAIL,
  ...ASSISTANCE,
  ...[...CITY_PASSES.values()].flat(),
];
