import { observer } from "mobx-react-lite";
import type { CSSProperties, ReactNode } from "react";
import type { AirBound, AirBoundFlight } from "#/booking/model/air_bound";
import type { DictionaryFlight, FlightEndpoint } from "#/booking/model/dictionaries";
import { findDictionaryFlight, isTrain } from "#/booking/model/order_facts";
import { airportNameFor, cityNameFor, type PlaceNames } from "#/booking/shared/flights/place_names";
import { formatAirportTime } from "#/booking/shared/flights/session_dates";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { translate } from "#/toolkit/translations";
import { formatDurationSeconds } from "#/travel/flights/flight_texts";
import styles from "./flight_segment_timeline.module.css";
import { LayoverBlock } from "./layover_block";
import { isAirportChange } from "./layover_type";
import { OperatedByBlock } from "./operated_by_block";

interface Props {
  bound: AirBound;
  places: PlaceNames;
}

/** All departures and arrivals of a bound, joined by a line, with what lies between them. */
export const FlightSegmentTimeline = observer(function FlightSegmentTimeline({ bound, places }: Props) {
  const { flights = [] } = bound;
  const entries = flights.map(({ id = "" }) => findDictionaryFlight(places, id));
  return (
    <ol className={styles.timeline}>
      {flights.map((flight, position) => (
        <li key={flight.id ?? position}>
          <Departure flight={flight} entries={entries} position={position} places={places} />
          <Arrival flight={flight} entries={entries} position={position} places={places} />
        </li>
      ))}
    </ol>
  );
});

interface EndProps {
  flight: AirBoundFlight;
  /** The known facts about all flights of the bound. */
  entries: readonly (DictionaryFlight | undefined)[];
  /** The position of the flight among them. */
  position: number;
  places: PlaceNames;
}

const Departure = observer(function Departure({ flight, entries, position, places }: EndProps) {
  const entry = entries[position];
  const isFirst = position === 0;
  return (
    <TimelineRow
      row={position * 2 + 1}
      endpoint={entry?.departure}
      days={flight.departureDaysDifference}
      isStation={isTrain(entry)}
      places={places}
      duration={entry?.duration}
      icon={isFirst && (isTrain(entry) ? "ic_train_blue" : "ic_plane_blue")}
      lineBelow="solid"
    >
      {!isFirst && isAirportChange(entries[position - 1], entry) && <AirportChangeNotice />}
      <OperatedByBlock flight={entry} bookingClass={flight.bookingClass} dictionaries={places.dictionaries} />
    </TimelineRow>
  );
});

const AirportChangeNotice = observer(function AirportChangeNotice() {
  return (
    <p className={styles.notice}>
      <AppSvgIcon name="ic_triangle_exclamation" size={16} color="primary1.base" />
      <span>{translate("booking_flight_detail_airport_diff")}</span>
    </p>
  );
});

const Arrival = observer(function Arrival({ flight, entries, position, places }: EndProps) {
  const entry = entries[position];
  const connection = position < entries.length - 1 ? flight.connectionTime : undefined;
  const goesOn = connection !== undefined;
  return (
    <TimelineRow
      row={position * 2 + 2}
      endpoint={entry?.arrival}
      days={flight.arrivalDaysDifference}
      isStation={isTrain(entry)}
      places={places}
      duration={connection}
      icon={!goesOn && (isTrain(entry) ? "ic_train_blue" : "ic_location_dot")}
      lineAbove={goesOn}
      lineBelow={goesOn ? "dashed" : "none"}
    >
      {goesOn && <LayoverBlock flight={entry} next={entries[position + 1]} places={places} />}
    </TimelineRow>
  );
});

interface RowProps extends PointProps {
  /** The row of the point in the grid that all points share, so that the durations stand in one column. */
  row: number;
  duration: number | undefined;
  /** The point's icon. Without one, there is a dot. */
  icon: string | false;
  lineAbove?: boolean;
  lineBelow: "solid" | "dashed" | "none";
  children: ReactNode;
}

const TimelineRow = observer(function TimelineRow(point: RowProps) {
  const { row, duration, icon, lineAbove = false, lineBelow, children, ...header } = point;
  return (
    <div className={styles.row} style={{ "--row": row } as CSSProperties}>
      <div className={styles.content}>
        <TimelinePointHeader {...header} />
        {children}
      </div>
      {duration !== undefined && <span className={styles.duration}>{formatDurationSeconds(duration)}</span>}
      <span
        className={styles.line}
        data-dot={!icon}
        data-above={lineAbove}
        data-below={lineBelow}
        aria-hidden
      >
        {icon ? <AppSvgIcon name={icon} size={20} color="primary1.base" /> : <span className={styles.dot} />}
      </span>
    </div>
  );
});

interface PointProps {
  endpoint: FlightEndpoint | undefined;
  /** How many days after the one on which the journey begins. */
  days: number | undefined;
  isStation: boolean;
  places: PlaceNames;
}

/** The head of a point: "08:10 - London +1", and the airport below. */
const TimelinePointHeader = observer(function TimelinePointHeader(point: PointProps) {
  const { endpoint, days, places } = point;
  const code = endpoint?.locationCode;
  return (
    <>
      <p className={styles.point}>
        {formatAirportTime(endpoint?.dateTime)}
        <span className={styles.city}>{code && ` - ${cityNameFor(places, code)}`}</span>
        {days !== undefined && <span className={styles.days}> {dayMark(days)}</span>}
      </p>
      {code && (
        <p className={styles.airport}>
          {`${airportNameFor(places, code)} (${code})`}
          {endpoint.terminal && ` - ${terminalText(endpoint.terminal, point.isStation)}`}
        </p>
      )}
    </>
  );
});

/**
 * The mark of another day. Eastwards across the Pacific, people arrive the day before: the text's own plus has no place there.
 */
const dayMark = (count: number): string =>
  translate("booking_flight_detail_plus_day", { count }).replace("+-", "-");

const terminalText = (terminal: string, isStation: boolean): string =>
  isStation
    ? translate("booking_flight_detail_terminal_train_station", { terminal })
    : translate("booking_flight_detail_terminal", { num: terminal });
