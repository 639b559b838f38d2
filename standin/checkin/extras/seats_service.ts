import { randomUUID } from "node:crypto";
import type {
  CheckInSeat,
  CheckInSeatMapResponse,
  CheckInSeatSelection,
  CheckInSeatSelectionRequest,
  CheckInSeatUpdateItem,
  CheckInSeatUpdateResponse,
} from "#/checkin/extras/seats/records/check_in_seat_map";
import { servedDeck } from "../../booking/seatmaps";
import type { Call } from "../../core/call";
import { fail } from "../../core/failure";
import { Service } from "../../core/service";
import type { BookedFlight } from "../../trips/bookings";
import type { CheckIn } from "../check_ins";
import { isFormCase } from "../forms/form_cases";
import { beginJourneyCall } from "../journey_call";
import { elementId, flightId, type OpenJourney, travellersIn } from "../open_journeys";
import { seatOf } from "../served_journeys";
import { bookedCabin, codesOfSeat, isGone, seatPounds } from "./cabin_seats";

export const service = new Service();

const JUST_TAKEN = 700027;
const EXIT_SEAT = 700026;

function flightOf({ flights }: OpenJourney, id: string): BookedFlight {
  const booked = flights.find((flight) => flightId(flight) === id) ?? fail(404, "700147", "No such flight");
  return booked.flight.operator === "own" ? booked : fail(400, "700146", "Another airline flies there");
}

const sittersIn = (journey: OpenJourney): string[] =>
  [...travellersIn(journey)].flatMap(([id, { type }]) => (type === "INF" ? [] : [id]));

const poundsText = (amount: number) => ({ currency: "GBP", amount: amount.toFixed(2), taxes: "0.00" });

service.engine.get("/check-in/journey/:id/flights/:flight/seatmap", (call): CheckInSeatMapResponse => {
  const { journey, checkIn } = beginJourneyCall(call);
  const booked = flightOf(journey, call.param("flight"));
  const { reference } = journey.booking;
  const { name, code } = booked.flight.aircraft;
  const sitters = sittersIn(journey);
  const own = sitters.map((id) => seatOf(call, reference, id, booked));
  const flight = flightId(booked);
  const unpaid = checkIn.extras.filter(
    (extra) => extra.type === "SEAT" && extra.flightId === flight && !extra.isPaid,
  );
  /** Whoever sits there already has nothing more to pay for it, unless that is still open. */
  const isSettled = (id: string, seatNumber: string) =>
    own[sitters.indexOf(id)] === seatNumber && !unpaid.some(({ travelerId }) => travelerId === id);
  const deck = servedDeck(bookedCabin(booked), "main", (seatNumber): CheckInSeat => {
    const isTaken = own.includes(seatNumber) || isGone(call, checkIn, reference, booked, seatNumber);
    const pounds = seatPounds(booked, seatNumber);
    const seatAvailabilityStatus = isTaken ? "occupied" : "available";
    return {
      type: "seat",
      cabin: { economy: "Y", business: "J", first: "F" }[booked.cabin],
      seatNumber,
      seatAvailabilityStatus,
      seatCharacteristicsCodes: codesOfSeat(booked, seatNumber),
      travelers: sitters.map((id) => ({
        id,
        seatAvailabilityStatus,
        ...(pounds > 0 && !isSettled(id, seatNumber) && { price: poundsText(pounds) }),
      })),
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
    if (codes.includes("E") && !exitSuitability) fail(400, "700149", "Nobody says who can help at the exit");
    if (keeping.includes(seatNumber) || isGone(call, checkIn, journey.booking.reference, booked, seatNumber))
      warnings.push({ code: JUST_TAKEN, message: `Somebody else has just taken ${seatNumber}` });
    else {
      if (codes.includes("E")) warnings.push({ code: EXIT_SEAT, message: "The crew will speak to them" });
      giveSeat(checkIn, booked, selection);
    }
  }
  return {
    data: { flightId: id, seats: moving.map((traveler) => seatNow(call, journey, booked, traveler)) },
    warnings,
  };
});

/** Whoever has paid for another seat before pays no more than the difference. */
function giveSeat(checkIn: CheckIn, booked: BookedFlight, selection: CheckInSeatSelection): void {
  const { travelerId, seatNumber } = selection;
  const flight = flightId(booked);
  checkIn.seats.set(elementId(travelerId, flight), seatNumber);
  const isFormer = (extra: CheckIn["extras"][number]) =>
    extra.type === "SEAT" && extra.travelerId === travelerId && extra.flightId === flight;
  const paid = checkIn.extras.filter((extra) => isFormer(extra) && extra.isPaid);
  const price = seatPounds(booked, seatNumber) - paid.reduce((sum, extra) => sum + extra.price, 0);
  const item = { id: randomUUID(), type: "SEAT", travelerId, flightId: flight, seatNumber, quantity: 1 };
  checkIn.extras = [
    ...checkIn.extras.filter((extra) => !isFormer(extra) || extra.isPaid),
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
  const pounds = seatNumber ? seatPounds(booked, seatNumber) : 0;
  return {
    journeyElementId: elementId(travelerId, flightId(booked)),
    travelerId,
    ...(seatNumber && {
      currentSeat: {
        seatNumber,
        seatCharacteristicsCodes: codesOfSeat(booked, seatNumber),
        ...(pounds > 0 && { seatPrice: poundsText(pounds) }),
      },
    }),
  };
}
