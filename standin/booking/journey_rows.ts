import { html } from "hono/html";
import type { Call } from "../core/call";
import { inLanguageOf } from "../home/local_content";
import { airportNames } from "../timetable/airport_names";
import { type Airport, airportOf } from "../timetable/airports";
import type { Stop } from "../timetable/flights";
import type { Journey } from "../timetable/journeys";
import { otherDayText } from "../trips/flight_rows";

/** A route such as "London – Singapore"; nothing where nobody knows one of its ends. */
export function routeText(call: Call, origin: string, destination: string): string | undefined {
  const ends = [origin, destination].map(airportOf).filter((airport) => airport !== undefined);
  return ends.length === 2 ? ends.map((airport) => cityOf(call, airport)).join(" – ") : undefined;
}

const cityOf = (call: Call, airport: Airport): string => airportNames(airport, call.language).city;

/** A day such as "Thursday, 21 January 2027". */
export const dayText = (call: Call, date: string): string =>
  new Date(date).toLocaleDateString(inLanguageOf(call)(["en-GB", "fr-FR"]), {
    dateStyle: "full",
    timeZone: "UTC",
  });

/** When a journey leaves and arrives, on which flights, and how long it takes. */
export function journeyRow(call: Call, { flights, minutes }: Journey) {
  const say = inLanguageOf(call);
  const [{ departure }, arrival] = [flights[0], (flights.at(-1) ?? flights[0]).arrival];
  const stop = ({ clock, airport }: Stop) =>
    html`<b>${clock.slice(11, 16)}</b> ${cityOf(call, airport)} (${airport.code})`;
  const changes = flights.length - 1;
  const how = changes
    ? `${changes} ${changes > 1 ? say(["stops", "escales"]) : say(["stop", "escale"])}`
    : say(["non-stop", "direct"]);
  const [hours, rest] = [Math.floor(minutes / 60), minutes % 60];
  const duration = say([
    `${hours}h ${String(rest).padStart(2, "0")}m`,
    `${hours}\u00a0h\u00a0${rest}\u00a0min`,
  ]);
  return html`<p class="flight">
    <small>${flights.map(({ number }) => `ZQ${number}`).join(", ")}</small>
    <span>${stop(departure)}</span>
    <span>${stop(arrival)}${otherDayText(departure, arrival)}</span>
    <small>${duration}, ${how}</small>
  </p>`;
}
