import { parseApiDateTime } from "#/core/dates/date_texts";
import { reportFailure } from "#/core/http/api_error";
import { calendarSchedule } from "#/core/store/calendar_schedule";
import { ask } from "#/design/base/panels/ask";
import { SessionManager } from "#/member/session/session_manager";
import { addCalendarEvent, type CalendarEvent } from "#/platform/device_calendar";
import { showToaster, ToastType } from "#/toolkit/toaster";
import { translate } from "#/toolkit/translations";
import type { Trip, TripBound, TripLocation } from "#/trips/store/trip";
import type { BridgedPage } from "#/web/view/bridge/bridge";

/** The questions that people haven't answered yet, by booking reference. */
const offers = new Map<string | undefined, Promise<void>>();

/**
 * Tells people that a trip has been added, and asks whether they want it in the phone's calendar, unless they or the page's opener don't
 * want to be asked. One comes with the other: a toast would lie below the question.
 */
export async function tellOfTrip(page: BridgedPage, message: string, trip?: Trip): Promise<void> {
  // Nobody can note a trip without knowing when it begins.
  const event = trip && calendarEventOf(trip);
  if (!event || !calendarSchedule.read() || page.args.enableCalendar === false)
    return showToaster({ message, type: ToastType.neutral });
  const { bookingReference } = trip;
  // A page that hands over a booking twice would have it noted twice. Both hand-overs wait: the page may close after either, and
  // takes the question along.
  const offer =
    offers.get(bookingReference) ??
    askAndNote(page, message, event).finally(() => offers.delete(bookingReference));
  offers.set(bookingReference, offer);
  await offer;
}

async function askAndNote(page: BridgedPage, title: string, event: CalendarEvent): Promise<void> {
  const isWanted = await ask({
    title,
    message: translate("alert_add_trip_to_calendar"),
    yes: translate("alert_positive"),
    no: translate("alert_negative"),
  });
  page.trackTap(isWanted ? "Add Trip To Calendar" : "Reject Add Trip To Calendar");
  if (!isWanted) return;
  try {
    await addCalendarEvent(event);
  } catch (error) {
    reportFailure(error);
    showToaster({ message: translate("error_general"), type: ToastType.error });
  }
}

/** The event for a whole trip, by the clocks of its airports. */
export function calendarEventOf({ bookingReference = "", bounds = [] }: Trip): CalendarEvent | undefined {
  const start = clockOf(bounds[0]?.departure);
  if (!start) return undefined;
  const end = clockOf(bounds.at(-1)?.arrival);
  const { perEmailAddress } = SessionManager.profile;
  return {
    title: translate("calendar_add_title", { pnr: bookingReference }).trim(),
    description: "",
    location: bounds.map(formatBoundRoute).filter(Boolean).join(", "),
    start,
    // Whoever flies east over the date line lands before leaving. No calendar takes such an event.
    end: end && end > start ? end : start,
    isAllDay: false,
    invites: perEmailAddress ? [perEmailAddress] : [],
  };
}

const clockOf = (place: TripLocation | undefined): string | undefined =>
  parseApiDateTime(place?.dateTime, { stripZone: true })?.toISOString().slice(0, 19);

/** The route as calendars show it: "London(LHR) - Singapore(SIN)". */
const formatBoundRoute = ({ departure, arrival }: TripBound): string =>
  [departure, arrival].map(placeText).filter(Boolean).join(" - ");

const placeText = ({ cityName = "", airportCode }: TripLocation = {}): string =>
  `${cityName}${airportCode ? `(${airportCode})` : ""}`;
