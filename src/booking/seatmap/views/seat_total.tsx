import { observer } from "mobx-react-lite";
import type { BookingSeatMapState } from "#/booking/seatmap/booking_seat_map_state";
import { translate } from "#/toolkit/translations";
import styles from "./seat_total.module.css";

/** What the chosen seats cost. Those of a bundle have no price to show. */
export const SeatTotal = observer(function SeatTotal({ seats }: { seats: BookingSeatMapState }) {
  const { original, payable = original } = seats.totals;
  if (seats.seatsFromPack && !payable) return null;
  return (
    <p className={styles.total}>
      <span className={styles.title}>{translate("booking_total_price")}</span>
      {payable !== original && <s className={styles.before}>{seats.amountText(original)}</s>}
      <span className={styles.amount}>{seats.amountText(payable)}</span>
    </p>
  );
});
