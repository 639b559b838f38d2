import type { Context } from "hono";
import { html } from "hono/html";
import { inLanguageOf } from "../home/local_content";
import { AIRLINE_DOMAIN } from "../hosts";
import { forTests, webViewScript } from "../web/hosted_page";
import { type AirlineEnv, Call } from "./call";
import { siteStyle } from "./desk_style";

/** What a site shows where nobody has built a page yet. Testers see all that the site was told. */
export function addressPage(context: Context<AirlineEnv>) {
  const { url: address, headers } = context.req.raw;
  const { hostname, pathname, searchParams } = new URL(address);
  const call = new Call(context);
  const say = inLanguageOf(call);
  const list = (entries: Iterable<[string, string]>) =>
    html`<ul>${[...entries].map(([name, value]) => html`<li><b>${name}</b>: ${value}</li>`)}</ul>`;
  return html`<!doctype html>
    <html lang="${say(["en", "fr"])}">
      <head>
        ${hostname.endsWith(`.${AIRLINE_DOMAIN}`) && webViewScript(address)}
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width" />
        <title>${hostname}</title>
        <style>${siteStyle}</style>
      </head>
      <body>
        <h1>${say(["This page is coming soon", "Cette page arrive bientôt"])}</h1>
        <p>${say(["We're still working on it. Please come back later.", "Nous y travaillons encore. Revenez plus tard."])}</p>
        ${forTests(
          call,
          html`<p><code id="address">${address}</code></p>
            <section>
              <h2>${pathname}</h2>
              ${list(searchParams)}
            </section>
            <section>
              <h2>${say(["Headers and cookies", "En-têtes et cookies"])}</h2>
              ${list(headers)}
            </section>`,
        )}
      </body>
    </html>`;
}
