import type { OrderSeat } from "#/booking/model/order_lines";
import type { PriceBreakdown } from "#/booking/model/prices";
import type { BookingFlightSeatSelections } from "#/booking/model/seat_requests";
import type { ServiceCatalogueData } from "#/booking/model/services_catalogue";
import { flightOfId } from "../timetable/flights";
import { ASSISTANCE } from "./extras";
import { amountIn, type Offer } from "./fares";
import type { Order } from "./orders";
import { currencyOfSale } from "./served_bounds";

export const SEAT_DOLLARS = { legroom: 45, front: 30, standard: 15, rear: 0 };
const LEGROOM_ROWS = [31, 32, 45];
const REDUCED_ROWS = [3, 8, 36, 37];
const REDUCTION = 0.8;
/** The rows of business that cost something, in dollars. */
const BUSINESS_DOLLARS = new Map([
  [3, 60],
  [8, 60],
]);

export const rowOf = (seatNumber: string): number => Number.parseInt(seatNumber, 10);

export const offerOfFlight = (offers: readonly Offer[], flightId: string): Offer | undefined =>
  offers.find(({ journey }) => journey.flights.some(({ id }) => id === flightId));

/** What a seat costs, in dollars. */
export function seatFee(cabin: string | undefined, row: number): number {
  if (cabin === "business") return BUSINESS_DOLLARS.get(row) ?? 0;
  if (cabin !== "economy") return 0;
  if (LEGROOM_ROWS.includes(row)) return SEAT_DOLLARS.legroom;
  if (row < 36) return SEAT_DOLLARS.front;
  return row < 50 ? SEAT_DOLLARS.standard : SEAT_DOLLARS.rear;
}

/** What a seat costs on a flight, whoever sits there. */
export function seatPrice(
  offers: readonly Offer[],
  flightId: string,
  seatNumber: string,
): Required<Pick<PriceBreakdown, "original">> & PriceBreakdown {
  const currencyCode = currencyOfSale(offers);
  const row = rowOf(seatNumber);
  const dollars = seatFee(offerOfFlight(offers, flightId)?.family.cabin, row);
  const price = (amount: number) => ({ currencyCode, amount: amountIn(currencyCode, amount) });
  return {
    original: price(dollars),
    ...(dollars > 0 && REDUCED_ROWS.includes(row) && { discount: price(dollars * REDUCTION) }),
  };
}

/** Where some seats cost something and others don't, no price stands for all. */
export const lowestSeatPrice = (offers: readonly Offer[]): ServiceCatalogueData["seatFamilies"] => ({
  lowestPrices: {
    total: offers.some(({ family }) => family.cabin === "economy") ? undefined : 0,
    currencyCode: currencyOfSale(offers),
  },
});

const BUNDLES_WITH_SEAT = ["XBSS", "SBLO", "LOEL"];

/** The bundle by which somebody has a seat on a flight for nothing. */
export const bundleWithSeat = (
  { services }: Pick<Order, "services">,
  flightId: string,
  travelerId: string | undefined,
): string | undefined =>
  services.find(
    (service) =>
      BUNDLES_WITH_SEAT.includes(service.type ?? "") &&
      service.travelerId === travelerId &&
      service.flightIds?.includes(flightId),
  )?.id;

/** Whoever needs help pays for no seat on that flight. */
export const hasAssistance = (
  { services }: Pick<Order, "services">,
  flightId: string,
  travelerId: string | undefined,
): boolean =>
  services.some(
    ({ type, travelerId: whose, flightIds }) =>
      ASSISTANCE.some(({ code }) => code === type) && whose === travelerId && flightIds?.includes(flightId),
  );

/** From which age people can help at an emergency exit. */
const EXIT_AGE = 16;

/** Whether somebody can help others out at an emergency exit. Whoever has an infant can't either, but the app tells them so itself. */
export function helpsAtExit(
  order: Pick<Order, "services" | "travelers">,
  flightId: string,
  travelerId: string | undefined,
): boolean {
  const { passengerTypeCode = "ADT", dateOfBirth } =
    order.travelers.find(({ id }) => id === travelerId) ?? {};
  const [year = 0, ...day] = (flightOfId(flightId)?.date ?? "").split("-");
  const isOfAge = !dateOfBirth || dateOfBirth <= [Number(year) - EXIT_AGE, ...day].join("-");
  return passengerTypeCode === "ADT" && isOfAge && !hasAssistance(order, flightId, travelerId);
}

/** The line of an order for the seats that somebody has chosen on a flight. */
export function seatLine(
  id: string,
  order: Pick<Order, "offers" | "services">,
  { flightId, seatSelections }: BookingFlightSeatSelections,
): OrderSeat {
  const currencyCode = currencyOfSale(order.offers);
  const chosen = seatSelections.map((selection) => {
    const packServiceId = bundleWithSeat(order, flightId, selection.travelerId);
    const { original, discount } = seatPrice(order.offers, flightId, selection.seatNumber);
    const isFree = packServiceId !== undefined || hasAssistance(order, flightId, selection.travelerId);
    const full = isFree ? 0 : (original?.amount ?? 0);
    const due = isFree ? 0 : (discount?.amount ?? full);
    return { full, due, selection: { ...selection, isChargeable: due > 0, packServiceId } };
  });
  const total = (of: "full" | "due") => ({
    currencyCode,
    amount: chosen.reduce((sum, seat) => sum + seat[of], 0),
    taxes: 0,
  });
  const [original, discount] = [total("full"), total("due")];
  return {
    id,
    flightId,
    seatSelections: chosen.map(({ selection }) => selection),
    statusCode: "HK",
    prices: { totalPrice: { original, ...(discount.amount !== original.amount && { discount }) } },
  };
}
