import { expect, test } from "vitest";
import type { BookingSeatTravelerOffer } from "#/booking/model/booking_seat_map";
import { buildCabinSections, planDeck } from "#/travel/cabin/deck_lines";
import { CabinClass } from "#/travel/lists/cabins";
import { BookingSeatMapState } from "./booking_seat_map_state";
import { buildTravellerLegend, seatCellIcon } from "./rules/seat_kinds";

const { economy, business, businessSuite } = CabinClass;

const offer = (codes: string, original = 0, discount?: number): BookingSeatTravelerOffer => ({
  seatCharacteristicsCodes: codes.split(" ").filter(Boolean),
  seatAvailabilityStatus: "available",
  price: {
    original: { amount: original },
    ...(discount !== undefined && { discount: { amount: discount } }),
  },
});
const adult = { hasInfant: false, isHeld: false };

test.each([
  [economy, offer("B L", 40, 20), "discounted"],
  [economy, offer("B L"), "extra-legroom-bassinet"],
  [economy, offer("1D CH", 10), "no-recline-chargable"],
  [economy, offer("1D CH"), "no-recline"],
  [economy, offer("CH"), "available"],
  [economy, { ...offer("L"), seatAvailabilityStatus: "blocked" }, "reserved"],
  [economy, undefined, "reserved"],
  [business, offer("B L"), "business-bassinet"],
  [business, offer("L CH", 10), "business-class"],
  [businessSuite, offer("B", 40, 20), "business-suite"],
])("in cabin %s, a seat with %o is drawn as %s", (cabin, seat, symbol) => {
  expect(seatCellIcon(cabin, seat, adult)).toBe(symbol);
});

test("whoever has an infant can't sit at an exit, and a seat of the booking is never taken", () => {
  const taken = { ...offer("E"), seatAvailabilityStatus: "occupied" };
  expect(seatCellIcon(economy, taken, { hasInfant: true, isHeld: false })).toBe("blocked-seat");
  expect(seatCellIcon(economy, taken, { hasInfant: false, isHeld: true })).toBe("available");
});

test("the legend has the kinds in the order in which they are met", () => {
  const seat = offer("B L 1D");
  expect(
    buildTravellerLegend(economy, [seat, seat, seat, undefined], { hasInfant: false, hasExitRows: true }),
  ).toEqual([
    ...["selected", "reserved", "available"],
    ...["extra-legroom-bassinet", "no-recline-bassinet", "bassinet", "exit"],
  ]);
});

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

test("a seat that the order holds can be given back, also when it isn't offered any more", () => {
  const flight = {
    flightId: "ZQ1",
    cabin: economy,
    carrierCode: "ZQ",
    origin: undefined,
    destination: undefined,
  };
  const maps = [[{ type: "seat", seatNumber: "1A", travelers: [] }]];
  const held = { id: "LINE", flightId: "ZQ1", seatSelections: [{ travelerId: "ADA", seatNumber: "1A" }] };
  const seats = new BookingSeatMapState(
    flight,
    [{ id: "ADA", traveller: {}, infant: undefined }],
    { data: { seatmap: { decks: [{ layouts: { maps } }] } } },
    () => [held],
  );
  expect(seats.seatToShow("1A")?.isChosen).toBe(true);
  seats.removeChosenSeat();
  expect(seats.changes).toEqual({ seatIdsToDelete: ["LINE"], seatsToAdd: [] });
});
