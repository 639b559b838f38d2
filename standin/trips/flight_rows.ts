import { html } from "hono/html";
import type { Call } from "../core/call";
import { inLanguageOf, type Text } from "../home/local_content";
import { airportNames } from "../timetable/airport_names";
import { clockAt } from "../timetable/airport_time";
import { daysBetween, type Stop } from "../timetable/flights";
import { statusNow } from "./arranged_status";
import type { BookedFlight } from "./bookings";

const changeTexts: Readonly<Record<NonNullable<BookedFlight["change"]>, Text>> = {
  cancelled: ["Cancelled", "Annulé"],
  cancelledWithReplacement: ["Cancelled, with another flight in its place", "Annulé et remplacé"],
  rescheduled: ["New time", "Nouvel horaire"],
};

export const cityOf = (call: Call, { airport }: Stop): string => airportNames(airport, call.language).city;

/** The way of flights, such as "London – Singapore". */
export function wayText(call: Call, flights: readonly Pick<BookedFlight, "flight">[]): string {
  const [first, last] = [flights[0]?.flight.departure, flights.at(-1)?.flight.arrival];
  return first && last ? `${cityOf(call, first)} – ${cityOf(call, last)}` : "";
}

/** A flight on the airline's pages, with the clocks of its airports. */
export function flightRow(call: Call, { flight, change }: Pick<BookedFlight, "flight" | "change">) {
  const news = newsOf(call, { flight, change });
  const stop = (at: Stop) => html`<b>${at.clock.slice(11, 16)}</b> ${cityOf(call, at)} (${at.airport.code})`;
  return html`<p class="flight">
    <small>${dateText(call, flight.departure.clock)}, ZQ${flight.number}</small>
    <span>${stop(flight.departure)}</span>
    <span>${stop(flight.arrival)}${otherDayText(flight.departure, flight.arrival)}</span>
    ${news && html`<strong>${news}</strong>`}
  </p>`;
}

/** What the airline has changed, or how the flight stands if that isn't as planned. */
function newsOf(call: Call, { flight, change }: Pick<BookedFlight, "flight" | "change">): string | undefined {
  const say = inLanguageOf(call);
  const { code, delay, hasDeparted } = statusNow(call, flight);
  if (change || code === "CANCELLED") return say(changeTexts[change ?? "cancelled"]);
  const { departure } = flight;
  const leaves = clockAt(departure.at + delay * 60_000, departure.airport.zone).slice(11, 16);
  return delay && !hasDeparted ? `${say(["Late, leaves at", "En retard, départ à"])} ${leaves}` : undefined;
}

/** An arrival on another day than the departure, such as " +1", or " -1" over the date line. */
export function otherDayText(departure: Stop, arrival: Stop): string {
  const days = daysBetween(departure, arrival);
  return days ? ` ${days > 0 ? "+" : ""}${days}` : "";
}

/** The date of the clock at the airport, such as "Thu, 21 Jan 2027". */
export const dateText = (call: Call, clock: string): string =>
  new Intl.DateTimeFormat(inLanguageOf(call)(["en-GB", "fr-FR"]), {
    weekday: "short",
    day: "numeric",
    month: "short",
    year: "numeric",
    timeZone: "UTC",
  }).format(new Date(`${clock.slice(0, 16)}Z`));

/** The date and time of the clock at the airport. */
export const momentText = (call: Call, clock: string): string =>
  `${dateText(call, clock)}, ${clock.slice(11, 16)}`;
