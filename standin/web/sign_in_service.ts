import { randomUUID } from "node:crypto";
import { html } from "hono/html";
import { slot } from "../core/browsers";
import type { Call } from "../core/call";
import { issueMemberTokens, type MemberTokens } from "../core/member_tokens";
import { Service } from "../core/service";
import { inLanguageOf } from "../home/local_content";
import { LOGIN_HOST } from "../hosts";
import { memberOf } from "../member/members";
import { forTests, hostedPage, inScript } from "./hosted_page";
import { knownMember, rememberMember } from "./known_member";
import { wayBackToApp } from "./page_parts";
import { codeFields, signInPage, takeSignIn } from "./sign_in_form";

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
  readonly number?: string;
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

site.get("/VTX-NOAUTH/dpappmfalogin", (call) => {
  const member = knownMember(call);
  return member ? resultPage(call, { member }) : passwordPage(call);
});

site.post("/VTX-NOAUTH/dpappmfalogin", (call) => {
  const form = call.body<Form>();
  if (form.code === undefined) {
    const { member, failure } = takeSignIn(call, form);
    return member ? codePage(call, { ...form, member: member.id }) : passwordPage(call, form, failure);
  }
  if (form.code === "000000") return codePage(call, form);
  const { attempt = "" } = form;
  const attempts = call.memory(finished);
  if (attempts.has(attempt)) return passwordPage(call);
  attempts.add(attempt);
  if (form.ending === "signs in") rememberMember(call, attempt, form.member ?? "");
  return resultPage(call, form);
});

const passwordPage = (call: Call, form: Form = {}, failure?: string) =>
  signInPage(call, {
    ...form,
    failure,
    endings: Object.keys(endings),
    button: inLanguageOf(call)(["Continue", "Continuer"]),
  });

function codePage(call: Call, { member = "", ending = "signs in", code }: Form) {
  const say = inLanguageOf(call);
  return hostedPage(
    call,
    ["Check your phone", "Regardez votre téléphone"],
    html`<form method="post">
      <input type="hidden" name="member" value="${member}" />
      <input type="hidden" name="ending" value="${ending}" />
      <input type="hidden" name="attempt" value="${randomUUID()}" />
      ${codeFields(call, code !== undefined)}
      <button>${say(["Sign in", "Se connecter"])}</button>
      ${forTests(call, html`<p>${say(['Any code will do, except "000000".', "N'importe quel code convient, sauf « 000000 »."])}</p>`)}
    </form>`,
  );
}

function resultPage(call: Call, { member = "", ending = "signs in" }: Form) {
  const answers = endings[ending](signIn(call, member)).map((answer) => JSON.stringify(answer));
  return wayBackToApp(
    call,
    html`<script>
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
