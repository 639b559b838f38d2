import type { OrderDetailsResponse } from "#/booking/model/order";
import { findDictionaryFlight } from "#/booking/model/order_facts";
import type { BookingTraveler } from "#/booking/model/traveler";
import { type CabinClass, cabinKindOfBookingClass } from "#/travel/lists/cabins";
import { numbersOfNamesakes } from "#/travel/travellers/same_names";

/** A flight of an order, for which people choose seats. */
export interface BookingFlightTab {
  readonly flightId: string;
  readonly cabin: CabinClass | undefined;
  /** The code of the airline that operates the flight. */
  readonly carrierCode: string | undefined;
  readonly origin: string | undefined;
  readonly destination: string | undefined;
}

export const buildFlightTabs = (order: OrderDetailsResponse | undefined): BookingFlightTab[] =>
  (order?.data.airBounds ?? [])
    .flatMap(({ flights }) => flights ?? [])
    .map(({ id = "", bookingClass }) => {
      const flight = findDictionaryFlight({ dictionaries: order?.dictionaries }, id);
      return {
        flightId: id,
        cabin: cabinKindOfBookingClass(bookingClass),
        carrierCode: flight?.flightDesignator?.operating?.airlineCode,
        origin: flight?.departure?.locationCode,
        destination: flight?.arrival?.locationCode,
      };
    });

/**
 * Whether a flight is another airline's. Only the airline's own aircraft can be drawn. One that nobody knows counts as
 * another's.
 */
export const isOtherCarrierFlight = ({ carrierCode }: BookingFlightTab): boolean => carrierCode !== "ZQ";

/** Somebody who needs a seat. */
export interface BookingSeatTravellerEntry {
  readonly id: string;
  readonly traveller: BookingTraveler;
  /** The number that tells the traveller from somebody else with the same name. */
  readonly number: number | undefined;
  /** The infant who sits on the traveller's lap. */
  readonly infant: BookingTraveler | undefined;
}

export function seatTravellers(travelers: readonly BookingTraveler[] = []): BookingSeatTravellerEntry[] {
  const namesakes = numbersOfNamesakes(travelers);
  return travelers
    .filter(({ passengerTypeCode }) => passengerTypeCode !== "INF")
    .map((traveller) => ({
      id: traveller.id ?? "",
      traveller,
      number: namesakes.get(traveller.id),
      infant: travelers.find(
        ({ accompanyingTravelerId }) => accompanyingTravelerId && accompanyingTravelerId === traveller.id,
      ),
    }));
}
