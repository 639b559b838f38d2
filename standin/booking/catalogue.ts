import type { OrderService } from "#/booking/model/order_lines";
import type {
  CatalogueDictionaries,
  CatalogueService,
  ServiceCatalogue,
  ServiceParameter,
  ServicePrice,
} from "#/booking/model/services_catalogue";
import type { BookingTraveler } from "#/booking/model/traveler";
import { tierOfNumber } from "../member/first_members";
import { HUB } from "../timetable/airports";
import type { Flight } from "../timetable/flights";
import { opensLounges } from "../trips/bookings";
import { bringsLounge, worthOf } from "./bundles";
import {
  ASSISTANCE,
  BAGGAGE,
  BOUND_BUNDLES,
  BUSINESS_MENU,
  CITY_PASSES,
  DOLLARS_PER_KILOGRAM,
  ECONOMY_MENU,
  type Extra,
  extras,
  FAST_TRACK,
  FLIGHT_BUNDLE,
  HOLD,
  INFANT_MEAL,
  LOUNGE,
  MEALS,
  RAIL,
} from "./extras";
import { amountIn, type Offer } from "./fares";
import type { Order } from "./orders";
import { currencyOfSale, dictionariesOf } from "./served_bounds";

const DAY = 24 * 3_600_000;

type Buyer = Pick<Order, "travelers" | "offers" | "lastName">;
type Holder = Buyer & Pick<Order, "heldUntil">;

/** What an order can still take: always the same services with the same ids. */
export function catalogueOf({ travelers, offers, lastName, heldUntil }: Holder): CatalogueService[] {
  const trouble = lastName.toUpperCase();
  const currency = currencyOfSale(offers);
  const [infants, others] = [true, false].map((isInfant) =>
    travelers.filter(({ passengerTypeCode }) => (passengerTypeCode === "INF") === isInfant),
  ) as [BookingTraveler[], BookingTraveler[]];
  const flights = offers.flatMap(({ journey }) => journey.flights);
  const adults = others.filter(({ passengerTypeCode }) => passengerTypeCode === "ADT");
  const service = (extra: Extra, on: readonly Flight[], details: ServiceDetails = {}) =>
    serviceOf(extra, on, extra.isForAdults ? adults : others, currency, details);
  const forEachFlight = (extra: Extra, on: readonly Flight[] = flights) =>
    on.map((flight) => service(extra, [flight]));
  // Only on its own flights, the airline gives away seats, and its crews can see to what somebody needs.
  const ownFlights = flights.filter(({ operator }) => operator === "own");
  // In better cabins, all that a bundle brings comes with the ticket.
  const bundlesOf = (bundle: Extra) => {
    const buyers = bringsLounge(bundle.code) ? others.filter((one) => !hasLoungeCard(one)) : others;
    if (!buyers.length) return [];
    return offers
      .filter(({ family }) => family.cabin === "economy")
      .flatMap(({ journey }) =>
        journey.flights
          .filter((flight) => ownFlights.includes(flight))
          .map((flight) =>
            serviceOf(bundle, [flight], buyers, currency, {
              discount: "BUNDLE",
              worth: (isChild) => worthOf(bundle.code, journey.flights.length, isChild),
            }),
          ),
      );
  };

  return [
    ...offers.flatMap(({ journey }) =>
      weightsOn(journey.flights).map((weight) => service(BAGGAGE, journey.flights, weight)),
    ),
    ...BOUND_BUNDLES.flatMap((bundle) =>
      trouble === "UNBUNDLED" ? bundlesOf(bundle).slice(0, -1) : bundlesOf(bundle),
    ),
    ...bundlesOf(FLIGHT_BUNDLE),
    ...offers.flatMap(({ journey, family }) =>
      (family.cabin === "economy" ? ECONOMY_MENU : BUSINESS_MENU).flatMap((dish) =>
        forEachFlight(dish, journey.flights),
      ),
    ),
    ...(trouble === "OFFMENU" ? MEALS.slice(1) : MEALS).flatMap((dish) => forEachFlight(dish, ownFlights)),
    ...(infants.length
      ? ownFlights.map((flight) => serviceOf(INFANT_MEAL, [flight], infants, currency))
      : []),
    ...offers
      .flatMap(({ journey, family }) => journey.flights.map((flight) => ({ flight, family })))
      // The last of several flights has none.
      .slice(0, Math.max(1, flights.length - 1))
      .map(({ flight, family }) =>
        service(
          LOUNGE,
          [flight],
          family.cabin === "economy" ? { discount: "ONLINE", isFreeFor: hasLoungeCard } : { dollars: 0 },
        ),
      ),
    ...forEachFlight(
      FAST_TRACK,
      flights.filter(({ departure }) => departure.airport === HUB),
    ),
    ...offers.flatMap(({ journey }) => forEachFlight(RAIL, flightsAtHub(journey.flights))),
    // Nobody needs a city pass at home.
    ...offers
      .filter((offer) => arrivalOf(offer)[0]?.arrival.airport !== flights[0]?.departure.airport)
      .flatMap((offer) => cityPassesOf(offer).flatMap((pass) => forEachFlight(pass, arrivalOf(offer)))),
    ...ASSISTANCE.flatMap((help) => forEachFlight(help, ownFlights)),
    ...(isHoldSold(flights, heldUntil)
      ? [
          service(HOLD, flights, {
            parameters: [{ code: "expiryDateTime", value: new Date(heldUntil).toISOString() }],
          }),
        ]
      : []),
  ].map((entry, displayOrder) => ({ ...entry, displayOrder }));
}

/** Nobody pays for time to think who has to pay for the flight on the same day anyway. */
const isHoldSold = ([first]: readonly Flight[], heldUntil: number): boolean =>
  first !== undefined && first.departure.at > heldUntil + DAY;

/** Some people ordered meals of which one is no longer offered, as their last name asks for. */
export function firstServices({ travelers, offers, lastName }: Buyer): OrderService[] {
  const flightId = offers[0]?.journey.flights[0].id;
  if (lastName.toUpperCase() !== "OFFMENU" || !flightId) return [];
  return MEALS.slice(0, 2).map(({ code, name }, place) => ({
    id: `MEAL-${place}`,
    type: code,
    travelerId: travelers[place]?.id ?? travelers[0]?.id,
    quantity: 1,
    flightIds: [flightId],
    statusCode: "HK",
    isChargeable: false,
    descriptions: [
      { type: "shortText", content: code },
      { type: "longText", content: name },
    ],
  }));
}

const hasLoungeCard = ({ frequentFlyerCard }: BookingTraveler): boolean =>
  opensLounges({ tier: tierOfNumber(frequentFlyerCard?.cardNumber) });

interface ServiceDetails {
  readonly dollars?: number;
  readonly isFreeFor?: (traveler: BookingTraveler) => boolean;
  readonly discount?: string;
  readonly parameters?: ServedParameter[];
  /** What all that comes with it would cost by itself, in dollars. */
  readonly worth?: (isChild: boolean) => readonly number[];
}

/** The engine writes limits as texts. */
type ServedParameter = Omit<ServiceParameter, "minVal" | "maxVal"> & { minVal?: string; maxVal?: string };

/** Extra baggage in steps of 5 kg, cheaper than at the airport: up to 40 kg, with a partner up to 23, and none by train. */
function weightsOn(flights: readonly Flight[]): ServiceDetails[] {
  const operators = flights.map(({ operator }) => operator);
  if (operators.includes("rail")) return [];
  const most = operators.includes("partner") ? 23 : 40;
  return Array.from({ length: Math.ceil(most / 5) }, (_, step) =>
    weightFrom(step * 5 + 1, Math.min(most, step * 5 + 5)),
  );
}

function weightFrom(from: number, to: number): ServiceDetails {
  return {
    dollars: to * DOLLARS_PER_KILOGRAM,
    discount: "ONLINE",
    parameters: [
      { code: "WVAL", minVal: String(from), maxVal: String(to), requirementLevel: "mandatory" },
      { code: "PVAL", value: "1", requirementLevel: "mandatory" },
    ],
  };
}

const flightsAtHub = (flights: readonly Flight[]): readonly Flight[] =>
  flights.filter(
    ({ departure, arrival }, place) =>
      (place === 0 && departure.airport === HUB) || (place === flights.length - 1 && arrival.airport === HUB),
  );

const arrivalOf = ({ journey }: Offer): readonly Flight[] => journey.flights.slice(-1);

const cityPassesOf = (offer: Offer): readonly Extra[] =>
  CITY_PASSES.get(arrivalOf(offer)[0]?.arrival.airport.code ?? "") ?? [];

function serviceOf(
  { code, name, dollars: usual, discount: reduction }: Extra,
  flights: readonly Flight[],
  travelers: readonly BookingTraveler[],
  currency: string,
  {
    dollars = usual,
    discount = reduction,
    parameters = [],
    isFreeFor = () => false,
    worth,
  }: ServiceDetails = {},
): CatalogueService {
  const flightIds = flights.map(({ id }) => id);
  const idsOf = (group: readonly BookingTraveler[]) => group.flatMap(({ id }) => id ?? []);
  const travelerIds = idsOf(travelers);
  // Whoever pays the same is in one group.
  const paying = travelers.filter((traveler) => !isFreeFor(traveler));
  const [children, others] = [true, false].map((isChild) =>
    paying.filter(({ passengerTypeCode }) => (passengerTypeCode === "CHD") === isChild),
  ) as [BookingTraveler[], BookingTraveler[]];
  const groups = [
    { travelerIds: idsOf(travelers.filter(isFreeFor)), price: priceOf(0, currency, undefined) },
    { travelerIds: idsOf(others), price: priceOf(dollars, currency, discount, worth?.(false)) },
    { travelerIds: idsOf(children), price: priceOf(dollars * 0.75, currency, discount, worth?.(true)) },
  ].filter((group) => group.travelerIds.length);
  const weight = parameters.find(({ maxVal }) => maxVal)?.maxVal ?? "";
  return {
    id: `${code}${weight}:${flightIds.join("+")}`,
    descriptions: [
      { type: "shortText", content: code },
      { type: "longText", content: name },
    ],
    quantity: 1,
    quotaStatus: "available",
    tags: [],
    // Parameters go as texts, which is how the app reads them.
    parameters: parameters as ServiceParameter[],
    flightIds,
    travelerIds,
    oncePerPassengerPerFlight: true,
    prices: {
      unitPrices: groups.map(({ price, ...group }) => ({ ...group, prices: [price] })),
      totalPrices: [
        sumOf(
          groups.flatMap((group) => group.travelerIds.map(() => group.price)),
          currency,
        ),
      ],
    },
  };
}

function priceOf(
  dollars: number,
  currencyCode: string,
  discount: string | undefined,
  usual: readonly number[] = [dollars * 1.25],
): ServicePrice {
  const total = amountIn(currencyCode, dollars);
  const originalTotal = usual.reduce((sum, part) => sum + amountIn(currencyCode, part), 0);
  return {
    base: total,
    currencyCode,
    total,
    totalTaxes: 0,
    ...(discount && { discount: { originalTotal, discountCode: discount, discountCodes: [discount] } }),
  };
}

const sumOf = (prices: readonly ServicePrice[], currencyCode: string): ServicePrice => {
  const total = prices.reduce((sum, price) => sum + (price.total ?? 0), 0);
  const originalTotal = prices.reduce((sum, { discount }) => sum + (discount?.originalTotal ?? 0), 0);
  const { discount } = prices[0] ?? {};
  return {
    base: total,
    currencyCode,
    total,
    totalTaxes: 0,
    ...(discount && { discount: { ...discount, originalTotal } }),
  };
};

const limits = (entries: readonly (readonly [code: string, limit: number])[]) =>
  Object.fromEntries(entries.map(([code, quotaLimit]) => [code, { quotaLimit }]));

const mealLimits = limits(
  extras
    .filter(({ category }) => /MEAL|EYPOML/.test(category))
    .flatMap(({ code, limit = 1 }) => (limit === "unset" ? [] : [[code, limit] as const])),
);

/** The longer a flight, the more meals a passenger can have on it, of which one is a special one. */
function quotasOn({ minutes }: Flight): ServiceCatalogue {
  const combinedQuotaLimit = minutes < 240 ? 1 : minutes < 600 ? 2 : 3;
  return {
    services: mealLimits,
    categories: limits([
      ["MEAL", 1],
      ["MEAL_ORDER", combinedQuotaLimit],
      ["EYPOML", combinedQuotaLimit],
    ]),
    categoryGroups: { MEALS: { combinedQuotaLimit } },
  };
}

export function catalogueDictionaries({ offers }: Buyer, language: string): CatalogueDictionaries {
  const { flight = {}, currency } = dictionariesOf(offers, language);
  return {
    flight,
    currency,
    discount: Object.fromEntries(
      ["ONLINE", "BUNDLE"].map((code) => [code, { airlineCode: "ZQ", isPromotion: true }]),
    ),
    serviceCatalogue: Object.fromEntries(
      offers.flatMap(({ journey }) => journey.flights.map((one) => [one.id, quotasOn(one)])),
    ),
  };
}
