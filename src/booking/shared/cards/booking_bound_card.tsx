import { observer } from "mobx-react-lite";
import { useId } from "react";
import type { BoundTexts } from "#/booking/shared/flights/bound_texts";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { withColon } from "#/design/base/texts/with_colon";
import { translate } from "#/toolkit/translations";
import { AirlineMark } from "#/travel/flights/airline_mark";
import styles from "./booking_bound_card.module.css";

interface Props {
  /** The texts of the direction, as `describeBound(…)` finds them. */
  texts: BoundTexts;
  onDetails: () => unknown;
  /** Has people choose these flights anew. Without it, they can't. */
  onEdit?: (() => unknown) | undefined;
}

/** The card of one direction of a trip: when, from where to where, with which flights and for which fare. */
export const BookingBoundCard = observer(function BookingBoundCard({ texts, onDetails, onEdit }: Props) {
  const { heading, date, departure, arrival, stops, duration, flights, fare } = texts;
  const title = useId();
  return (
    <section aria-labelledby={title}>
      <div className={styles.header}>
        <h3 id={title}>
          {date ? withColon(heading) : heading} {date && <span>{date}</span>}
        </h3>
        {onEdit && <TapArea onTap={onEdit}>{translate("booking_edit")}</TapArea>}
      </div>
      <div className={styles.card}>
        <div className={styles.way}>
          <p className={styles.end}>
            <b>{departure.time}</b>
            {departure.place}
          </p>
          <p className={styles.middle}>
            <span className={styles.path} aria-hidden>
              <AppSvgIcon name="ic_plane_blue" size={20} color="primary1.base" />
            </span>
            <span>
              {stops} {duration}
            </span>
          </p>
          <p className={styles.end}>
            <b>{arrival.time}</b>
            {arrival.place}
          </p>
        </div>
        <div className={styles.row}>
          <ul className={styles.flights}>
            {flights.map(({ number, flight }) => (
              <li key={number}>
                <AirlineMark flight={flight} />
                {number}
              </li>
            ))}
          </ul>
          <TapArea onTap={onDetails}>
            <AppSvgIcon name="icon_info" size={15} color="primary1.base" />
            {translate("booking_flight_detail_text")}
          </TapArea>
        </div>
        {fare && <p className={styles.fare}>{fare}</p>}
      </div>
    </section>
  );
});
