import { html } from "hono/html";
import { deskStyle } from "./desk_style";

/** What a site shows where nobody has built a page yet: the address that it was opened with. */
export function addressPage(address: string) {
  const { hostname, pathname, searchParams } = new URL(address);
  return html`<!doctype html>
    <html lang="en">
      <head>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width" />
        <title>${hostname}</title>
        <style>${deskStyle}</style>
      </head>
      <body>
        <h1>${hostname}</h1>
        <p>This page was opened as</p>
        <p><code id="address">${address}</code></p>
        <section>
          <h2>${pathname}</h2>
          <ul>${[...searchParams].map(([name, value]) => html`<li><b>${name}</b>: ${value}</li>`)}</ul>
        </section>
      </body>
    </html>`;
}
