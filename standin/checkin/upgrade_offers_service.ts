import { html } from "hono/html";
import { Service } from "../core/service";
import { inLanguageOf } from "../home/local_content";
import { WEB_HOST } from "../hosts";
import { hostedPage, siteAt } from "../web/hosted_page";
import { withCalls } from "../web/page_parts";

export const service = new Service();

service.gateway.post("/api/rest/zqupgrade/upgrade/offers/search", async (call) => {
  switch (call.body<{ pnr: string }>().pnr) {
    case "K4TR7M":
      return { data: { offers: [{ url: "" }, { link: siteAt(call, WEB_HOST, "/upgrade") }] } };
    case "HJ6L3V":
      return { data: { offers: [{ url: "" }, {}] } };
    case "N8QD5F":
      return { data: { offers: "none" } };
    case "BZ4W7T":
      return call.connection.staySilent();
    default:
      return { data: { offers: [] } };
  }
});

service
  .host(WEB_HOST)
  .get("/upgrade", (call) =>
    hostedPage(
      call,
      ["Your upgrade", "Votre surclassement"],
      html`<p>${withCalls(
        inLanguageOf(call)([
          "A seat in business class for 20,000 points. Call us to have it: +44 20 7946 0142",
          "Une place en classe Affaires pour 20 000 points. Appelez-nous pour l'avoir : +44 20 7946 0142",
        ]),
      )}</p>`,
    ),
  );

const PICTURE = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 600 352" width="600" height="352">
<path d="M0 0h600v352H0z" fill="#0d4689"/><path d="M0 250c150-90 350 40 600-130v232H0z" fill="#2b6cb8"/>
<circle cx="300" cy="172" r="140" fill="#3f7cc4"/><path d="M180 292h240" stroke="#0a3568" stroke-width="10" stroke-linecap="round"/>
<path d="M232 288v-26M384 288v-26" stroke="#0a3568" stroke-width="14"/>
<path d="M196 96q-6-34 26-38 30-3 38 28l28 112H228z" fill="#f7f9fb"/><path d="M203 74q18-26 44-4l5 20q-26-12-48 4z" fill="#f4d58a"/>
<path d="M226 196h150q26 0 30 22l6 32q2 14-12 14H248q-18 0-22-18z" fill="#f7f9fb"/><path d="M226 214h182l4 18H230z" fill="#c9dcf2"/>
<path d="M262 168h92q14 0 14 13t-14 13h-86z" fill="#9cc3ea"/></svg>`;

service.site.get(
  "/content/dam/kvr/mobile_app/zqu/ZQUimage.png",
  () => new Response(PICTURE, { headers: { "Content-Type": "image/svg+xml", "Cache-Control": "no-cache" } }),
);
