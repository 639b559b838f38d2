import { html } from "hono/html";
import { Service } from "../core/service";
import { WEB_HOST } from "../hosts";
import { hostedPage, siteAt } from "../web/hosted_page";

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
    hostedPage(call, "Your upgrade", html`<p>A seat in business class for 20,000 points.</p>`),
  );

const PICTURE = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 600 352" width="600" height="352">
<path d="M0 0h600v352H0z" fill="#0d4689"/><path d="M0 250c150-90 350 40 600-130v232H0z" fill="#2b6cb8"/>
<g fill="#c9dcf2"><rect x="190" y="90" width="110" height="170" rx="26"/><rect x="170" y="220" width="240" height="60" rx="24"/></g>
<path d="M390 250h60v-70" fill="none" stroke="#fff" stroke-width="12" stroke-linecap="round"/></svg>`;

service.site.get(
  "/content/dam/kvr/mobile_app/zqu/ZQUimage.png",
  () => new Response(PICTURE, { headers: { "Content-Type": "image/svg+xml", "Cache-Control": "no-cache" } }),
);
