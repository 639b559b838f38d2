import { html, raw } from "hono/html";
import { generate } from "lean-qr";
import { toSvgSource } from "lean-qr/extras/svg";
import type { Call } from "../core/call";
import { Service } from "../core/service";
import { inLanguageOf } from "../home/local_content";
import { PARTNER_HOST } from "../hosts";
import { type BookedFlight, type Booking, bookings } from "../trips/bookings";
import { flightRow, momentText, wayText } from "../trips/flight_rows";
import { thingsOn } from "../trips/manage_booking_page";
import { hostedPage } from "../web/hosted_page";
import { accept } from "./acceptance";
import { barcodeOf } from "./barcode";
import { checkInOf } from "./check_ins";
import { elementId, flightId, travelerId } from "./open_journeys";
import { isOpen, windowOf } from "./served_journeys";

export const service = new Service();
const site = service.host(PARTNER_HOST);

/** Where people check in whose journey begins with the partner. It checks them in for the whole way, and has their boarding passes. */
site.get("/check-in", checkInPage);

site.post("/check-in", (call) => {
  const { booking, flights } = journeyOf(call);
  if (booking && isOpen(call, { flights })) {
    const all = booking.travellers.map((traveller, place) => [travelerId(place), traveller] as const);
    accept(call.browser, checkInOf(call.browser, booking.reference), booking.reference, all, flights);
  }
  return checkInPage(call);
});

/** The address says which journey it is about. Trains have a check-in of their own. */
function journeyOf({ browser, query }: Call): { booking?: Booking; flights: readonly BookedFlight[] } {
  const booking = browser.memory(bookings).get(String(query.booking));
  const flights = booking?.bounds[Number(query.bound)]?.filter(({ flight }) => flight.operator !== "rail");
  return booking && flights ? { booking, flights } : { flights: [] };
}

function checkInPage(call: Call): Response | Promise<Response> {
  const say = inLanguageOf(call);
  const { booking, flights } = journeyOf(call);
  const goes =
    flights.length > 0 &&
    !booking?.heldUntil &&
    !flights.some(({ change }) => change?.startsWith("cancelled"));
  return hostedPage(
    call,
    ["Velmora Air: check-in", "Velmora Air : enregistrement"],
    booking && goes
      ? html`<h2>${wayText(call, flights)}</h2>
          ${flights.map((booked) => flightRow(call, booked))} ${stepOf(call, booking, flights)}`
      : html`<p>${say([
          "We can't find a flight to check in for.",
          "Nous ne trouvons aucun vol à enregistrer.",
        ])}</p>`,
  );
}

/** What people can do now: wait, check in, or show their passes. */
function stepOf(call: Call, booking: Booking, flights: readonly BookedFlight[]) {
  const say = inLanguageOf(call);
  const { statuses } = checkInOf(call.browser, booking.reference);
  const isIn = flights.some((booked) => statuses.has(elementId(travelerId(0), flightId(booked))));
  if (isIn) return flights.map((booked) => passesFor(call, booking, booked));
  const { open, close } = windowOf(call, flights);
  if (isOpen(call, { flights }))
    return html`<p>${say(["Check-in closes:", "L'enregistrement ferme :"])} ${momentText(call, close)}</p>
      <form method="post">
        ${booking.travellers.map(({ firstName, lastName }) => html`<p>${firstName} ${lastName}</p>`)}
        <button>${say(["Check in", "S'enregistrer"])}</button>
      </form>`;
  return Date.parse(open) > Date.now()
    ? html`<p>${say(["Check-in opens:", "L'enregistrement ouvre :"])} ${momentText(call, open)}</p>`
    : html`<p>${say([
        "Check-in has closed. Please ask our staff at the airport.",
        "L'enregistrement est fermé. Adressez-vous à notre personnel à l'aéroport.",
      ])}</p>`;
}

function passesFor(call: Call, booking: Booking, booked: BookedFlight) {
  const { statuses, seats } = checkInOf(call.browser, booking.reference);
  return booking.travellers.map((traveller, place) => {
    const element = elementId(travelerId(place), flightId(booked));
    const seatNumber = seats.get(element);
    if (!statuses.has(element)) return "";
    const code = barcodeOf({ traveller, booking, booked, seatNumber, sequenceNumber: String(place + 1) });
    return html`<section>
      <h2>${traveller.firstName} ${traveller.lastName}</h2>
      <p>ZQ${booked.flight.number}, ${wayText(call, [booked])}</p>
      <p>${thingsOn(call, booking, travelerId(place), booked)}</p>
      ${raw(toSvgSource(generate(code), { width: 240, height: 240 }))}
    </section>`;
  });
}
