import type { BookingSeatPrice } from "#/booking/model/booking_seat_map";
import type { OrderSeat } from "#/booking/model/order_lines";
import type { BookingFlightSeatSelections } from "#/booking/model/seat_requests";

/** A seat that somebody has chosen, or that their order holds. */
export interface BookingChosenSeat {
  readonly seatNumber: string;
  readonly seatCharacteristicsCodes?: readonly string[] | undefined;
  readonly price?: BookingSeatPrice | undefined;
  readonly selectedPackServiceId?: string | undefined;
}

/** The seats that people have changed on one flight, by traveller. `null` stands for a seat given back. */
export type SeatChoices = ReadonlyMap<string, BookingChosenSeat | null>;

/** The seat that an order holds for somebody on a flight. Its line can be for several travellers. */
export function heldSeat(
  lines: readonly OrderSeat[],
  flightId: string,
  travelerId: string,
): BookingChosenSeat | undefined {
  for (const { seatSelections = [], prices, ...line } of lines) {
    const held =
      line.flightId === flightId ? seatSelections.find((seat) => seat.travelerId === travelerId) : undefined;
    if (held?.seatNumber) {
      const price = prices?.unitPrice ?? (seatSelections.length === 1 ? prices?.totalPrice : undefined);
      return { seatNumber: held.seatNumber, price, selectedPackServiceId: held.packServiceId };
    }
  }
  return undefined;
}

export interface SeatChanges {
  readonly seatIdsToDelete: readonly string[];
  readonly seatsToAdd: readonly BookingFlightSeatSelections[];
}

const isChange = (choice: BookingChosenSeat | null | undefined, heldNumber: string | undefined): boolean =>
  choice !== undefined && choice?.seatNumber !== heldNumber;

/**
 * The changes that the order lacks of people's choices. Only what they have changed themselves leaves it. A line goes as a
 * whole, so its other seats are added again.
 */
export function collectSeatChanges(
  flightId: string,
  choices: SeatChoices,
  lines: readonly OrderSeat[],
): SeatChanges {
  const changed = lines.filter(
    (line) =>
      line.flightId === flightId &&
      line.seatSelections?.some(({ travelerId = "", seatNumber }) =>
        isChange(choices.get(travelerId), seatNumber),
      ),
  );
  const wanted = new Map<string, string>();
  for (const { travelerId, seatNumber } of changed.flatMap(({ seatSelections }) => seatSelections ?? [])) {
    if (travelerId && seatNumber) wanted.set(travelerId, seatNumber);
  }
  for (const [travelerId, choice] of choices) {
    if (!choice) wanted.delete(travelerId);
    else if (isChange(choice, heldSeat(lines, flightId, travelerId)?.seatNumber))
      wanted.set(travelerId, choice.seatNumber);
  }
  return {
    seatIdsToDelete: changed.flatMap(({ id }) => id ?? []),
    seatsToAdd: [...wanted].map(([travelerId, seatNumber]) => ({
      flightId,
      seatSelections: [{ travelerId, seatNumber }],
    })),
  };
}

/** Whether somebody gets another seat than the one that the order holds for them. */
export const hasReplacedSeats = (
  flightId: string,
  choices: SeatChoices,
  lines: readonly OrderSeat[],
): boolean =>
  [...choices].some(([travelerId, choice]) => {
    const held = heldSeat(lines, flightId, travelerId);
    return Boolean(choice && held && choice.seatNumber !== held.seatNumber);
  });
