import { observer } from "mobx-react-lite";
import { effectivePrice, formatPrice } from "#/booking/fare/rules/fare_prices";
import type { FareAttributeData } from "#/booking/model/fare_attributes";
import type { SelectedAirBound } from "#/booking/model/selected_air_bound";
import { fareFamilyName } from "#/booking/shared/flights/fare_family_name";
import { formatSessionDate } from "#/booking/shared/flights/session_dates";
import { TapArea } from "#/design/base/buttons/tap_area";
import type { Press } from "#/design/base/buttons/use_press";
import type { BookingSessionLocale } from "#/design/base/texts/translation_helpers";
import { withColon } from "#/design/base/texts/with_colon";
import { translate } from "#/toolkit/translations";
import { FareFlightCard } from "./fare_flight_card";
import { flightsOf } from "./flight_card_model";
import styles from "./selected_flight_card.module.css";

interface Props {
  selection: SelectedAirBound;
  /** The names of the flight's ends, on a journey to several cities. */
  route?: string | undefined;
  fareFamilies: FareAttributeData["fareFamilies"];
  sessionLocale: BookingSessionLocale;
  onFlightDetails: Press;
  onEdit: Press;
}

/** What people have chosen for an earlier bound. */
export const SelectedFlightCard = observer(function SelectedFlightCard(card: Props) {
  const { airBound, details, dictionaries } = card.selection;
  const [firstFlight] = flightsOf(details, dictionaries);
  const total = effectivePrice(airBound.prices?.totalPrice);
  const date = formatSessionDate(
    firstFlight?.departure?.dateTime,
    card.sessionLocale,
    "booking_date_format",
    "E, d MMM yyyy",
  );
  return (
    <section>
      <div className={styles.title}>
        <h2>{`${withColon(card.route ?? translate("booking_fare_selected_departure"))} ${date}`}</h2>
        <TapArea onTap={card.onEdit}>
          <span className={styles.edit}>{translate("booking_fare_selected_edit")}</span>
        </TapArea>
      </div>
      <div className={styles.card}>
        <FareFlightCard bound={details} dictionaries={dictionaries} onFlightDetails={card.onFlightDetails} />
        <div className={styles.fare}>
          <span>{fareFamilyName(airBound.fareFamilyCode, card.fareFamilies, dictionaries)}</span>
          <span className={styles.price}>
            <span className={styles.small}>{total?.currencyCode}</span>{" "}
            {formatPrice(total, dictionaries, { showsCurrency: false })}{" "}
            <span className={styles.small}>{translate("booking_for_all_passengers")}</span>
          </span>
        </div>
      </div>
    </section>
  );
});
