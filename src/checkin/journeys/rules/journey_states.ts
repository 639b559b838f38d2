import type { BoardingStatus } from "#/checkin/service/boarding_documents";
import type { CheckInJourney } from "#/checkin/service/records/journeys";
import type { CheckInUnpaidSummary } from "#/checkin/service/records/unpaid_items";
import type { CheckInPassengerItem } from "./journey_items";
import { infantOf } from "./journey_people";
import { closesLater } from "./journey_window";

/** What is asked for each journey by itself: the answer, or why there is none. */
export type JourneyState<Value> = { readonly value: Value | undefined } | { readonly failure: string };
export type JourneyUnpaidState = JourneyState<CheckInUnpaidSummary>;
export type JourneyBoardingState = JourneyState<BoardingStatus>;

export const answerIn = <Value>(state: JourneyState<Value> | undefined): Value | undefined =>
  state && "value" in state ? state.value : undefined;

export const failureOf = (state: JourneyState<unknown> | undefined): string | undefined =>
  state && "failure" in state ? state.failure : undefined;

/** Whether people of a journey may have documents. Only those who are checked in do. */
export const mayHaveDocuments = ({ acceptance, isCheckInRuleBlocked }: CheckInJourney): boolean =>
  !isCheckInRuleBlocked && (acceptance?.checkedIn.length ?? 0) > 0;

/** Whether people of a journey may have unpaid items. What isn't paid by the end of check-in is gone. */
export const mayHaveUnpaidItems = (journey: CheckInJourney, now: number): boolean =>
  mayHaveDocuments(journey) && closesLater(journey, now);

/**
 * The ids of travellers who are checked in. An infant may be checked in with its adult, and have no part in the journey of its
 * own.
 */
export function checkedInIds(journey: CheckInJourney): readonly string[] {
  const { acceptance, journeyElements, travelers } = journey;
  const checkedIn = acceptance?.checkedIn ?? [];
  const ids = journeyElements
    .filter(({ journeyElementId }) => journeyElementId && checkedIn.includes(journeyElementId))
    .map(({ travelerId = "" }) => travelerId);
  const infants = travelers
    .filter(({ id = "" }) => ids.includes(id))
    .flatMap((adult) => infantOf(adult, journey)?.id ?? [])
    .filter((id) => !journeyElements.some(({ travelerId }) => travelerId === id));
  return [...ids, ...infants];
}

/** Whether one of these people has a seat or a service that isn't paid. */
export function hasUnpaidFor(
  state: JourneyUnpaidState | undefined,
  passengers: readonly CheckInPassengerItem[],
): boolean {
  const { seats, services } = answerIn(state) ?? {};
  const ids = passengers.map(({ traveller }) => traveller.id);
  return [seats, services]
    .flatMap((group) => group?.flights ?? [])
    .flatMap(({ items }) => items)
    .some(({ traveler }) => traveler?.id !== undefined && ids.includes(traveler.id));
}
