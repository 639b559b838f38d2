import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import type { BoundDetails } from "#/booking/model/bound_details";
import type { BookingDictionaries, FlightEndpoint } from "#/booking/model/dictionaries";
import { isTrain } from "#/booking/model/order_facts";
import { formatAirportTime } from "#/booking/shared/flights/session_dates";
import { signedDays } from "#/core/dates/day_marker";
import { TapArea } from "#/design/base/buttons/tap_area";
import type { Press } from "#/design/base/buttons/use_press";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import { fareDurationText } from "#/travel/flights/flight_texts";
import texts from "./fare_built_in_texts";
import styles from "./fare_flight_card.module.css";
import { flightsOf } from "./flight_card_model";
import { OperatedByList } from "./operated_by_list";

addBuiltInTexts(texts);

interface Props {
  bound: BoundDetails | undefined;
  dictionaries: BookingDictionaries | undefined;
  /** Whether the flight leaves too soon to be booked. Then the card stands back. */
  isLastMinute?: boolean;
  onFlightDetails: Press;
}

/** When and where a journey begins and ends, how long it takes and who flies. */
export const FareFlightCard = observer(function FareFlightCard(card: Props) {
  const { bound, dictionaries, isLastMinute = false } = card;
  const flights = flightsOf(bound, dictionaries);
  const days = signedDays(bound?.segments.at(-1)?.arrivalDaysDifference);
  return (
    <div className={styles.card} data-last-minute={isLastMinute}>
      <div className={styles.journey}>
        <End endpoint={flights[0]?.departure} />
        <div className={styles.way}>
          <span className={styles.line}>
            <AppSvgIcon name="ic_plane" size={16} color="currentColor" className={styles.plane} />
          </span>
          {fareDurationText(bound?.duration, (bound?.segments.length ?? 0) - 1)}
        </div>
        <End endpoint={flights.at(-1)?.arrival}>{days && ` (${days})`}</End>
      </div>
      {flights.some(isTrain) && (
        <span className={styles.train} role="img" aria-label={translate("fare_train_and_flight")}>
          <AppSvgIcon name="ic_train" size={16} color="currentColor" />
          <AppSvgIcon name="ic_plus" size={10} color="currentColor" />
          <AppSvgIcon name="ic_plane" size={16} color="currentColor" />
        </span>
      )}
      <div className={styles.operators}>
        <OperatedByList flights={flights} />
        <TapArea onTap={card.onFlightDetails}>
          <span className={styles.details}>
            <AppSvgIcon name="circle_icon_info" size={14} color="primary1.base" />
            {translate("booking_fare_selection_card_flight_detail")}
          </span>
        </TapArea>
      </div>
    </div>
  );
});

const End = observer(function End(end: { endpoint: FlightEndpoint | undefined; children?: ReactNode }) {
  const { dateTime, locationCode, terminal } = end.endpoint ?? {};
  return (
    <div className={styles.end}>
      <span className={styles.time}>
        {formatAirportTime(dateTime)}
        {end.children}
      </span>
      <span className={styles.place}>
        {locationCode}
        {terminal && ` (T${terminal})`}
      </span>
    </div>
  );
});
