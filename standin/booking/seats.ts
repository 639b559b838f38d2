import type { OrderSeat } from "#/booking/model/order_lines";
import type { BookingFlightSeatSelections } from "#/booking/model/seat_requests";
import type { ServiceCatalogueData } from "#/booking/model/services_catalogue";
import { amountIn, type Offer } from "./fares";
import { currencyOfSale } from "./served_bounds";

const DOLLARS = { legroom: 45, front: 30, standard: 15 };
const LEGROOM_ROWS = [31, 32, 45];

/** What a seat costs on a flight; in the better cabins nothing. */
export function seatPrice(offers: readonly Offer[], flightId: string, seatNumber: string): number {
  const offer = offers.find(({ journey }) => journey.flights.some(({ id }) => id === flightId));
  if (offer?.family.cabin !== "economy") return 0;
  const row = Number.parseInt(seatNumber, 10);
  const kind = LEGROOM_ROWS.includes(row) ? "legroom" : row < 36 ? "front" : "standard";
  return amountIn(currencyOfSale(offers), DOLLARS[kind]);
}

export function lowestSeatPrice(offers: readonly Offer[]): ServiceCatalogueData["seatFamilies"] {
  const currencyCode = currencyOfSale(offers);
  const isSold = offers.some(({ family }) => family.cabin === "economy");
  return { lowestPrices: { total: isSold ? amountIn(currencyCode, DOLLARS.standard) : 0, currencyCode } };
}

/** The line of an order for the seats that somebody has chosen on a flight. */
export function seatLine(
  id: string,
  offers: readonly Offer[],
  { flightId, seatSelections }: BookingFlightSeatSelections,
): OrderSeat {
  const prices = seatSelections.map(({ seatNumber }) => seatPrice(offers, flightId, seatNumber));
  const amount = prices.reduce((sum, price) => sum + price, 0);
  return {
    id,
    flightId,
    seatSelections: seatSelections.map((selection, place) => ({
      ...selection,
      isChargeable: (prices[place] ?? 0) > 0,
    })),
    statusCode: "HK",
    prices: { totalPrice: { original: { currencyCode: currencyOfSale(offers), amount, taxes: 0 } } },
  };
}
