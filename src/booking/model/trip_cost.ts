import { type PassengerType, passengerTypes } from "#/travel/lists/passenger_types";
import type { AirBound, AirBoundFlight } from "./air_bound";
import { formatBookingAmount } from "./amounts";
import type { CartResponse } from "./cart";
import type { BookingDictionaries } from "./dictionaries";
import { extrasCost, type PricedExtras } from "./extras_cost";
import { type InsuranceOffer, insurancesToPay, NO_INSURANCE } from "./insurance_offers";
import type { BookingOrder, OrderDetailsResponse } from "./order";
import {
  cartBounds,
  cartPrice,
  currencyDecimals,
  defaultPriceEntry,
  findDictionaryFlight,
  flightKey,
  orderPrice,
} from "./order_facts";
import type { DisplayCurrency, TimeToThinkSelection } from "./payment_choices";
import type { DetailedPrice } from "./prices";

/** An order before or after its payment. */
export interface PricedOrder {
  readonly data?:
    | (PricedExtras & Pick<BookingOrder, "prices"> & { readonly airBounds?: readonly AirBound[] })
    | undefined;
  readonly dictionaries?: BookingDictionaries | undefined;
}

/** The parts of a booking that decide on the price of the trip: `BookingStateDataProvider` has them all. */
export interface PricedBooking<Order extends PricedOrder = OrderDetailsResponse> {
  readonly cartId?: string | undefined;
  readonly cart?: CartResponse | undefined;
  readonly orderDetails?: Order | undefined;
  readonly orderDetailsAtCreation?: PricedOrder | undefined;
  readonly chosenInsuranceOffer?: InsuranceOffer | undefined;
  readonly chosenPaymentCurrency?: DisplayCurrency | undefined;
  readonly timeToThinkChoice?: TimeToThinkSelection | undefined;
}

/**
 * The cost of a trip. Amounts are in the smallest unit of the booking's currency; `formatTripAmount` writes them as people want
 * to pay.
 */
export interface TripCost {
  /** The price of flights and extras, without the fee for a hold. */
  readonly total: number;
  /** The price of seats, services and insurance. */
  readonly extras: number;
  /** The part of the insurance in the price of the extras. */
  readonly insurance: number;
  /** The total without a promotion. */
  readonly totalBeforeDiscount: number | undefined;
  readonly discountCode: string | undefined;
  /** The amount to pay now: only the fee, when people want time to think. */
  readonly toPayNow: number;
  readonly timeToThink: TimeToThinkSelection | undefined;
  /** The price of the flights, with its taxes. */
  readonly flights: DetailedPrice;
  /** The currency in which people pay. */
  readonly currencyCode: string | undefined;
  readonly decimals: number;
  readonly orderDecimals: number;
  readonly exchangeRate: number;
}

/** The order of a booking, as long as its flights and fare families are those of the cart: people may have changed them. */
export function currentOrder<Order extends PricedOrder>({
  cartId,
  cart,
  orderDetails,
  orderDetailsAtCreation = orderDetails,
}: PricedBooking<Order>): Order | undefined {
  // A booking that is only to be paid has no cart. One that has, but hasn't read it, has just changed it.
  if (!cart) return cartId ? undefined : orderDetails;
  // The airline may have changed the flights' times since the order was made.
  const { data, dictionaries } = orderDetailsAtCreation ?? {};
  const ordered = faresOf(data?.airBounds ?? [], dictionaries);
  return ordered === faresOf(cartBounds(cart.data), cart.dictionaries) ? orderDetails : undefined;
}

/** The insurance that people have chosen, unless they want time to think: a booking on hold is insured later. */
export const insuranceToPay = ({
  chosenInsuranceOffer,
  timeToThinkChoice,
}: Pick<PricedBooking, "chosenInsuranceOffer" | "timeToThinkChoice">): InsuranceOffer | undefined =>
  timeToThinkChoice ? NO_INSURANCE : chosenInsuranceOffer;

/** The cost of the trip by its order or, before there is one, by its cart. Nothing when nobody knows. */
export function tripCost(booking: PricedBooking<PricedOrder>): TripCost | undefined {
  const order = currentOrder(booking);
  const { cart } = booking;
  const flights = order ? orderPrice(order.data) : cartPrice(cart?.data);
  if (flights?.total === undefined) return undefined;
  const {
    seats,
    services,
    timeToThink: holdFee,
    insurances,
  } = extrasCost({
    ...order?.data,
    insurances: insurancesToPay(insuranceToPay(booking), order?.data?.insurances),
  });
  const extras = order ? seats + services - holdFee + insurances : 0;
  const total = flights.total + extras;
  const { originalTotal, discountCode } = flights.discount ?? cartPrice(cart?.data)?.discount ?? {};
  const decimals = currencyDecimals(flights.currencyCode, order?.dictionaries, cart?.dictionaries);
  // The hold and the currency were both chosen for this order. The airline takes the fee for a hold in the order's currency
  // only, and an amount can't be told in one whose rate nobody knows.
  const timeToThink = order && booking.timeToThinkChoice;
  const isConverted = order && !timeToThink && booking.chosenPaymentCurrency?.rate;
  const wanted = isConverted ? booking.chosenPaymentCurrency : undefined;
  return {
    total,
    extras,
    insurance: order ? insurances : 0,
    totalBeforeDiscount: originalTotal ? originalTotal + extras : undefined,
    discountCode: discountCode || undefined,
    toPayNow: timeToThink ? (timeToThink.total ?? holdFee) : total,
    timeToThink,
    flights,
    currencyCode: wanted?.currencyCode ?? flights.currencyCode,
    decimals: wanted?.decimalPlaces ?? decimals,
    orderDecimals: decimals,
    exchangeRate: wanted?.rate ?? 1,
  };
}

/**
 * The cost in the currency of the order, whatever people have chosen to pay in. It is for pages on which everything is sold in
 * that currency.
 */
export const inOrderCurrency = (cost: TripCost | undefined): TripCost | undefined =>
  cost && {
    ...cost,
    currencyCode: cost.flights.currencyCode,
    decimals: cost.orderDecimals,
    exchangeRate: 1,
  };

/** An amount of the trip as people read it: "GBP 1,234.50", and "-" as long as nobody knows the price. */
export const formatTripAmount = (cost: TripCost | undefined, amount = cost?.total): string =>
  cost
    ? formatBookingAmount(amount, cost.decimals, {
        currency: cost.currencyCode,
        amountDecimals: cost.orderDecimals,
        exchangeRate: cost.exchangeRate,
      })
    : "-";

/** The price of the flights for one passenger of each type, in the order in which people read it. */
export function pricesByPassengerType(booking: PricedBooking): ReadonlyMap<PassengerType, DetailedPrice> {
  const order = currentOrder(booking);
  const { data } = booking.cart ?? {};
  const travelers = (order ? order.data.travelers : data?.travelers) ?? [];
  const unitPrices = order
    ? order.data.prices?.unitPrice?.map(({ travelerIds, prices }) => ({
        travelerIds,
        price: defaultPriceEntry(prices?.[0]),
      }))
    : data?.airOffers?.[0]?.offerItems?.[0]?.prices?.unitPrices?.map(({ travelerIds, prices }) => ({
        travelerIds,
        price: prices?.[0],
      }));
  const byType = new Map(
    unitPrices?.map(({ travelerIds, price }) => [
      travelers.find(({ id }) => id !== undefined && id === travelerIds?.[0])?.passengerTypeCode,
      price,
    ]),
  );
  return new Map(
    passengerTypes.flatMap((type) => {
      const price = byType.get(type);
      return price ? [[type, price]] : [];
    }),
  );
}

function faresOf(bounds: readonly AirBound[], dictionaries: BookingDictionaries | undefined): string {
  const fareOf = ({ id = "", fareFamilyCode }: AirBoundFlight, bound: AirBound) => {
    const flight = findDictionaryFlight({ dictionaries }, id);
    return [flight ? flightKey(flight) : id, fareFamilyCode ?? bound.fareFamilyCode];
  };
  return JSON.stringify(
    bounds.map((bound) => bound.flights?.map((flight) => fareOf(flight, bound)) ?? bound.fareFamilyCode),
  );
}
