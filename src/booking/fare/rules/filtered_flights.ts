import type { FareFilterSelection, SortBy, TimeSlot } from "#/booking/fare/records/fare_filter_selection";
import type { BookingDictionaries, DictionaryFlight } from "#/booking/model/dictionaries";
import type { AirBoundGroup, AirBoundOffer, PriceRange } from "#/booking/model/flight_search_response";
import { effectivePrice, lowestUnitPrice, unitAmount } from "./fare_prices";
import { cabinOfFareFamily } from "./offered_cabins";

/** The flights that a choice in the filter leaves, in the order chosen. */
export function sortAndFilterGroups(
  groups: readonly AirBoundGroup[],
  dictionaries: BookingDictionaries | undefined,
  { sort, criteria }: FareFilterSelection,
): readonly AirBoundGroup[] {
  const { stopCounts, departureSlots, arrivalSlots, budget } = criteria;
  const kept = groups
    .filter(
      (group) =>
        (!stopCounts.length || stopCounts.includes(stopCountOf(group))) &&
        isWithin(departureSlots, departureOf(group, dictionaries)) &&
        isWithin(arrivalSlots, arrivalOf(group, dictionaries)),
    )
    .map((group) => withinBudget(group, budget))
    .filter((group) => group !== undefined);
  const order = orders[sort.sortBy];
  return order ? sorted(kept, (group) => order(group, dictionaries)) : kept;
}

/** The records of flights by cabin. A flight that keeps its record isn't drawn again when others come, go or change places. */
const cabinGroups = new WeakMap<AirBoundGroup, Map<string | undefined, AirBoundGroup>>();

/** Flights with their fares in one cabin. A flight without any stays in the list. */
export const groupsOfCabin = (
  groups: readonly AirBoundGroup[],
  cabin: string | undefined,
  dictionaries: BookingDictionaries | undefined,
): readonly AirBoundGroup[] =>
  groups.map((group) => {
    const known = cabinGroups.get(group) ?? new Map<string | undefined, AirBoundGroup>();
    const isOfCabin = ({ fareFamilyCode }: AirBoundOffer) =>
      cabinOfFareFamily(fareFamilyCode, dictionaries) === cabin;
    const narrowed = known.get(cabin) ?? { ...group, airBounds: group.airBounds.filter(isOfCabin) };
    cabinGroups.set(group, known.set(cabin, narrowed));
    return narrowed;
  });

const stopCountOf = ({ boundDetails }: AirBoundGroup): number =>
  Math.max(0, (boundDetails?.segments.length ?? 0) - 1);

/**
 * A choice without a budget that rules nothing out: the filter begins with the highest price of all. It shall hide nothing
 * among the dearer flights of another day either.
 */
export function withoutIdleBudget(
  { sort, criteria }: FareFilterSelection,
  { maximum = Number.POSITIVE_INFINITY }: PriceRange = {},
): FareFilterSelection {
  const { budget = 0 } = criteria;
  return { sort, criteria: { ...criteria, budget: budget > 0 && budget < maximum ? budget : undefined } };
}

function withinBudget(group: AirBoundGroup, budget: number | undefined): AirBoundGroup | undefined {
  if (budget === undefined) return group;
  const airBounds = group.airBounds.filter((airBound) => (unitAmount(airBound) ?? 0) < budget);
  if (!airBounds.length) return undefined;
  return airBounds.length === group.airBounds.length ? group : { ...group, airBounds };
}

const flightOf = (id: string | undefined, dictionaries: BookingDictionaries | undefined) =>
  dictionaries?.flight?.[id ?? ""] as DictionaryFlight | undefined;

const departureOf = ({ boundDetails }: AirBoundGroup, dictionaries: BookingDictionaries | undefined) =>
  clockOf(flightOf(boundDetails?.segments[0]?.flightId, dictionaries)?.departure?.dateTime);

const arrivalOf = ({ boundDetails }: AirBoundGroup, dictionaries: BookingDictionaries | undefined) =>
  clockOf(flightOf(boundDetails?.segments.at(-1)?.flightId, dictionaries)?.arrival?.dateTime);

/** The time in "2027-03-01T06:30", by the clock of the airport and the same on every phone. */
const clockOf = (dateTime: string | undefined): string | undefined =>
  /^\d{4}-\d\d-\d\dT\d\d:\d\d/.exec(dateTime ?? "")?.[0];

function isWithin(slots: readonly TimeSlot[], clock: string | undefined): boolean {
  const time = clock?.slice(11);
  return !slots.length || (time !== undefined && slots.some(({ from, to }) => from <= time && time <= to));
}

type Rank = (group: AirBoundGroup, dictionaries: BookingDictionaries | undefined) => number | undefined;

const minutesOf = (clock: string | undefined) => (clock === undefined ? undefined : Date.parse(`${clock}Z`));

/** The values by which flights are sorted, the lowest first. */
const orders: Readonly<Record<SortBy, Rank | undefined>> = {
  mostRelevant: undefined,
  earliest: (group, dictionaries) => minutesOf(departureOf(group, dictionaries)),
  latest: (group, dictionaries) => {
    const departure = minutesOf(departureOf(group, dictionaries));
    return departure === undefined ? undefined : -departure;
  },
  cheapest: ({ airBounds }) => effectivePrice(lowestUnitPrice(airBounds))?.amount,
  duration: ({ boundDetails }) => boundDetails?.duration ?? 0,
};

/** Items by their ranks. Equal ones keep their order, and those without a rank come last. */
function sorted<Item>(items: readonly Item[], rankOf: (item: Item) => number | undefined): readonly Item[] {
  const ranked = items.map((item) => ({ item, rank: rankOf(item) ?? Number.MAX_VALUE }));
  return ranked.sort((one, other) => one.rank - other.rank).map(({ item }) => item);
}
