import type {
  DspBoardingPass,
  DspBoardingPassEnvelope,
  DspDeliveryMethods,
  DspFlightPoint,
} from "#/checkin/service/records/boarding_passes";
import type {
  BoardingPassDocument,
  BoardingPassDocumentsResponse,
} from "#/checkin/service/records/documents";
import { siteOf } from "../booking/site_address";
import type { Call } from "../core/call";
import { Service } from "../core/service";
import { WEB_HOST } from "../hosts";
import { zonedClockAt } from "../timetable/airport_time";
import { chance } from "../timetable/chance";
import { statusOf } from "../timetable/flight_status";
import type { Stop } from "../timetable/flights";
import type { BookedFlight } from "../trips/bookings";
import { siteAt } from "../web/hosted_page";
import { barcodeOf } from "./barcode";
import { checkInOf } from "./check_ins";
import { joinLater } from "./confirmation/join_later";
import { beginJourneyCall } from "./journey_call";
import { obeySwitch } from "./journeys/obey_switch";
import { elementId, flightId, type OpenJourney, travellersIn } from "./open_journeys";
import { pointOf } from "./served_journeys";

const MINUTE = 60_000;
const BOOKING_CLASSES = { economy: "Y", business: "J", first: "F" };

export const service = new Service();

service.engine.post("/check-in/journey/:id/boarding-pass", async (call): Promise<DspBoardingPassEnvelope> => {
  const { journey } = beginJourneyCall(call);
  joinLater(call);
  await obeySwitch(call, "boardingDocuments");
  const { booking, flights } = journey;
  const [first, last] = [flights[0]?.flight, flights.at(-1)?.flight];
  const passes = flights.map((booked) => ({
    boardingPasses: passesOn(call, journey, booked),
    flight: {
      arrival: placeOf(booked, "arrival", call.language),
      departure: placeOf(booked, "departure", call.language),
      flightDesignator: { marketing: booked.flight.marketing, operating: booked.flight.operating },
      id: flightId(booked),
      status: booked.change ?? "scheduled",
    },
  }));
  if (!first || !last || !passes.some(({ boardingPasses }) => boardingPasses.length)) return {};
  const { marketing, operating } = first;
  return {
    data: {
      boardingPassesByFlight: passes.filter(({ boardingPasses }) => boardingPasses.length),
      journey: {
        arrival: { location: pointOf(last.arrival, call.language) },
        departure: {
          flightDesignator: { marketing, operating },
          location: pointOf(first.departure, call.language),
          flightStatus: flights[0]?.change ?? "scheduled",
        },
        duration: (last.arrival.at - first.departure.at) / 1000,
        stops: flights.length - 1,
      },
      orderId: booking.reference,
      travellers: Object.fromEntries(
        [...travellersIn(journey)].map(([id, { firstName, lastName, type, card }]) => [
          id,
          {
            frequentFlyer: card && {
              companyCode: card.airlineCode,
              cardNumber: card.number,
              tier: card.tier,
            },
            name: { firstName, lastName },
            passengerTypeCode: type,
          },
        ]),
      ),
      deliveryMethods: deliveryOf(first.departure),
    },
  };
});

/** Of those who are accepted. People on standby get a confirmation only, members with a tier the express lane. */
function passesOn(call: Call, { booking, ...journey }: OpenJourney, booked: BookedFlight): DspBoardingPass[] {
  const { statuses, seats, extras } = checkInOf(call.browser, booking.reference);
  const { departure, number } = booked.flight;
  const flight = flightId(booked);
  const leaves = departure.at + statusOf(booked.flight).delay * MINUTE;
  const before = (minutes: number) => zonedClockAt(leaves - minutes * MINUTE, departure.airport.zone);
  return [...travellersIn({ booking, ...journey })].flatMap(([id, traveller], place) => {
    const element = elementId(id, flight);
    const status = statuses.get(element);
    if (!status) return [];
    const seatNumber = seats.get(element);
    const hasTier = Boolean(traveller.card?.tier);
    const sequenceNumber = String(place + 1 + Math.floor(chance(flight) * 200)).padStart(3, "0");
    return {
      baggageDropClosingDateTime: before(60),
      barcodeStream: barcodeOf({
        traveller,
        booking,
        booked,
        seatNumber,
        sequenceNumber,
      }),
      boardingDateTime: before(45),
      boardingGate: `${"ABC"[number % 3]}${1 + (number % 30)}`,
      cabin: BOOKING_CLASSES[booked.cabin],
      cabinClass: booked.cabin,
      documentType:
        status === "accepted" && !booking.checkInCase?.hasNoBoardingPasses ? "boardingPass" : "confirmation",
      eTicketNumber: traveller.ticket,
      isInfantOnSeat: traveller.type === "INF",
      journeyElementId: element,
      result: "success",
      seatNumber,
      sequenceNumber,
      services: extras
        .filter((extra) => extra.travelerId === id && extra.flightId === flight && extra.isPaid)
        .map(({ type }) => ({ code: type })),
      travelerId: id,
      zone: String(1 + (place % 4)),
      deliveryMethods: deliveryOf(departure),
      header: {
        isExpressLane: hasTier,
        ...(hasTier && { logoUrl: { expressLane: `${siteOf(call)}/pictures/express-lane.svg` } }),
      },
      lounge: {
        boardingGroup: String(1 + (place % 4)),
        isFastTrack: hasTier,
        ...(hasTier && { fastTrackText: "Fast track: you can use the priority lane at security." }),
      },
    };
  });
}

/** Until the flight leaves. */
function deliveryOf({ at, airport }: Stop): DspDeliveryMethods {
  const window = {
    start: zonedClockAt(at - 48 * 60 * MINUTE, airport.zone),
    end: zonedClockAt(at, airport.zone),
  };
  return { email: window, pdf: window, mobileBoardingPass: window, samsungWallet: window };
}

function placeOf({ flight }: BookedFlight, end: "arrival" | "departure", language: string): DspFlightPoint {
  const { at, airport } = flight[end];
  return {
    ...pointOf(flight[end], language),
    estimatedDateTime: zonedClockAt(at + statusOf(flight).delay * MINUTE, airport.zone),
  };
}

const idsIn = (call: Call) => call.body<{ journeyElementIds: readonly string[] }>().journeyElementIds;

service.engine.post("/check-in/journey/:id/boarding-pass/pdf", (call): BoardingPassDocumentsResponse => {
  beginJourneyCall(call);
  const documentURL = siteAt(call, WEB_HOST, "/documents/one-page.pdf");
  return {
    data: {
      boardingPass: idsIn(call).map((id) => ({ documentType: "pdf", documentURL, journeyElementIds: [id] })),
    },
  };
});

/** One document, not a list of them. */
service.engine.post(
  "/check-in/journey/:id/boarding-pass/samsung-wallet",
  (call): { data: { boardingPass: BoardingPassDocument } } => {
    const { journey } = beginJourneyCall(call);
    const documentURL = siteAt(call, WEB_HOST, `/wallet/${journey.booking.reference}`);
    const journeyElementIds = [...idsIn(call)];
    return { data: { boardingPass: { documentType: "samsungWallet", documentURL, journeyElementIds } } };
  },
);
