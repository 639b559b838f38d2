import { hasCompleteContact } from "#/checkin/forms/contacts/contact_rules";
import type {
  CheckInAcceptanceStatus,
  CheckInFlight,
  CheckInJourney,
  CheckInJourneyElement,
  CheckInTraveler,
} from "#/checkin/service/records/journeys";
import { isRailFlight } from "./flight_facts";
import { infantOf, isInfant } from "./journey_people";

/** Somebody who has a row in a journey. */
export interface CheckInPassengerItem {
  readonly traveller: CheckInTraveler;
  /** The infant on the traveller's lap. It has no row, and goes along with the adult. */
  readonly infant: CheckInTraveler | undefined;
  readonly journeyElements: readonly CheckInJourneyElement[];
  readonly checkedIn: boolean;
  /** Whether people can tick the passenger. False for whoever has to check in for the flight before first. */
  readonly selectable: boolean;
  /** Whether the airline wants to see the passenger at the airport. */
  readonly inhibited: boolean;
  /** The place among the passengers of all journeys, for the colour of the initials. */
  readonly place: number;
}

export interface CheckInJourneyItem {
  readonly journey: CheckInJourney;
  /** The passengers who are still to check in. Those who can't come last. */
  readonly pending: readonly CheckInPassengerItem[];
  readonly checkedIn: readonly CheckInPassengerItem[];
}

/** Tells a journey from the others of its booking. Its id changes with each retrieval. */
export const journeyKey = ({ id = "", flights }: CheckInJourney): string =>
  flights.map((flight) => flight.id ?? "").join("+") || id;

/** The same journey in a newer answer. */
export const findAgain = (
  journey: CheckInJourney,
  journeys: readonly CheckInJourney[],
): CheckInJourney | undefined =>
  journeys.find(({ id }) => id !== undefined && id === journey.id) ??
  journeys.find((other) => journeyKey(other) === journeyKey(journey));

/**
 * The journeys of an answer from which some are missing that may exist all the same: each stays in its place, as it was known.
 */
export function withKnown(
  answer: readonly CheckInJourney[],
  known: readonly CheckInJourney[],
): readonly CheckInJourney[] {
  const journeys = known.map((journey) => findAgain(journey, answer) ?? journey);
  return [...journeys, ...answer.filter((journey) => !journeys.includes(journey))];
}

export function buildJourneyItems(journeys: readonly CheckInJourney[]): readonly CheckInJourneyItem[] {
  let place = 0;
  return journeys.map((journey, index) => {
    const blocked = blockedByPreviousFlight(journey, journeys[index - 1]);
    const passengers = journey.travelers
      .filter((traveller) => !isInfant(traveller))
      .map((traveller): CheckInPassengerItem => {
        const journeyElements = journey.journeyElements.filter(
          ({ travelerId }) => travelerId === traveller.id,
        );
        return {
          traveller,
          infant: infantOf(traveller, journey),
          journeyElements,
          checkedIn: hasStatus(journeyElements, "accepted", "standBy"),
          selectable: !blocked.has(traveller.id),
          inhibited: isAcceptanceInhibited(journeyElements),
          place: place++,
        };
      });
    const pending = passengers.filter(({ checkedIn }) => !checkedIn);
    return {
      journey,
      pending: [
        ...pending.filter(({ selectable }) => selectable),
        ...pending.filter(({ selectable }) => !selectable),
      ],
      checkedIn: passengers.filter(({ checkedIn }) => checkedIn),
    };
  });
}

export const hasStatus = (
  elements: readonly CheckInJourneyElement[],
  ...statuses: readonly CheckInAcceptanceStatus[]
): boolean => elements.some(({ checkInStatus }) => checkInStatus && statuses.includes(checkInStatus));

/** Whether the airline says of everybody that they aren't checked in. What it doesn't speak of may hold all the same. */
export const isNobodyCheckedIn = ({ journeyElements }: Pick<CheckInJourney, "journeyElements">): boolean =>
  journeyElements.length > 0 &&
  journeyElements.every(
    ({ checkInStatus }) => checkInStatus === "notAccepted" || checkInStatus === "rejected",
  );

const isAcceptanceInhibited = ([element]: readonly CheckInJourneyElement[]): boolean =>
  element?.acceptanceEligibility?.ineligibleReasons.some(({ acceptanceInhibited }) => acceptanceInhibited) ===
  true;

/**
 * The ids of travellers who have to check in for the flight before first. Nobody checks in for a train here, so whoever only
 * lacks that one isn't held up.
 */
function blockedByPreviousFlight(
  journey: CheckInJourney,
  before: CheckInJourney | undefined,
): ReadonlySet<string | undefined> {
  const incomplete = incompleteBefore(journey);
  if (!before || (isKnownFlight(before.flights[0]) && isKnownFlight(before.flights.at(-1))))
    return new Set(incomplete);
  const alreadyThere = incompleteBefore(before);
  return new Set(incomplete.filter((id) => alreadyThere.includes(id)));
}

const incompleteBefore = ({ journeyConfigurations }: CheckInJourney): readonly string[] =>
  journeyConfigurations?.previousFlightIncompleteCheckIns ?? [];

const isKnownFlight = (flight: CheckInFlight | undefined): boolean =>
  flight !== undefined && (flight.id?.length ?? 0) >= 2 && !isRailFlight(flight);

export const canChangeContacts = ({ journeyConfigurations }: CheckInJourney): boolean =>
  journeyConfigurations?.disableContactUpdate !== true;

/** Whether the airline can't reach a passenger yet. Where contacts can't be changed, nobody is asked for them. */
export const lacksContact = (journey: CheckInJourney, { traveller }: CheckInPassengerItem): boolean =>
  canChangeContacts(journey) && !hasCompleteContact(traveller);
