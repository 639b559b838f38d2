import { html } from "hono/html";
import type { Call } from "../core/call";
import { inLanguageOf } from "../home/local_content";

/** What people pay with, filled in as by a phone that remembers cards. A payment tells no more of it than its last four digits. */
export function cardFields(call: Call) {
  const say = inLanguageOf(call);
  const nextYear = String(new Date().getFullYear() + 2).slice(2);
  // The keyboard for digits has no "/": the field writes it itself.
  return html`<label>
      <span>${say(["Card number", "Numéro de carte"])}</span>
      <input name="card" inputmode="numeric" autocomplete="cc-number" value="4000 0012 3456 4242" pattern="[0-9 ]{13,23}" title="4000 0012 3456 4242" required />
    </label>
    <label>
      <span>${say(["Valid until", "Date d'expiration"])}</span>
      <input inputmode="numeric" autocomplete="cc-exp" value="09/${nextYear}" pattern="(0[1-9]|1[0-2]) ?/ ?(20)?[0-9]{2}" title="09/${nextYear}" oninput="value = value.replace(/^(\\d\\d)(\\d)/, '$1/$2')" required />
    </label>
    <label>
      <span>${say(["Security code", "Code de sécurité"])}</span>
      <input inputmode="numeric" autocomplete="cc-csc" type="password" value="123" pattern="[0-9]{3,4}" required />
    </label>
    <script>
      const lastDigits = () => document.querySelector("[name=card]").value.replaceAll(" ", "").slice(-4);
      const withCard = (text) => text.replaceAll("XXXXXXXXXXXX4242", "XXXXXXXXXXXX" + lastDigits());
    </script>`;
}
