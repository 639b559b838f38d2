import { adultOf, infantOf, isInfant } from "#/checkin/journeys/rules/journey_people";
import type { CheckInJourney } from "#/checkin/service/records/journeys";
import { tellingName } from "#/checkin/service/traveller_names";
import { withInfant } from "#/core/people_names";
import { translate } from "#/toolkit/translations";
import { isLounge } from "#/travel/lists/lounges";

/** What passengers have on one flight. */
export interface FlightGroup<Entry> {
  readonly flightId: string;
  readonly from: string;
  readonly to: string;
  readonly entries: readonly Entry[];
}

export interface CheckInSeatEntry {
  readonly flightId: string;
  readonly passengerLabel: string;
  readonly seatNumber: string;
}

export interface CheckInServiceEntry {
  readonly flightId: string;
  readonly travellerName: string;
  readonly serviceType: string | undefined;
}

/** One line for each traveller. Infants are named with their adult. */
export const passengerLines = (journey: CheckInJourney): readonly string[] =>
  journey.travelers.map((traveller) => {
    const { firstName, lastName } = traveller.name ?? {};
    // The airline wants two blanks between the names in this list.
    const name = tellingName(traveller, [firstName, lastName].filter(Boolean).join("  "));
    const adult = isInfant(traveller) && adultOf(traveller, journey);
    return adult ? `${name} (${translate("check_in_detail_infant_with")} ${tellingName(adult)})` : name;
  });

export const seatEntries = (journey: CheckInJourney): readonly CheckInSeatEntry[] =>
  journey.journeyElements.flatMap(({ flightId, travelerId, seat }) => {
    const traveller = journey.travelers.find(({ id }) => id === travelerId);
    const isKnown = journey.flights.some(({ id }) => id === flightId);
    if (!flightId || !isKnown || !seat?.seatNumber || !traveller || isInfant(traveller)) return [];
    const infant = infantOf(traveller, journey);
    const passengerLabel = withInfant(tellingName(traveller), infant && tellingName(infant));
    return { flightId, passengerLabel, seatNumber: seat.seatNumber };
  });

/** The lounges of a journey. Nothing where people have no services at all. */
export function loungeEntries({
  services,
  travelers,
}: CheckInJourney): readonly CheckInServiceEntry[] | undefined {
  const byFlights = Object.entries(services?.byFlights ?? {});
  if (!byFlights.length) return undefined;
  return byFlights
    .flatMap(([flightId, items]) =>
      items.map(({ travelerId, type }) => ({
        flightId,
        travellerName: tellingName(travelers.find(({ id }) => id === travelerId) ?? {}),
        serviceType: type,
      })),
    )
    .filter(({ serviceType }) => isLounge(serviceType));
}

/** Groups entries by their flights, in the order in which these first come. */
export function groupByFlight<Entry extends { readonly flightId: string }>(
  entries: readonly Entry[],
  { flights }: CheckInJourney,
): readonly FlightGroup<Entry>[] {
  return [...new Set(entries.map(({ flightId }) => flightId))].map((flightId) => {
    const flight = flights.find(({ id }) => id === flightId);
    return {
      flightId,
      from: flight?.departure?.airportCode ?? "",
      to: flight?.arrival?.airportCode ?? "",
      entries: entries.filter((entry) => entry.flightId === flightId),
    };
  });
}
