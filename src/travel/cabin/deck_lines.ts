import type { Deck, DeckCell } from "./deck_records";

/** One drawn line of a deck. Several can belong to one row, whose position counts from 1. */
export type DeckLine<Cell> = { readonly position: number } & (
  | { readonly kind: "letters"; readonly letters: readonly string[] }
  /** A line with the signs above a row with seats. */
  | { readonly kind: "exit" }
  | {
      readonly kind: "row";
      /** The number of the row. Empty for one without seats. */
      readonly number: string;
      readonly cells: readonly Cell[];
      /** Whether the line has the signs of an exit. Without seats, the row itself has them. */
      readonly isExit: boolean;
    }
);

/** A third of a long cabin, to which people can jump. */
export interface CabinSection {
  /** The rows of the section: "11-24". */
  readonly label: string;
  readonly firstLine: number;
}

/** A deck as it is drawn: from the nose to the tail, and without anything of who sits there. */
export interface DeckPlan<Cell> {
  /** How many columns there are, aisles included. */
  readonly columns: number;
  readonly lines: readonly DeckLine<Cell>[];
  /** The letters that stay in sight above the deck, when they are the same for all of it. */
  readonly letters: readonly string[] | undefined;
  /** The lines that the wings begin with and end before. */
  readonly wings: readonly [from: number, to: number] | undefined;
}

/** The row of a cell: 12 of "12A". */
const rowNumberOf = (cell: DeckCell): string =>
  cell.type === "seat" ? (/(\d+)[A-Z]+/.exec(cell.seatNumber ?? "")?.[1] ?? "") : "";

export function planDeck<Cell extends DeckCell>({ deckDimensions, layouts }: Deck<Cell>): DeckPlan<Cell> {
  const { width, startWingsX, endWingsX, exitRowsX = [] } = deckDimensions ?? {};
  const { labels = [], maps = [] } = layouts ?? {};
  const columns = width ?? Math.max(0, ...maps.map((row) => row.length));
  if (!columns || !maps.length) throw new Error("The seat map holds no deck");
  const lines = maps.flatMap((cells, index): DeckLine<Cell>[] => {
    const position = index + 1;
    const number = cells.map(rowNumberOf).find(Boolean) ?? "";
    const isExit = exitRowsX.includes(position);
    const block = labels.length > 1 ? labels.find(({ startRow }) => startRow === position) : undefined;
    return [
      ...(block ? [{ kind: "letters", position, letters: block.columns.slice(0, columns) } as const] : []),
      ...(isExit && number ? [{ kind: "exit", position } as const] : []),
      { kind: "row", position, number, cells: cells.slice(0, columns), isExit: isExit && !number },
    ];
  });
  const linesBefore = (position: number) => lines.filter((line) => line.position < position).length;
  return {
    columns,
    lines,
    letters: labels.length === 1 ? labels[0]?.columns.slice(0, columns) : undefined,
    wings:
      startWingsX === undefined || endWingsX === undefined
        ? undefined
        : [linesBefore(startWingsX), linesBefore(endWingsX + 1)],
  };
}

/**
 * The sections of a cabin: three with as many rows each, and what is left over in the last. A cabin with fewer rows has none.
 */
export function buildCabinSections<Cell>({ lines }: DeckPlan<Cell>): CabinSection[] {
  const rows = lines.flatMap((line) => (line.kind === "row" && line.number ? [line] : []));
  const third = Math.floor(rows.length / 3);
  if (!third) return [];
  return [0, 1, 2].flatMap((section) => {
    const [first, last] = [
      rows[section * third],
      rows[section === 2 ? rows.length - 1 : (section + 1) * third - 1],
    ];
    const before = rows[section * third - 1];
    if (!first || !last) return [];
    return {
      label: `${first.number}-${last.number}`,
      // What lies between two sections belongs to the later one.
      firstLine: before ? lines.indexOf(before) + 1 : 0,
    };
  });
}
