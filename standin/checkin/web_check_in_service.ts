import { html } from "hono/html";
import type { BoardingPassTabList } from "#/boarding_pass/stored/boarding_pass_records";
import type { Call } from "../core/call";
import { noContent, Service } from "../core/service";
import { inLanguageOf } from "../home/local_content";
import { LOGIN_HOST, WEB_HOST } from "../hosts";
import { airportNames } from "../timetable/airport_names";
import { type BookedFlight, type Booking, bookingByLocator, isOnBooking } from "../trips/bookings";
import { forTests, hostedPage, inScript, siteAt } from "../web/hosted_page";
import { listOf, type Offered, withCalls } from "../web/page_parts";
import { accept } from "./acceptance";
import { barcodeOf } from "./barcode";
import type { CheckIn } from "./check_in_record";
import { checkInOf } from "./check_ins";
import { elementId, flightId, travelerId } from "./open_journeys";
import { isOpen } from "./served_journeys";

export const service = new Service();

/** The gateway, where it hosts pages, too, leads on to the web site and keeps the query. */
for (const gateway of [service.gateway, service.host(LOGIN_HOST)]) {
  gateway.get("/refx/vavo/redirection", (call) => {
    const address = new URL(siteAt(call, WEB_HOST, "/check-in"));
    address.search = new URL(call.context.req.url).search;
    return call.context.redirect(address.href);
  });
}

/** The booking that the app has named, with the flights that people can check in for. */
function namedBooking(call: Call): { booking: Booking; flights: readonly BookedFlight[] } | undefined {
  const { identifier, lastName } = call.query;
  const booking = bookingByLocator(call.browser, String(identifier ?? ""));
  if (!booking || !isOnBooking(booking, String(lastName ?? ""))) return undefined;
  return { booking, flights: booking.bounds.find((flights) => isOpen(call, { flights })) ?? [] };
}

service.host(WEB_HOST).get("/check-in", (call) => {
  const named = namedBooking(call);
  const say = inLanguageOf(call);
  return hostedPage(
    call,
    ["Web check-in", "Enregistrement en ligne"],
    html`${
      named?.flights.length
        ? checkInOffer(call, named.booking, named.flights)
        : html`<p>${withCalls(
            say(
              named
                ? [
                    "Check-in opens 48 hours before your flight, and closes 90 minutes before.",
                    "L'enregistrement ouvre 48 heures avant votre vol, et ferme 90 minutes avant.",
                  ]
                : [
                    "We can't find this booking. Check its reference and the last name, or ask us: +44 20 7946 0142",
                    "Cette réservation est introuvable. Vérifiez sa référence et le nom, ou demandez-nous : +44 20 7946 0142",
                  ],
            ),
          )}</p>`
    }
      <p><button onclick="callApp('closeWebview')">${say(["Close this page", "Fermer cette page"])}</button></p>
      ${forTests(
        call,
        html`<dl>${Object.entries(call.query).map(([name, value]) => html`<dt>${name}</dt><dd>${value}</dd>`)}</dl>`,
      )}`,
  );
});

/** Everybody on the booking gets their pass at once, and the airline hears of it meanwhile. */
function checkInOffer(call: Call, booking: Booking, flights: readonly BookedFlight[]) {
  const say = inLanguageOf(call);
  return html`${listOf(call, rowsOf(call, flights))}
    <p>${booking.travellers.map(({ firstName, lastName }) => `${firstName} ${lastName}`).join(", ")}</p>
    <p><button onclick="keepPasses(this)">${say(["Check in and keep the boarding passes", "S'enregistrer et garder les cartes d'embarquement"])}</button></p>
    <script>
      const passes = ${inScript(passesOf(booking, flights, checkedIn(call, booking, flights)))};
      function keepPasses(button) {
        button.parentElement.textContent = ${inScript(say(["You're checked in. Your boarding passes are in the app.", "L'enregistrement est fait. Vos cartes d'embarquement sont dans l'application."]))};
        callApp("boardingPassesTabList", JSON.stringify(passes));
        fetch(location.href, { method: "POST", keepalive: true });
      }
    </script>`;
}

service.host(WEB_HOST).post("/check-in", (call) => {
  const named = namedBooking(call);
  if (named) {
    const { booking, flights } = named;
    Object.assign(checkInOf(call.browser, booking.reference), checkedIn(call, booking, flights));
  }
  return noContent();
});

/** What check-in holds once everybody is on these flights. */
function checkedIn(
  call: Call,
  { reference, travellers }: Booking,
  flights: readonly BookedFlight[],
): CheckIn {
  const known = checkInOf(call.browser, reference);
  const after = { ...known, statuses: new Map(known.statuses), seats: new Map(known.seats) };
  const all = travellers.map((traveller, place) => [travelerId(place), traveller] as const);
  accept(call.browser, after, reference, all, flights);
  return after;
}

const rowsOf = (call: Call, flights: readonly BookedFlight[]): readonly Offered[] =>
  flights.map(({ flight: { number, departure, arrival } }) => {
    const [from, to] = [departure, arrival].map(({ airport }) => airportNames(airport, call.language).city);
    const leaves = new Date(`${departure.clock}Z`).toLocaleString(inLanguageOf(call)(["en-GB", "fr-FR"]), {
      dateStyle: "medium",
      timeStyle: "short",
      timeZone: "UTC",
    });
    return [`ZQ${number}, ${from} – ${to}`, leaves];
  });

const passesOf = (
  booking: Booking,
  flights: readonly BookedFlight[],
  { seats }: CheckIn,
): BoardingPassTabList => ({
  boardingPassesTabList: flights.map((booked) => {
    const { id, departure, arrival, marketing, operating } = booked.flight;
    return {
      originCode: departure.airport.code,
      destinationCode: arrival.airport.code,
      operatedBy: operating.airlineName,
      pnr: booking.reference,
      boardingPasses: booking.travellers.map((traveller, place) => {
        const seatNumber = seats.get(elementId(travelerId(place), flightId(booked)));
        const { firstName, lastName, ticket, type } = traveller;
        return {
          id: `${id}-${ticket}`,
          header: {
            departureAirportCode: departure.airport.code,
            departureTerminal: departure.terminal,
            arrivalAirportCode: arrival.airport.code,
            arrivalTerminal: arrival.terminal,
            flightNumber: `${marketing.airlineCode}${marketing.flightNumber}`,
          },
          body: { departureDateTime: `${departure.clock}.000`, arrivalDateTime: `${arrival.clock}.000` },
          bodyAdditional: {
            recloc: booking.reference,
            eticket: ticket,
            legs: [
              {
                departure: { dateTimeConsideringTimezone: departure.zonedClock },
                seat: { seatNumber },
              },
            ],
          },
          footer: {
            passenger: { names: [{ firstName, lastName }], passengerTypeCode: type },
            seat: seatNumber,
            qrCode: barcodeOf({ traveller, booking, booked, seatNumber, sequenceNumber: String(place + 1) }),
          },
        };
      }),
    };
  }),
});
