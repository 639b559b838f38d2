import { html } from "hono/html";
import { DESK } from "../core/addresses";
import { deskStyle } from "../core/desk_style";
import { EVENTS, FORGET_EVENTS, type LoggedEvent } from "./event_log";

/** The events of this browser, for people. */
export const eventLogPage = (events: readonly LoggedEvent[]) =>
  html`<!doctype html>
    <html lang="en">
      <head>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width" />
        <title>Tracked events</title>
        <style>${deskStyle}</style>
      </head>
      <body>
        <h1>Tracked events</h1>
        <nav>
          <a href="${DESK}">Desk</a> <a href="${EVENTS}">Show new ones</a>
          <form method="post" action="${FORGET_EVENTS}"><button>Empty the list</button></form>
        </nav>
        <main>${events.length > 0 ? events.map(eventLine) : html`<p>None has arrived.</p>`}</main>
      </body>
    </html>`;

const eventLine = ({ at, kind, page, element, body }: LoggedEvent) =>
  html`<details>
    <summary>${at.slice(11, 23)} <b>${kind}</b> ${page} ${element && html`<i>${element}</i>`}</summary>
    <pre>${JSON.stringify(body, null, 2)}</pre>
  </details>`;
