import { createHash, randomUUID } from "node:crypto";
import { html } from "hono/html";
import { slot } from "../core/browsers";
import type { Call } from "../core/call";
import { issueMemberTokens } from "../core/member_tokens";
import { Service } from "../core/service";
import { inLanguageOf } from "../home/local_content";
import { APP_HOST, LOGIN_HOST } from "../hosts";
import { inScript, siteAt } from "../web/hosted_page";
import { wayBackToApp } from "../web/page_parts";
import { signInPage, takeSignIn } from "../web/sign_in_form";
import { accountSwitches } from "./account_switches";
import { type TabEnding, tabEndings } from "./tab_endings";

const POLICY = "/:tenant/:policy/oauth2/v2.0";

/** What a code or a refresh token was given for. */
interface Grant {
  readonly member: string;
  readonly challenge: string;
  readonly redirectUri: string;
  readonly isRefused?: boolean;
}

interface Form {
  readonly number?: string;
  readonly password?: string;
  readonly ending?: TabEnding;
}

interface TokenRequest {
  readonly grant_type?: string;
  readonly client_id?: string;
  readonly code?: string;
  readonly refresh_token?: string;
  readonly redirect_uri?: string;
  readonly scope?: string;
  readonly code_verifier?: string;
}

/** Codes and refresh tokens that nobody has used yet. */
const grants = slot(() => new Map<string, Grant>());

export const service = new Service();
const site = service.host(LOGIN_HOST);

/** The sign-in in a tab of the phone's browser. */
site.get(`${POLICY}/authorize`, (call) => {
  const { tabSignIn } = call.memory(accountSwitches);
  return tabSignIn === "people decide" ? choicePage(call) : lastPage(call, "gold", tabSignIn);
});

site.post(`${POLICY}/authorize`, (call) => {
  const form = call.body<Form>();
  const { member, failure } = takeSignIn(call, form);
  return member ? lastPage(call, member.id, form.ending ?? "signs in") : choicePage(call, form, failure);
});

const choicePage = (call: Call, form: Form = {}, failure?: string) =>
  signInPage(call, {
    ...form,
    failure,
    endings: tabEndings,
    button: inLanguageOf(call)(["Sign in", "Se connecter"]),
  });

/** The last page of the sign-in. A phone would lead from here back to the app. A window tells the app where to. */
function lastPage(call: Call, member: string, ending: TabEnding) {
  const callback = new URL(String(call.query.redirect_uri));
  callback.search = new URLSearchParams(answerOf(call, member, ending)).toString();
  return wayBackToApp(
    call,
    html`<script>
      window.opener?.postMessage(
        { callback: ${inScript(callback.href)} },
        ${inScript(new URL(siteAt(call, APP_HOST)).origin)},
      );
    </script>`,
  );
}

function answerOf(call: Call, member: string, ending: TabEnding): Record<string, string> {
  const state = String(call.query.state);
  if (ending === "brings neither code nor error") return { state };
  if (ending === "brings an error")
    return { state, error: "access_denied", error_description: "Only 50% of the form was filled in" };
  const code = randomUUID();
  call.memory(grants).set(code, {
    member: ending === "signs in somebody whose profile fails" ? "no-profile" : member,
    challenge: String(call.query.code_challenge),
    redirectUri: String(call.query.redirect_uri),
    isRefused: ending === "has its code refused",
  });
  return { state: ending === "brings another state" ? randomUUID() : state, code };
}

/** Each code and each refresh token works once, and only for whoever knows the verifier. */
for (const host of [service.gateway, site]) host.post(`${POLICY}/token`, answerTokenRequest);

function answerTokenRequest(call: Call): object {
  const request = call.body<TokenRequest>();
  const isFirst = request.grant_type === "authorization_code";
  const key = (isFirst ? request.code : request.refresh_token) ?? "";
  const open = call.memory(grants);
  const grant = open.get(key);
  open.delete(key);
  if (!grant || grant.isRefused || grant.challenge !== challengeOf(request.code_verifier))
    return refuse(call);
  const { member, redirectUri } = grant;
  if (isFirst) {
    if (request.redirect_uri !== redirectUri) return refuse(call);
    const refreshToken = randomUUID();
    open.set(refreshToken, grant);
    return { access_token: "", refresh_token: refreshToken, token_type: "Bearer" };
  }
  if (!request.client_id || !request.scope?.split(" ").includes(request.client_id)) return refuse(call);
  return issueMemberTokens(call.browser, { member, policyCode: call.context.req.param("policy") ?? "" });
}

const challengeOf = (verifier = ""): string => createHash("sha256").update(verifier).digest("base64url");

const refuse = (call: Call): Response =>
  call.context.json(
    { error: "invalid_grant", error_description: "The code is unknown or was used before" },
    400,
  );
