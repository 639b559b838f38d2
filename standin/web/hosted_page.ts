import { html, raw } from "hono/html";
import logo from "#/pages/locale/packaged/header_logo.svg?raw";
import { webViewPageSide } from "#/platform/web_view_page_side";
import { addressFor } from "../core/browser_cookie";
import type { Call } from "../core/call";
import { siteStyle } from "../core/desk_style";
import { inLanguageOf, type Text } from "../home/local_content";
import { AIRLINE_DOMAIN, APP_HOST, PARTNER_HOST } from "../hosts";
import { hostedPageSwitches } from "./hosted_page_switches";

export type Markup = ReturnType<typeof html>;

/** The address of another site on the port of this one. */
export function siteAt(call: Call, host: string, path = ""): string {
  const url = new URL(path, call.context.req.url);
  url.hostname = host;
  return url.href;
}

/** A page of a partner, which gets to know in which language people read. */
export const partnerPage = (call: Call, path: string): string =>
  addressFor(call.browser.id, siteAt(call, PARTNER_HOST, path));

/** A value as a script in a page can hold it. */
export const inScript = (value: unknown) => raw(JSON.stringify(value).replaceAll("<", "\\u003c"));

/** A script for the very top of a page. What a phone's web view sees of every page, this one tells the app itself. */
export function webViewScript(address: string): Markup {
  const app = new URL(address);
  app.hostname = APP_HOST;
  return html`<script>(${raw(webViewPageSide.toString())})(${inScript(app.origin)});</script>`;
}

/**
 * Calls a function of the app. These arrive a moment after the page. In a frame inside of a page there are none; it asks all
 * the same.
 */
const callApp = raw(`
  async function callApp(name, ...args) {
    for (let tries = 0; tries < 100 && !window.nativeAppCommunication?.[name]; tries++)
      await new Promise((done) => setTimeout(done, 20));
    const call = window.nativeAppCommunication?.[name] ?? window.appWebView.callHandler.bind(null, name);
    return call(...args);
  }
`);

/**
 * What only testers choose from. People see nothing of it. Where a test drives the browser it is unfolded, so that each choice is a
 * tap away; for others a switch of the desk adds it below the page's own words.
 */
export function forTests(call: Call, content: Markup): Markup {
  const isOffered = call.memory(hostedPageSwitches).choicesForTests;
  return html`<details ${!isOffered && "hidden"}>
    <summary>${inLanguageOf(call)(["For tests", "Pour les tests"])}</summary>
    ${content}
    <script>
      if (navigator.webdriver) Object.assign(document.currentScript.parentElement, { hidden: false, open: true });
    </script>
  </details>`;
}

/** A price as people read it, such as "USD 3,989.00". */
export function priceIn(call: Call, currency: string, amount: string): string {
  const minimumFractionDigits = amount.split(".")[1]?.length ?? 0;
  const locale = inLanguageOf(call)(["en-GB", "fr-FR"]);
  return `${currency} ${Number(amount).toLocaleString(locale, { minimumFractionDigits })}`;
}

/** Whether a page stands in a tab of the browser, without the app's bar. Android's web views name their app. */
const isInTab = (call: Call): boolean =>
  call.header("Sec-Fetch-Dest") === "document" && !call.header("X-Requested-With");

/** The airline's mark above its pages. */
function siteHeader(call: Call): Markup | false {
  const isItsSite = new URL(call.context.req.url).hostname.endsWith(`.${AIRLINE_DOMAIN}`);
  return isItsSite && isInTab(call) && html`<header>${raw(logo)}</header>`;
}

/** A page of one of the airline's sites, as the app's web view shows it. Those that only try something out are in English. What
 * the app's bar says already is left to screen readers. */
export function hostedPage(
  call: Call,
  title: string | Text,
  content: Markup,
  { isNamedByApp = false } = {},
): Response | Promise<Response> {
  const isTranslated = typeof title !== "string";
  const name = isTranslated ? inLanguageOf(call)(title) : title;
  const isNamedAbove = isNamedByApp && !isInTab(call) && call.query.from !== "banner";
  return call.context.html(html`<!doctype html>
    <html lang="${isTranslated ? inLanguageOf(call)(["en", "fr"]) : "en"}">
      <head>
        ${webViewScript(call.context.req.url)}
        <script>${callApp}</script>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width" />
        <title>${name}</title>
        <style>${siteStyle}</style>
      </head>
      <body>
        ${siteHeader(call)}
        <h1 class="${isNamedAbove ? "unseen" : ""}">${name}</h1>
        ${content}
      </body>
    </html>`);
}
