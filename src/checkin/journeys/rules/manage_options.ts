import type { CheckInJourney } from "#/checkin/service/records/journeys";
import { enumeration, type ValueOf } from "#/toolkit/enumeration";
import { hasStatus } from "./journey_items";
import { canManageBooking, closesLater } from "./journey_window";

export const ManageJourneyType = enumeration(
  "ManageJourneyType",
  "itinerary",
  "booking",
  "extraServices",
  "cancel",
);
export type ManageJourneyType = ValueOf<typeof ManageJourneyType>;

/** What people can still do with a journey. */
export function manageJourneyOptions(journey: CheckInJourney, now: number): readonly ManageJourneyType[] {
  const options: ManageJourneyType[] = ["itinerary"];
  if (canManageBooking(journey, now)) options.push("booking");
  if (canAddExtras(journey, now)) options.push("extraServices");
  if (canCancelCheckIn(journey, now)) options.push("cancel");
  return options;
}

const canAddExtras = (journey: CheckInJourney, now: number): boolean =>
  isStillOpen(journey, now) &&
  journey.journeyConfigurations?.enableAncillaryService === true &&
  hasStatus(journey.journeyElements, "accepted");

/** Whether somebody is checked in who can still take it back. */
export const canCancelCheckIn = (journey: CheckInJourney, now: number): boolean =>
  isStillOpen(journey, now) && hasStatus(journey.journeyElements, "accepted", "standBy");

const isStillOpen = (journey: CheckInJourney, now: number): boolean =>
  !journey.isCheckInRuleBlocked && closesLater(journey, now);
