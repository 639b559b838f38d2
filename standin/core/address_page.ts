import { html } from "hono/html";
import { AIRLINE_DOMAIN } from "../hosts";
import { webViewScript } from "../web/hosted_page";
import { siteStyle } from "./desk_style";

/** What a site shows where nobody has built a page yet: all that it was told when it was opened. */
export function addressPage({ url: address, headers }: Request) {
  const { hostname, pathname, searchParams } = new URL(address);
  const list = (entries: Iterable<[string, string]>) =>
    html`<ul>${[...entries].map(([name, value]) => html`<li><b>${name}</b>: ${value}</li>`)}</ul>`;
  return html`<!doctype html>
    <html lang="en">
      <head>
        ${hostname.endsWith(`.${AIRLINE_DOMAIN}`) && webViewScript(address)}
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width" />
        <title>${hostname}</title>
        <style>${siteStyle}</style>
      </head>
      <body>
        <h1>${hostname}</h1>
        <p>This page was opened as</p>
        <p><code id="address">${address}</code></p>
        <section>
          <h2>${pathname}</h2>
          ${list(searchParams)}
        </section>
        <section>
          <h2>Headers and cookies</h2>
          ${list(headers)}
        </section>
      </body>
    </html>`;
}
