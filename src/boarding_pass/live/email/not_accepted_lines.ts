import { CheckInAcceptanceStatus, type CheckInJourney } from "#/checkin/service/records/journeys";
import { tellingName } from "#/checkin/service/traveller_names";
import { capitalizeEachWord } from "#/core/capital_letters";
import { withColon } from "#/design/base/texts/with_colon";

/** A line for each traveller who isn't checked in for these flights: "Ada Marlow: LHR - QVZ, QVZ - SIN". */
export function notAcceptedLines({ journeyElements, flights, travelers }: CheckInJourney): readonly string[] {
  const ways = new Map<string | undefined, string[]>();
  for (const { checkInStatus, flightId, travelerId } of journeyElements) {
    if (checkInStatus !== CheckInAcceptanceStatus.notAccepted) continue;
    const { departure, arrival } = flights.find(({ id }) => id === flightId) ?? {};
    const way = `${departure?.airportCode ?? ""} - ${arrival?.airportCode ?? ""}`;
    ways.set(travelerId, [...(ways.get(travelerId) ?? []), way]);
  }
  return [...ways].map(([travelerId, flown]) => {
    const name = tellingName(travelers.find(({ id }) => id === travelerId) ?? {});
    return `${withColon(capitalizeEachWord(name))} ${flown.join(", ")}`;
  });
}
