import { html } from "hono/html";
import { orders, payFor } from "../booking/orders";
import type { Call } from "../core/call";
import { Service } from "../core/service";
import { inLanguageOf } from "../home/local_content";
import { WEB_HOST } from "../hosts";
import { cardFields } from "../web/card_fields";
import { hostedPage } from "../web/hosted_page";
import { isByAirline, statusNow } from "./arranged_status";
import {
  canBeCancelled,
  canChooseAnother,
  isHeld,
  journeysInPlaceOf,
  needsNewTickets,
  priceOfChange,
  refundOf,
  withoutHold,
} from "./booking_terms";
import { findBooking } from "./bookings";
import { flightRow, wayText } from "./flight_rows";
import {
  bookingAddress,
  currencyPaid,
  type Named,
  refundText,
  showAnew,
  sumText,
} from "./manage_booking_page";
import { cancel, fly } from "./other_flights";
import { hasPaidForExtras } from "./purchases";
import { premiumsReturned } from "./returned_insurance";

export const service = new Service();
const site = service.host(WEB_HOST);

/** What somebody is about to do here: the address names the booking, the direction, and what has been chosen. */
function stepOf(call: Call) {
  showAnew(call);
  const {
    reference = "",
    lastName = "",
    bound,
    date,
    journey,
  } = call.query as Readonly<Record<string, string | undefined>>;
  const booking = findBooking(call.browser, reference, lastName);
  const place = Number(bound);
  const flights = booking?.bounds[place] ?? [];
  const day = date ?? flights[0]?.flight.date ?? "";
  const isOpen = booking !== undefined && canChooseAnother(call, booking, place);
  const all = isOpen ? journeysInPlaceOf(booking, place, day) : [];
  const journeys = all.filter((other) =>
    other.flights.every((flight) => statusNow(call, flight).code !== "CANCELLED"),
  );
  const chosen = journeys.find(({ id }) => id === journey);
  return { reference, lastName, booking, place, flights, day, isOpen, journeys, chosen };
}

/** After a change, people see their booking. Whoever goes back or loads it anew changes nothing again. */
const backToBooking = (call: Call, step: Named, done = ""): Response =>
  call.context.redirect(bookingAddress(step, "booking", done ? { done } : {}), 303);

site.get("/manage-booking/day", (call) => {
  const say = inLanguageOf(call);
  const step = stepOf(call);
  const { booking, flights, day, isOpen, journeys, place } = step;
  if (!booking || !isOpen) return backToBooking(call, step);
  // Another journey has to fit between the directions before and after.
  const earliest = booking.bounds[place - 1]?.at(-1)?.flight.arrival.clock ?? new Date().toISOString();
  const latest = booking.bounds[place + 1]?.[0]?.flight.date;
  return hostedPage(
    call,
    ["Choose another flight", "Choisir un autre vol"],
    html`<h2>${wayText(call, flights)}</h2>
      ${flights.map((booked) => flightRow(call, booked))}
      <form action="/manage-booking/day">
        <input type="hidden" name="reference" value="${step.reference}" />
        <input type="hidden" name="lastName" value="${step.lastName}" />
        <input type="hidden" name="bound" value="${place}" />
        <label>
          <span>${say(["Day", "Jour"])}</span>
          <input type="date" name="date" value="${day}" min="${earliest.slice(0, 10)}" max="${latest ?? ""}" required onchange="this.form.submit()" />
        </label>
        <button>${say(["Show flights", "Voir les vols"])}</button>
      </form>
      ${!journeys.length && html`<p>${say(["There is no other flight for you on this day.", "Il n'y a pas d'autre vol pour vous ce jour-là."])}</p>`}
      ${journeys.map((journey) => {
        const price = priceOfChange(call, booking, place, journey);
        const address = bookingAddress(step, "flight", {
          bound: String(place),
          date: day,
          journey: journey.id,
        });
        return html`<section>
          ${journey.flights.map((flight) => flightRow(call, { flight }))}
          ${price && html`<p><a href="${address}">${say(["Take this one:", "Prendre celui-ci :"])} ${sumText(call, price, currencyPaid(call, booking))}</a></p>`}
        </section>`;
      })}`,
  );
});

site.get("/manage-booking/flight", (call) => {
  const say = inLanguageOf(call);
  const step = stepOf(call);
  const { booking, chosen, place, day } = step;
  const price = booking && chosen && priceOfChange(call, booking, place, chosen);
  if (!price) return backToBooking(call, step);
  return hostedPage(
    call,
    ["Your new flight", "Votre nouveau vol"],
    html`${chosen.flights.map((flight) => flightRow(call, { flight }))}
      ${
        price.amount > 0
          ? html`<p class="amount">${sumText(call, price, currencyPaid(call, booking))}</p>
              <p>${say(["What this flight costs more, and the fee if your fare has one.", "Ce que ce vol coûte de plus, et les frais si votre tarif en prévoit."])}</p>`
          : html`<p>${say(["It costs you nothing.", "Cela ne vous coûte rien."])}</p>`
      }
      <form action="${bookingAddress(step, "flight", { bound: String(place), date: day, journey: chosen.id })}" method="post">
        ${price.amount > 0 && cardFields(call)}
        <button>${price.amount > 0 ? say(["Pay and change", "Payer et modifier"]) : say(["Change my flight", "Modifier mon vol"])}</button>
      </form>`,
  );
});

site.post("/manage-booking/flight", (call) => {
  const step = stepOf(call);
  const { booking, chosen, place, flights } = step;
  const price = booking && chosen && priceOfChange(call, booking, place, chosen);
  if (price) {
    const order = call.memory(orders).get(booking.reference);
    if (price.amount)
      order?.payments.push({
        amount: price.amount,
        currency: currencyPaid(call, booking),
        at: Date.now(),
        isForHold: false,
      });
    // The same airlines fly the same way, each with its own cabins.
    const taken = chosen.flights.map((flight, part) => ({
      flight,
      cabin: flights[part]?.cabin ?? "economy",
    }));
    fly(call.browser, booking, place, taken, !needsNewTickets(call, booking, place, chosen));
  }
  return backToBooking(call, step, price ? "flight" : "");
});

site.post("/manage-booking/new-time", (call) => {
  const step = stepOf(call);
  for (const booked of step.flights) if (booked.change === "rescheduled") delete booked.change;
  return backToBooking(call, step);
});

site.get("/manage-booking/cancellation", (call) => {
  const say = inLanguageOf(call);
  const step = stepOf(call);
  const { booking } = step;
  if (!booking || !canBeCancelled(call, booking)) return backToBooking(call, step);
  const count = booking.travellers.length;
  const back = booking.heldUntil
    ? say(["You haven't paid for these flights yet.", "Vous n'avez pas encore payé ces vols."])
    : refundText(call, booking, refundOf(call, booking));
  return hostedPage(
    call,
    ["Cancel this booking?", "Annuler cette réservation\u00a0?"],
    html`${booking.bounds.map((flights) => html`<p>${wayText(call, flights)}</p>`)}
      ${count > 1 && html`<p>${say(count === 2 ? ["For both passengers", "Pour les deux passagers"] : [`For all ${count} passengers`, `Pour les ${count} passagers`])}</p>`}
      <p><b>${back}</b></p>
      ${premiumsReturned(call, booking) && html`<p>${say(["Your travel insurance is paid back, too.", "Votre assurance voyage est remboursée aussi."])}</p>`}
      ${
        !booking.bounds.some((flights) => isByAirline(call, flights)) &&
        hasPaidForExtras(call.browser, booking) &&
        html`<p>${say([
          "Baggage and all else that you have bought for these flights aren't paid back.",
          "Les bagages et vos autres achats pour ces vols ne sont pas remboursés.",
        ])}</p>`
      }
      <form action="${bookingAddress(step, "cancellation")}" method="post">
        <button>${say(["Cancel all flights", "Annuler tous les vols"])}</button>
      </form>
      <p class="ways"><a href="${bookingAddress(step)}">${say(["Keep my booking", "Garder ma réservation"])}</a></p>`,
  );
});

site.post("/manage-booking/cancellation", (call) => {
  const step = stepOf(call);
  if (step.booking && canBeCancelled(call, step.booking)) cancel(call, step.booking);
  return backToBooking(call, step);
});

site.post("/manage-booking/payment", (call) => {
  const step = stepOf(call);
  const { booking } = step;
  if (booking && isHeld(booking)) {
    delete booking.heldUntil;
    const order = call.memory(orders).get(booking.reference);
    if (order) {
      // Who pays for all of it needs no time to think any more.
      if (!order.payments.length) order.services = withoutHold(order).services;
      payFor(order, { currency: currencyPaid(call, booking) });
      // The site issues the tickets itself.
      order.confirmations = 1;
    }
  }
  return backToBooking(call, step, booking && !booking.heldUntil ? "payment" : "");
});
