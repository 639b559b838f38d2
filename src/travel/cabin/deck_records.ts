import * as v from "valibot";
import { optionalInteger, optionalList, optionalText } from "#/core/records";

// Positions of rows count from 1, also those without seats.

export const SeatMapDeckDimensions = v.object({
  /** How many columns there are, aisles included. */
  width: optionalInteger,
  /** How many rows there are. */
  length: optionalInteger,
  startWingsX: optionalInteger,
  endWingsX: optionalInteger,
  /** The rows beside an exit. */
  exitRowsX: optionalList(v.pipe(v.number(), v.integer())),
});
export type SeatMapDeckDimensions = v.InferOutput<typeof SeatMapDeckDimensions>;

/** The letters of the columns, as they stand above a row. An aisle has none. */
export const SeatMapLayout = v.object({ startRow: optionalInteger, columns: v.array(v.string()) });
export type SeatMapLayout = v.InferOutput<typeof SeatMapLayout>;

/** What the cells of all seat maps have in common. */
export const deckCell = {
  /** The kind of the cell: "seat" or "facility"; anything else is an empty place. */
  type: optionalText,
  /** The code of a facility. */
  code: optionalText,
  cabin: optionalText,
  /** The seat's row and letter: "12A". */
  seatNumber: optionalText,
} as const;

export interface DeckCell {
  readonly type?: string | undefined;
  readonly code?: string | undefined;
  readonly seatNumber?: string | undefined;
}

export interface Deck<Cell> {
  readonly deckDimensions?: SeatMapDeckDimensions | undefined;
  readonly layouts?:
    | {
        readonly labels?: readonly SeatMapLayout[] | undefined;
        /** The cells row by row. */
        readonly maps?: readonly (readonly Cell[])[] | undefined;
      }
    | undefined;
}

/** What all seat maps tell of a flight. Only the first deck is drawn. */
export interface SeatMapRecord<Cell> {
  readonly flight?: { readonly aircraftName?: string | undefined } | undefined;
  readonly seatmap?: { readonly decks?: readonly Deck<Cell>[] | undefined } | undefined;
}
