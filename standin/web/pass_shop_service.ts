import { html } from "hono/html";
import { Service } from "../core/service";
import { inLanguageOf } from "../home/local_content";
import { SHOP_HOST } from "../hosts";
import { cardFields } from "./card_fields";
import { hostedPage } from "./hosted_page";

/** Sells flight passes. It is a shop of its own and knows no members. */
export const service = new Service();
const site = service.host(SHOP_HOST);

site.get("/search", (call) => {
  const say = inLanguageOf(call);
  const passes = [
    say(["Four flights in Europe, GBP 360.00", "Quatre vols en Europe, GBP 360.00"]),
    say(["Ten flights in Europe, GBP 820.00", "Dix vols en Europe, GBP 820.00"]),
  ];
  return hostedPage(
    call,
    ["Quillo flight passes", "Pass Quillo"],
    html`<form method="post">
      <label>
        <span>${say(["Your pass", "Votre pass"])}</span>
        <select name="pass">
          ${passes.map((pass) => html`<option>${pass}</option>`)}
        </select>
      </label>
      <label>
        <span>${say(["E-mail for your pass", "E-mail pour votre pass"])}</span>
        <input name="email" type="email" autocomplete="email" required />
      </label>
      ${cardFields(call)}
      <button>${say(["Buy", "Acheter"])}</button>
    </form>`,
  );
});

site.post("/search", (call) => {
  const { pass = "", email = "" } = call.body<{ pass?: string; email?: string }>();
  return hostedPage(
    call,
    ["Thank you", "Merci"],
    html`<p><b>${pass}</b></p>
      <p>${inLanguageOf(call)(["Your pass is on its way to", "Votre pass est en route vers"])} ${email}.</p>`,
  );
});
