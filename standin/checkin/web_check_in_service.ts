import { html } from "hono/html";
import { Service } from "../core/service";
import { LOGIN_HOST, WEB_HOST } from "../hosts";
import { hostedPage, siteAt } from "../web/hosted_page";

export const service = new Service();

/** The gateway, where it hosts pages, too, leads on to the web site and keeps the query. */
for (const gateway of [service.gateway, service.host(LOGIN_HOST)]) {
  gateway.get("/refx/vavo/redirection", (call) => {
    const address = new URL(siteAt(call, WEB_HOST, "/check-in"));
    address.search = new URL(call.context.req.url).search;
    return call.context.redirect(address.href);
  });
}

service.host(WEB_HOST).get("/check-in", (call) =>
  hostedPage(
    call,
    "Web check-in",
    html`<p>The app has asked for:</p>
      <dl>${Object.entries(call.query).map(([name, value]) => html`<dt>${name}</dt><dd>${value}</dd>`)}</dl>
      <p><button onclick="callApp('closeWebview')">Close this page</button></p>`,
  ),
);
