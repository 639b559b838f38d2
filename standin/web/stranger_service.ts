import { html } from "hono/html";
import { siteStyle } from "../core/desk_style";
import { Service } from "../core/service";
import { inLanguageOf } from "../home/local_content";
import { LOGIN_HOST, PARTNER_HOST } from "../hosts";
import { airportNames } from "../timetable/airport_names";
import { airportOf } from "../timetable/airports";
import { hostedPage, inScript, siteAt } from "./hosted_page";
import { listOf, type Offered } from "./page_parts";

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

/** A page that wants people to save its files. It tells the app what a phone's web view would see. */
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

/** A page that doesn't want to let people go: it offers a file, a document, a call and a payment app again and again. */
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

/** What the passes for the sights are good for. The app says which one it has opened the page for: "SIN_MULTI_ATTRACTION". */
site.get("/guidebook", (call) => {
  const airport = airportOf(String(call.query.pass).slice(0, 3));
  const [english, french] = ["en", "fr"].map((language) => airport && airportNames(airport, language).city);
  return hostedPage(
    call,
    [`Sights of ${english ?? "the city"}`, `À voir : ${french ?? "la ville"}`],
    html`<p>${inLanguageOf(call)(["Your pass opens all of these, once each.", "Votre pass ouvre tous ces lieux, une fois chacun."])}</p>
      ${listOf(call, SIGHTS)}`,
  );
});

const SIGHTS: readonly Offered[] = [
  [
    ["The tower", "La tour"],
    ["With the lift to the top", "Avec l'ascenseur jusqu'au sommet"],
  ],
  [
    ["The river", "Le fleuve"],
    ["An hour by boat, from 10:00", "Une heure en bateau, dès 10 h"],
  ],
  [
    ["The old quarter", "Le vieux quartier"],
    ["A walk with a guide, at 11:00", "Une visite guidée, à 11 h"],
  ],
  [
    ["The museum of art", "Le musée des beaux-arts"],
    ["Closed on Mondays", "Fermé le lundi"],
  ],
  [
    ["The zoo", "Le zoo"],
    ["From 9:00 until dusk", "De 9 h à la tombée de la nuit"],
  ],
  [
    ["The botanic garden", "Le jardin botanique"],
    ["With its glasshouses", "Serres comprises"],
  ],
];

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
