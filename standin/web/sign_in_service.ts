import { randomUUID } from "node:crypto";
import { getCookie, setCookie } from "hono/cookie";
import { html } from "hono/html";
import { slot } from "../core/browsers";
import type { Call } from "../core/call";
import { issueMemberTokens, type MemberTokens } from "../core/member_tokens";
import { Service } from "../core/service";
import { inLanguageOf } from "../home/local_content";
import { AIRLINE_DOMAIN, LOGIN_HOST } from "../hosts";
import { memberOf, members } from "../member/members";
import { hostedPage, inScript } from "./hosted_page";

const TWO_MINUTES = 120;

/** What the sign-in can do in the end, beside signing in. */
const endings = {
  "signs in": (tokens) => [tokens],
  "sends the token twice": (tokens) => [tokens, tokens],
  "brings an OAuth error": () => [{ error: "access_denied", error_description: "The sign-in was refused" }],
  "brings no token": () => [{}],
} satisfies Record<string, (tokens: MemberTokens) => object[]>;

type Ending = keyof typeof endings;

interface Form {
  readonly member?: string;
  readonly ending?: Ending;
  readonly password?: string;
  readonly code?: string;
  readonly attempt?: string;
}

/** Sign-ins that are finished. Loaded again, their last page leads back to the first. */
const finished = slot(() => new Set<string>());

export const service = new Service();
const site = service.host(LOGIN_HOST);

/** By a cookie with its key, the page knows whoever has signed in here. */
const remembered = slot(() => new Map<string, string>());
const REMEMBERED = "signedIn";

site.get("/VTX-NOAUTH/dpappmfalogin", (call) => {
  const member = call.memory(remembered).get(getCookie(call.context, REMEMBERED) ?? "");
  return member ? resultPage(call, { member }) : passwordPage(call);
});

site.post("/VTX-NOAUTH/dpappmfalogin", (call) => {
  const form = call.body<Form>();
  if (form.code === undefined)
    return form.password === "wrong" ? passwordPage(call, form) : codePage(call, form);
  if (form.code === "000000") return codePage(call, form);
  const { attempt = "" } = form;
  const attempts = call.memory(finished);
  if (attempts.has(attempt)) return passwordPage(call);
  attempts.add(attempt);
  if (form.ending === "signs in") {
    call.memory(remembered).set(attempt, form.member ?? "");
    setCookie(call.context, REMEMBERED, attempt, { domain: AIRLINE_DOMAIN, path: "/" });
  }
  return resultPage(call, form);
});

function passwordPage(call: Call, { member, ending }: Form = {}) {
  const say = inLanguageOf(call);
  return hostedPage(
    call,
    ["Welcome to Pelora", "Bienvenue chez Pelora"],
    html`<form method="post">
      ${member && html`<p class="failed" role="alert">${say(["That password is wrong. Try again.", "Ce mot de passe est incorrect. Réessayez."])}</p>`}
      <label>
        <span>${say(["Member", "Membre"])}</span>
        <select name="member">
          ${call.memory(members).map(
            ({ id, note, profile }) =>
              html`<option value="${id}" ${id === member && "selected"}>
                ${profile.firstName} ${profile.lastName}: ${note}
              </option>`,
          )}
        </select>
      </label>
      <label><span>${say(["Password", "Mot de passe"])}</span> <input name="password" type="password" required /></label>
      <p>${say(['Any will do, except "wrong".', "N'importe lequel convient, sauf « wrong »."])}</p>
      <label>
        <span>${say(["This time it", "Cette fois"])}</span>
        <select name="ending">
          ${Object.keys(endings).map((name) => html`<option ${name === ending && "selected"}>${name}</option>`)}
        </select>
      </label>
      <button>${say(["Continue", "Continuer"])}</button>
    </form>`,
  );
}

function codePage(call: Call, { member = "", ending = "signs in", code }: Form) {
  const say = inLanguageOf(call);
  return hostedPage(
    call,
    ["Check your phone", "Regardez votre téléphone"],
    html`<form method="post">
      ${code && html`<p class="failed" role="alert">${say(["That code is wrong. Try again.", "Ce code est incorrect. Réessayez."])}</p>`}
      <input type="hidden" name="member" value="${member}" />
      <input type="hidden" name="ending" value="${ending}" />
      <input type="hidden" name="attempt" value="${randomUUID()}" />
      <label>
        <span>${say(["One-time code", "Code à usage unique"])}</span>
        <input name="code" inputmode="numeric" autocomplete="one-time-code" required />
      </label>
      <p>${say(['Any will do, except "000000".', "N'importe lequel convient, sauf « 000000 »."])}</p>
      <button>${say(["Sign in", "Se connecter"])}</button>
    </form>`,
  );
}

function resultPage(call: Call, { member = "", ending = "signs in" }: Form) {
  const answers = endings[ending](signIn(call, member)).map((answer) => JSON.stringify(answer));
  return hostedPage(
    call,
    ["One moment", "Un instant"],
    html`<p>${inLanguageOf(call)(["We're taking you back to the app.", "Nous vous ramenons à l'application."])}</p>
      <script>
        for (const answer of ${inScript(answers)}) callApp("sendAccessToken", answer);
      </script>`,
  );
}

function signIn(call: Call, member: string): MemberTokens {
  const { id, trouble } = memberOf(call.browser, member);
  const endsSoon = trouble === "tokens end soon" || trouble === "renewal refused";
  const tokens = issueMemberTokens(
    call.browser,
    { member: id, policyCode: "B2C_1A_SIGNIN" },
    endsSoon ? TWO_MINUTES : undefined,
  );
  return trouble === "renewal refused" ? { ...tokens, refresh_token: randomUUID() } : tokens;
}
