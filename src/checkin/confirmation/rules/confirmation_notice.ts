import { isCancelledFlight } from "#/checkin/journeys/rules/flight_facts";
import { hasStatus } from "#/checkin/journeys/rules/journey_items";
import { BoardingStatus } from "#/checkin/service/boarding_documents";
import type { CheckInJourney } from "#/checkin/service/records/journeys";

/** What people have to know before they go to the airport, as keys of its texts. */
export interface ConfirmationNotice {
  readonly type: "error" | "info";
  readonly title: string;
  readonly body: string;
}

const FLIGHT_CANCELLED: ConfirmationNotice = {
  type: "error",
  title: "my_trips_cancelled_revamp_single",
  body: "my_trips_changes_manage_booking",
};
const COLLECT_PASS: ConfirmationNotice = {
  type: "error",
  title: "check_in_confirmation_complete_msg",
  body: "check_in_confirmation_collect_boarding_pass",
};
const STANDBY: ConfirmationNotice = {
  type: "error",
  title: "check_in_confirmation_standby_error_title",
  body: "check_in_confirmation_standby_error_desc",
};
const SHOW_DOCUMENTS: ConfirmationNotice = {
  type: "info",
  title: "check_in_confirmation_complete_alert_inhibited",
  body: "check_in_confirmation_complete_alert_two_inhibited",
};

export const hasStandByElement = ({ journeyElements }: CheckInJourney): boolean =>
  hasStatus(journeyElements, "standBy");

const hasNotAcceptedElement = ({ journeyElements }: CheckInJourney): boolean =>
  hasStatus(journeyElements, "notAccepted");

/** Whether seats and services can be added: only where nobody is on standby. */
export const allowsExtras = (journey: CheckInJourney): boolean =>
  !hasStandByElement(journey) && journey.journeyConfigurations?.enableAncillaryService !== false;

/** A warning that follows from the journey alone. */
export function journeyNotice(journey: CheckInJourney): ConfirmationNotice | undefined {
  if (journey.flights.some(isCancelledFlight)) return FLIGHT_CANCELLED;
  if (hasNotAcceptedElement(journey)) return COLLECT_PASS;
  return allowsExtras(journey) ? undefined : STANDBY;
}

/** The notice for people whose documents have been asked for. */
export const documentsNotice = (status: BoardingStatus | undefined): ConfirmationNotice | undefined =>
  status === BoardingStatus.boardingPass ? undefined : SHOW_DOCUMENTS;
