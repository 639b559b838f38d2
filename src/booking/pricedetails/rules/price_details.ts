import type { AirBound } from "#/booking/model/air_bound";
import type { CartResponse } from "#/booking/model/cart";
import type { BookingDictionaries } from "#/booking/model/dictionaries";
import type { ExtraLines } from "#/booking/model/extra_lines";
import type { ExtraServiceConfigData } from "#/booking/model/extra_service_config";
import type { OrderDetailsResponse } from "#/booking/model/order";
import { type ExtraCategory, orderExtras } from "#/booking/model/order_extras";
import { cardFeeOf, cartBounds, defaultPriceEntry } from "#/booking/model/order_facts";
import type { DetailedPrice } from "#/booking/model/prices";
import type { BookingTraveler } from "#/booking/model/traveler";
import { passengerTypes } from "#/travel/lists/passenger_types";

/** The price of the flights for each traveller of one type. */
export interface TypePrice {
  /** The code of a `PassengerType`, or whatever else the engine says. */
  readonly type: string;
  readonly count: number;
  readonly price: DetailedPrice;
}

/** The parts of a trip's price. `tripCost` has the totals. */
export interface PriceDetailsData {
  readonly travelers: readonly BookingTraveler[];
  /** The prices by type of traveller, in the order in which people read them. */
  readonly typePrices: readonly TypePrice[];
  readonly dictionaries: BookingDictionaries | undefined;
  readonly bounds: readonly AirBound[];
  /** The extras in the order of their tiles; a cart has none. */
  readonly extras: readonly ExtraCategory[];
  readonly serviceConfig: ExtraServiceConfigData | undefined;
  /** The part of an insurance that the airline earns, in per cent. */
  readonly insuranceCommission: number | undefined;
}

export function buildCartPriceDetails({ data, dictionaries }: CartResponse): PriceDetailsData {
  const travelers = data.travelers ?? [];
  const unitPrices = data.airOffers?.[0]?.offerItems?.[0]?.prices?.unitPrices ?? [];
  return {
    travelers,
    typePrices: typePricesOf(
      unitPrices.map(({ travelerIds, prices }) => ({ travelerIds, price: prices?.[0] })),
      travelers,
    ),
    dictionaries,
    bounds: cartBounds(data),
    extras: [],
    serviceConfig: undefined,
    insuranceCommission: undefined,
  };
}

/** The things that the booking knows, and without which an order doesn't say all. */
interface OrderSurroundings {
  readonly serviceConfig: ExtraServiceConfigData | undefined;
  /** The insurances that people pay for, whether the order holds them already or not. */
  readonly insurances: ExtraLines["insurances"];
  readonly insuranceCommission: number | undefined;
}

export function buildOrderPriceDetails(
  { data, dictionaries }: OrderDetailsResponse,
  { serviceConfig, insurances, insuranceCommission }: OrderSurroundings,
): PriceDetailsData {
  const travelers = data.travelers ?? [];
  const unitPrices = data.prices?.unitPrice ?? [];
  return {
    travelers,
    typePrices: typePricesOf(
      unitPrices.map(({ travelerIds, prices }) => ({ travelerIds, price: defaultPriceEntry(prices?.[0]) })),
      travelers,
    ),
    dictionaries,
    bounds: data.airBounds,
    extras: orderExtras({ ...data, insurances }, serviceConfig)
      // The total is without the fee for a hold.
      .filter(({ code }) => code !== "TIME")
      .sort((one, other) => placeOf(one) - placeOf(other)),
    serviceConfig,
    insuranceCommission,
  };
}

const placeOf = ({ config }: ExtraCategory): number => config?.displayPriority ?? 999;

interface UnitPrice {
  readonly travelerIds: readonly string[] | undefined;
  readonly price: DetailedPrice | undefined;
}

/** The prices by type of traveller. Of two for the same type, the later one counts. Types that nobody knows come first. */
function typePricesOf(unitPrices: readonly UnitPrice[], travelers: readonly BookingTraveler[]): TypePrice[] {
  const byType = new Map<string, TypePrice>();
  for (const { travelerIds = [], price = {} } of unitPrices) {
    const type = travelers.find(({ id }) => id !== undefined && travelerIds.includes(id))?.passengerTypeCode;
    if (type) byType.set(type, { type, count: travelerIds.length, price });
  }
  const types: readonly string[] = passengerTypes;
  return [...byType.values()].sort((one, other) => types.indexOf(one.type) - types.indexOf(other.type));
}

/** The fare, taxes and surcharges of one traveller. Fees are told apart. */
export const unitAmount = ({ price }: TypePrice): number => (price.base ?? 0) + taxesAndSurcharges(price);

export const taxesAndSurcharges = ({ totalTaxes = 0, totalSurcharges = 0 }: DetailedPrice): number =>
  totalTaxes + totalSurcharges;

/** The fee that all travellers of a type pay for paying by card. */
export const cardFee = ({ count, price }: TypePrice): number => count * cardFeeOf(price);
