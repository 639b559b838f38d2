import type { BookingSeat, BookingSeatMapResponse } from "#/booking/model/booking_seat_map";
import type { BookingFlightSeatSelections } from "#/booking/model/seat_requests";
import { isSeated } from "../checkin/check_in_record";
import type { Browser } from "../core/browsers";
import type { Call } from "../core/call";
import { fail } from "../core/failure";
import { chance } from "../timetable/chance";
import type { Flight } from "../timetable/flights";
import { type Cabin, cabinOf } from "./cabins";
import type { Offer } from "./fares";
import { type Order, orders } from "./orders";
import {
  bundleWithSeat,
  hasAssistance,
  helpsAtExit,
  offerOfFlight,
  rowOf,
  seatLine,
  seatPrice,
} from "./seats";
import { dictionariesOf } from "./served_bounds";

/** Rows in which strangers never sit, so that everybody finds something. */
const FREE_ROWS = [2, 6, 31, 40, 41, 44, 45];

const UPPER_DECK: Cabin = { columns: ["A", "C", "", "D", "F"], rows: [81, 82, 83], exits: [], blocks: [1] };

/** What the facilities of a cabin are called. The app's own texts come first. */
const FACILITIES = { LA: "Lavatory", GN: "Galley", SO: "Storage", ST: "Stairs" };

/** A flight of an order with the part of the aircraft in which people sit. */
interface Place {
  readonly flight: Flight;
  readonly offer: Offer;
  readonly cabin: Cabin;
}

function placeOf({ offers }: Order, flightId: string): Place {
  const offer = offerOfFlight(offers, flightId);
  const flight = offer?.journey.flights.find(({ id }) => id === flightId);
  if (!offer || !flight) fail(404, "700147", "The order has no such flight");
  if (flight.operator !== "own") fail(400, "700146", "Another airline flies there");
  return { flight, offer, cabin: cabinOf(offer.family.cabin, flight.aircraft.code) };
}

const decksOf = ({ lastName }: Order, { cabin }: Place): readonly Cabin[] =>
  lastName.toUpperCase() === "UPSTAIRS" ? [cabin, UPPER_DECK] : [cabin];

/** Whether a seat is taken: by strangers by rule, or by whoever else has booked in this browser. */
function isTaken(call: Call, order: Order, flightId: string, seatNumber: string): boolean {
  return (
    isStrangers(flightId, seatNumber) ||
    order.soldSeats?.includes(seatNumber) ||
    isBooked(call.browser, flightId, seatNumber) ||
    isSeated(call.browser, flightId, seatNumber, order.id)
  );
}

export const isStrangers = (flightId: string, seatNumber: string): boolean =>
  !FREE_ROWS.includes(rowOf(seatNumber)) && chance(`seat ${flightId} ${seatNumber}`) < 0.45;

/** Whether an order of this browser has the seat, other than the one named. */
export const isBooked = (browser: Browser, flightId: string, seatNumber: string, except?: string): boolean =>
  [...browser.memory(orders)].some(
    ([reference, { seats }]) =>
      reference !== except &&
      seats.some(
        (line) =>
          line.flightId === flightId &&
          line.seatSelections?.some((selection) => selection.seatNumber === seatNumber),
      ),
  );

/** The seat that somebody has chosen with a booking. */
export const bookedSeat = (
  browser: Browser,
  reference: string,
  traveler: string,
  { id }: Flight,
): string | undefined =>
  browser
    .memory(orders)
    .get(reference)
    ?.seats.filter(({ flightId }) => flightId === id)
    .flatMap(({ seatSelections }) => seatSelections ?? [])
    .find(({ travelerId }) => travelerId === traveler)?.seatNumber;

type Selections = BookingFlightSeatSelections["seatSelections"];

/** Whether somebody would sit at an exit who can't help there. */
const isUnfit = (order: Order, place: Place, { travelerId, seatNumber }: Selections[number]): boolean =>
  seatCodes(place.cabin, seatNumber).includes("E") && !helpsAtExit(order, place.flight.id, travelerId);

/** Ends the call when somebody can't have one of these seats, or the aircraft doesn't. */
export function needsFreeSeats(call: Call, order: Order, flightId: string, selections: Selections): void {
  const place = placeOf(order, flightId);
  if (order.lastName.toUpperCase() === "TOOLATE")
    order.soldSeats ??= selections.map(({ seatNumber }) => seatNumber);
  if (selections.some((selection) => isUnfit(order, place, selection)))
    fail(400, "700149", "They can't help at the exit");
  for (const { seatNumber: seat } of selections) {
    const letter = seat.replace(/^\d+/, "");
    const isSeat = decksOf(order, place).some(
      ({ rows, columns }) => letter && rows.includes(rowOf(seat)) && columns.includes(letter),
    );
    if (!isSeat) fail(400, "700148", `There is no seat ${seat}`);
    if (isTaken(call, order, flightId, seat))
      fail(400, "700145", `Somebody else has just taken seat ${seat}`);
  }
}

/** Whoever needs help after all gives back their seat at an exit. */
export function leaveExits(order: Order): void {
  order.seats = order.seats.flatMap((line) => {
    const { id = "", flightId = "", seatSelections = [] } = line;
    const place = placeOf(order, flightId);
    const kept = seatSelections.flatMap(({ travelerId = "", seatNumber = "" }) =>
      isUnfit(order, place, { travelerId, seatNumber }) ? [] : { travelerId, seatNumber },
    );
    if (kept.length === seatSelections.length) return line;
    return kept.length ? seatLine(id, order, { flightId, seatSelections: kept }) : [];
  });
}

const FIRST_SEATS: Readonly<Record<string, readonly string[]>> = {
  UPSTAIRS: ["81A"],
  TOGETHER: ["40A", "40B"],
};

/** The seats that an order begins with, for last names that ask for some. */
export function firstSeats(order: Pick<Order, "lastName" | "offers" | "services" | "travelers">) {
  const seatNumbers = FIRST_SEATS[order.lastName.toUpperCase()];
  const flightId = order.offers[0]?.journey.flights[0].id;
  const travelers = order.travelers.filter(({ passengerTypeCode }) => passengerTypeCode !== "INF");
  if (!seatNumbers || !flightId) return [];
  const seatSelections = seatNumbers.flatMap((seatNumber, place) => {
    const travelerId = travelers[place]?.id;
    return travelerId ? [{ travelerId, seatNumber }] : [];
  });
  return [seatLine("LINE-FIRST", order, { flightId, seatSelections })];
}

export function seatMapOf(call: Call, order: Order, flightId: string): BookingSeatMapResponse {
  const place = placeOf(order, flightId);
  const { flight, offer } = place;
  return {
    data: {
      flight: { aircraftName: flight.aircraft.name, cabin: offer.family.cabinCode },
      seatmap: {
        decks: decksOf(order, place).map((cabin, deck) =>
          servedDeck(cabin, deck ? "upper" : "main", (seatNumber, codes) =>
            seatOf(call, order, place, seatNumber, codes),
          ),
        ),
      },
    },
    dictionaries: { ...dictionariesOf(order.offers, call.language), facility: FACILITIES },
  };
}

/** A deck as all seat maps have it. `seatOf` tells what a seat is. */
export const servedDeck = <Seat extends object>(
  cabin: Cabin,
  deckType: string,
  seatOf: (seatNumber: string, codes: readonly string[]) => Seat,
) => ({
  deckType,
  deckDimensions: {
    width: cabin.columns.length,
    length: cabin.rows.length,
    exitRowsX: [...cabin.exits],
    ...(cabin.wings && { startWingsX: cabin.wings[0], endWingsX: cabin.wings[1] }),
  },
  layouts: {
    labels: cabin.blocks.map((startRow) => ({ startRow, columns: [...cabin.columns] })),
    maps: cabin.rows.map((row) =>
      typeof row === "number"
        ? cabin.columns.map((letter) =>
            letter ? seatOf(`${row}${letter}`, seatCodes(cabin, `${row}${letter}`)) : { type: "aisle" },
          )
        : row.map((code) => (code ? { type: "facility", code } : { type: "aisle" })),
    ),
  },
});

function seatOf(
  call: Call,
  order: Order,
  { flight, offer }: Place,
  seatNumber: string,
  codes: readonly string[],
): BookingSeat {
  const price = seatPrice(order.offers, flight.id, seatNumber);
  const isCharged = (price.original?.amount ?? 0) > 0;
  const status = isTaken(call, order, flight.id, seatNumber) ? "occupied" : "available";
  return {
    type: "seat",
    cabin: offer.family.bookingClass,
    seatNumber,
    travelers: order.travelers
      .filter(({ passengerTypeCode }) => passengerTypeCode !== "INF")
      .map(({ id }) => {
        const selectedPackServiceId = bundleWithSeat(order, flight.id, id);
        const isFree = selectedPackServiceId !== undefined || hasAssistance(order, flight.id, id);
        return {
          id,
          seatCharacteristicsCodes: isCharged ? [...codes, "CH"] : [...codes],
          seatAvailabilityStatus:
            codes.includes("E") && !helpsAtExit(order, flight.id, id) ? "blocked" : status,
          isExempted: isFree,
          price: isFree ? { original: { currencyCode: price.original?.currencyCode, amount: 0 } } : price,
          selectedPackServiceId,
        };
      }),
  };
}

/** What is special about a seat, as the engine writes it. Nothing for one that the cabin lacks. */
export function seatCodes({ columns, rows, exits }: Cabin, seatNumber: string): string[] {
  const row = rowOf(seatNumber);
  const column = columns.indexOf(seatNumber.replace(/^\d+/, ""));
  if (column < 0 || !rows.includes(row)) return [];
  const isExit = exits.includes(rows.indexOf(row) + 1);
  const isEconomy = row > 30 && row < 80;
  const isWindow = column === 0 || column === columns.length - 1;
  const isAisle = columns[column - 1] === "" || columns[column + 1] === "";
  const block = columns.slice(0, column).filter((letter) => letter === "").length;
  const lastBlock = columns.filter((letter) => letter === "").length;
  const isLastRow = rows.findLast((number) => typeof number === "number") === row;
  const place = isWindow && isAisle ? "WA" : isWindow ? "W" : isAisle ? "A" : "9";
  return [
    place,
    ...(isExit ? ["E"] : []),
    ...(row === 31 || row === 1 || row === 5 ? ["B"] : []),
    ...((row === 31 && block === 0) || row === 32 || row === 45 ? ["L"] : []),
    ...(isEconomy && ((row === 31 && block === lastBlock) || row === 43 || isLastRow) ? ["1D"] : []),
    ...(isWindow && row === 38 ? ["1W"] : []),
  ];
}
