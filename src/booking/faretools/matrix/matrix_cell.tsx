import { observer } from "mobx-react-lite";
import type { CalendarMatrixCell } from "#/booking/fare/records/calendar_matrix";
import { effectivePrice, formatPrice } from "#/booking/fare/rules/fare_prices";
import { MatrixPriceCell } from "#/booking/fare/views/matrix_price_cell";
import type { BookingDictionaries } from "#/booking/model/dictionaries";
import { translate } from "#/toolkit/translations";
import styles from "./fare_calendar_matrix.module.css";

/** The chosen price, or a part of the band that leads to it: in its row or in its column. */
export type MatrixMark = "selected" | "row" | "column";

interface Props {
  /** The days and their price. Nothing where the answer had none. */
  cell: CalendarMatrixCell | undefined;
  /** The days as a screen reader says them: "Thu 21 Jan - Thu 28 Jan". */
  days: string;
  dictionaries: BookingDictionaries | undefined;
  mark: MatrixMark | undefined;
  /** Whether the keyboard reaches this cell first. */
  isEntry: boolean;
  onSelect: (cell: CalendarMatrixCell) => void;
}

const NO_PRICE: CalendarMatrixCell = {};

/** A pair of days with its price. Without a price it can't be chosen. */
export const MatrixCell = observer(function MatrixCell({ cell = NO_PRICE, ...place }: Props) {
  const { days, dictionaries, mark, isEntry, onSelect } = place;
  const price = effectivePrice(cell.prices?.unitPrice);
  const isSelected = mark === "selected";
  // A screen reader says that the price is the lowest. For eyes, its colour says so.
  const lowest = cell.isCheapestFare && translate("booking_calendar_matrix_round_legend_lowest_fare");
  const content = (
    <MatrixPriceCell
      cell={cell}
      dictionaries={dictionaries}
      fromLabel={translate("booking_calendar_matrix_from_currency", { currency: price?.currencyCode ?? "" })}
      isSelected={isSelected}
    />
  );
  return (
    <td data-mark={mark}>
      {cell.prices ? (
        <button
          type="button"
          className={styles.price}
          tabIndex={isEntry ? 0 : -1}
          aria-pressed={isSelected}
          aria-label={[days, formatPrice(price, dictionaries), lowest].filter(Boolean).join(", ")}
          onClick={() => onSelect(cell)}
        >
          {content}
        </button>
      ) : (
        content
      )}
    </td>
  );
});
