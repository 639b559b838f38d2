import type { CartResponse } from "#/booking/model/cart";
import type { BookingDictionaries } from "#/booking/model/dictionaries";
import type { ExtraServiceConfigData } from "#/booking/model/extra_service_config";
import type { InsuranceOffer } from "#/booking/model/insurance_offers";
import type { OrderDetailsResponse } from "#/booking/model/order";
import { defaultPriceEntry } from "#/booking/model/order_facts";
import type { OrderService } from "#/booking/model/order_lines";
import type { DetailedPrice } from "#/booking/model/prices";
import type { BookingTraveler } from "#/booking/model/traveler";
import { passengerTypes } from "#/travel/lists/passenger_types";
import { groupServiceLinesByCategory, orderServiceLines } from "./service_lines";

/** What travellers of one type pay for the flights, each of them. */
export interface TypePrice {
  /** A `PassengerType`, or whatever else the engine says. */
  readonly type: string;
  readonly count: number;
  readonly price: DetailedPrice;
}

/** What the price of a trip is made of. `tripCost` has the totals. */
export interface PriceDetails {
  readonly travelers: readonly BookingTraveler[];
  /** In the order in which people read them. */
  readonly typePrices: readonly TypePrice[];
  readonly dictionaries: BookingDictionaries | undefined;
  /** Extras by category; a cart has none. */
  readonly serviceLines: ReadonlyMap<string, readonly OrderService[]>;
  readonly serviceConfig: ExtraServiceConfigData | undefined;
  /** In the order of the journey. */
  readonly flightIds: readonly string[];
  /** How much of an insurance the airline earns, in per cent. */
  readonly insuranceCommission: number | undefined;
}

export function buildCartPriceDetails({ data, dictionaries }: CartResponse): PriceDetails {
  const travelers = data.travelers ?? [];
  const unitPrices = data.airOffers?.[0]?.offerItems?.[0]?.prices?.unitPrices ?? [];
  return {
    travelers,
    typePrices: typePricesOf(
      unitPrices.map(({ travelerIds, prices }) => ({ travelerIds, price: prices?.[0] })),
      travelers,
    ),
    dictionaries,
    serviceLines: new Map(),
    serviceConfig: undefined,
    flightIds: [],
    insuranceCommission: undefined,
  };
}

/** What an order says only together with other things that the booking knows. */
interface OrderSurroundings {
  readonly serviceConfig: ExtraServiceConfigData | undefined;
  readonly insuranceOffer: InsuranceOffer | undefined;
  readonly insuranceCommission: number | undefined;
}

export function buildOrderPriceDetails(
  { data, dictionaries }: OrderDetailsResponse,
  { serviceConfig, insuranceOffer, insuranceCommission }: OrderSurroundings,
): PriceDetails {
  const travelers = data.travelers ?? [];
  const unitPrices = data.prices?.unitPrice ?? [];
  return {
    travelers,
    typePrices: typePricesOf(
      unitPrices.map(({ travelerIds, prices }) => ({ travelerIds, price: defaultPriceEntry(prices?.[0]) })),
      travelers,
    ),
    dictionaries,
    serviceLines: groupServiceLinesByCategory(orderServiceLines(data, insuranceOffer), serviceConfig),
    serviceConfig,
    flightIds: data.airBounds.flatMap(({ flights = [] }) => flights.map(({ id = "" }) => id)),
    insuranceCommission,
  };
}

interface UnitPrice {
  readonly travelerIds: readonly string[] | undefined;
  readonly price: DetailedPrice | undefined;
}

/** Of two prices for the same type, the later one counts. Types that nobody knows come first. */
function typePricesOf(unitPrices: readonly UnitPrice[], travelers: readonly BookingTraveler[]): TypePrice[] {
  const byType = new Map<string, TypePrice>();
  for (const { travelerIds = [], price = {} } of unitPrices) {
    const type = travelers.find(({ id }) => id !== undefined && travelerIds.includes(id))?.passengerTypeCode;
    if (type) byType.set(type, { type, count: travelerIds.length, price });
  }
  const types: readonly string[] = passengerTypes;
  return [...byType.values()].sort((one, other) => types.indexOf(one.type) - types.indexOf(other.type));
}

/** Fare, taxes and surcharges of all travellers of a type. Fees are told apart. */
export const typeAmount = ({ count, price }: TypePrice): number =>
  count * ((price.base ?? 0) + taxesAndSurcharges(price));

export const taxesAndSurcharges = ({ totalTaxes = 0, totalSurcharges = 0 }: DetailedPrice): number =>
  totalTaxes + totalSurcharges;

/** What paying by card costs all travellers of a type. Nothing when there is no such fee. */
export function cardFee({ count, price }: TypePrice): number | undefined {
  const fee = price.fees?.find(({ nature }) => nature === "paymentCard");
  return fee && count * (fee.value ?? 0);
}
