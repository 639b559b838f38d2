import { observer } from "mobx-react-lite";
import {
  type CSSProperties,
  type KeyboardEvent,
  type RefObject,
  useLayoutEffect,
  useMemo,
  useRef,
} from "react";
import type { CalendarMatrixCell } from "#/booking/fare/records/calendar_matrix";
import { formatPrice } from "#/booking/fare/rules/fare_prices";
import type { BookingDictionaries } from "#/booking/model/dictionaries";
import { formatSessionDate } from "#/booking/shared/flights/session_dates";
import { addDays, type CalendarDay } from "#/core/dates/calendar_days";
import type { BookingSessionLocale } from "#/design/base/texts/translation_helpers";
import { translate } from "#/toolkit/translations";
import { useAfterPicture, useFirstPicture } from "#/toolkit/use_first_picture";
import { EdgeArrows } from "./edge_arrows";
import styles from "./fare_calendar_matrix.module.css";
import { MatrixCell, type MatrixMark } from "./matrix_cell";
import type { CalendarMatrix, WindowShift } from "./matrix_window";

interface Props {
  matrix: CalendarMatrix;
  /** How many days there are on each side of the pair in the middle. */
  flexibility: number;
  selectedCell: CalendarMatrixCell | undefined;
  sessionLocale: BookingSessionLocale;
  /** Takes the chosen price. It has to be the same function always, or each choice draws all cells anew. */
  onCellSelected: (cell: CalendarMatrixCell) => void;
  /** Whether there are more days on a side. */
  canShift: (shift: WindowShift) => boolean;
  onShiftWindow: (shift: WindowShift) => unknown;
}

/** The prices of pairs of days: a column for each departure, a row for each return. One way, there is one row. */
export const FareCalendarMatrix = observer(function FareCalendarMatrix(grid: Props) {
  const { matrix, flexibility, selectedCell } = grid;
  const isRoundTrip = matrix.dates.return !== undefined;
  const { columns, rows } = useHeaders(grid);
  const hasColumnHeaders = isRoundTrip || columns.length > 1;
  const cells = useMemo(
    () => new Map(matrix.cells.map((cell) => [keyOf(cell.departureDate, cell.returnDate), cell])),
    [matrix],
  );
  const longestPrice = useMemo(() => longestPriceIn(matrix), [matrix]);
  const entry = selectedCell?.prices ? selectedCell : matrix.cells.find(({ prices }) => prices);
  const scroller = useRef<HTMLDivElement>(null);
  const isFirstPicture = useFirstPicture(matrix);
  // A tap is answered by the price alone, at once. The band that leads to it follows.
  const bandEnd = useAfterPicture(selectedCell);
  useStartAtMiddle(scroller, matrix, flexibility);
  return (
    <div
      className={styles.matrix}
      data-round-trip={isRoundTrip}
      style={{ "--columns": columns.length, "--longest-price": longestPrice } as CSSProperties}
    >
      <p className={styles.legend}>
        <span>{translate("booking_calendar_matrix_round_legend_departure")}</span>
        <span className={styles.lowest}>{translate("booking_calendar_matrix_round_legend_lowest_fare")}</span>
      </p>
      <div className={styles.frame}>
        {/* biome-ignore lint/a11y/noStaticElementInteractions: the prices in it are buttons; this hears of their keys */}
        <div ref={scroller} className={styles.scroller} onKeyDown={moveByKeys}>
          <table className={styles.table}>
            {hasColumnHeaders && (
              <thead>
                <tr>
                  {isRoundTrip && <td>{translate("booking_calendar_matrix_round_legend_return")}</td>}
                  {columns.map((column) => drawHeader("col", column, bandEnd?.departureDate))}
                </tr>
              </thead>
            )}
            <tbody>
              {rows.map((row, rowPlace) => (
                <MatrixRow
                  key={row?.day ?? ""}
                  row={row}
                  columns={columns}
                  cells={cells}
                  dictionaries={matrix.dictionaries}
                  inSight={isFirstPicture && isRoundTrip ? placesInSight(rowPlace, flexibility) : undefined}
                  selected={selectedCell?.returnDate === row?.day ? selectedCell : undefined}
                  bandEnd={bandEnd}
                  entry={entry?.returnDate === row?.day ? entry : undefined}
                  onSelect={grid.onCellSelected}
                />
              ))}
            </tbody>
          </table>
        </div>
        <EdgeArrows
          scroller={scroller}
          hasColumns={hasColumnHeaders}
          hasRows={isRoundTrip}
          canShift={grid.canShift}
          onShift={grid.onShiftWindow}
        />
      </div>
    </div>
  );
});

interface RowProps {
  row: Header | undefined;
  columns: readonly Header[];
  cells: ReadonlyMap<string, CalendarMatrixCell>;
  dictionaries: BookingDictionaries | undefined;
  /** The middle of the columns to draw, or nothing for all. */
  inSight: number | undefined;
  /** The chosen price, if it is in this row. */
  selected: CalendarMatrixCell | undefined;
  bandEnd: CalendarMatrixCell | undefined;
  /** The price that the keyboard reaches first, if it is in this row. */
  entry: CalendarMatrixCell | undefined;
  onSelect: (cell: CalendarMatrixCell) => void;
}

const MatrixRow = observer(function MatrixRow(line: RowProps) {
  const { row, columns, cells, inSight, selected, bandEnd, entry } = line;
  return (
    <tr>
      {row && drawHeader("row", row, bandEnd?.returnDate)}
      {columns.map((column, place) => {
        if (inSight !== undefined && Math.abs(place - inSight) > 1) return <td key={column.day} />;
        const cell = cells.get(keyOf(column.day, row?.day));
        return (
          <MatrixCell
            key={column.day}
            cell={cell}
            days={row ? `${column.name} - ${row.name}` : column.name}
            dictionaries={line.dictionaries}
            mark={
              column.day === selected?.departureDate ? "selected" : bandMark(column.day, row?.day, bandEnd)
            }
            isEntry={cell !== undefined && cell === entry}
            onSelect={line.onSelect}
          />
        );
      })}
    </tr>
  );
});

/** The middle of the columns that a row draws at first. A row that is far from the middle draws none. */
const placesInSight = (rowPlace: number, flexibility: number): number =>
  Math.abs(rowPlace - flexibility) < 5 ? flexibility : -2;

const keyOf = (departure: CalendarDay | undefined, back: CalendarDay | undefined): string =>
  `${departure} ${back}`;

/** How many letters the highest price has. */
function longestPriceIn({ cells, dictionaries }: CalendarMatrix): number {
  const amounts = cells.map(({ prices }) => prices?.unitPrice?.original);
  const [highest] = amounts.sort((one, other) => (other?.amount ?? 0) - (one?.amount ?? 0));
  return formatPrice(highest, dictionaries, { showsCurrency: false }).length;
}

interface Header {
  readonly day: CalendarDay;
  readonly weekday: string;
  readonly date: string;
  /** The weekday and the date. */
  readonly name: string;
}

/** The headers of all columns and rows, written once a matrix: each choice of a price draws them again. */
function useHeaders({ matrix, flexibility, sessionLocale }: Props) {
  const { departure, return: back } = matrix.dates;
  const { language, country } = sessionLocale;
  return useMemo(() => {
    const around = (middle: CalendarDay) =>
      Array.from({ length: 2 * flexibility + 1 }, (_, place) =>
        headerOf(addDays(middle, place - flexibility), { language, country }),
      );
    return { columns: departure ? around(departure) : [], rows: back ? around(back) : [undefined] };
  }, [departure, back, flexibility, language, country]);
}

function headerOf(day: CalendarDay, locale: BookingSessionLocale): Header {
  const weekday = formatSessionDate(day, locale, "booking_calendar_matrix_legend_weekdays_format", "E");
  const date = formatSessionDate(day, locale, "booking_calendar_matrix_legend_date_format", "d MMM");
  return { day, weekday, date, name: `${weekday} ${date}` };
}

/** Draws a header. It is no component of its own, since it only changes with the whole matrix. */
const drawHeader = (
  scope: "col" | "row",
  { day, weekday, date }: Header,
  selected: CalendarDay | undefined,
) => (
  <th key={day} scope={scope} data-selected={day === selected}>
    <span>{weekday}</span> <span>{date}</span>
  </th>
);

/** Whether a cell belongs to the band that leads from the headers of the chosen days to their price, and to which part. */
function bandMark(
  departure: CalendarDay,
  back: CalendarDay | undefined,
  end: CalendarMatrixCell | undefined,
): MatrixMark | undefined {
  if (!back || !end?.departureDate || !end.returnDate) return undefined;
  if (back === end.returnDate && departure < end.departureDate) return "row";
  return departure === end.departureDate && back < end.returnDate ? "column" : undefined;
}

/** Scrolls a new window to its middle, with a day before it and two returns above, as far as there is room. */
function useStartAtMiddle(
  scroller: RefObject<HTMLDivElement | null>,
  matrix: CalendarMatrix,
  flexibility: number,
): void {
  // biome-ignore lint/correctness/useExhaustiveDependencies: only another matrix begins anew
  useLayoutEffect(() => {
    const table = scroller.current?.querySelector("table");
    const rows = table?.tBodies[0]?.rows ?? [];
    const middle = rows[rows.length > 1 ? flexibility : 0]?.querySelectorAll("td")[flexibility];
    if (!scroller.current || !table || !middle) return;
    const { offsetLeft, offsetTop, offsetWidth, offsetHeight } = middle;
    const title = table.querySelector<HTMLElement>("tbody th")?.offsetWidth ?? 0;
    const { clientWidth, clientHeight } = scroller.current;
    scroller.current.scrollLeft = Math.max(
      offsetLeft - offsetWidth - title,
      offsetLeft + offsetWidth - clientWidth,
    );
    scroller.current.scrollTop = Math.max(
      offsetTop - 2 * offsetHeight - (table.tHead?.offsetHeight ?? 0),
      offsetTop + offsetHeight - clientHeight,
    );
  }, [matrix]);
}

const steps: Readonly<Record<string, readonly [columns: number, rows: number]>> = {
  ArrowLeft: [-1, 0],
  ArrowRight: [1, 0],
  ArrowUp: [0, -1],
  ArrowDown: [0, 1],
};

/** Leads the focus from price to price by the arrow keys: with the tabulator key it would be a long way to the end. */
function moveByKeys(event: KeyboardEvent<HTMLElement>): void {
  const step = steps[event.key];
  let cell = (event.target as Element).closest("td");
  if (!step || !cell) return;
  event.preventDefault();
  const [columns, rows] = step;
  do {
    const row = cell.parentElement as HTMLTableRowElement;
    const body = row.parentElement as HTMLTableSectionElement;
    const next: HTMLTableCellElement | undefined =
      body.rows[row.sectionRowIndex + rows]?.cells[cell.cellIndex + columns];
    if (!next) return;
    cell = next;
  } while (!cell.querySelector("button"));
  cell.querySelector("button")?.focus();
}
