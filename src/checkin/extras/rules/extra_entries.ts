import { infantOf, isInfant } from "#/checkin/journeys/rules/journey_people";
import { priceText } from "#/checkin/service/price_text";
import type { CheckInCatalogueItem } from "#/checkin/service/records/catalogue";
import type { CheckInFlight, CheckInJourney, CheckInTraveler } from "#/checkin/service/records/journeys";
import {
  type CheckInPrice,
  type CheckInUnpaidGroup,
  type CheckInUnpaidItem,
  type CheckInUnpaidSummary,
  hasUnpaidItems,
} from "#/checkin/service/records/unpaid_items";
import { tellingName } from "#/checkin/service/traveller_names";
import { capitalizeWords } from "#/core/capital_letters";
import { usualDecimals } from "#/core/number_texts";
import { withInfant } from "#/core/people_names";
import { settings } from "#/core/settings";
import { ownText } from "#/toolkit/own_text";
import { isLounge } from "#/travel/lists/lounges";
import { flightRoute } from "./flight_route";

/** A seat or a service that somebody has. */
export interface ExtraServiceEntry {
  readonly seatNumber?: string | undefined;
  readonly passenger: string;
  /** The id by which the entry can be taken back, unless it has been paid. */
  readonly unpaidId?: string | undefined;
}

/** What people have on one flight. */
export interface ExtraServiceFlightGroup {
  readonly flightId: string | undefined;
  readonly route: string;
  readonly entries: readonly ExtraServiceEntry[];
}

const groupByFlight = (
  { flights }: CheckInJourney,
  entriesOf: (flight: CheckInFlight) => readonly ExtraServiceEntry[],
): ExtraServiceFlightGroup[] =>
  flights
    .map((flight) => ({ flightId: flight.id, route: flightRoute(flight), entries: entriesOf(flight) }))
    .filter(({ entries }) => entries.length);

export const countEntries = (groups: readonly ExtraServiceFlightGroup[]): number =>
  groups.reduce((sum, { entries }) => sum + entries.length, 0);

const nameOf = (traveller: CheckInTraveler): string => capitalizeWords(tellingName(traveller));

/** The seats of a journey, flight by flight. Infants are named with their adults. */
export const buildSeatEntries = (journey: CheckInJourney): ExtraServiceFlightGroup[] =>
  groupByFlight(journey, ({ id }) =>
    journey.journeyElements.flatMap(({ flightId, travelerId, seat }) => {
      const traveller = journey.travelers.find((one) => one.id === travelerId);
      if (flightId !== id || !seat?.seatNumber || !traveller || isInfant(traveller)) return [];
      const infant = infantOf(traveller, journey);
      const passenger = withInfant(nameOf(traveller), infant && nameOf(infant));
      return { seatNumber: seat.seatNumber, passenger };
    }),
  );

export function buildLoungeEntries(
  journey: CheckInJourney,
  unpaid: CheckInUnpaidSummary,
): ExtraServiceFlightGroup[] {
  const unpaidIds = new Set(itemsOf(unpaid.services).map(({ itemId }) => itemId));
  return groupByFlight(journey, ({ id = "" }) =>
    (journey.services?.byFlights[id] ?? [])
      .filter(({ type }) => isLounge(type))
      .map((service) => {
        const traveller = journey.travelers.find((one) => one.id === service.travelerId);
        return {
          passenger: traveller ? nameOf(traveller) : "",
          unpaidId: unpaidIds.has(service.id) ? service.id : undefined,
        };
      }),
  );
}

/** The ids of the items that can still be taken back. */
export const collectRemovableItemIds = (groups: readonly ExtraServiceFlightGroup[]): string[] =>
  groups.flatMap(({ entries }) => entries.flatMap(({ unpaidId }) => unpaidId ?? []));

export const itemsOf = (group: CheckInUnpaidGroup | undefined): readonly CheckInUnpaidItem[] =>
  (group?.flights ?? []).flatMap(({ items }) => items);

const loungesIn = (group: CheckInUnpaidGroup | undefined): readonly CheckInUnpaidItem[] =>
  itemsOf(group).filter(({ itemType }) => isLounge(itemType));

const sellsLounge = ({ type }: CheckInCatalogueItem): boolean => isLounge(type?.trim().toUpperCase());

/** The first lounge for sale, if it is for anybody. */
export function findLounge(catalogue: readonly CheckInCatalogueItem[]): CheckInCatalogueItem | undefined {
  const lounge = catalogue.find(sellsLounge);
  return lounge?.travelerIds.length ? lounge : undefined;
}

/** Whether something unpaid can't be bought any more, so that nobody can pay before it is taken back. */
export const hasBlockedService = (
  catalogue: readonly CheckInCatalogueItem[],
  { services }: CheckInUnpaidSummary,
): boolean =>
  itemsOf(services).some(({ itemType }) => catalogue.find(({ type }) => type === itemType)?.isBlocked);

/**
 * The text for something that isn't to be paid. It may have been paid for, or never have cost anything. Only the airline knows.
 */
export const nothingDue = (): string => ownText`Included`;

/** What the seats cost. Nothing for what has to be paid, but nobody has said how much. */
export const seatCostText = ({ seats }: CheckInUnpaidSummary): string =>
  seats?.price || hasUnpaidItems({ seats }) ? priceText(seats?.price) : nothingDue();

/** What the lounges cost. Nothing for what has to be paid, but nobody has said how much. */
export function loungeCostText({ services }: CheckInUnpaidSummary): string {
  const prices = loungesIn(services).map(({ price }) => price);
  if (prices.some((price) => !price?.amount)) return "";
  const sum = prices.reduce((total, price) => total + readAmount(price), 0);
  const currency = services?.price?.currency;
  const amount = sum.toFixed(currency ? usualDecimals(currency) : 2);
  return sum ? priceText({ currency, amount }) : nothingDue();
}

/** The amount of a price. What isn't a number counts as nothing. */
export const readAmount = (price: CheckInPrice | undefined): number => Number(price?.amount ?? 0) || 0;

const USUAL_PRICE: CheckInPrice = { currency: settings.homeCurrency, amount: "150.00" };

export function lowestLoungePrice(catalogue: readonly CheckInCatalogueItem[]): string {
  const [lowest] = catalogue
    .filter(sellsLounge)
    .flatMap(({ unitPrices }) => unitPrices.flatMap(({ price }) => (price?.amount ? price : [])))
    .sort((one, other) => readAmount(one) - readAmount(other));
  return priceText(lowest ?? USUAL_PRICE);
}
