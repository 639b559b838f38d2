import { html } from "hono/html";
import type { Call } from "../core/call";
import { Service } from "../core/service";
import { LOGIN_HOST } from "../hosts";
import { hostedPage, inScript } from "./hosted_page";

export const service = new Service();
const site = service.host(LOGIN_HOST);

site.get("/VTX-NOAUTH/dpappverify", (call) => proofPage(call, "Is it you?", "verify"));
site.get("/VTX-NOAUTH/dpAppUpdateContact", (call) => proofPage(call, "Your contact details", "update"));

/** Members prove who they are, or don't. The first button is the one that this page is for. */
function proofPage(call: Call, title: string, action: string) {
  const labels = { verify: "It's me", update: "Save my new number", cancel: "Not now" };
  const actions = [action, ...Object.keys(labels).filter((other) => other !== action)];
  return hostedPage(
    call,
    title,
    html`${actions.map(
      (name) =>
        html`<p>
            <button onclick="${`callApp('verifyMFA', ${JSON.stringify(JSON.stringify({ action: name }))})`}">
              ${labels[name as keyof typeof labels]}
            </button>
          </p>`,
    )}
      <p><button onclick="callApp('logout')">Log out</button></p>
      <script>
        callApp("getLoginDetailsData").then((details) => {
          const known = JSON.parse(details)?.email;
          document.querySelector("h1").insertAdjacentText("afterend", known ?? ${inScript("Nobody is signed in")});
        });
      </script>`,
  );
}
