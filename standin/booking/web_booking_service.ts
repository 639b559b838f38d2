import { html } from "hono/html";
import type { Call } from "../core/call";
import { Service } from "../core/service";
import { WEB_HOST } from "../hosts";
import { hostedPage } from "../web/hosted_page";
import { portalRequests } from "./portal_service";

export const service = new Service();
const site = service.host(WEB_HOST);

/** The web booking shows what the app has sent along, except what nobody may read. */
site.post("/booking/web", (call) => {
  const received = call.body<Readonly<Record<string, string>>>() ?? {};
  const asked = call.memory(portalRequests).get(received.ENC ?? "");
  return hostedPage(
    call,
    "Web booking",
    html`${valueList({ ...received, ...asked })}
      <p><a href="/booking/web/flights">Choose flights</a></p>
      ${closeButton}`,
  );
});

site.get("/booking/web/flights", (call) =>
  hostedPage(
    call,
    "Flights in the web booking",
    html`<p>Nothing to choose from at a desk.</p>${closeButton}`,
  ),
);

site.get("/booking/timetable", (call: Call) => hostedPage(call, "Timetable", valueList(call.query)));

const closeButton = html`<p><button onclick="callApp('closeWebview')">Close the web booking</button></p>`;

const valueList = (values: Readonly<Record<string, string | string[]>>) => html`<ul>
  ${Object.entries(values).map(
    ([name, value]) => html`<li><b>${name}</b>: ${/TOKEN|PASSWORD/.test(name) && value ? "•••" : value}</li>`,
  )}
</ul>`;
