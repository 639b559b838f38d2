import { html } from "hono/html";
import { FEES } from "../booking/fare_conditions";
import { extraName, fareName } from "../booking/names";
import { amountText, orders } from "../booking/orders";
import { currencyOfSale } from "../booking/served_bounds";
import { travelerId } from "../checkin/open_journeys";
import { seatOf } from "../checkin/served_journeys";
import type { Call } from "../core/call";
import { inLanguageOf, type Text } from "../home/local_content";
import { clockAt } from "../timetable/airport_time";
import { cardFields } from "../web/card_fields";
import { hostedPage, priceIn } from "../web/hosted_page";
import { withCalls } from "../web/page_parts";
import { isByAirline } from "./arranged_status";
import {
  canBeCancelled,
  canChooseAnother,
  canStillChange,
  dueFor,
  isHeld,
  POINTS,
  type Sum,
} from "./booking_terms";
import { type BookedFlight, type Booking, bookingByLocator, findBooking } from "./bookings";
import { cityOf, dateText, flightRow, momentText, wayText } from "./flight_rows";
import { testersPart } from "./manage_for_tests";
import { isFor, offersOf, purchasesOf } from "./purchases";

/** How people have named a booking. */
export interface Named {
  readonly reference: string;
  readonly lastName: string;
}

/** A page about a booking: that of the booking itself, or of a step in which people change it. */
export const bookingAddress = (
  { reference, lastName }: Named,
  page = "booking",
  more: Readonly<Record<string, string>> = {},
): string => `/manage-booking/${page}?${new URLSearchParams({ reference, lastName, ...more })}`;

/** The currency in which people have paid for a booking, if not that of its fares. */
export const currencyPaid = (call: Call, { reference }: Booking): string | undefined =>
  call.memory(orders).get(reference)?.payments.at(-1)?.currency;

/** A sum as people pay it, such as "GBP 84.00", or that it costs nothing. */
export function sumText(call: Call, { amount, currency }: Sum, paidIn = currency): string {
  const say = inLanguageOf(call);
  if (!amount) return say(["free of charge", "gratuit"]);
  if (currency === POINTS)
    return `${amount.toLocaleString(say(["en-GB", "fr-FR"]))} ${say(["Pelora points", "points Pelora"])}`;
  return priceIn(call, paidIn, amountText(amount, currency, paidIn));
}

/** Has people who come back to a page read how things stand by now. */
export const showAnew = (call: Call): void => call.context.header("Cache-Control", "no-store");

/** What people read after a step, by its name. */
const DONE = new Map<string, Text>([
  ["payment", ["Thank you. Your booking is paid for.", "Merci. Votre réservation est payée."]],
  ["flight", ["Thank you. You have a new flight.", "Merci. Votre vol est modifié."]],
]);

/** What people have booked and bought, with what they can do about it. The app gets to know of a booking that it has people look up here. */
export function bookingPage(
  call: Call,
  locator = "",
  lastName = "",
  { isForApp = false, done = "" } = {},
): Response | Promise<Response> {
  const say = inLanguageOf(call);
  showAnew(call);
  if (!locator)
    return hostedPage(call, ["Manage booking", "Gérer une réservation"], searchForm(call, isForApp), {
      isNamedByApp: true,
    });
  const found = bookingByLocator(call.browser, locator);
  const booking = found && findBooking(call.browser, found.reference, lastName);
  if (!booking) {
    const named = { reference: locator, lastName };
    return hostedPage(
      call,
      ["We can't find this booking", "Cette réservation est introuvable"],
      html`<p>${say([
        "Please check the reference and the last name:",
        "Vérifiez la référence et le nom de famille :",
      ])} ${locator}, ${lastName}.</p>
        ${searchForm(call, isForApp)} ${testersPart(call, named, false)}`,
    );
  }
  const named = { reference: booking.reference, lastName };
  const thanks = DONE.get(done);
  return hostedPage(
    call,
    [`Booking ${booking.reference}`, `Réservation ${booking.reference}`],
    html`${thanks && html`<p>${say(thanks)}</p>`}
      ${booking.refund && html`<p>${say(["You have cancelled this booking.", "Vous avez annulé cette réservation."])} <b>${refundText(call, booking, booking.refund)}</b></p>`}
      ${paymentLines(call, booking)}
      ${booking.heldUntil && holdSection(call, booking, named)}
      ${booking.bounds.map((flights, place) => boundSection(call, booking, flights, place, named))}
      <h2>${say(["Passengers", "Passagers"])}</h2>
      ${booking.travellers.map(({ firstName, lastName }) => html`<p>${firstName} ${lastName}</p>`)}
      ${insuranceLines(call, booking)}
      ${canBeCancelled(call, booking) && html`<p class="ways"><a href="${bookingAddress(named, "cancellation")}">${say(["Cancel this booking", "Annuler cette réservation"])}</a></p>`}
      ${testersPart(call, named, true)}
      ${isForApp && html`<script>handOver("Add this trip to the app");</script>`}`,
  );
}

/** What people get back for their fare. */
export const refundText = (call: Call, booking: Booking, refund: Sum): string =>
  refund.amount
    ? `${inLanguageOf(call)(["You get back:", "Nous vous remboursons :"])} ${sumText(call, refund, currencyPaid(call, booking))}`
    : inLanguageOf(call)(["You get nothing back.", "Vous n'aurez pas de remboursement."]);

/** Each payment for a booking, so that whoever has just paid reads that the money has arrived. */
function paymentLines(call: Call, booking: Booking) {
  const say = inLanguageOf(call);
  const zone = booking.bounds[0]?.[0]?.flight.departure.airport.zone ?? "UTC";
  const currency = currencyOfSale(offersOf(call.browser, booking));
  return call
    .memory(orders)
    .get(booking.reference)
    ?.payments.map(
      ({ amount, at, currency: paidIn }) =>
        html`<p>${say(["Paid on", "Payé le"])} ${dateText(call, clockAt(at, zone))}${say([":", " :"])} ${sumText(call, { amount, currency }, paidIn)}</p>`,
    );
}

function holdSection(call: Call, booking: Booking, named: Named) {
  const say = inLanguageOf(call);
  const from = booking.bounds[0]?.[0]?.flight.departure;
  if (!from) return "";
  // The app tells the last moment to pay by the phone's clock, and this page by that of the airport.
  const until = `${momentText(call, clockAt(booking.heldUntil ?? 0, from.airport.zone))} (${cityOf(call, from)})`;
  if (!isHeld(booking))
    return html`<p>${say(["This booking wasn't paid in time:", "Cette réservation n'a pas été payée à temps :"])} ${until}.</p>`;
  return html`<section>
    <p>${say(["Your flights are held until", "Vos vols sont réservés jusqu'au"])} ${until}.</p>
    <p class="amount">${sumText(call, dueFor(call, booking), currencyPaid(call, booking))}</p>
    <form action="${bookingAddress(named, "payment")}" method="post">
      ${cardFields(call)}
      <button>${say(["Pay for the booking", "Payer la réservation"])}</button>
    </form>
  </section>`;
}

/** One direction: where it leads, its flights with what people have on each, and how they can change it. */
function boundSection(
  call: Call,
  booking: Booking,
  flights: readonly BookedFlight[],
  place: number,
  named: Named,
) {
  return html`<section>
    <h2>${wayText(call, flights)}</h2>
    ${flights.map((booked) => html`${flightRow(call, booked)} ${extrasOn(call, booking, booked)}`)}
    ${waysToChange(call, booking, flights, place, named)}
  </section>`;
}

function waysToChange(
  call: Call,
  booking: Booking,
  flights: readonly BookedFlight[],
  place: number,
  named: Named,
) {
  const say = inLanguageOf(call);
  const address = (page: string) => bookingAddress(named, page, { bound: String(place) });
  const isMoved = flights.some(({ change }) => change === "rescheduled");
  if (flights.some(({ change }) => change === "cancelled"))
    return booking.refund
      ? ""
      : html`<p>${withCalls(
          say([
            "We're sorry. You get your money back by itself, and our contact centre finds another flight for you: +44 20 7946 0142",
            "Nous sommes désolés. Nous vous remboursons automatiquement, et notre service client vous trouve un autre vol : +44 20 7946 0142",
          ]),
        )}</p>`;
  if (!canStillChange(call, flights)) return "";
  const code = offersOf(call.browser, booking)[place]?.family.code;
  if (code && FEES[code].change === undefined && !isByAirline(call, flights))
    return html`<p>${fareName(call, code)}${say([": this fare can't be changed.", " : ce tarif n'est pas modifiable."])}</p>`;
  return html`${
    isMoved &&
    html`<form action="${address("new-time")}" method="post">
      <button>${say(["Accept the new time", "Accepter le nouvel horaire"])}</button>
    </form>`
  }
    ${canChooseAnother(call, booking, place) && html`<p class="ways"><a href="${address("day")}">${say(["Choose another flight", "Choisir un autre vol"])}</a></p>`}`;
}

/** What each passenger has on a flight. */
const extrasOn = (call: Call, booking: Booking, booked: BookedFlight) =>
  booking.travellers.map(({ firstName, lastName }, place) => {
    const things = thingsOn(call, booking, travelerId(place), booked);
    return things && html`<p>${firstName} ${lastName}${inLanguageOf(call)([":", " :"])} ${things}</p>`;
  });

/** What a traveller has on a flight, such as "Seat 41A, Extra baggage (20 kg), Lounge access". */
export function thingsOn(call: Call, booking: Booking, traveler: string, booked: BookedFlight): string {
  const seat = seatOf(call, booking.reference, traveler, booked);
  const bought = purchasesOf(call.browser, booking).filter((purchase) =>
    isFor(purchase, traveler, booked.flight),
  );
  return [
    ...(seat ? [`${inLanguageOf(call)(["Seat", "Siège"])} ${seat}`] : []),
    ...bought.map((purchase) => {
      const { kilograms, quantity } = purchase;
      const name = extraName(call, purchase);
      return `${quantity > 1 ? `${quantity} × ` : ""}${name}${kilograms ? ` (${kilograms}\u00a0kg)` : ""}`;
    }),
  ].join(", ");
}

const insuranceLines = (call: Call, { reference }: Booking) =>
  (call.memory(orders).get(reference)?.insurances ?? []).map(
    ({ confirmationNumber }) =>
      html`<p>${inLanguageOf(call)(["Travel insurance, policy", "Assurance voyage, police"])} ${confirmationNumber}</p>`,
  );

function searchForm(call: Call, isForApp: boolean) {
  const say = inLanguageOf(call);
  return html`<form action="/manage-booking/retrieve" method="post">
    <input type="hidden" name="embedded" value="${String(isForApp)}" />
    <p><label>${say(["Booking reference", "Référence de réservation"])} <input name="recLoc" required /></label></p>
    <p><label>${say(["Last name", "Nom de famille"])} <input name="lastName" required /></label></p>
    <button>${say(["Find my booking", "Trouver ma réservation"])}</button>
  </form>`;
}
