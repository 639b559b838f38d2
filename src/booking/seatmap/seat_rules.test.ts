import { expect, test } from "vitest";
import type { BookingSeatTravelerOffer } from "#/booking/model/booking_seat_map";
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
    [{ id: "ADA", traveller: {}, number: undefined, infant: undefined }],
    { data: { seatmap: { decks: [{ layouts: { maps } }] } } },
    () => [held],
  );
  expect(seats.seatToShow("1A")?.isChosen).toBe(true);
  seats.removeChosenSeat();
  expect(seats.changes).toEqual({ seatIdsToDelete: ["LINE"], seatsToAdd: [] });
});
