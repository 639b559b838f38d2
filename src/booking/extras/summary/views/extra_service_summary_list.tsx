import { observer } from "mobx-react-lite";
import { currentBookingState } from "#/booking/engine/current_booking";
import type {
  ExtraSummaryCategory,
  ExtraSummaryPassenger,
} from "#/booking/extras/summary/rules/extra_summary";
import { ExtrasPriceBarTexts } from "#/booking/shared/price/price_bar_sets";
import { sessionLocaleOf } from "#/booking/shared/session_locale";
import { TapArea } from "#/design/base/buttons/tap_area";
import { translate } from "#/toolkit/translations";
import { TravellerAvatar } from "#/travel/travellers/traveller_row";
import styles from "./extra_service_summary_list.module.css";

interface Props {
  categories: readonly ExtraSummaryCategory[];
  onEdit: () => unknown;
  /** The amount left to be paid for a booking on hold. */
  balanceText: string;
  holdExpiry: Date | undefined;
}

/** A card for each category, with everybody who has something of it. */
export const ExtraServiceSummaryList = observer(function ExtraServiceSummaryList(list: Props) {
  const { categories, onEdit, balanceText, holdExpiry } = list;
  return (
    <div className={styles.list}>
      <div className={styles.edit}>
        <TapArea onTap={onEdit}>{translate("booking_confirmation_edit")}</TapArea>
      </div>
      {categories.map(({ categoryCode, title, note, priceText, passengers }) => (
        <section key={categoryCode} className={styles.card}>
          <div className={styles.header}>
            <h2>
              {title}
              {note && <span className={styles.note}> {note}</span>}
            </h2>
            <span className={styles.price}>{priceText}</span>
          </div>
          {categoryCode === "TIME" &&
            holdExpiry &&
            ExtrasPriceBarTexts.timeToThinkNotice(
              balanceText,
              holdExpiry,
              sessionLocaleOf(currentBookingState()),
            )}
          {passengers.map((passenger) => (
            <Passenger key={passenger.travelerId} passenger={passenger} />
          ))}
        </section>
      ))}
    </div>
  );
});

const Passenger = observer(function Passenger({ passenger }: { passenger: ExtraSummaryPassenger }) {
  const { colourIndex, fullName, initials, emptyText, flightLines } = passenger;
  return (
    <div className={styles.passenger}>
      <TravellerAvatar place={colourIndex} initials={initials} />
      <div className={styles.lines}>
        <span className={styles.name}>{fullName}</span>
        {emptyText && <span className={styles.detail}>{emptyText}</span>}
        {flightLines.map(({ id, routeText, detail, services }) => (
          <span key={id} className={styles.flight}>
            {routeText} <span className={styles.detail}>{detail}</span>
            {services.map((service) => (
              <span key={service} className={styles.service}>
                {service}
              </span>
            ))}
          </span>
        ))}
      </div>
    </div>
  );
});
