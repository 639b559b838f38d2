import { observer } from "mobx-react-lite";
import type { AirBound } from "#/booking/model/air_bound";
import { findDictionaryFlight } from "#/booking/model/order_facts";
import { cityNameFor, type PlaceNames } from "#/booking/shared/flights/place_names";
import { formatSessionDate } from "#/booking/shared/flights/session_dates";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import type { BookingSessionLocale } from "#/design/base/texts/translation_helpers";
import { withColon } from "#/design/base/texts/with_colon";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import { formatDurationSeconds } from "#/travel/flights/flight_texts";
import styles from "./bound_summary_header.module.css";

interface Props {
  bound: AirBound;
  places: PlaceNames;
  session: BookingSessionLocale;
}

/** The facts of a bound: from where to where it goes, on which days, and how long it takes. */
export const BoundSummaryHeader = observer(function BoundSummaryHeader({ bound, places, session }: Props) {
  const { flights = [], originLocationCode, destinationLocationCode, duration } = bound;
  const departure = findDictionaryFlight(places, flights[0]?.id ?? "")?.departure?.dateTime;
  const arrival = findDictionaryFlight(places, flights.at(-1)?.id ?? "")?.arrival?.dateTime;
  const dateOf = (dateTime: string | undefined) =>
    formatSessionDate(dateTime, session, "booking_date_format", "E, d MMM yyyy");
  return (
    <div className={styles.summary}>
      <h2>
        {cityNameFor(places, originLocationCode)}{" "}
        <AppSvgIcon name="arrow-right" size={20} color="primary1.base" label={ownText`booking itinerary`} />{" "}
        {cityNameFor(places, destinationLocationCode)}
      </h2>
      <LabelValueLine name="departure" value={dateOf(departure)} />
      {arrival?.slice(0, 10) !== departure?.slice(0, 10) && (
        <LabelValueLine name="arrival" value={dateOf(arrival)} />
      )}
      {duration !== undefined && <LabelValueLine name="duration" value={formatDurationSeconds(duration)} />}
    </div>
  );
});

const LabelValueLine = observer(function LabelValueLine({ name, value }: { name: string; value: string }) {
  return (
    <p>
      <span className={styles.label}>{withColon(translate(`booking_flight_detail_desc_${name}`))} </span>
      {value}
    </p>
  );
});
