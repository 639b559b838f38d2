import { html } from "hono/html";
import { DESK } from "../core/addresses";
import { deskStyle } from "../core/desk_style";
import type { Letter } from "./received_letters";

/** What people have written to the airline from this browser. */
export const lettersPage = (received: readonly Letter[]) =>
  html`<!doctype html>
    <html lang="en">
      <head>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width" />
        <title>Feedback and enquiries</title>
        <style>${deskStyle}</style>
      </head>
      <body>
        <h1>Feedback and enquiries</h1>
        <nav><a href="${DESK}">Desk</a></nav>
        <main>${received.length > 0 ? received.map(letterLine) : html`<p>Nobody has written.</p>`}</main>
      </body>
    </html>`;

const letterLine = ({ at, about, text, file, details }: Letter) =>
  html`<details>
    <summary>${at.slice(11, 19)} <b>${about}</b> ${text}</summary>
    ${file && html`<p>${file}</p>`}
    <pre>${JSON.stringify(details, null, 2)}</pre>
  </details>`;
