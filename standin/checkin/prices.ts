import { amountIn, decimalsOf } from "../booking/fares";
import { currencyOfSale } from "../booking/served_bounds";
import type { Call } from "../core/call";
import type { Booking } from "../trips/bookings";
import { offersOf } from "../trips/purchases";

/** Who buys with the booking pays less: there, this is the price that is struck through. */
const DEARER = 1.25;

interface Priced {
  /** The price in dollars, as with the booking. */
  readonly price: number;
  readonly quantity?: number;
}

/** What things cost at check-in, in the currency in which the booking was sold. */
export function priceAtCheckIn({ browser }: Call, booking: Booking, items: readonly Priced[]) {
  const currency = currencyOfSale(offersOf(browser, booking));
  const decimals = decimalsOf(currency);
  const total = items.reduce(
    (sum, { price, quantity = 1 }) => sum + amountIn(currency, price * DEARER) * quantity,
    0,
  );
  return { currency, amount: (total / 10 ** decimals).toFixed(decimals), taxes: (0).toFixed(decimals) };
}
