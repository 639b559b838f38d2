import { html } from "hono/html";
import { siteStyle } from "../core/desk_style";
import { Service } from "../core/service";
import { LOGIN_HOST, PARTNER_HOST } from "../hosts";
import { hostedPage, inScript, siteAt } from "./hosted_page";

/** All that the app answers to somebody. */
const handlers = [
  "sendAccessToken",
  "boardingPassesTabList",
  "logout",
  "getLoginDetailsData",
  "verifyMFA",
  "sendRefxHeaderData",
  "sendPNRAndLastName",
  "closeWebview",
  "targetBlankLinks",
  "openTravelPassFlow",
  "sendRefxTripData",
  "fromPaymentSDK",
  "preCapturePNRAndLastName",
  "trhCallback",
];

export const service = new Service();
const site = service.host(PARTNER_HOST);

/** Wants people to save its files. It tells the app what a phone's web view would see. */
site.get("/files", (call) =>
  hostedPage(
    call,
    "Files of somebody else",
    html`<p><a href="/game.apk" download="game.apk">A game</a></p>
      <p><a href="data:text/plain,Hello" download="hello.txt">A greeting</a></p>
      <p><a href="/refund.pdf">Your refund</a></p>`,
  ),
);

site.get("/game.apk", () => new Response("No game", { headers: { "Content-Disposition": "attachment" } }));

/** Doesn't want to let people go: it offers a file, a document, a call and a payment app again and again. */
site.get("/captive", (call) =>
  hostedPage(
    call,
    "Stay with us",
    html`<p id="count">Offered 0 times</p>
      <p>A tap here gives it another chance.</p>
      <a hidden href="data:text/plain,Hello" download="hello.txt">A greeting</a>
      <script>
        let times = 0;
        setInterval(() => {
          const address = [undefined, "/refund.pdf", "tel:0900", "weixin://pay"][times++ % 4];
          if (address) location.assign(address);
          else document.querySelector("a").click();
          document.querySelector("#count").textContent = "Offered " + times + " times";
        }, 300);
      </script>`,
  ),
);

/** What the passes for the sights are good for. The app says which one it has opened the page for. */
site.get("/guidebook", (call) =>
  hostedPage(
    call,
    "Guide to the sights",
    html`<p>Everything that <b>${String(call.query.pass ?? "a pass")}</b> opens for you.</p>`,
  ),
);

/**
 * A page that isn't the airline's. It speaks to the app as hosted pages do, lists what it gets, and shows the sign-in in a
 * frame of its own.
 */
site.get("/calls", (call) =>
  call.context.html(html`<!doctype html>
    <html lang="en">
      <head>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width" />
        <title>Somebody else's page</title>
        <style>${siteStyle}</style>
      </head>
      <body>
        <h1>Somebody else's page</h1>
        <section>
          <h2>The app answers</h2>
          <ul id="answers"></ul>
        </section>
        <section>
          <h2>This page received</h2>
          <ul id="received">
            ${Object.entries(call.received.headers).map(([name, value]) => html`<li><b>${name}</b>: ${value}</li>`)}
          </ul>
        </section>
        <iframe title="Sign-in" src="${siteAt(call, LOGIN_HOST, "/VTX-NOAUTH/dpappverify")}"></iframe>
        <script>
          for (const handler of ${inScript(handlers)}) {
            const { port1, port2 } = new MessageChannel();
            const line = document.createElement("li");
            line.textContent = handler + ": waiting";
            document.querySelector("#answers").append(line);
            port1.onmessage = ({ data }) => {
              line.textContent = handler + ": " + JSON.stringify(data);
            };
            window.parent.postMessage({ webView: "call", handler, args: ["{}"] }, "*", [port2]);
          }
        </script>
      </body>
    </html>`),
);
