import { html } from "hono/html";
import { Service } from "../core/service";
import { AIRLINE_DOMAIN, PARTNER_HOST, WEB_HOST } from "../hosts";
import { hostedPage, inScript, siteAt } from "./hosted_page";

export const service = new Service();
const site = service.host(WEB_HOST);

/** Every kind of link that a hosted page may hold. */
site.get("/links", (call) => {
  const links = {
    "Another page": "/links/second",
    "A PDF document": "/documents/one-page.pdf",
    "A telephone number": "tel:%2B442079460000",
    "A payment app": "weixin://pay?order=1",
    "A page of somebody else": siteAt(call, PARTNER_HOST, "/calls"),
    "A way to somebody else": "/links/away",
    "A document of somebody else": siteAt(call, PARTNER_HOST, "/refund.pdf"),
  };
  return hostedPage(
    call,
    "Links",
    html`${Object.entries(links).map(([label, address]) => html`<p><a href="${address}">${label}</a></p>`)}
      <p><a href="/links/second?from=links" target="_blank">A new window</a></p>
      <p><a href="/links/rules.txt" download="rules.txt">A download</a></p>
      <p><button onclick="saveOwn()">A file of its own</button></p>
      <form action="/links/second" method="post">
        <label>A form <input name="name" value="Ada" /></label>
        <button>Send</button>
      </form>
      <p><button onclick="changePoints()">Spend a thousand points</button></p>
      <p><button onclick="callApp('closeWebview')">Close this page</button></p>
      <script>
        function saveOwn() {
          const link = document.createElement("a");
          link.href = URL.createObjectURL(new Blob(["Two bags each."]));
          link.download = "own rules.txt";
          link.click();
          URL.revokeObjectURL(link.href);
        }
        function changePoints() {
          document.cookie = "milesCount=1234; path=/; domain=" + ${inScript(AIRLINE_DOMAIN)};
          history.pushState(null, "", "?points=1234");
        }
      </script>`,
  );
});

site.all("/links/second", (call) =>
  hostedPage(
    call,
    "The second page",
    html`<p>Sent by ${call.received.method}: <code>${JSON.stringify(call.received.body)}</code></p>
      <p><a href="/links">Back to the links</a></p>`,
  ),
);

/** A link that leads wherever it is told to, as those of some real sites do. */
site.get("/links/away", (call) => {
  const { to = "/calls" } = call.query;
  return call.context.redirect(siteAt(call, PARTNER_HOST, String(to)));
});

site.get(
  "/links/rules.txt",
  () => new Response("One bag each.", { headers: { "Content-Disposition": "attachment" } }),
);
