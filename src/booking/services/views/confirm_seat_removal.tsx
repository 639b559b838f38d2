import { observer } from "mobx-react-lite";
import type { SeatToReplace } from "#/booking/services/rules/seats_to_replace";
import { ask } from "#/design/base/panels/ask";
import { withColon } from "#/design/base/texts/with_colon";
import { translate } from "#/toolkit/translations";
import styles from "./confirm_seat_removal.module.css";

interface Texts {
  /** The text that says why the seats go. */
  readonly before: string;
  /** The text that says what comes next. */
  readonly after: string;
}

/** Names the seats that people are about to lose, and asks them whether they agree. */
export const confirmSeatRemoval = (
  seats: readonly SeatToReplace[],
  { before, after }: Texts,
): Promise<boolean | undefined> =>
  ask({
    title: translate("booking_remove_existing_seat_selection_confirmation_popup_title"),
    message: (
      <>
        {before}
        <SeatList seats={seats} />
        {after}
      </>
    ),
    yes: translate("continue"),
    no: translate("booking_cancel"),
  });

const SeatList = observer(function SeatList({ seats }: { seats: readonly SeatToReplace[] }) {
  const flights = [...new Set(seats.map(({ flightLabel }) => flightLabel))];
  return (
    <span className={styles.seats}>
      {flights.map((flight) => (
        <span key={flight} className={styles.flight}>
          <b>{flight}</b>
          {seats
            .filter(({ flightLabel }) => flightLabel === flight)
            .map(({ passengerName, seatNumber }) => (
              <span key={seatNumber}>
                {withColon(passengerName)} {seatNumber}
              </span>
            ))}
        </span>
      ))}
    </span>
  );
});
