import { html } from "hono/html";
import { amountIn, decimalsOf } from "../booking/fares";
import { currencyOf } from "../config/countries";
import type { Call } from "../core/call";
import { countryOf, inLanguageOf, type Text } from "../home/local_content";
import { isoDate } from "../member/dates";
import { hostedPage, type Markup, priceIn } from "./hosted_page";

export interface FieldTraits {
  readonly name: string;
  readonly autocomplete?: string;
  readonly type?: string;
  /** Which keyboard phones open, if it isn't the one of the type. */
  readonly inputmode?: "numeric";
  readonly value?: string | undefined;
  /** What the whole value has to look like. Without any, blanks alone won't do. */
  readonly pattern?: string;
  /** What fits the pattern: people read it in the empty field, and again when theirs doesn't fit. */
  readonly hint?: string;
  /** Whether a date has to have come already. */
  readonly isPast?: true;
  readonly isOptional?: true;
}

/** What people fill in. A form is sent only with all of its fields, but for optional ones. */
export const field = (
  label: string,
  {
    name,
    autocomplete = "off",
    type = "text",
    inputmode,
    value = "",
    pattern = ".*\\S.*",
    hint,
    isPast,
    isOptional,
  }: FieldTraits,
): Markup => html`<label>
  <span>${label}</span>
  <input name="${name}" type="${type}" ${inputmode && html`inputmode="${inputmode}"`} autocomplete="${autocomplete}" value="${value}" pattern="${pattern}" ${hint && html`placeholder="${hint}" title="${hint}"`} ${isPast && html`max="${isoDate(new Date())}"`} ${!isOptional && "required"} />
</label>`;

/** What the name of a traveller has to look like: tickets have it in the letters of the passport, whatever else people write it in. */
export const nameTraits = (call: Call) => ({
  pattern: "(?=.*\\p{Script=Latin})[\\p{Script=Latin}\\P{L}]+",
  hint: inLanguageOf(call)(["As in your passport (A to Z)", "Comme sur le passeport (A à Z)"]),
});

/** Why a form can't be taken, above its fields. */
export const refusal = (why: string | undefined) =>
  why !== undefined && html`<p class="failed" role="alert">${why}</p>`;

/** A text in which a tap on a telephone number calls it. */
export const withCalls = (text: string) =>
  text
    .split(/(\+44 20 7946 \d{4})/)
    .map((part, place) => (place % 2 ? html`<a href="tel:${part.replaceAll(" ", "")}">${part}</a>` : part));

/**
 * What a page has to offer. Names are the same in all languages, unless they are texts. A number is what something costs in dollars:
 * people read it in the money of the country that they have chosen.
 */
export type Offered = readonly [name: Text | string, detail: Text | string | number];

export function listOf(call: Call, offered: readonly Offered[]): Markup {
  const say = (text: Text | string) => (typeof text === "string" ? text : inLanguageOf(call)(text));
  return html`<ul class="offered">
    ${offered.map(
      ([name, detail]) =>
        html`<li><b>${say(name)}</b> <span>${withCalls(typeof detail === "number" ? priceAtHome(call, detail) : say(detail))}</span></li>`,
    )}
  </ul>`;
}

function priceAtHome(call: Call, dollars: number): string {
  const currency = currencyOf(countryOf(call));
  return priceIn(call, currency, String(amountIn(currency, dollars) / 10 ** decimalsOf(currency)));
}

/** Where each form leads: what has arrived, and what comes next. */
export const arrivedPage = (call: Call, news: Text, done?: Text) =>
  hostedPage(
    call,
    ["Thank you", "Merci"],
    html`<p role="status">${inLanguageOf(call)(news)}</p>
      ${done && html`<p><button onclick="callApp('closeWebview')">${inLanguageOf(call)(done)}</button></p>`}`,
  );

/** What people see last on pages that only tell the app something. */
export const wayBackToApp = (call: Call, script: Markup) =>
  hostedPage(
    call,
    ["One moment", "Un instant"],
    html`<p>${inLanguageOf(call)(["We're taking you back to the app.", "Nous vous ramenons à l'application."])}</p>
      ${script}`,
  );
