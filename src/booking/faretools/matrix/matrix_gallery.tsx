import { observer } from "mobx-react-lite";
import { useState } from "react";
import type { CalendarMatrixCell } from "#/booking/fare/records/calendar_matrix";
import { addDays } from "#/core/dates/calendar_days";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { FareCalendarMatrix } from "./fare_calendar_matrix";
import styles from "./matrix_gallery.module.css";
import type { CalendarMatrix } from "./matrix_window";

const sizes = { "A week": 3, "Fifteen days": 7 };
const dictionaries = { currency: { IDR: { decimalPlaces: 2 } } };

/** Long prices, some before a discount, and days without any. */
function exampleMatrix(flexibility: number, isRoundTrip: boolean): CalendarMatrix {
  const [departure, back] = ["2027-03-10", isRoundTrip ? "2027-03-17" : undefined];
  const around = (day: string) =>
    Array.from({ length: 2 * flexibility + 1 }, (_, place) => addDays(day, place - flexibility));
  const cells = around(departure).flatMap((departureDate, column) =>
    (back ? around(back) : [undefined]).map((returnDate, row): CalendarMatrixCell => {
      const amount = { currencyCode: "IDR", amount: 1_234_500_000 + column * 7_700_000 + row * 9_900_000 };
      const original = { ...amount, amount: amount.amount + 90_000_000 };
      const unitPrice = (column + row) % 4 ? { original: amount } : { original, discount: amount };
      return {
        departureDate,
        returnDate,
        isCheapestFare: column + row === 1,
        prices: (column * 3 + row) % 7 === 5 ? undefined : { unitPrice },
      };
    }),
  );
  return { dates: { departure, return: back }, cells, dictionaries };
}

/** The prices of pairs of days, without an airline behind them. */
export default observer(function MatrixGallery() {
  const [flexibility, setFlexibility] = useState(3);
  const [isRoundTrip, setRoundTrip] = useState(true);
  const [selectedCell, select] = useState<CalendarMatrixCell>();
  const [matrix, setMatrix] = useState(() => exampleMatrix(3, true));
  const show = (days: number, hasReturn: boolean) => {
    setFlexibility(days);
    setRoundTrip(hasReturn);
    setMatrix(exampleMatrix(days, hasReturn));
  };
  return (
    <>
      {Object.entries(sizes).map(([label, days]) => (
        <AppSecondaryButton key={label} label={label} onPress={() => show(days, isRoundTrip)} />
      ))}
      <AppSecondaryButton label="One way or return" onPress={() => show(flexibility, !isRoundTrip)} />
      <div className={styles.matrix}>
        <FareCalendarMatrix
          matrix={matrix}
          flexibility={flexibility}
          selectedCell={selectedCell}
          sessionLocale={{ language: "en-GB", country: "gb" }}
          onCellSelected={select}
          canShift={({ later }) => later}
          onShiftWindow={() => show(flexibility, isRoundTrip)}
        />
      </div>
    </>
  );
});
