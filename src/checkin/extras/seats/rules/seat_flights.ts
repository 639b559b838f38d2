import { infantOf, isInfant } from "#/checkin/journeys/rules/journey_people";
import type {
  CheckInFlight,
  CheckInJourney,
  CheckInJourneyElement,
  CheckInTraveler,
} from "#/checkin/service/records/journeys";

/** Somebody who needs a seat on a flight. */
export interface CheckInSeatTravellerEntry {
  readonly id: string;
  readonly traveller: CheckInTraveler;
  /** Who sits on their lap. */
  readonly infant: CheckInTraveler | undefined;
  readonly journeyElement: CheckInJourneyElement;
}

export const seatTravellers = (
  journey: CheckInJourney,
  flightId: string | undefined,
): CheckInSeatTravellerEntry[] =>
  journey.travelers.flatMap((traveller) => {
    const { id } = traveller;
    const journeyElement = journey.journeyElements.find(
      (element) => element.travelerId === id && element.flightId === flightId,
    );
    if (!id || !journeyElement || isInfant(traveller)) return [];
    return { id, traveller, infant: infantOf(traveller, journey), journeyElement };
  });

/** Whether a flight has no seat map. Only the airline's own ones have one. A flight that nobody knows counts as another's. */
export const isSeatSelectionBlocked = (flight: CheckInFlight | undefined): boolean =>
  flight?.flightDesignator?.marketing?.airlineCode !== "ZQ";
