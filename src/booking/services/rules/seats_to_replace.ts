import type { OrderDetailsResponse } from "#/booking/model/order";
import { findDictionaryFlight } from "#/booking/model/order_facts";
import { shortNameOf } from "#/core/people_names";
import { numbered, numbersOfNamesakes } from "#/travel/travellers/same_names";

/** A seat that has to go for something else. */
export interface SeatToReplace {
  /** The id of the seat's line in the order. */
  readonly seatId: string;
  /** The ends of the flight, as in "QVZ - LHR". */
  readonly flightLabel: string;
  readonly passengerName: string;
  readonly seatNumber: string;
}

export function flightRouteLabel(order: OrderDetailsResponse | undefined, flightId: string): string {
  const { departure, arrival } = findDictionaryFlight(order ?? {}, flightId) ?? {};
  return `${departure?.locationCode ?? ""} - ${arrival?.locationCode ?? ""}`;
}

/** The seats that travellers have on certain flights. A line goes as a whole, with whoever else has a seat in it. */
export function seatsToReplace(
  order: OrderDetailsResponse | undefined,
  places: readonly { readonly flightId: string; readonly travelerId: string }[],
): SeatToReplace[] {
  const { seats = [], travelers = [] } = order?.data ?? {};
  const namesakes = numbersOfNamesakes(travelers);
  return seats
    .filter(({ flightId, seatSelections }) =>
      places.some(
        (place) =>
          place.flightId === flightId &&
          seatSelections?.some(({ travelerId }) => travelerId === place.travelerId),
      ),
    )
    .flatMap(({ id = "", flightId = "", seatSelections = [] }) =>
      seatSelections.map(({ travelerId, seatNumber = "" }) => ({
        seatId: id,
        flightLabel: flightRouteLabel(order, flightId),
        passengerName: numbered(
          shortNameOf(travelers.find(({ id }) => id === travelerId)?.name),
          namesakes.get(travelerId),
        ),
        seatNumber,
      })),
    );
}
