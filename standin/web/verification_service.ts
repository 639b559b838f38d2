import { html, raw } from "hono/html";
import { emailAddress } from "#/member/session/profile_readers";
import { dialledNumber } from "#/travel/contacts/dialled_number";
import { LARGEST_COUNTRIES } from "#/travel/contacts/largest_countries";
import { countriesIn } from "../config/countries";
import type { Call } from "../core/call";
import { Service } from "../core/service";
import { bearerOf } from "../core/tokens";
import { inLanguageOf, type Text } from "../home/local_content";
import { LOGIN_HOST } from "../hosts";
import { emailFields } from "../member/first_members";
import { memberOf } from "../member/members";
import { forTests, hostedPage, inScript, type Markup } from "./hosted_page";
import { field, refusal, wayBackToApp } from "./page_parts";
import { codeFields } from "./sign_in_form";

export const service = new Service();
const site = service.host(LOGIN_HOST);

const proofs = {
  verify: ["It's me", "C'est moi"],
  update: ["Save my contact details", "Enregistrer mes coordonnées"],
} satisfies Record<string, Text>;

site.get("/VTX-NOAUTH/dpappverify", (call) => checkPage(call));

site.post("/VTX-NOAUTH/dpappverify", (call) => {
  const { code } = call.body<{ code?: string }>();
  return !code || code === "000000" ? checkPage(call, true) : provenPage(call, "verify");
});

/** The page on which members prove who they are. */
const checkPage = (call: Call, isCodeWrong = false) =>
  proofPage(call, ["Is it you?", "Est-ce bien vous ?"], "verify", codeFields(call, isCodeWrong));

site.get("/VTX-NOAUTH/dpAppUpdateContact", (call) => contactPage(call));

/** Takes a new phone number and e-mail address. The page's address tells whose they are; opened without a token, it changes nobody's. */
site.post("/VTX-NOAUTH/dpAppUpdateContact", (call) => {
  const member = memberOfPage(call);
  const { code = "", number = "", email } = call.body<{ code?: string; number?: string; email?: string }>();
  const say = inLanguageOf(call);
  if (!member) return contactPage(call, say(["Sign in again, please.", "Veuillez vous reconnecter."]));
  const dialingCode = code.trim();
  const digits = number.replace(/\D/g, "");
  Object.assign(
    member.profile,
    emailFields(email?.trim() || emailAddress(member.profile)),
    digits && {
      cellPhoneIntCode: dialingCode,
      cellPhoneNumber: dialledNumber({ country: { dialingCode }, number: digits }),
    },
  );
  return provenPage(call, "update");
});

function memberOfPage(call: Call) {
  const id = bearerOf(call.browser, `Bearer ${call.query.token}`, "member");
  return id ? memberOf(call.browser, id) : undefined;
}

function contactPage(call: Call, failure?: string) {
  const profile = memberOfPage(call)?.profile ?? {};
  const { cellPhoneIntCode, cellPhoneNumber, homCountry } = profile;
  const say = inLanguageOf(call);
  const countries = countriesIn(call.language);
  const fitting = countries.filter(
    ({ diallingCode }) => !cellPhoneIntCode || cellPhoneIntCode === `+${diallingCode}`,
  );
  // Several countries can share a code: people's own comes first, then the largest.
  const chosen =
    fitting.find(({ code }) => code === homCountry) ??
    (cellPhoneIntCode
      ? (fitting.find(({ code }) => LARGEST_COUNTRIES.includes(code)) ?? fitting[0])
      : undefined);
  return proofPage(
    call,
    ["Your contact details", "Vos coordonnées"],
    "update",
    html`${refusal(failure)}
      ${field("E-mail", { name: "email", autocomplete: "email", type: "email", value: emailAddress(profile) })}
      <label>
        <span>${say(["Country code", "Indicatif du pays"])}</span>
        <select name="code" autocomplete="tel-country-code" required>
          <option></option>
          ${countries.map(
            (country) =>
              html`<option value="+${country.diallingCode}" ${country === chosen && "selected"}>
                ${country.name} (+${country.diallingCode})
              </option>`,
          )}
        </select>
      </label>
      ${field(say(["Mobile number", "Numéro de mobile"]), {
        name: "number",
        type: "tel",
        autocomplete: "tel-national",
        value: cellPhoneNumber ?? "",
        pattern: "[0-9 .\\(\\)\\-]{5,20}",
        hint: say(["Without the country code", "Sans l'indicatif du pays"]),
        // Whoever has just joined has none yet, and may only want another e-mail address.
        ...(!cellPhoneNumber && { isOptional: true }),
      })}`,
  );
}

const tell = (action: string) => `callApp("verifyMFA", ${JSON.stringify(JSON.stringify({ action }))})`;

const provenPage = (call: Call, action: "verify" | "update") =>
  wayBackToApp(call, html`<script>${raw(tell(action))}</script>`);

/** What people have come for stands alone. How else the page can end is for tests. */
function proofPage(call: Call, title: Text, action: "verify" | "update", fields: Markup) {
  const say = inLanguageOf(call);
  const endings = [
    ["verify", say(proofs.verify)],
    ["update", say(proofs.update)],
    ["cancel", say(["Not now", "Pas maintenant"])],
  ] as const;
  return hostedPage(
    call,
    title,
    html`<p id="member"></p>
      <form method="post">
        ${fields}
        <button>${say(proofs[action])}</button>
      </form>
      ${forTests(
        call,
        html`${endings
          .filter(([other]) => other !== action)
          .map(([other, label]) => html`<p><button onclick="${tell(other)}">${label}</button></p>`)}
          <p><button onclick="callApp('logout')">${say(["Sign out", "Se déconnecter"])}</button></p>`,
      )}
      <script>
        callApp("getLoginDetailsData").then((details) => {
          document.querySelector("#member").textContent =
            JSON.parse(details)?.email ?? ${inScript(say(["Nobody is signed in", "Personne n'est connecté"]))};
        });
      </script>`,
  );
}
