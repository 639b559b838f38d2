import { html } from "hono/html";
import type { Call } from "../core/call";
import { Service } from "../core/service";
import { inLanguageOf } from "../home/local_content";
import { LOGIN_HOST } from "../hosts";
import { hostedPage } from "../web/hosted_page";
import { field } from "../web/page_parts";
import { connectedAccounts } from "./connected_accounts";
import { decrypt } from "./encrypted_ids";

const NOT_NOW = ["Not now", "Pas maintenant"] as const;

const ADDRESS = "/:tenant/oauth2/v2.0/authorize";

export const service = new Service();
const site = service.host(LOGIN_HOST);

/** Members connect or disconnect an account of somebody else's, or choose a new password. `state` tells which. */
site.get(ADDRESS, (call) => {
  const { state, domainname } = call.query;
  if (state === "zqapppasswordreset") return passwordPage(call);
  const say = inLanguageOf(call);
  const isConnected = state === "zqdisconnect";
  const verb = say(isConnected ? ["Disconnect", "Dissocier"] : ["Connect", "Associer"]);
  const name = String(domainname).replace(/^(.)(.*)\.com$/, (_, first, rest) => first.toUpperCase() + rest);
  return hostedPage(
    call,
    [`${verb} ${name}`, `${verb} ${name}`],
    html`<p>${say(
      isConnected
        ? [
            `Your ${name} account will no longer be connected with Pelora.`,
            `Votre compte ${name} ne sera plus associé à Pelora.`,
          ]
        : [
            `Your ${name} account will be connected with Pelora.`,
            `Votre compte ${name} sera associé à Pelora.`,
          ],
    )}</p>
      <p><button onclick="finish()">${verb}</button></p>
      <p><button onclick="callApp('closeWebview')">${say(NOT_NOW)}</button></p>
      <script>
        async function finish() {
          await fetch(location.href, { method: "POST" });
          callApp("closeWebview");
        }
      </script>`,
  );
});

site.post(ADDRESS, (call) => {
  const { state, userId, domainname } = call.query;
  const member = decrypt(String(userId));
  const all = call.memory(connectedAccounts);
  const others = (all.get(member) ?? []).filter(({ issuer }) => issuer !== domainname);
  const added = state === "zqconnect" ? [{ issuer: String(domainname), issuerUserId: "300112" }] : [];
  all.set(member, [...others, ...added]);
  return new Response(null, { status: 204 });
});

function passwordPage(call: Call) {
  const say = inLanguageOf(call);
  return hostedPage(
    call,
    ["Choose a new password", "Choisissez un nouveau mot de passe"],
    html`<p>${say(["For", "Pour"])} <b>${call.query.v_email}</b></p>
      <form onsubmit="event.preventDefault(); callApp('logout')">
        ${field(say(["New password", "Nouveau mot de passe"]), {
          name: "password",
          type: "password",
          autocomplete: "new-password",
          pattern: ".{8,}",
          hint: say(["At least eight characters", "Au moins huit caractères"]),
        })}
        <button>${say(["Save my new password", "Enregistrer mon nouveau mot de passe"])}</button>
      </form>
      <p><button onclick="callApp('closeWebview')">${say(NOT_NOW)}</button></p>`,
  );
}
