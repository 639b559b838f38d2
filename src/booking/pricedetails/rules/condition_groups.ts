import type { AirBound } from "#/booking/model/air_bound";
import type { BookingDictionaries } from "#/booking/model/dictionaries";
import type { FareConditionItem } from "#/booking/model/fare_conditions";
import type { PlaceNames } from "#/booking/shared/flights/place_names";
import { parseApiDateTime } from "#/core/dates/date_texts";
import { type PassengerType, passengerTypes } from "#/travel/lists/passenger_types";
import {
  buildChangeRows,
  buildGeneralInformationRows,
  buildRefundRows,
  type ChangeSubSection,
  ChangeSubSections,
  type FareConditionRow,
} from "./condition_rows";

/** The categories whose texts by the airline are read together. */
export const RAW_GROUPS: readonly (readonly string[])[] = [
  ["penalties", "surcharges"],
  ["change"],
  ["endorsement"],
  ["stopovers", "transfers"],
  ["eligibility", "flightApplication"],
  ["minimumStay", "maximumStay"],
  ["blackouts", "seasonality"],
  ["salesRestrictions"],
  ["travelRestrictions", "miscellaneous"],
];

/** The categories of conditions, in the order in which they first appear. */
export const distinctFareConditionCategories = (items: readonly FareConditionItem[] = []): string[] => [
  ...new Set(items.flatMap(({ category }) => category ?? [])),
];

/** The travellers and the flights that something holds for. */
interface Scope {
  readonly travelerIds?: readonly string[] | undefined;
  readonly flightIds?: readonly string[] | undefined;
}

export interface TypeConditions<Item> {
  readonly type: PassengerType;
  readonly items: readonly Item[];
}

/** The conditions for each type of traveller, told by the first of them that the answer knows. */
export const conditionsByType = <Item extends Scope>(
  items: readonly Item[],
  { traveler = {} }: BookingDictionaries = {},
): TypeConditions<Item>[] =>
  passengerTypes.flatMap((type) => {
    const [id] =
      Object.entries(traveler).find(([, { passengerTypeCode }]) => passengerTypeCode === type) ?? [];
    return id === undefined ? [] : [{ type, items: items.filter((item) => item.travelerIds?.includes(id)) }];
  });

export const itemsOnFlight = <Item extends Scope>(items: readonly Item[], flightId: string): Item[] =>
  items.filter(({ flightIds }) => flightIds?.includes(flightId));

/** The ids of flights by the time at which they leave; those without a date come last. */
export function sortedFlightIds({ flight = {} }: BookingDictionaries = {}): string[] {
  const timeOf = (id: string) =>
    parseApiDateTime(flight[id]?.departure?.dateTime)?.getTime() ?? Number.MAX_VALUE;
  return Object.keys(flight).sort((one, other) => timeOf(one) - timeOf(other));
}

export const fareFamilyCodesByFlight = (bounds: readonly AirBound[]): ReadonlyMap<string, string> =>
  new Map(
    bounds.flatMap(({ flights = [] }) =>
      flights.flatMap(({ id, fareFamilyCode }): [string, string][] =>
        id && fareFamilyCode ? [[id, fareFamilyCode]] : [],
      ),
    ),
  );

const SITUATIONS = [
  undefined,
  "beforeDepartureNoShow",
  "afterDepartureNoShow",
  "beforeDeparture",
  "afterDeparture",
] as const;

/** The conditions of a change or a refund at a certain time. */
export interface SituationConditions {
  /** The time in question. Without one, the conditions are general information. */
  readonly situation: (typeof SITUATIONS)[number];
  readonly parts: readonly ConditionPart[];
}

export interface ConditionPart {
  readonly subSection?: ChangeSubSection;
  readonly rows: readonly FareConditionRow[];
}

/** The conditions of a change or a refund on one flight, by situation. Those that say nothing are left out. */
export const conditionsBySituation = (
  items: readonly FareConditionItem[],
  names: PlaceNames,
): SituationConditions[] =>
  SITUATIONS.flatMap((situation) => {
    const item = items.find((one) => (one.situation || undefined) === situation);
    const parts = item ? partsOf(item, names).filter(({ rows }) => rows.length) : [];
    return parts.length ? [{ situation, parts }] : [];
  });

function partsOf(item: FareConditionItem, names: PlaceNames): ConditionPart[] {
  if (!item.situation) return [{ rows: buildGeneralInformationRows(item, names) }];
  if (item.category === "refund") return [{ rows: buildRefundRows(item, names) }];
  return ChangeSubSections.map((subSection) => ({
    subSection,
    rows: buildChangeRows(item, subSection, names),
  }));
}
