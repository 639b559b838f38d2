import { countdownKeys } from "#/checkin/journeys/rules/journey_window";
import { countdownText } from "#/core/dates/countdown_text";
import { currentMinute } from "#/toolkit/minute_clock";
import type { TripState } from "#/trips/rules/trip_now";

/** How long it is until check-in opens or closes. */
export const checkInAnnouncementText = ({ checkInEvent: event }: TripState): string =>
  event ? countdownText(event.at, countdownKeys(event.kind), currentMinute()) : "";
