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
  const city = String(call.query.pass).slice(0, 3);
  const airport = airportOf(city);
  const [english, french] = ["en", "fr"].map((language) => airport && airportNames(airport, language).city);
  return hostedPage(
    call,
    [`Sights of ${english ?? "the city"}`, `À voir : ${french ?? "la ville"}`],
    html`<p>${inLanguageOf(call)(["Your pass opens all of these, once each.", "Votre pass ouvre tous ces lieux, une fois chacun."])}</p>
      ${listOf(call, SIGHTS[city] ?? [])}`,
  );
});

/** What the pass of each city opens. */
const SIGHTS: Readonly<Record<string, readonly Offered[]>> = {
  SIN: [
    ["Gardens by the Bay", ["Both glasshouses, from 9:00", "Les deux serres, dès 9 h"]],
    ["Night Safari", ["From 19:15", "Dès 19 h 15"]],
    ["Singapore River", ["40 minutes by boat", "40 minutes en bateau"]],
  ],
  BKK: [
    [
      ["Grand Palace", "Grand Palais"],
      ["With a guide, at 10:00", "Visite guidée à 10 h"],
    ],
    ["Wat Arun", ["From 8:00, with covered shoulders", "Dès 8 h, épaules couvertes"]],
    [
      ["The canals of Thonburi", "Les canaux de Thonburi"],
      ["An hour by boat", "Une heure en bateau"],
    ],
  ],
  LHR: [
    [
      ["Tower of London", "Tour de Londres"],
      ["With the Crown Jewels", "Avec les joyaux de la Couronne"],
    ],
    ["Kew Gardens", ["From 10:00 until dusk", "De 10 h à la tombée de la nuit"]],
    [
      ["The Thames", "La Tamise"],
      ["From Westminster to Greenwich by boat", "De Westminster à Greenwich en bateau"],
    ],
  ],
  SYD: [
    [
      ["Opera House", "Opéra"],
      ["With a guide, every hour", "Visite guidée, toutes les heures"],
    ],
    ["Taronga Zoo", ["With the ferry there and back", "Avec le ferry aller et retour"]],
    [
      ["Harbour Bridge", "Pont du port"],
      ["Up to the lookout in the pylon", "Jusqu'au belvédère du pylône"],
    ],
  ],
  ICN: [
    [
      ["Gyeongbokgung Palace", "Palais de Gyeongbokgung"],
      ["Closed on Tuesdays", "Fermé le mardi"],
    ],
    [
      ["N Seoul Tower", "Tour N de Séoul"],
      ["With the cable car", "Avec le téléphérique"],
    ],
    [
      ["Han River", "Fleuve Han"],
      ["An hour by boat, in the evening", "Une heure en bateau, le soir"],
    ],
  ],
};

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
