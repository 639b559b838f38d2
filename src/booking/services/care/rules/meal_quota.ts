import type { ExtraServicePageConfig } from "#/booking/config/extra_service_page_config";
import { serviceCode } from "#/booking/model/service_codes";
import type {
  CatalogueService,
  ServiceCatalogue,
  ServiceCatalogueResponse,
} from "#/booking/model/services_catalogue";

type Catalogue = ServiceCatalogueResponse | undefined;

const quotasOn = (catalogue: Catalogue, flightId = ""): ServiceCatalogue | undefined => {
  const flights = catalogue?.dictionaries?.serviceCatalogue;
  return flights && Object.hasOwn(flights, flightId) ? flights[flightId] : undefined;
};

function limitOf(catalogue: Catalogue, meal: CatalogueService) {
  const limits = quotasOn(catalogue, meal.flightIds?.[0])?.services;
  const code = serviceCode(meal);
  return limits && Object.hasOwn(limits, code) ? limits[code] : undefined;
}

/** Whether a meal is offered at all: one without a limit of its own is. */
export function isSpecialMealAvailable(catalogue: Catalogue, meal: CatalogueService): boolean {
  const limit = limitOf(catalogue, meal);
  return !limit || Boolean(limit.quotaLimit);
}

/** How often one passenger can have this meal. */
export const mealQuotaLimit = (catalogue: Catalogue, meal: CatalogueService): number =>
  isSpecialMealAvailable(catalogue, meal) ? (limitOf(catalogue, meal)?.quotaLimit ?? 1) : 0;

interface QuotaSources {
  readonly catalogue: Catalogue;
  /** The category of the meals. It has a quota of its own, which comes first. */
  readonly category?: string;
  /** The quota where the catalogue says nothing. */
  readonly otherwise: number | undefined;
}

/** How many meals one passenger can have on a flight, ordered and special ones together. */
export function mealQuota(
  flightId: string,
  { catalogue, category = "", otherwise = 0 }: QuotaSources,
): number {
  const { categories, categoryGroups } = quotasOn(catalogue, flightId) ?? {};
  return categories?.[category]?.quotaLimit || categoryGroups?.MEALS?.combinedQuotaLimit || otherwise;
}

export const configuredMealQuota = (config: ExtraServicePageConfig | undefined): number | undefined =>
  config?.extraServices?.attributes?.categoryGroups?.attributes?.MEALS?.attributes?.combinedQuotaLimit;

/** The meals that somebody is to have on a flight. */
export interface PassengerMeals {
  readonly quota: number;
  /** How many meals are chosen on the page, and whether the order lacks one of them. */
  readonly chosen: number;
  readonly hasNew: boolean;
  /** The lines of meals that people choose elsewhere. */
  readonly others: readonly string[];
  /** The line that people have agreed to give up of those. */
  readonly agreed: string | undefined;
}

/** The line of the meal that has to go: something new is chosen, there isn't room for both, and people have agreed. */
export const replacedMeal = ({
  quota,
  chosen,
  hasNew,
  others,
  agreed,
}: PassengerMeals): string | undefined =>
  hasNew && chosen + others.length > quota ? others.find((id) => id === agreed) : undefined;

/** How many more meals somebody can have. */
export const roomForMeals = (meals: PassengerMeals): number =>
  meals.quota - meals.chosen - meals.others.length + (replacedMeal(meals) === undefined ? 0 : 1);

/** The airline takes no more than this many different dishes for a passenger on a flight. */
const MOST_DISHES = 2;

interface Dish {
  /** How many portions of the dish somebody has, and how many it allows. */
  readonly count: number;
  readonly limit: number;
  /** How many different dishes somebody has. */
  readonly dishes: number;
}

/** How many portions of a dish somebody can have, beside all their other meals. */
export const mostPortions = (meals: PassengerMeals, { count, limit, dishes }: Dish): number =>
  count || dishes < MOST_DISHES ? Math.min(limit, count + Math.max(0, roomForMeals(meals))) : 0;
