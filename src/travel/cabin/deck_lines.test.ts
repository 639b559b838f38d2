import { expect, test } from "vitest";
import { buildCabinSections, planDeck } from "./deck_lines";

const rows = (first: number, count: number) =>
  Array.from({ length: count }, (_, row) => [{ type: "seat", seatNumber: `${first + row}A` }]);
const deck = (dimensions: object, startRows: readonly number[], maps = rows(1, 30)) =>
  planDeck({
    deckDimensions: { width: 1, ...dimensions } as never,
    layouts: { labels: startRows.map((startRow) => ({ startRow, columns: ["A"] })), maps },
  });

test("wings follow the lines that exits and letters add", () => {
  const wings = { startWingsX: 15, endWingsX: 25 };
  expect(deck(wings, [1]).wings).toEqual([14, 25]);
  expect(deck(wings, [1, 20]).wings).toEqual([15, 27]);
  expect(deck({ ...wings, exitRowsX: [3, 15] }, [1]).wings).toEqual([15, 27]);
});

test.each([
  [rows(10, 7), ["10-11", "12-13", "14-16"]],
  [rows(1, 2), []],
])("a cabin has three sections, or none", (maps, labels) => {
  expect(buildCabinSections(deck({}, [1], maps)).map(({ label }) => label)).toEqual(labels);
});
