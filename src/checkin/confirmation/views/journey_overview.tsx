import { observer } from "mobx-react-lite";
import { flightStatusColour, flightStatusText } from "#/checkin/journeys/rules/flight_facts";
import { answerIn, type JourneyState } from "#/checkin/journeys/rules/journey_states";
import { withNewestTimes } from "#/checkin/journeys/rules/newest_times";
import type { DspBoardingPassResponse } from "#/checkin/service/records/boarding_passes";
import type { CheckInJourney } from "#/checkin/service/records/journeys";
import { formatDateWithPattern, parseApiDateTime } from "#/core/dates/date_texts";
import { dayMarker } from "#/core/dates/day_marker";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { cssColor } from "#/design/base/pictures/css_values";
import { ShimmerBox } from "#/design/base/pictures/shimmer_box";
import { translate } from "#/toolkit/translations";
import {
  formatJourneyDuration,
  formatJourneyFlightNumbers,
  formatJourneyStops,
} from "#/travel/flights/flight_texts";
import styles from "./journey_overview.module.css";

interface Props {
  journey: CheckInJourney;
  /** The passes, which say how punctual the journey is. */
  passes: JourneyState<DspBoardingPassResponse> | undefined;
  /** What stands with the airports. */
  places: "times" | "cities";
  onItinerary: () => unknown;
}

/** A time as the clock at the airport shows it. */
const clockText = (dateTime: string | undefined, pattern: string): string =>
  formatDateWithPattern(parseApiDateTime(dateTime, { stripZone: true }), pattern);

/** Where a journey leads, and how it stands with it. */
export const JourneyOverview = observer(function JourneyOverview(overview: Props) {
  const { journey, passes, places, onItinerary } = overview;
  const { flights } = withNewestTimes(journey, answerIn(passes));
  const [from, to] = [flights[0]?.departure, flights.at(-1)?.arrival];
  const nextDay = dayMarker(from?.dateTime, to?.dateTime);
  const duration = formatJourneyDuration(flights);
  return (
    <div className={styles.overview}>
      <div className={styles.pair}>
        <span>
          {places === "times"
            ? clockText(from?.dateTime, "dd MMM yyyy")
            : `${clockText(from?.dateTime, "HH:mm")} | ${duration}`}
        </span>
        <span>{formatJourneyFlightNumbers(flights)}</span>
      </div>
      <FlightStatus passes={passes} />
      {places === "times" && (
        <div className={`${styles.pair} ${styles.times}`}>
          <span>{clockText(from?.dateTime, "HH:mm")}</span>
          <span>
            {clockText(to?.dateTime, "HH:mm")}
            {nextDay && <small> {nextDay}</small>}
          </span>
        </div>
      )}
      <div className={styles.way}>
        <span>{from?.airportCode}</span>
        <AppSvgIcon name="one_way_airplane_icon" size={18} color="primary1.base" />
        <span>{to?.airportCode}</span>
      </div>
      {places === "cities" && (
        <div className={styles.pair}>
          <span>{from?.cityName}</span>
          <span>{to?.cityName}</span>
        </div>
      )}
      <div className={styles.pair}>
        <span>{duration + formatJourneyStops(flights.length)}</span>
        <TapArea onTap={onItinerary}>
          <span className={styles.link}>
            {translate("check_in_itinerary_details")}
            <AppSvgIcon name="chevron_right" size={20} color="primary1.base" />
          </span>
        </TapArea>
      </div>
    </div>
  );
});

const FlightStatus = observer(function FlightStatus({ passes }: Pick<Props, "passes">) {
  if (!passes) return <ShimmerBox width={110} height="1.5em" />;
  const status = "value" in passes ? passes.value?.journey?.departure?.flightStatus : undefined;
  return (
    <span className={styles.status}>
      <i style={{ background: cssColor(flightStatusColour(status)) }} />
      {flightStatusText(status)}
    </span>
  );
});
