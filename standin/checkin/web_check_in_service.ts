import { html } from "hono/html";
import type { BoardingPassTabList } from "#/boarding_pass/stored/boarding_pass_records";
import { Service } from "../core/service";
import { inLanguageOf } from "../home/local_content";
import { LOGIN_HOST, WEB_HOST } from "../hosts";
import { type Booking, bookingByLocator } from "../trips/bookings";
import { hostedPage, inScript, siteAt } from "../web/hosted_page";
import { barcodeOf } from "./barcode";

export const service = new Service();

/** The gateway, where it hosts pages, too, leads on to the web site and keeps the query. */
for (const gateway of [service.gateway, service.host(LOGIN_HOST)]) {
  gateway.get("/refx/vavo/redirection", (call) => {
    const address = new URL(siteAt(call, WEB_HOST, "/check-in"));
    address.search = new URL(call.context.req.url).search;
    return call.context.redirect(address.href);
  });
}

service.host(WEB_HOST).get("/check-in", (call) => {
  const booking = bookingByLocator(call.browser, String(call.query.identifier ?? ""));
  const say = inLanguageOf(call);
  return hostedPage(
    call,
    ["Web check-in", "Enregistrement en ligne"],
    html`<p>${say(["The app has asked for:", "L'application a demandé :"])}</p>
      <dl>${Object.entries(call.query).map(([name, value]) => html`<dt>${name}</dt><dd>${value}</dd>`)}</dl>
      ${
        booking &&
        html`<p><button onclick="keepPasses()">${say(["Check in and keep the boarding passes", "S'enregistrer et garder les cartes d'embarquement"])}</button></p>
          <script>
            const passes = ${inScript(passesOf(booking))};
            const keepPasses = () => callApp("boardingPassesTabList", JSON.stringify(passes));
          </script>`
      }
      <p><button onclick="callApp('closeWebview')">${say(["Close this page", "Fermer cette page"])}</button></p>`,
  );
});

/** For the first direction. */
const passesOf = (booking: Booking): BoardingPassTabList => ({
  boardingPassesTabList: (booking.bounds[0] ?? []).map((booked) => {
    const { id, departure, arrival, marketing, operating } = booked.flight;
    return {
      originCode: departure.airport.code,
      destinationCode: arrival.airport.code,
      operatedBy: operating.airlineName,
      pnr: booking.reference,
      boardingPasses: booking.travellers.map((traveller, place) => {
        const seatNumber = `${20 + place}A`;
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
