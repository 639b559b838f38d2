import { html } from "hono/html";
import type { MemberProfile } from "#/member/session/member_profile";
import type { Call } from "../core/call";
import { noContent, Service } from "../core/service";
import { bearerOf } from "../core/tokens";
import { inLanguageOf, type Text } from "../home/local_content";
import { LOGIN_HOST } from "../hosts";
import { memberOf } from "../member/members";
import { forTests, hostedPage, inScript } from "./hosted_page";

export const service = new Service();
const site = service.host(LOGIN_HOST);

site.get("/VTX-NOAUTH/dpappverify", (call) =>
  proofPage(call, ["Is it you?", "Est-ce bien vous ?"], "verify"),
);
site.get("/VTX-NOAUTH/dpAppUpdateContact", (call) =>
  proofPage(call, ["Your contact details", "Vos coordonnées"], "update"),
);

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

/** Members prove who they are, or don't. What this page is for stands alone, its other ends are folded. */
function proofPage(call: Call, title: Text, action: string) {
  const say = inLanguageOf(call);
  const labels = {
    verify: say(["It's me", "C'est moi"]),
    update: say(["Save my new number", "Enregistrer mon nouveau numéro"]),
    cancel: say(["Not now", "Pas maintenant"]),
  };
  const button = (name: string) =>
    html`<p>
      <button onclick="${`prove(${JSON.stringify(name)})`}">${labels[name as keyof typeof labels]}</button>
    </p>`;
  const others = Object.keys(labels).filter((other) => other !== action);
  return hostedPage(
    call,
    title,
    html`${button(action)}
      ${forTests(
        call,
        html`${others.map(button)}
          <p><button onclick="callApp('logout')">${say(["Sign out", "Se déconnecter"])}</button></p>`,
      )}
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
          document.querySelector("h1").insertAdjacentText("afterend", known ?? ${inScript(say(["Nobody is signed in", "Personne n'est connecté"]))});
        });
      </script>`,
  );
}

/** Members ask here to have their account deleted. Nobody's is. */
site.get("/web/redirections/pelora/delete-form", (call) => {
  const say = inLanguageOf(call);
  return hostedPage(
    call,
    ["Delete account", "Supprimer le compte"],
    html`<p>${say([
      "We'll send you a message when your account has been deleted.",
      "Nous vous enverrons un message quand votre compte aura été supprimé.",
    ])}</p>
      <p><button onclick="callApp('closeWebview')">${say(["Ask for the deletion", "Demander la suppression"])}</button></p>`,
  );
});
