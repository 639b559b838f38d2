import { type BookingApiService, getBookingApiService } from "#/booking/engine/booking_service";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import {
  addBookingInsurance,
  addBookingOrderServices,
  fetchBookingSeatMap,
  type OrderKey,
  submitBookingSeatSelections,
} from "#/booking/engine/order_extras_calls";
import { refreshOrder } from "#/booking/engine/refresh_order";
import type { TrialTrip } from "#/booking/entry/booking_example";
import { startOrderWithSeats } from "#/booking/seatmap/seats_example";

/** A trip of nine people on four flights, with 60 extras. */
export const LARGE_TRIP: TrialTrip = {
  travelers: ["ADT", "ADT", "ADT", "ADT", "C15", "C15", "CHD", "CHD", "CHD"],
  destination: "CDG",
  offers: (out, back) => [`ZQ11-${out}+ZQ22-${out}*ECOFLEX`, `ZQ19-${back}+ZQ14-${back}*ECOFLEX`],
};

/**
 * Starts a booking for trying out what comes after the extras: an order with seats and baggage for everybody, a bundle and an
 * insurance.
 */
export async function startBookingWithExtras(
  trip?: TrialTrip,
  signal?: AbortSignal,
): Promise<BookingStateDataProvider> {
  const booking = await startOrderWithSeats(trip, "Marsh", signal);
  await addTrialExtras(booking);
  return booking;
}

export async function addTrialExtras(booking: BookingStateDataProvider): Promise<void> {
  const { data } = booking.orderDetails ?? {};
  const service = getBookingApiService(() => booking);
  const order = booking.createdOrder ?? {};
  const bounds = (data?.airBounds ?? []).map(({ flights = [] }) => flights.map(({ id = "" }) => id));
  const [first = "", ...others] = (data?.travelers ?? [])
    .filter(({ passengerTypeCode }) => passengerTypeCode !== "INF")
    .map(({ id = "" }) => id);
  const seated = [first, ...others];
  const choices = bounds.flat().map(async (flightId) =>
    (await freeSeats(service, order, flightId)).slice(0, seated.length).map((seatNumber, place) => ({
      flightId,
      seatSelections: [{ travelerId: seated[place] ?? "", seatNumber }],
    })),
  );
  const seats = (await Promise.all(choices)).flat();
  await submitBookingSeatSelections(service, order, { seats });
  const parameters = [{ code: "WVAL", value: "20" }];
  await addBookingOrderServices(service, order, {
    services: [
      ...bounds.flatMap((flightIds) =>
        seated.map((travelerId) => ({ serviceId: `XBAG20:${flightIds.join("+")}`, travelerId, parameters })),
      ),
      ...[...new Set(seats.map(({ flightId }) => flightId))].map((flightId) => ({
        serviceId: `XBSS:${flightId}`,
        travelerId: first,
      })),
    ],
  });
  await addBookingInsurance(service, order, "INS-premier");
  await refreshOrder(booking);
}

/** The free seats of a flight. On a partner's, there is nothing to choose. */
async function freeSeats(service: BookingApiService, order: OrderKey, flightId: string): Promise<string[]> {
  const map = await fetchBookingSeatMap(service, order, flightId).catch(() => undefined);
  const cells = map?.data.seatmap?.decks?.flatMap(({ layouts }) => layouts?.maps?.flat() ?? []) ?? [];
  return cells.flatMap(({ seatNumber, travelers }) =>
    seatNumber && travelers?.[0]?.seatAvailabilityStatus === "available" ? [seatNumber] : [],
  );
}
