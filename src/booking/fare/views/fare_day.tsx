import { observer } from "mobx-react-lite";
import { useId } from "react";
import type { CalendarMatrixCell } from "#/booking/fare/records/calendar_matrix";
import { effectivePrice, formatPrice } from "#/booking/fare/rules/fare_prices";
import type { BookingDictionaries } from "#/booking/model/dictionaries";
import { formatSessionDate } from "#/booking/shared/flights/session_dates";
import { type BookingSessionLocale, translateOrFallback } from "#/design/base/texts/translation_helpers";
import { ownText } from "#/toolkit/own_text";
import styles from "./fare_day.module.css";

interface Props {
  cell: CalendarMatrixCell;
  isSelected: boolean;
  dictionaries: BookingDictionaries | undefined;
  sessionLocale: BookingSessionLocale;
  onChoose: (cell: CalendarMatrixCell) => unknown;
}

/** A day with its lowest price, or with the reason why nobody can fly then. */
export const FareDay = observer(function FareDay(day: Props) {
  const { cell, isSelected } = day;
  const { departureDate, availabilityStatus, isCheapestFare, prices } = cell;
  const price = useId();
  const [reason] = availabilityStatus?.unavailabilityReasonCodes ?? [];
  return (
    <button
      type="button"
      className={styles.day}
      data-look={availabilityStatus ? "unavailable" : isCheapestFare ? "cheapest" : "usual"}
      aria-label={ownText`select ${departureDate ?? ""}`}
      aria-describedby={price}
      aria-current={isSelected ? "date" : undefined}
      aria-disabled={availabilityStatus ? true : undefined}
      onClick={() => day.onChoose(cell)}
    >
      <span className={styles.date}>
        {formatSessionDate(
          departureDate,
          day.sessionLocale,
          "booking_fare_selection_calendar_date_format",
          "E, d MMM",
        )}
      </span>
      <span id={price} className={styles.price}>
        {availabilityStatus
          ? translateOrFallback(`booking_fare_selection_calendar_${reason}`, "-")
          : formatPrice(effectivePrice(prices?.unitPrice), day.dictionaries)}
      </span>
    </button>
  );
});
