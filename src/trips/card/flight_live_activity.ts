import { formatDateWithPattern } from "#/core/dates/date_texts";
import { colorFromToken } from "#/design/base/tokens/style_kit";
import { InteractiveNotificationChannel, type LiveActivityPayload } from "#/platform/flight_notification";
import { currentMinute } from "#/toolkit/minute_clock";
import { translate } from "#/toolkit/translations";
import { CHECK_IN_OPENS } from "#/travel/flights/check_in_opens";
import { clockOf, flightNow } from "#/trips/rules/flight_now";
import type { TripState } from "#/trips/rules/trip_now";
import type { TripSegment } from "#/trips/store/trip";
import type { NextFlightTexts } from "./next_flight_texts";

/** What the phone's notification says of the next flight. */
export interface LiveActivity {
  readonly payload: Omit<LiveActivityPayload, "lastUpdatedAt">;
  readonly closesAt: number;
}

const TIME_AND_DAY = "HH:mm, dd MMM yyyy";

/**
 * What the phone shows of a flight until check-in closes. Nothing unless some of its people still have to check in for one of
 * the airline's own flights, and can.
 */
export function flightLiveActivity(
  flight: TripSegment,
  { checkInEvent }: TripState,
  texts: NextFlightTexts,
): LiveActivity | undefined {
  const { departure, newest } = flightNow(flight);
  if (
    flight.flightDesignator?.operating?.airlineCode !== "ZQ" ||
    !departure ||
    checkInEvent?.kind !== "close"
  )
    return undefined;
  const closesAt = checkInEvent.at.getTime();
  const left = closesAt - currentMinute();
  const clock = clockOf(newest.departure);
  const closing = clock && new Date(clock.getTime() - departure.getTime() + closesAt);
  return {
    closesAt,
    payload: {
      progress: Math.max(0, Math.trunc((1 - left / CHECK_IN_OPENS) * 100)),
      activityValue: formatDateWithPattern(closing, TIME_AND_DAY),
      operatingAirlineCode: texts.flightNumber,
      flightStatus: texts.status.label,
      flightFrom: texts.departure.airportCode,
      flightTo: texts.arrival.airportCode,
      flightDate: texts.date,
      flightActualDepartureTime: texts.departure.newTime || texts.departure.time,
      flightActualArrivalTime: texts.arrival.newTime || texts.arrival.time,
      activityAction: translate("live_activities_check_in_close_at"),
      appBarIcon: "app_bar_icon",
      appIcon: "app_icon",
      flightStatusColor: colorToHexText(texts.status.colour),
    },
  };
}

/** The colour of a token as a text: "#1db36e". */
const colorToHexText = (token: string | undefined): string =>
  (token && colorFromToken(token)?.slice(0, 7).toLowerCase()) || "";

/** Brings the notification in line with the card. */
export async function refreshFlightLiveActivity(activity: LiveActivity | undefined): Promise<void> {
  if (!activity) return InteractiveNotificationChannel.end();
  const time = formatDateWithPattern(new Date(), TIME_AND_DAY);
  const lastUpdatedAt = translate("live_activities_last_updated", { time });
  await InteractiveNotificationChannel.show({ ...activity.payload, lastUpdatedAt }, activity.closesAt);
}
