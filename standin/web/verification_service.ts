import { html } from "hono/html";
import type { MemberProfile } from "#/member/session/member_profile";
import type { Call } from "../core/call";
import { noContent, Service } from "../core/service";
import { bearerOf } from "../core/tokens";
import { LOGIN_HOST } from "../hosts";
import { memberOf } from "../member/members";
import { hostedPage, inScript } from "./hosted_page";

export const service = new Service();
const site = service.host(LOGIN_HOST);

site.get("/VTX-NOAUTH/dpappverify", (call) => proofPage(call, "Is it you?", "verify"));
site.get("/VTX-NOAUTH/dpAppUpdateContact", (call) => proofPage(call, "Your contact details", "update"));

/** The address tells whose details they are; a page opened without a token changes nobody's. */
site.post("/VTX-NOAUTH/dpAppUpdateContact", (call) => {
  const id = bearerOf(call.browser, `Bearer ${call.query.token}`, "member");
  if (id) Object.assign(memberOf(call.browser, id).profile, call.body<MemberProfile>());
  return noContent();
});

const NEW_DETAILS: MemberProfile = {
  cellPhoneIntCode: "+44",
  cellPhoneNumber: "7700900377",
  perEmailAddress: "new.address@example.com",
};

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
            <button onclick="${`prove(${JSON.stringify(name)})`}">
              ${labels[name as keyof typeof labels]}
            </button>
          </p>`,
    )}
      <p><button onclick="callApp('logout')">Log out</button></p>
      <script>
        async function prove(action) {
          if (action === ${inScript(action)} && action === "update")
            await fetch(location.href, {
              method: "POST",
              headers: { "Content-Type": "application/json" },
              body: JSON.stringify(${inScript(NEW_DETAILS)}),
            });
          callApp("verifyMFA", JSON.stringify({ action }));
        }
        callApp("getLoginDetailsData").then((details) => {
          const known = JSON.parse(details)?.email;
          document.querySelector("h1").insertAdjacentText("afterend", known ?? ${inScript("Nobody is signed in")});
        });
      </script>`,
  );
}

/** Members ask here to have their account deleted. Nobody's is. */
site.get("/web/redirections/pelora/delete-form", (call) =>
  hostedPage(
    call,
    "Delete my account",
    html`<p>We'll send you a message when your account has been deleted.</p>
      <p><button onclick="callApp('closeWebview')">Ask for the deletion</button></p>`,
  ),
);
