import { observer } from "mobx-react-lite";
import type { FlightStatusCheck, ScheduleChangedFlight } from "#/booking/model/flight_status";
import { formatAirportTime, formatSessionDate } from "#/booking/shared/flights/session_dates";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppDialog } from "#/design/base/panels/app_dialog";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import type { BookingSessionLocale } from "#/design/base/texts/translation_helpers";
import { translate } from "#/toolkit/translations";
import { formatDurationSeconds } from "#/travel/flights/flight_texts";
import styles from "./booking_notice_card.module.css";

interface Props {
  check: FlightStatusCheck;
  session: BookingSessionLocale;
  onSelectFlight: () => void;
}

/** Tells people that their flights aren't as booked any more: which seats are gone, or which times are new. */
export const BookingNoticeCard = observer(function BookingNoticeCard(notice: Props) {
  const { check, session, onSelectFlight } = notice;
  const [title, message] = check.unconfirmed
    ? ["unable_to_confirm_seat_title", "unable_to_confirm_description"]
    : ["flight_schedule_update_title", "flight_scheduled_description"];
  return (
    <AppDialog
      title={text(title)}
      message={
        <>
          {text(message)}
          {check.changedFlights.map((flight) => (
            <FlightBoundCard key={flight.now.departure?.dateTime} flight={flight} session={session} />
          ))}
        </>
      }
      primaryButton={
        <AppButton label={text("select_new_flight_title")} width="100%" onPress={onSelectFlight} />
      }
    />
  );
});

const text = (name = ""): string => translate(`booking_summary_${name}`);

interface CardProps {
  flight: ScheduleChangedFlight;
  session: BookingSessionLocale;
}

/** One flight with its new times, and the old ones struck through. */
const FlightBoundCard = observer(function FlightBoundCard({ flight: { now, before }, session }: CardProps) {
  const { departure, arrival, duration } = now;
  const date = formatSessionDate(departure?.dateTime, session, "booking_date_format", "E, d MMM yyyy");
  return (
    <div className={styles.card}>
      <b>{text("new_flight_details_title")}</b>
      <p className={styles.date}>
        {text("depart_on")} {date}
      </p>
      <div className={styles.way}>
        <End before={before?.departure} now={departure} />
        <p className={styles.middle}>
          <span className={styles.path} aria-hidden>
            <AppSvgIcon name="ic_plane_blue" size={15} color="primary1.base" />
          </span>
          {formatDurationSeconds(duration)}
        </p>
        <End before={before?.arrival} now={arrival} />
      </div>
    </div>
  );
});

type Endpoint = ScheduleChangedFlight["now"]["departure"];

const End = observer(function End({ before, now }: { before: Endpoint; now: Endpoint }) {
  return (
    <p className={styles.end}>
      {before?.dateTime && <s>{formatAirportTime(before.dateTime)}</s>}
      <b>{formatAirportTime(now?.dateTime)}</b>
      {now?.locationCode}
    </p>
  );
});
