import { html, raw } from "hono/html";
import { generate } from "lean-qr";
import { toSvgSource } from "lean-qr/extras/svg";
import { Service } from "../core/service";
import { inLanguageOf } from "../home/local_content";
import { WEB_HOST } from "../hosts";
import { hostedPage } from "../web/hosted_page";

export const service = new Service();
const site = service.host(WEB_HOST);

site.get("/vouchers/faq-en.html", (call) => {
  const say = inLanguageOf(call);
  return hostedPage(
    call,
    ["Questions about vouchers", "Questions sur les bons"],
    html`<h2>${say(["How long is a voucher valid?", "Combien de temps un bon est-il valable ?"])}</h2>
      <p>${say(["Three months, unless it says otherwise.", "Trois mois, sauf indication contraire."])}</p>
      <h2>${say(["Can I give one back?", "Puis-je rendre un bon ?"])}</h2>
      <p>${say([
        "No. But you can give it away: tap “Use now”, and send its code to whom you like.",
        "Non. Mais vous pouvez l'offrir : touchez «\u00a0Utiliser\u00a0», puis envoyez le code à qui vous voulez.",
      ])}</p>`,
  );
});

site.get("/vouchers/tnc-en.html", (call) =>
  hostedPage(
    call,
    ["Terms of vouchers", "Conditions des bons"],
    html`<p>${inLanguageOf(call)([
      "A voucher is used once, and isn't worth money.",
      "Un bon ne s'utilise qu'une fois et n'a pas de valeur en argent.",
    ])}</p>`,
  ),
);

/** The codes of outlets, to hold before a camera. */
site.get("/vouchers/outlets", (call) =>
  hostedPage(
    call,
    ["Codes at the counter", "Codes au comptoir"],
    html`${["MUSEUM-HARBOUR", "MUSEUM-CASTLE", "SOMEWHERE-ELSE"].map(
      (code) => html`<h2>${code}</h2><div style="width:240px">${raw(toSvgSource(generate(code)))}</div>`,
    )}`,
  ),
);
