import { html } from "hono/html";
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
