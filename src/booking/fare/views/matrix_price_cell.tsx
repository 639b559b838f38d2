import { observer } from "mobx-react-lite";
import type { CalendarMatrixCell } from "#/booking/fare/records/calendar_matrix";
import { effectivePrice, formatPrice } from "#/booking/fare/rules/fare_prices";
import type { BookingDictionaries } from "#/booking/model/dictionaries";
import styles from "./matrix_price_cell.module.css";

interface Props {
  cell: CalendarMatrixCell;
  dictionaries: BookingDictionaries | undefined;
  /** The words before each price, "From GBP": all prices of the matrix are in one currency. */
  fromLabel: string;
  isSelected: boolean;
}

/** The price of a pair of days in the calendar matrix. */
export const MatrixPriceCell = observer(function MatrixPriceCell(matrix: Props) {
  const { cell, dictionaries, isSelected } = matrix;
  const price = cell.prices?.unitPrice;
  const withoutCurrency = { showsCurrency: false };
  return (
    <span
      className={styles.cell}
      data-look={isSelected ? "selected" : cell.isCheapestFare ? "cheapest" : "usual"}
    >
      {cell.prices && <span className={styles.from}>{matrix.fromLabel}</span>}
      {price?.discount?.amount !== undefined && (
        <s className={styles.before}>{formatPrice(price.original, dictionaries, withoutCurrency)}</s>
      )}
      <span className={styles.price}>
        {formatPrice(effectivePrice(price), dictionaries, withoutCurrency)}
      </span>
    </span>
  );
});
