import { observer } from "mobx-react-lite";
import type { CalendarMatrixCell } from "#/booking/fare/records/calendar_matrix";
import type { DateStripState } from "#/booking/fare/records/date_strip";
import type { DateLimits } from "#/booking/fare/rules/date_strip_days";
import type { CalendarDay } from "#/core/dates/calendar_days";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import type { BookingSessionLocale } from "#/design/base/texts/translation_helpers";
import { bringFocusIntoSight } from "#/toolkit/focus_in_sight";
import { ownText } from "#/toolkit/own_text";
import styles from "./fare_date_strip.module.css";
import { FareDay } from "./fare_day";
import { useDayPaging } from "./use_day_paging";

interface Props {
  state: DateStripState;
  /** The day whose flights are listed. */
  selectedDate: CalendarDay | undefined;
  /** The days between which people can choose. */
  dateLimits: DateLimits;
  sessionLocale: BookingSessionLocale;
  onChooseDate: (cell: CalendarMatrixCell) => unknown;
  /** Asks for days beyond the first or the last one. */
  onLoadMore: (edge: CalendarDay | undefined, later: boolean) => unknown;
}

/** The prices of the days around the one searched for. Without any, the strip takes no room. */
export const FareDateStrip = observer(function FareDateStrip(strip: Props) {
  return strip.state.cells.length ? <Days {...strip} /> : null;
});

const Days = observer(function Days(strip: Props) {
  const { selectedDate, dateLimits, onLoadMore } = strip;
  const { cells, dictionaries, kind } = strip.state;
  const { days, place, notePlace, turn } = useDayPaging(cells);
  const first = cells[0]?.departureDate;
  const last = cells.at(-1)?.departureDate;
  const { earliest, latest } = dateLimits;
  const isWaiting = kind === "loading";
  return (
    <div className={styles.strip}>
      <TurnButton
        later={false}
        isDisabled={place.isFirst && first !== undefined && first <= earliest}
        isWaiting={isWaiting && place.isFirst}
        onTurn={() => turn(false) || onLoadMore(first, false)}
      />
      <ul
        ref={days}
        className={styles.days}
        onScroll={notePlace}
        onFocus={({ target }) => bringFocusIntoSight(target)}
      >
        {cells.map((cell) => (
          <li key={cell.departureDate} className={styles.day}>
            <FareDay
              cell={cell}
              isSelected={cell.departureDate === selectedDate}
              dictionaries={dictionaries}
              sessionLocale={strip.sessionLocale}
              onChoose={strip.onChooseDate}
            />
          </li>
        ))}
      </ul>
      <TurnButton
        later
        isDisabled={place.isLast && last !== undefined && latest !== undefined && last >= latest}
        isWaiting={isWaiting && place.isLast}
        onTurn={() => turn(true) || onLoadMore(last, true)}
      />
    </div>
  );
});

const TurnButton = observer(function TurnButton(button: {
  later: boolean;
  isDisabled: boolean;
  /** Whether more days are on their way on this side. */
  isWaiting: boolean;
  onTurn: () => unknown;
}) {
  const { later, isDisabled, isWaiting, onTurn } = button;
  const name = later ? ownText`next` : ownText`previous`;
  return (
    <button
      type="button"
      className={styles.turn}
      data-later={later}
      data-waiting={isWaiting}
      aria-label={isDisabled ? ownText`${name} disabled` : name}
      // A real disabled button would drop the focus of whoever has just reached the end.
      aria-disabled={isDisabled || undefined}
      onClick={isDisabled ? undefined : onTurn}
    >
      <AppSvgIcon name="chevron_left" color={isDisabled ? "neutral2.base" : "primary1.base"} />
    </button>
  );
});
