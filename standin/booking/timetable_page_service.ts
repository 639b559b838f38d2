import { html } from "hono/html";
import { Service } from "../core/service";
import { inLanguageOf } from "../home/local_content";
import { WEB_HOST } from "../hosts";
import { journeysBetween } from "../timetable/journeys";
import { hostedPage } from "../web/hosted_page";
import { dayText, journeyRow, routeText } from "./journey_rows";
import { dateOf } from "./web_searches";

type Fields = Readonly<Record<string, string | undefined>>;

export const service = new Service();

/** When flights leave, there and, with a second date, back. */
service.host(WEB_HOST).get("/booking/timetable", (call) => {
  const { B_LOCATION = "", E_LOCATION = "", B_DATE, E_DATE, TRIP_TYPE } = call.query as Fields;
  const days = [
    { from: B_LOCATION, to: E_LOCATION, date: dateOf(B_DATE) },
    ...(E_DATE && TRIP_TYPE?.toUpperCase() === "R"
      ? [{ from: E_LOCATION, to: B_LOCATION, date: dateOf(E_DATE) }]
      : []),
  ];
  const say = inLanguageOf(call);
  const none = say(["Nobody flies there on this day.", "Aucun vol ce jour-là."]);
  const flightsOf = ({ from, to, date }: (typeof days)[number]) => {
    const journeys = journeysBetween(from, to, date);
    return html`<section>
      <h2>${routeText(call, from, to)}</h2>
      <p>${date && dayText(call, date)}</p>
      ${journeys.length ? journeys.map((journey) => journeyRow(call, journey)) : html`<p>${none}</p>`}
    </section>`;
  };
  return hostedPage(call, ["Timetable", "Horaires"], html`${days.map(flightsOf)}`, { isNamedByApp: true });
});
