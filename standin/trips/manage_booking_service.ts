import { html } from "hono/html";
import { orders, payFor } from "../booking/orders";
import { accept } from "../checkin/acceptance";
import { checkInOf } from "../checkin/check_ins";
import { travelerId } from "../checkin/open_journeys";
import type { Call } from "../core/call";
import { Service } from "../core/service";
import { inLanguageOf } from "../home/local_content";
import { WEB_HOST } from "../hosts";
import { forTests, hostedPage, inScript, siteAt } from "../web/hosted_page";
import { type BookedFlight, type Booking, bookingByLocator, findBooking } from "./bookings";
import { flightRow, wayText } from "./flight_rows";
import { flyByElsewhere, flyDirectly, moveFirstFlight } from "./move_flight";

type Fields = Readonly<Record<string, string | undefined>>;

export const service = new Service();
const site = service.host(WEB_HOST);

service.gateway.post("/api/zq/mobile-app/proxy/manage-booking", (call) => {
  const { REC_LOC, E_TICKET_NUMBER, DIRECT_RETRIEVE_LASTNAME, DIRECT_RETRIEVE } = call.body<Fields>();
  return {
    url: siteAt(call, WEB_HOST, "/manage-booking/portal?"),
    payload: {
      REC_LOC,
      E_TICKET_NUMBER,
      DIRECT_RETRIEVE_LASTNAME,
      DIRECT_RETRIEVE,
      RAW_DATA: "not for the address",
    },
  };
});

site.post("/manage-booking/retrieve", (call) => {
  const { recLoc, lastName, embedded } = call.body<Fields>();
  return bookingPage(call, recLoc, lastName, { isForApp: embedded === "true" });
});

site.get("/manage-booking/portal", (call) => {
  const { REC_LOC, E_TICKET_NUMBER, DIRECT_RETRIEVE_LASTNAME, DIRECT_RETRIEVE } = call.query as Fields;
  const isForApp = DIRECT_RETRIEVE === "TRUE";
  return bookingPage(call, REC_LOC ?? E_TICKET_NUMBER, DIRECT_RETRIEVE_LASTNAME, { isForApp });
});

const CHANGES: Readonly<Record<string, (booking: Booking, call: Call) => void>> = {
  cancel({ bounds }) {
    for (const booked of bounds.flat()) booked.change = "cancelled";
  },
  move: moveFirstFlight,
  direct: flyDirectly,
  elsewhere: flyByElsewhere,
  standby({ reference }, { browser }) {
    const { statuses, seats } = checkInOf(browser, reference);
    for (const element of statuses.keys()) statuses.set(element, "standBy");
    seats.clear();
  },
  seats({ reference, bounds, travellers }, { browser }) {
    const all = travellers.map((traveller, place) => [travelerId(place), traveller] as const);
    accept(checkInOf(browser, reference), all, bounds.flat());
  },
  pay(booking, call) {
    delete booking.heldUntil;
    const order = call.memory(orders).get(booking.reference);
    if (!order) return;
    payFor(order, {});
    // The site issues the tickets itself.
    order.confirmations = 1;
  },
};

site.post("/manage-booking/change", (call) => {
  const { reference = "", lastName = "", change = "" } = call.body<Fields>();
  const booking = findBooking(call.browser, reference, lastName);
  if (booking) CHANGES[change]?.(booking, call);
  return bookingPage(call, reference, lastName);
});

/** The app gets to know of a booking that it has people look up here. */
function bookingPage(
  call: Call,
  locator = "",
  lastName = "",
  { isForApp = false } = {},
): Response | Promise<Response> {
  const found = bookingByLocator(call.browser, locator);
  const booking = found && findBooking(call.browser, found.reference, lastName);
  if (!locator)
    return hostedPage(call, ["Manage booking", "Gérer une réservation"], searchForm(call, isForApp), {
      isNamedByApp: true,
    });
  if (!booking) {
    return hostedPage(
      call,
      ["We can't find this booking", "Cette réservation est introuvable"],
      html`<p>${inLanguageOf(call)([
        "Please check the reference and the last name:",
        "Vérifiez la référence et le nom de famille :",
      ])} ${locator}, ${lastName}.</p>
        ${searchForm(call, isForApp)} ${handOvers(call, handOversOf({ reference: locator, lastName }))}`,
    );
  }
  const say = inLanguageOf(call);
  const { reference, bounds, travellers, heldUntil } = booking;
  const change = (name: string, label: string) =>
    html`<p><button name="change" value="${name}">${label}</button></p>`;
  return hostedPage(
    call,
    [`Booking ${reference}`, `Réservation ${reference}`],
    html`${bounds.map((flights) => boundSection(call, flights))}
      <h2>${say(["Passengers", "Passagers"])}</h2>
      ${travellers.map(({ firstName, lastName }) => html`<p>${firstName} ${lastName}</p>`)}
      <form action="/manage-booking/change" method="post">
        <input type="hidden" name="reference" value="${reference}" />
        <input type="hidden" name="lastName" value="${lastName}" />
        ${heldUntil && change("pay", say(["Pay for the booking", "Payer la réservation"]))}
        ${change("move", say(["Move the first flight by a day", "Décaler le premier vol d'un jour"]))}
        ${change("direct", say(["Fly there without a change", "Voler sans escale"]))}
        ${change("elsewhere", say(["Fly there by way of another city", "Voler par une autre ville"]))}
        ${change("standby", say(["Put all who are checked in on standby", "Mettre tous les enregistrés en liste d'attente"]))}
        ${change("seats", say(["Check everybody in, with a seat", "Enregistrer tout le monde, avec un siège"]))}
        ${change("cancel", say(["Cancel the booking", "Annuler la réservation"]))}
      </form>
      ${handOvers(call, handOversOf({ reference, lastName }))}
      ${isForApp && html`<script>handOver("Add this trip to the app");</script>`}`,
  );
}

/** One direction: where it leads, and each of its flights. */
const boundSection = (call: Call, flights: readonly BookedFlight[]) => html`<section>
  <h2>${wayText(call, flights)}</h2>
  ${flights.map((booked) => flightRow(call, booked))}
</section>`;

function searchForm(call: Call, isForApp: boolean) {
  const say = inLanguageOf(call);
  return html`<form action="/manage-booking/retrieve" method="post">
    <input type="hidden" name="embedded" value="${String(isForApp)}" />
    <p><label>${say(["Booking reference", "Référence de réservation"])} <input name="recLoc" required /></label></p>
    <p><label>${say(["Last name", "Nom de famille"])} <input name="lastName" required /></label></p>
    <button>${say(["Find my booking", "Trouver ma réservation"])}</button>
  </form>`;
}

/** What the page can tell the app: the handler, and what it gets. */
type HandOvers = Readonly<Record<string, readonly [handler: string, message: unknown]>>;

function handOversOf({ reference, lastName }: { reference: string; lastName: string }): HandOvers {
  const named = { data: { pnr: reference, pax: [{ lastName }] } };
  const order = { id: reference, travelers: [{ names: [{ lastName }] }] };
  return {
    "Add this trip to the app": ["sendPNRAndLastName", named],
    "Tell the app of this booking": ["preCapturePNRAndLastName", named],
    "Hand the order over": ["sendRefxTripData", { pageTripData: order }],
    "Hand over no boarding passes": ["boardingPassesTabList", { boardingPassesTabList: [] }],
    "Name no passengers": ["sendPNRAndLastName", { data: { pnr: reference } }],
    "Name no reference": ["sendPNRAndLastName", { data: { pax: [{ lastName }] } }],
    "Hand over an order of a wrong type": [
      "sendRefxTripData",
      { pageTripData: { ...order, isGroupBooking: "no" } },
    ],
    "Name a booking that nobody knows": [
      "sendPNRAndLastName",
      { data: { pnr: "NOBODY", pax: [{ lastName }] } },
    ],
  };
}

const handOvers = (call: Call, all: HandOvers) =>
  html`${forTests(
    call,
    html`${Object.keys(all).map((label) => html`<p><button onclick="handOver(this.textContent)">${label}</button></p>`)}`,
  )}
    <script>
      const handOvers = ${inScript(all)};
      const handOver = (label) => callApp(handOvers[label][0], JSON.stringify(handOvers[label][1]));
    </script>`;

site.get("/hq/en/help.html/", (call) =>
  hostedPage(
    call,
    ["Contact centre", "Centre d'appels"],
    html`<p>${inLanguageOf(call)(["We are here for you day and night:", "Nous sommes là jour et nuit :"])} +44 20 7946 0100</p>`,
  ),
);
