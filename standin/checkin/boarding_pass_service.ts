import { basename } from "node:path";
import { html } from "hono/html";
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
import { ASSISTANCE, FAST_TRACK, INFANT_MEAL, LOUNGE, MEALS } from "../booking/extras";
import { siteOf } from "../booking/site_address";
import { addressFor } from "../core/browser_cookie";
import { slot } from "../core/browsers";
import type { Call } from "../core/call";
import { fail } from "../core/failure";
import { Service } from "../core/service";
import { inLanguageOf } from "../home/local_content";
import { PARTNER_HOST, WEB_HOST } from "../hosts";
import { clockAt, zonedClockAt } from "../timetable/airport_time";
import { chance } from "../timetable/chance";
import type { Stop } from "../timetable/flights";
import { leavesAt, statusNow } from "../trips/arranged_status";
import { type BookedFlight, type Booking, bookings, isElite, opensLounges } from "../trips/bookings";
import { momentText } from "../trips/flight_rows";
import { isFor, purchasesOf } from "../trips/purchases";
import { sendPdf } from "../web/documents/pdf_file";
import { hostedPage, siteAt } from "../web/hosted_page";
import { barcodeOf } from "./barcode";
import { checkInOf } from "./check_ins";
import { joinLater } from "./confirmation/join_later";
import { beginJourneyCall } from "./journey_call";
import { obeySwitch } from "./journeys/obey_switch";
import { elementId, flightId, type OpenJourney, travelerId, travellersIn } from "./open_journeys";
import { flightStatusOf, pointOf } from "./served_journeys";

const MINUTE = 60_000;
/** Of what people have bought, the staff at the gate and on board have to know only this. */
const FOR_STAFF = [LOUNGE, ...MEALS, INFANT_MEAL, ...ASSISTANCE].map(({ code }) => code);
const BOOKING_CLASSES = { economy: "Y", business: "J", first: "F" };

export const service = new Service();

service.engine.post("/check-in/journey/:id/boarding-pass", async (call): Promise<DspBoardingPassEnvelope> => {
  const { journey } = beginJourneyCall(call);
  joinLater(call);
  await obeySwitch(call, "boardingDocuments");
  const { booking, flights } = journey;
  const news = nextNews(call, booking);
  const [first, last] = [flights[0]?.flight, flights.at(-1)?.flight];
  const passes = flights.map((booked) => ({
    boardingPasses: passesOn(call, journey, booked, news),
    flight: {
      arrival: placeOf(call, booked, "arrival"),
      departure: placeOf(call, booked, "departure"),
      flightDesignator: { marketing: booked.flight.marketing, operating: booked.flight.operating },
      id: flightId(booked),
      status: flightStatusOf(call, booked),
    },
  }));
  if (!first || !last || !passes.some(({ boardingPasses }) => boardingPasses.length))
    return { data: { boardingPassesByFlight: [] } };
  const { marketing, operating } = first;
  return {
    data: {
      boardingPassesByFlight: passes.filter(({ boardingPasses }) => boardingPasses.length),
      journey: {
        arrival: { location: pointOf(last.arrival, call.language) },
        departure: {
          flightDesignator: { marketing, operating },
          location: pointOf(first.departure, call.language),
          flightStatus: flights[0] && flightStatusOf(call, flights[0]),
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

const calls = slot(() => new Map<string, number>());

/**
 * Counts the calls for the passes of a booking that is checked in from the start. With each, gate and boarding time change,
 * and the first traveller sits a row further back.
 */
function nextNews(call: Call, { reference, isCheckedIn }: Booking): number {
  if (!isCheckedIn) return 0;
  const news = call.memory(calls).get(reference) ?? 0;
  call.memory(calls).set(reference, news + 1);
  const { seats } = checkInOf(call.browser, reference);
  for (const [element, seat] of news ? seats : [])
    if (element.startsWith(`${travelerId(0)}*`)) seats.set(element, nextRow(seat));
  return news;
}

const nextRow = (seat: string): string => `${Number.parseInt(seat, 10) + 1}${seat.slice(-1)}`;

/**
 * Boarding passes of those who are accepted. People on standby get a confirmation only, members with a tier the express lane.
 */
function passesOn(
  call: Call,
  { booking, ...journey }: OpenJourney,
  booked: BookedFlight,
  news: number,
): DspBoardingPass[] {
  const { statuses, seats } = checkInOf(call.browser, booking.reference);
  const bought = purchasesOf(call.browser, booking);
  const { departure, number } = booked.flight;
  const flight = flightId(booked);
  const leaves = leavesAt(call, booked.flight);
  const before = (minutes: number) => zonedClockAt(leaves - minutes * MINUTE, departure.airport.zone);
  // Whoever travels together boards together, and with the best members first.
  const isFirst = booked.cabin !== "economy" || booking.travellers.some(({ card }) => opensLounges(card));
  const zone = isFirst ? "1" : String(2 + Math.floor(chance(`zone ${booking.reference} ${flight}`) * 3));
  return [...travellersIn({ booking, ...journey })].flatMap(([id, traveller]) => {
    // Whoever checks in alone has the same number as with all others.
    const place = booking.travellers.indexOf(traveller);
    const element = elementId(id, flight);
    const status = statuses.get(element);
    if (!status) return [];
    const seatNumber = seats.get(element);
    const own = bought.filter((purchase) => isFor(purchase, id, booked.flight)).map(({ type }) => type);
    if (opensLounges(traveller.card)) own.push(LOUNGE.code);
    const hasTier = isElite(traveller.card);
    const isFastTrack = hasTier || own.includes(FAST_TRACK.code);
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
      boardingDateTime: before(45 - 5 * (news % 4)),
      boardingGate: `${"ABC"[number % 3]}${1 + ((number + news) % 30)}`,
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
      services: FOR_STAFF.filter((code) => own.includes(code)).map((code) => ({ code })),
      travelerId: id,
      zone,
      deliveryMethods: deliveryOf(departure, booking.checkInCase?.late === place),
      header: {
        isExpressLane: hasTier,
        ...(hasTier && { logoUrl: { expressLane: `${siteOf(call)}/pictures/express-lane.svg` } }),
      },
      lounge: {
        boardingGroup: zone,
        isFastTrack,
        ...(isFastTrack && {
          fastTrackText: inLanguageOf(call)([
            "Fast track: you can use the priority lane at security.",
            "Accès rapide : vous pouvez prendre la file prioritaire au contrôle de sûreté.",
          ]),
        }),
      },
    };
  });
}

/** When people can get a boarding pass in each way: until the flight leaves. */
function deliveryOf({ at, airport }: Stop, isOver = false): DspDeliveryMethods {
  const window = {
    start: zonedClockAt(at - 48 * 60 * MINUTE, airport.zone),
    end: zonedClockAt(isOver ? at - 47 * 60 * MINUTE : at, airport.zone),
  };
  return { email: window, pdf: window, mobileBoardingPass: window, samsungWallet: window };
}

function placeOf(call: Call, { flight }: BookedFlight, end: "arrival" | "departure"): DspFlightPoint {
  const { at, airport } = flight[end];
  return {
    ...pointOf(flight[end], call.language),
    estimatedDateTime: zonedClockAt(at + statusNow(call, flight).delay * MINUTE, airport.zone),
  };
}

const idsIn = (call: Call) => call.body<{ journeyElementIds: readonly string[] }>().journeyElementIds;

/** A document for each traveller. */
service.engine.post("/check-in/journey/:id/boarding-pass/pdf", (call): BoardingPassDocumentsResponse => {
  const { reference } = beginJourneyCall(call).journey.booking;
  const addressOf = (id: string) =>
    addressFor(
      call.browser.id,
      siteAt(call, WEB_HOST, `/boarding-passes/${reference}/${encodeURIComponent(id)}.pdf`),
    );
  return {
    data: {
      boardingPass: idsIn(call).map((id) => ({
        documentType: "pdf",
        documentURL: addressOf(id),
        journeyElementIds: [id],
      })),
    },
  };
});

service.host(WEB_HOST).get("/boarding-passes/:reference/:element{.+\\.pdf}", (call) => {
  const booking = call.memory(bookings).get(call.param("reference"));
  const element = basename(decodeURIComponent(call.param("element")), ".pdf");
  const booked = booking?.bounds.flat().find((one) => element.endsWith(`*${flightId(one)}`));
  if (!booking || !booked) return fail(404, "404", "There is no such flight");
  const journey = { id: "", booking, flights: [booked], removed: new Set<string>() };
  const news = Math.max(0, (call.memory(calls).get(booking.reference) ?? 0) - 1);
  const pass = passesOn(call, journey, booked, news).find((one) => one.journeyElementId === element);
  const traveller = booking.travellers.find((_, place) => travelerId(place) === pass?.travelerId);
  if (!pass || !traveller) return fail(404, "404", "There is no such boarding pass");
  const { departure, arrival, number } = booked.flight;
  const say = inLanguageOf(call);
  const leaves = clockAt(leavesAt(call, booked.flight), departure.airport.zone);
  const { boardingDateTime = "", boardingGate, seatNumber, barcodeStream = "" } = pass;
  const isOnSameDay = boardingDateTime.slice(0, 10) === leaves.slice(0, 10);
  const boarding = isOnSameDay ? boardingDateTime.slice(11, 16) : momentText(call, boardingDateTime);
  const title = say(["Boarding pass", "Carte d'embarquement"]);
  const lines = [
    `${traveller.firstName} ${traveller.lastName}`,
    `ZQ${number}, ${departure.airport.code} - ${arrival.airport.code}`,
    `${say(["Departure:", "Départ :"])} ${momentText(call, leaves)}`,
    `${say(["Boarding:", "Embarquement :"])} ${boarding}`,
    `${say(["Gate:", "Porte :"])} ${boardingGate}`,
    ...(seatNumber ? [`${say(["Seat:", "Siège :"])} ${seatNumber}`] : []),
    `${say(["E-ticket number:", "Numéro de billet :"])} ${traveller.ticket}`,
  ];
  return sendPdf(title, [lines], barcodeStream);
});

/** The answer is one document, not a list of them. */
service.engine.post(
  "/check-in/journey/:id/boarding-pass/samsung-wallet",
  (call): { data: { boardingPass: BoardingPassDocument } } => {
    beginJourneyCall(call);
    const journeyElementIds = [...idsIn(call)];
    const card = Buffer.from(journeyElementIds.join()).toString("base64url");
    const documentURL = siteAt(call, PARTNER_HOST, `/wallet/cards/${card}?cdata=${card}`);
    return { data: { boardingPass: { documentType: "samsungWallet", documentURL, journeyElementIds } } };
  },
);

service
  .host(PARTNER_HOST)
  .get("/wallet/cards/:card", (call) =>
    hostedPage(call, "Wallet", html`<p>Your boarding pass has been opened here.</p>`),
  );
