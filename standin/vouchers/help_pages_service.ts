import { html, raw } from "hono/html";
import { generate } from "lean-qr";
import { toSvgSource } from "lean-qr/extras/svg";
import { Service } from "../core/service";
import { WEB_HOST } from "../hosts";
import { hostedPage } from "../web/hosted_page";

export const service = new Service();
const site = service.host(WEB_HOST);

site.get("/vouchers/faq-en.html", (call) =>
  hostedPage(
    call,
    "Questions about vouchers",
    html`<h2>How long is a voucher valid?</h2>
      <p>Three months, unless it says otherwise.</p>
      <h2>Can I give one back?</h2>
      <p>No. But you can give it away.</p>`,
  ),
);

site.get("/vouchers/tnc-en.html", (call) =>
  hostedPage(call, "Terms of vouchers", html`<p>A voucher is used once, and isn't worth money.</p>`),
);

/** To hold before a camera. */
site.get("/vouchers/outlets", (call) =>
  hostedPage(
    call,
    "Codes at the counter",
    html`${["MUSEUM-HARBOUR", "MUSEUM-CASTLE", "SOMEWHERE-ELSE"].map(
      (code) => html`<h2>${code}</h2><div style="width:240px">${raw(toSvgSource(generate(code)))}</div>`,
    )}`,
  ),
);
