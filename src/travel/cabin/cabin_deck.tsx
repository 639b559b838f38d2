import { observer } from "mobx-react-lite";
import { type CSSProperties, Fragment, type MouseEvent, memo, type ReactNode } from "react";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { AppTabBar } from "#/design/base/bars/app_tab_bar";
import { AppTabs } from "#/design/base/bars/app_tabs";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import { useFirstPicture } from "#/toolkit/use_first_picture";
import styles from "./cabin_deck.module.css";
import type { CabinSection, DeckLine, DeckPlan } from "./deck_lines";
import type { DeckCell } from "./deck_records";
import { leadToSeat, noteSeatFocus } from "./seat_keys";
import type { SeatLook } from "./seat_map_state";
import { facilitySymbol } from "./seat_symbols";
import { useSectionTabs } from "./use_section_tabs";

interface Cabin<Cell> {
  /** The name of the deck for screen readers. */
  readonly aircraftName: string;
  readonly plan: DeckPlan<Cell>;
  /** The looks of all seats on the deck. */
  readonly looks: ReadonlyMap<Cell, SeatLook>;
  /** The sections that people can jump to. */
  readonly sections: readonly CabinSection[];
}

interface Props<Cell> {
  seats: Cabin<Cell>;
  /** Called for a tap on a seat, with its number. */
  onSeatTap: (seatNumber: string) => void;
  /** The symbol for a facility, by its code. Without one, its place stays empty. */
  symbolOfFacility?: (code: string) => string | undefined;
  /** What stands above the deck, and scrolls away. */
  children?: ReactNode;
  /** What comes into sight at the end of the deck. */
  end?: ReactNode;
}

/** How many lines are drawn first: as many as fit on a phone before people scroll. */
const FIRST_LINES = 14;

/** The share of the width that a deck takes. The wings have the rest. */
function widthShare(columns: number): number {
  if (columns <= 5) return 0.75;
  return columns <= 7 ? 0.8 : 0.95;
}

const picture = (name: string) => `url("${resolveResourcePath(name)}")`;

const looksOf = (columns: number): CSSProperties =>
  ({
    "--columns": columns,
    "--tracks": columns + 2,
    "--share": widthShare(columns),
    "--body": picture("aircraft_body.svg"),
    "--left-wing": picture("left_wing.svg"),
    "--right-wing": picture("right_wing.svg"),
  }) as CSSProperties;

const ColumnLetters = memo(function ColumnLetters({ letters }: { letters: readonly string[] }) {
  return (
    <div className={styles.line} aria-hidden>
      <span />
      {letters.map((letter, column) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a column is its place
        <span key={column} className={styles.text}>
          {letter}
        </span>
      ))}
    </div>
  );
});

/**
 * A deck, seat by seat, which scrolls by itself in the column it stands in. The tab key has one stop among the seats, from
 * which arrow keys lead on.
 */
export const CabinDeck = observer(function CabinDeck<Cell extends DeckCell>(deck: Props<Cell>) {
  const { seats, onSeatTap, symbolOfFacility = facilitySymbol } = deck;
  const { plan, looks, sections } = seats;
  const view = useSectionTabs(sections, plan.lines.length);
  const ids = idsOfDescriptions(looks.values());
  const firstSeat = plan.lines
    .flatMap((line) => (line.kind === "row" ? line.cells : []))
    .find(({ type, seatNumber }) => type === "seat" && seatNumber)?.seatNumber;

  const draw = (cell: Cell | undefined): ReactNode => {
    if (cell?.type === "facility") {
      const sign = cell.code && symbolOfFacility(cell.code);
      return sign && <Sign symbol={sign} />;
    }
    const look = cell && looks.get(cell);
    if (!look) return undefined;
    const { symbol, initials, isOpen, description } = look;
    if (!cell.seatNumber) return <Sign symbol={symbol} />;
    return (
      <SeatCell
        seatNumber={cell.seatNumber}
        symbol={symbol}
        initials={initials}
        isOpen={isOpen}
        describedBy={ids.get(description)}
        isFirst={cell.seatNumber === firstSeat}
      />
    );
  };

  const tap = ({ target }: MouseEvent) => {
    const seat = (target as Element).closest<HTMLElement>("[data-seat]");
    if (seat?.dataset.seat && seat.ariaDisabled !== "true") onSeatTap(seat.dataset.seat);
  };

  const drawn = useFirstPicture(plan) ? plan.lines.slice(0, FIRST_LINES) : plan.lines;
  const lines = drawn.map((line, place) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: a line is its place
    <Line key={place} line={line} columns={plan.columns} draw={draw} />
  ));

  return (
    <div
      ref={view.scroller}
      className={styles.cabin}
      style={looksOf(plan.columns)}
      onScroll={view.onScroll}
      onPointerDown={view.endJump}
      onWheel={view.endJump}
    >
      {deck.children}
      <div ref={view.head} className={styles.head}>
        {sections.length > 0 && (
          <AppTabs selected={view.selected} onSelect={view.jumpToSection}>
            <AppTabBar
              padding="0 16px"
              tabs={sections.map(
                ({ label }) => `${translate("check_in_seat_selection_seat_group")} ${label}`,
              )}
            />
          </AppTabs>
        )}
        {plan.letters && <ColumnLetters letters={plan.letters} />}
      </div>
      <fieldset
        className={styles.seats}
        aria-label={seats.aircraftName}
        onClick={tap}
        onKeyDown={leadToSeat}
        onFocus={noteSeatFocus}
      >
        <div
          ref={view.deck}
          className={styles.deck}
          style={{ gridTemplateRows: `repeat(${plan.lines.length}, var(--row))` }}
        >
          {lines}
          {plan.wings && <Wings from={plan.wings[0]} to={plan.wings[1]} />}
        </div>
      </fieldset>
      {deck.end}
      <div hidden>
        {[...ids].map(([text, id]) => (
          <span key={id} id={id}>
            {text}
          </span>
        ))}
      </div>
    </div>
  );
});

interface LineProps<Cell> {
  line: DeckLine<Cell>;
  columns: number;
  draw: (cell: Cell | undefined) => ReactNode;
}

/** A row of seats. All of its places are there, also the empty ones, so that none has to say in which column it is. */
function Line<Cell>({ line, columns, draw }: LineProps<Cell>) {
  if (line.kind === "letters") return <ColumnLetters letters={line.letters} />;
  if (line.kind === "exit") {
    return (
      <div className={`${styles.line} ${styles.exits}`}>
        <Sign symbol="exit" />
        <Sign symbol="exit_right" />
      </div>
    );
  }
  const number = (
    <span className={styles.text} aria-hidden>
      {line.number}
    </span>
  );
  const exits = new Map(line.isExit ? [[0, "exit"] as const, [columns - 1, "exit_right"] as const] : []);
  return (
    <div className={styles.line}>
      {number}
      {Array.from({ length: columns }, (_, column) => {
        const exit = exits.get(column);
        const drawn = exit ? <Sign symbol={exit} /> : draw(line.cells[column]);
        // biome-ignore lint/suspicious/noArrayIndexKey: a column is its place
        return <Fragment key={column}>{drawn || <span />}</Fragment>;
      })}
      {number}
    </div>
  );
}

/** A sign for something that isn't a seat for anybody. The legend tells what. */
const Sign = memo(function Sign({ symbol }: { symbol: string }) {
  return <span className={styles.sign} data-symbol={symbol} aria-hidden />;
});

const Wings = memo(function Wings({ from, to }: { from: number; to: number }) {
  const rows = { gridRow: `${from + 1} / ${to + 1}` };
  return (
    <>
      <span className={styles.wing} data-side="left" style={rows} />
      <span className={styles.wing} data-side="right" style={rows} />
    </>
  );
});

interface SeatProps extends Omit<SeatLook, "description"> {
  readonly seatNumber: string;
  readonly describedBy: string | undefined;
  /** Whether the seat is the first stop for the tab key. */
  readonly isFirst: boolean;
}

const SeatCell = memo(function SeatCell(seat: SeatProps) {
  const { seatNumber, symbol, initials, isOpen, describedBy } = seat;
  return (
    <button
      type="button"
      className={styles.seat}
      data-seat={seatNumber}
      data-symbol={symbol}
      aria-label={ownText`Seat ${seatNumber}`}
      aria-describedby={describedBy}
      aria-disabled={isOpen ? undefined : true}
      tabIndex={seat.isFirst ? 0 : -1}
    >
      {initials}
    </button>
  );
});

/**
 * The ids of descriptions, of which hundreds of seats share few. Each keeps its id at the next drawing, or all cells would be
 * drawn again.
 */
function idsOfDescriptions(looks: Iterable<SeatLook>): ReadonlyMap<string, string> {
  const ids = new Map<string, string>();
  for (const { description } of looks) {
    if (!ids.has(description)) ids.set(description, `seat-${hashOf(description)}`);
  }
  return ids;
}

function hashOf(text: string): string {
  let hash = 0;
  for (let place = 0; place < text.length; place++) hash = (Math.imul(hash, 31) + text.charCodeAt(place)) | 0;
  return (hash >>> 0).toString(36);
}
