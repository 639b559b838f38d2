import { randomUUID } from "node:crypto";
import type {
  CheckInSeat,
  CheckInSeatMapResponse,
  CheckInSeatSelection,
  CheckInSeatSelectionRequest,
  CheckInSeatUpdateItem,
  CheckInSeatUpdateResponse,
} from "#/checkin/extras/seats/records/check_in_seat_map";
import { orders } from "../../booking/orders";
import { bookedSeat, servedDeck } from "../../booking/seatmaps";
import { bundleWithSeat, hasAssistance, helpsAtExit } from "../../booking/seats";
import type { Call } from "../../core/call";
import { fail } from "../../core/failure";
import { Service } from "../../core/service";
import type { BookedFlight } from "../../trips/bookings";
import type { ChosenExtra } from "../check_in_record";
import { checkInOf } from "../check_ins";
import { isFormCase } from "../forms/form_cases";
import { beginJourneyCall } from "../journey_call";
import { elementId, flightId, type OpenJourney, travellersIn } from "../open_journeys";
import { priceAtCheckIn } from "../prices";
import { seatOf } from "../served_journeys";
import { bookedCabin, codesOfSeat, isGone, seatDollars } from "./cabin_seats";

export const service = new Service();

const JUST_TAKEN = 700027;
const EXIT_SEAT = 700026;

function flightOf({ flights }: OpenJourney, id: string): BookedFlight {
  const booked = flights.find((flight) => flightId(flight) === id) ?? fail(404, "700147", "No such flight");
  return booked.flight.operator === "own" ? booked : fail(400, "700146", "Another airline flies there");
}

/** Whether somebody can't have a seat, since it is at an exit and they can't help there. */
function isUnfit(
  call: Call,
  journey: OpenJourney,
  booked: BookedFlight,
  traveler: string,
  seatNumber: string,
): boolean {
  if (!codesOfSeat(booked, seatNumber).includes("E")) return false;
  const order = call.memory(orders).get(journey.booking.reference);
  const isAdult = travellersIn(journey).get(traveler)?.type === "ADT";
  return !isAdult || (order !== undefined && !helpsAtExit(order, booked.flight.id, traveler));
}

const sittersIn = (journey: OpenJourney): string[] =>
  [...travellersIn(journey)].flatMap(([id, { type }]) => (type === "INF" ? [] : [id]));

service.engine.get("/check-in/journey/:id/flights/:flight/seatmap", (call): CheckInSeatMapResponse => {
  const { journey, checkIn } = beginJourneyCall(call);
  const booked = flightOf(journey, call.param("flight"));
  const { reference } = journey.booking;
  const { name, code } = booked.flight.aircraft;
  const sitters = sittersIn(journey);
  const own = sitters.map((id) => seatOf(call, reference, id, booked));
  const deck = servedDeck(bookedCabin(booked), "main", (seatNumber): CheckInSeat => {
    const isTaken = own.includes(seatNumber) || isGone(call.browser, checkIn, reference, booked, seatNumber);
    const seatAvailabilityStatus = isTaken ? "occupied" : "available";
    return {
      type: "seat",
      cabin: { economy: "Y", business: "J", first: "F" }[booked.cabin],
      seatNumber,
      seatAvailabilityStatus,
      seatCharacteristicsCodes: codesOfSeat(booked, seatNumber),
      travelers: sitters.map((id) => {
        const dollars = dollarsFor(call, journey, booked, id, seatNumber);
        return {
          id,
          seatAvailabilityStatus: isUnfit(call, journey, booked, id, seatNumber)
            ? "blocked"
            : seatAvailabilityStatus,
          ...(dollars > 0 && { price: priceAtCheckIn(call, journey.booking, [{ price: dollars }]) }),
        };
      }),
    };
  });
  return { data: { flight: { aircraftName: name, aircraftCode: code }, seatmap: { decks: [deck] } } };
});

/** Whoever can't have the seat asked for keeps the one before. */
service.engine.post("/check-in/journey/:id/seats", (call): CheckInSeatUpdateResponse => {
  const { journey, checkIn } = beginJourneyCall(call);
  const { flightId: id, seatSelections } = call.body<CheckInSeatSelectionRequest>();
  const booked = flightOf(journey, id);
  if (isFormCase(journey, "Seattaken") && !checkIn.soldSeats.size)
    checkIn.soldSeats.add(elementId(seatSelections[0]?.seatNumber ?? "", id));
  const moving = seatSelections.map(({ travelerId }) => travelerId);
  const keeping = sittersIn(journey)
    .filter((traveler) => !moving.includes(traveler))
    .map((traveler) => seatOf(call, journey.booking.reference, traveler, booked));
  const warnings: { code: number; message: string }[] = [];
  for (const selection of seatSelections) {
    const { seatNumber, exitSuitability } = selection;
    const codes = codesOfSeat(booked, seatNumber);
    if (!codes.length) fail(400, "700148", `There is no seat ${seatNumber}`);
    if (isUnfit(call, journey, booked, selection.travelerId, seatNumber))
      fail(400, "700149", "They can't help at the exit");
    if (codes.includes("E") && !exitSuitability) fail(400, "700149", "Nobody says who can help at the exit");
    if (
      keeping.includes(seatNumber) ||
      isGone(call.browser, checkIn, journey.booking.reference, booked, seatNumber)
    )
      warnings.push({ code: JUST_TAKEN, message: `Somebody else has just taken ${seatNumber}` });
    else {
      if (codes.includes("E")) warnings.push({ code: EXIT_SEAT, message: "The crew will speak to them" });
      giveSeat(call, journey, booked, selection);
    }
  }
  return {
    data: { flightId: id, seats: moving.map((traveler) => seatNow(call, journey, booked, traveler)) },
    warnings,
  };
});

const isSeatOf =
  (booked: BookedFlight, traveler: string) =>
  ({ type, travelerId, flightId: flight }: ChosenExtra): boolean =>
    type === "SEAT" && travelerId === traveler && flight === flightId(booked);

/**
 * What somebody still has to pay for a seat: nothing for the one they had before they looked at others, or with a bundle or a need that
 * gives them any; for another one, no more than the difference to what they have paid for.
 */
function dollarsFor(
  { browser }: Call,
  { booking: { reference } }: OpenJourney,
  booked: BookedFlight,
  traveler: string,
  seatNumber: string,
): number {
  const { extras, formerSeats, seats } = checkInOf(browser, reference);
  const element = elementId(traveler, flightId(booked));
  const chosen = extras.filter(isSeatOf(booked, traveler));
  const isOpen = chosen.some(({ isPaid }) => !isPaid);
  const former = formerSeats.get(element) ?? (isOpen ? undefined : seats.get(element));
  const order = browser.memory(orders).get(reference);
  const { id } = booked.flight;
  if (
    seatNumber === former ||
    (order && (bundleWithSeat(order, id, traveler) || hasAssistance(order, id, traveler)))
  )
    return 0;
  const withBooking = bookedSeat(browser, reference, traveler, booked.flight);
  const paid = [
    withBooking ? seatDollars(booked, withBooking) : 0,
    ...chosen.filter(({ isPaid }) => isPaid).map(({ price }) => price),
  ];
  return Math.max(0, seatDollars(booked, seatNumber) - paid.reduce((sum, price) => sum + price, 0));
}

function giveSeat(
  call: Call,
  journey: OpenJourney,
  booked: BookedFlight,
  selection: CheckInSeatSelection,
): void {
  const { travelerId, seatNumber } = selection;
  const { reference } = journey.booking;
  const checkIn = checkInOf(call.browser, reference);
  const flight = flightId(booked);
  const element = elementId(travelerId, flight);
  const isOpen = (extra: ChosenExtra) => isSeatOf(booked, travelerId)(extra) && !extra.isPaid;
  const current = seatOf(call, reference, travelerId, booked);
  if (current && !checkIn.extras.some(isOpen)) checkIn.formerSeats.set(element, current);
  const price = dollarsFor(call, journey, booked, travelerId, seatNumber);
  checkIn.seats.set(element, seatNumber);
  const item = { id: randomUUID(), type: "SEAT", travelerId, flightId: flight, seatNumber, quantity: 1 };
  checkIn.extras = [
    ...checkIn.extras.filter((extra) => !isOpen(extra)),
    ...(price > 0 ? [{ ...item, price, isPaid: false }] : []),
  ];
}

function seatNow(
  call: Call,
  { booking }: OpenJourney,
  booked: BookedFlight,
  travelerId: string,
): CheckInSeatUpdateItem {
  const seatNumber = seatOf(call, booking.reference, travelerId, booked);
  const dollars = seatNumber ? seatDollars(booked, seatNumber) : 0;
  return {
    journeyElementId: elementId(travelerId, flightId(booked)),
    travelerId,
    ...(seatNumber && {
      currentSeat: {
        seatNumber,
        seatCharacteristicsCodes: codesOfSeat(booked, seatNumber),
        ...(dollars > 0 && { seatPrice: priceAtCheckIn(call, booking, [{ price: dollars }]) }),
      },
    }),
  };
}
