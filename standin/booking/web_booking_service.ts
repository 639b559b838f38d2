import { html } from "hono/html";
import { slot } from "../core/browsers";
import type { Call } from "../core/call";
import { Service } from "../core/service";
import { inLanguageOf } from "../home/local_content";
import { WEB_HOST } from "../hosts";
import { addDays, dateAt } from "../timetable/airport_time";
import { type Journey, journeysBetween } from "../timetable/journeys";
import { bookings } from "../trips/bookings";
import { ticketNumber } from "../trips/ticket_number";
import { forTests, hostedPage, inScript } from "../web/hosted_page";
import { newReference } from "./order_service";
import { portalRequests } from "./portal_service";

type Fields = Readonly<Record<string, string>>;

export const service = new Service();
const site = service.host(WEB_HOST);

/** What the web booking was opened with last. */
const webSearch = slot((): { fields: Fields } => ({ fields: {} }));

/** Testers also see what the app has sent along, except what nobody may read. */
site.post("/booking/web", (call) => {
  const received = call.body<Fields>() ?? {};
  const fields = { ...received, ...call.memory(portalRequests).get(received.ENC ?? "") };
  call.memory(webSearch).fields = fields;
  return flightsPage(call, fields);
});

site.get("/booking/web/flights", (call) => flightsPage(call, call.memory(webSearch).fields));

function flightsPage(call: Call, fields: Fields) {
  const say = inLanguageOf(call);
  const journeys = journeysFor(call);
  const none = say(["Nobody flies there on this day.", "Aucun vol ce jour-là."]);
  return hostedPage(
    call,
    ["Your flights", "Vos vols"],
    html`${journeys.length ? buyingForm(call, journeys, fields.IS_REDEMPTION === "TRUE") : html`<p>${none}</p>`}
      ${closeButton(call)} ${forTests(call, valueList(fields))}`,
  );
}

/** What one traveller pays for a flight of this length. */
const pointsFor = ({ minutes }: Journey): number => Math.ceil(minutes / 15) * 500;

function buyingForm(call: Call, journeys: readonly Journey[], isWithPoints: boolean) {
  const say = inLanguageOf(call);
  const points = journeys.reduce((sum, journey) => sum + pointsFor(journey), 0);
  return html`${journeys.map(
    ({ flights }) =>
      html`<p class="flight">
        <small>${flights[0].departure.clock.slice(0, 10)}, ${flights.map(({ number }) => `ZQ${number}`).join(", ")}</small>
        <span><b>${flights[0].departure.clock.slice(11, 16)}</b> ${flights[0].departure.airport.code}</span>
        <span><b>${flights.at(-1)?.arrival.clock.slice(11, 16)}</b> ${flights.at(-1)?.arrival.airport.code}</span>
      </p>`,
  )}
    ${
      isWithPoints &&
      html`<p class="amount">${points.toLocaleString(say(["en-GB", "fr-FR"]))} ${say(["Pelora points for each traveller", "points Pelora par voyageur"])}</p>`
    }
    <form action="/booking/web/bought" method="post">
      <label>${say(["First name", "Prénom"])} <input name="firstName" value="Ada" /></label>
      <label>${say(["Last name", "Nom"])} <input name="lastName" value="Marlow" /></label>
      <button>${say(["Buy these flights", "Acheter ces vols"])}</button>
    </form>`;
}

/** The booking is there at once, and the page hands it to the app. */
site.post("/booking/web/bought", (call) => {
  const { firstName = "", lastName = "" } = call.body<Fields>();
  const all = call.memory(bookings);
  const reference = newReference([...all.keys()]);
  all.set(reference, {
    reference,
    bookedAt: Date.now(),
    travellers: [{ firstName, lastName, type: "ADT", ticket: ticketNumber(reference, 0) }],
    bounds: journeysFor(call).map(({ flights }) => flights.map((flight) => ({ flight, cabin: "economy" }))),
  });
  const order = {
    id: reference,
    creationDateTime: new Date().toISOString(),
    travelers: [{ id: "T1", passengerTypeCode: "ADT", names: [{ firstName, lastName }] }],
    isGroupBooking: false,
  };
  return hostedPage(
    call,
    [`Thank you, ${firstName}`, `Merci, ${firstName}`],
    html`<p>${inLanguageOf(call)(["Your booking reference is", "Votre référence de réservation est"])} <b id="reference">${reference}</b>.</p>
      ${closeButton(call)}
      <script>
        callApp("sendRefxTripData", JSON.stringify({ pageTripData: ${inScript(order)} }));
      </script>`,
  );
});

/** The first one of each direction that was searched; without a search, a flight of tomorrow. */
function journeysFor(call: Call): readonly Journey[] {
  return directionsOf(call.memory(webSearch).fields).flatMap(({ origin, destination, date }) =>
    journeysBetween(origin, destination, date).slice(0, 1),
  );
}

interface Direction {
  readonly origin: string;
  readonly destination: string;
  readonly date: string;
}

/** The app sends a search as one list, or by numbered parameters. */
function directionsOf({ ITINERARIES, ...fields }: Fields): readonly Direction[] {
  if (ITINERARIES) {
    const listed = JSON.parse(ITINERARIES) as readonly Fields[];
    return listed.map(({ originLocationCode = "", destinationLocationCode = "", departureDate = "" }) => ({
      origin: originLocationCode,
      destination: destinationLocationCode,
      date: departureDate.slice(0, 10),
    }));
  }
  const numbered = [1, 2, 3, 4, 5, 6].flatMap((place): Direction[] => {
    const [origin, destination, date] = ["B_LOCATION", "E_LOCATION", "B_DATE"].map(
      (name) => fields[`${name}_${place}`] ?? "",
    ) as [string, string, string];
    return origin && date
      ? [{ origin, destination, date: date.replace(/^(\d{4})(\d\d)(\d\d).*/, "$1-$2-$3") }]
      : [];
  });
  const tomorrow = addDays(dateAt(Date.now(), "UTC"), 1);
  return numbered.length ? numbered : [{ origin: "LHR", destination: "QVZ", date: tomorrow }];
}

site.get("/booking/timetable", (call: Call) => hostedPage(call, "Timetable", valueList(call.query)));

const closeButton = (call: Call) =>
  html`<p><button onclick="callApp('closeWebview')">${inLanguageOf(call)(["Back to the app", "Retour à l'application"])}</button></p>`;

const valueList = (values: Readonly<Record<string, string | string[]>>) => html`<ul>
  ${Object.entries(values).map(
    ([name, value]) => html`<li><b>${name}</b>: ${/TOKEN|PASSWORD/.test(name) && value ? "•••" : value}</li>`,
  )}
</ul>`;
