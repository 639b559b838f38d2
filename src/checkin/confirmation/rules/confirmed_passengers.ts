import { hasStatus } from "#/checkin/journeys/rules/journey_items";
import { infantOf, isInfant } from "#/checkin/journeys/rules/journey_people";
import type {
  CheckInAcceptanceStatus,
  CheckInJourney,
  CheckInTraveler,
} from "#/checkin/service/records/journeys";

export interface ConfirmedPassenger {
  readonly traveller: CheckInTraveler;
  readonly infant: CheckInTraveler | undefined;
  /** The status of the passenger: the worst of all flights. */
  readonly status: CheckInAcceptanceStatus | undefined;
}

const WORST_FIRST = ["notAccepted", "rejected", "standBy", "accepted"] as const;

/** The passengers of the confirmation. Infants are named with their adults. */
export const confirmedPassengers = (journey: CheckInJourney): readonly ConfirmedPassenger[] =>
  journey.travelers
    .filter((traveller) => !isInfant(traveller))
    .map((traveller) => {
      const elements = journey.journeyElements.filter(({ travelerId }) => travelerId === traveller.id);
      return {
        traveller,
        infant: infantOf(traveller, journey),
        status: WORST_FIRST.find((status) => hasStatus(elements, status)),
      };
    });
