import type { XdmProductListItem } from "#/analytics/xdm_event";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import type { BookingDictionaries } from "#/booking/model/dictionaries";
import { currencyDecimals } from "#/booking/model/order_facts";
import type { OrderService } from "#/booking/model/order_lines";
import type { PriceBreakdown, UnitTotalPrice } from "#/booking/model/prices";
import { normaliseServiceCode, serviceCode } from "#/booking/model/service_codes";
import { currentOrder } from "#/booking/model/trip_cost";

/** A fare chosen for one direction, as far as the reports hear of it. */
export interface ChosenFare {
  readonly airBound?: { readonly prices?: UnitTotalPrice | undefined } | undefined;
  readonly details?:
    | {
        readonly origin?: { readonly airportCode?: string | undefined } | undefined;
        readonly destination?: { readonly airportCode?: string | undefined } | undefined;
      }
    | undefined;
  readonly dictionaries?: BookingDictionaries | undefined;
}

/** The lines for all that lies in the basket so far: flights, seats, an insurance, and a line for each category of extras. */
export const buildBookingAnalyticsProductItems = (
  state: BookingStateDataProvider,
): readonly XdmProductListItem[] => [
  ...flightLines(state),
  ...seatLines(state),
  ...insuranceLines(state),
  ...serviceLines(state),
];

interface Line {
  readonly category: "flight-ticket" | "ancillary" | "insurance";
  readonly name: string;
  readonly currencyCode: string | undefined;
  /** The price in the currency's smallest unit. */
  readonly amount: number | undefined;
  readonly quantity: number;
}

function productLine(
  { category, name, currencyCode, amount = 0, quantity }: Line,
  dictionaries: BookingDictionaries | undefined,
): XdmProductListItem {
  const priceTotal = amount / 10 ** currencyDecimals(currencyCode, dictionaries);
  return { productCategories: [{ categoryID: category }], name, currencyCode, priceTotal, quantity };
}

/** The price to pay: the reduced one, if there is any. */
const paidPrice = (price: PriceBreakdown | undefined) =>
  price?.discount?.amount === undefined ? price?.original : price.discount;

function flightLines({ selectedAirBounds, entryRequest }: BookingStateDataProvider): XdmProductListItem[] {
  return [...selectedAirBounds.values()].map((chosen: ChosenFare) => {
    const { origin, destination } = chosen.details ?? {};
    const airports = [origin?.airportCode, destination?.airportCode];
    return flightLine(chosen, airports, entryRequest.search.travelers?.length ?? 0);
  });
}

export function flightLine(
  { airBound, dictionaries }: ChosenFare = {},
  airports: readonly (string | undefined)[],
  quantity: number,
): XdmProductListItem {
  const line = {
    category: "flight-ticket",
    name: airports.filter(Boolean).join("-"),
    currencyCode: undefined,
    amount: undefined,
    ...paidPrice(airBound?.prices?.totalPrice),
    quantity,
  } as const;
  return productLine(line, dictionaries);
}

/** The line for the seats. They count at their full price. */
export function seatLines(state: BookingStateDataProvider): XdmProductListItem[] {
  const order = currentOrder(state);
  const seats = order?.data.seats ?? [];
  if (!seats.length) return [];
  const prices = seats.map((seat) => seat.prices?.totalPrice?.original);
  const line = {
    category: "ancillary",
    name: "seat",
    currencyCode: prices[0]?.currencyCode,
    amount: sum(prices.map((price) => price?.amount)),
    quantity: seats.length,
  } as const;
  return [productLine(line, order?.dictionaries)];
}

export function insuranceLines(state: BookingStateDataProvider): XdmProductListItem[] {
  const order = currentOrder(state);
  const [insurance] = order?.data.insurances ?? [];
  if (!insurance) return [];
  const price = paidPrice(insurance.prices?.totalPrice);
  const { currencyCode, amount } = price ?? {};
  const line = { category: "insurance", name: "insurance", currencyCode, amount, quantity: 1 } as const;
  return [productLine(line, order?.dictionaries)];
}

/**
 * The lines for the services. The first one of a category stands for it, with all others of its code. `isTold` leaves some out.
 */
export function serviceLines(
  state: BookingStateDataProvider,
  isTold: (service: OrderService) => boolean = () => true,
): XdmProductListItem[] {
  const order = currentOrder(state);
  const { services: items, categories } = state.extraServiceConfig?.data ?? {};
  const services = order?.data.services?.filter(isTold) ?? [];
  const codeOf = (service: OrderService) => normaliseServiceCode(serviceCode(service));
  const firsts = new Map<string, OrderService>();
  for (const service of services) {
    const code = codeOf(service);
    const category = categories?.[items?.[code]?.category ?? ""]?.code;
    if (category && code !== "TIME" && !firsts.has(category)) firsts.set(category, service);
  }
  return [...firsts.values()].map((first) => {
    const alike = services.filter((service) => codeOf(service) === codeOf(first));
    const line = {
      category: "ancillary",
      name: first.descriptions?.find(({ type }) => type === "longText")?.content ?? serviceCode(first),
      currencyCode: first.price?.currencyCode,
      amount: sum(alike.map(({ price }) => price?.total)),
      quantity: alike.length,
    } as const;
    return productLine(line, order?.dictionaries);
  });
}

const sum = (amounts: readonly (number | undefined)[]): number =>
  amounts.reduce<number>((total, amount = 0) => total + amount, 0);
