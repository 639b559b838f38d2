/** What stands in a row without seats, by column: codes of facilities, or nothing. */
type Facilities = readonly string[];

export interface Cabin {
  /** The letters of the seats. An aisle has none. */
  readonly columns: readonly string[];
  /** The numbers of rows with seats, and what stands between them, from the nose. */
  readonly rows: readonly (number | Facilities)[];
  /** Exits by their positions in `rows`, from 1. */
  readonly exits: readonly number[];
  readonly wings?: readonly [from: number, to: number];
  /** Where the letters stand anew. */
  readonly blocks: readonly number[];
}

const rowsFrom = (first: number, last: number): number[] =>
  Array.from({ length: last - first + 1 }, (_, place) => first + place);

const across = (row: string): string[] => row.split(" ").map((cell) => (cell === "." ? "" : cell));

/** Nobody knows what an "XN" is: it has neither a name nor a picture. */
const oneAisle: Cabin = {
  columns: across("A B C . D E F"),
  rows: [across("LA . . . . XN GN"), ...rowsFrom(31, 55), across("LA . . . GN GN LA")],
  exits: [15, 16],
  wings: [9, 20],
  blocks: [1],
};

const twoAisles = (last: number): Cabin => ({
  columns: across("A B C . D E F . H J K"),
  rows: [
    across("LA . . . GN ST GN . . . LA"),
    ...rowsFrom(31, 44),
    across(". LA . . GN GN GN . . LA ."),
    ...rowsFrom(45, last),
    across("SO LA . . GN GN GN . . LA SO"),
  ],
  exits: [16, 17, 30],
  wings: [14, 26],
  blocks: [2, 17],
});

/** Partners' aircraft for short flights have two seats on each side. */
const regional: Cabin = {
  columns: across("A C . D F"),
  rows: [across("LA . . . GN"), ...rowsFrom(31, 50), across("LA . . GN GN")],
  exits: [11],
  wings: [8, 14],
  blocks: [1],
};

const economy = new Map([
  ["E90", regional],
  ["32N", oneAisle],
  ["789", twoAisles(60)],
  ["351", twoAisles(70)],
]);

const smallBusiness: Cabin = {
  columns: across("A C . D F"),
  rows: [across("LA . . . GN"), ...rowsFrom(1, 5)],
  exits: [],
  blocks: [1],
};

const largeBusiness: Cabin = {
  columns: across("A . D G . K"),
  rows: [across("LA . GN GN . LA"), ...rowsFrom(5, 14)],
  exits: [11],
  blocks: [1],
};

const suites: Cabin = {
  columns: across("A . D G . K"),
  rows: [across("LA . . . . LA"), 1, 2],
  exits: [],
  blocks: [1],
};

/** The part of an aircraft in which people sit. */
export function cabinOf(name: string, aircraftCode: string): Cabin {
  if (name === "first") return suites;
  if (name === "economy") return economy.get(aircraftCode) ?? oneAisle;
  return ["E90", "32N"].includes(aircraftCode) ? smallBusiness : largeBusiness;
}
