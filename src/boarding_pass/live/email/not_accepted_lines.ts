import { CheckInAcceptanceStatus, type CheckInJourney } from "#/checkin/service/records/journeys";
import { capitalizeEachWord } from "#/core/capital_letters";
import { shortNameOf } from "#/core/people_names";
import { withColon } from "#/design/base/texts/with_colon";

/** "Ada Marlow: LHR - QVZ, QVZ - SIN" for each traveller who isn't checked in for these flights. */
export function notAcceptedLines({ journeyElements, flights, travelers }: CheckInJourney): readonly string[] {
  const ways = new Map<string | undefined, string[]>();
  for (const { checkInStatus, flightId, travelerId } of journeyElements) {
    if (checkInStatus !== CheckInAcceptanceStatus.notAccepted) continue;
    const { departure, arrival } = flights.find(({ id }) => id === flightId) ?? {};
    const way = `${departure?.airportCode ?? ""} - ${arrival?.airportCode ?? ""}`;
    ways.set(travelerId, [...(ways.get(travelerId) ?? []), way]);
  }
  return [...ways].map(([travelerId, flown]) => {
    const name = travelers.find(({ id }) => id === travelerId)?.name ?? {};
    return `${withColon(capitalizeEachWord(shortNameOf(name)))} ${flown.join(", ")}`;
  });
}
