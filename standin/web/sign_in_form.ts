import { html } from "hono/html";
import { slot } from "../core/browsers";
import type { Call } from "../core/call";
import { inLanguageOf } from "../home/local_content";
import { members, memberWithNumber } from "../member/members";
import { forTests, hostedPage } from "./hosted_page";
import { field, refusal } from "./page_parts";

/** The code that members are sent. No message arrives at a desk, so pages fill it in, as phones do that have read it. */
export const SENT_CODE = "418260";

/** The membership number of whoever has signed in, joined or changed their password last. Before that, phones remember the first member. */
export const rememberedNumber = slot(() => ({ value: "" }));

interface SignInForm {
  /** The membership number, of the first member if nobody has typed another. */
  readonly number?: string | undefined;
  readonly ending?: string | undefined;
  /** How the sign-in can end, the usual way first. */
  readonly endings: readonly string[];
  readonly failure?: string | undefined;
  readonly button: string;
}

/** Where members sign in, as people know it, with what their phone has remembered. Whom else they can be, and how it can end, lies folded below. */
export function signInPage(call: Call, { number, ending, endings, failure, button }: SignInForm) {
  const say = inLanguageOf(call);
  const all = call.memory(members);
  const current = number ?? (call.memory(rememberedNumber).value || all[0]?.profile.USER_ID);
  const { pathname, search } = new URL(call.context.req.url);
  const from = `?from=${encodeURIComponent(pathname + search)}`;
  return hostedPage(
    call,
    ["Welcome to Pelora", "Bienvenue chez Pelora"],
    html`<form method="post">
      ${refusal(failure)}
      <label>
        <span>${say(["Membership number", "Numéro de membre"])}</span>
        <input name="number" value="${current}" inputmode="numeric" autocomplete="username" required />
      </label>
      <label>
        <span>${say(["Password", "Mot de passe"])}</span>
        <input name="password" type="password" autocomplete="current-password" value="remembered" required />
      </label>
      <button>${button}</button>
      <p class="ways">
        <a href="/join${from}">${say(["Join Pelora", "Rejoindre Pelora"])}</a>
        <a href="/password${from}">${say(["Forgotten your password?", "Mot de passe oublié ?"])}</a>
      </p>
      ${forTests(
        call,
        html`<p>${say(['Any password will do, except "wrong".', "N'importe quel mot de passe convient, sauf «\u00a0wrong\u00a0»."])}</p>
          <label>
            <span>${say(["Member", "Membre"])}</span>
            <select onchange="form.number.value = value">
              ${all.map(
                ({ note, profile: { USER_ID, firstName, lastName } }) =>
                  html`<option value="${USER_ID}" ${USER_ID === current && "selected"}>
                    ${firstName} ${lastName}: ${note}
                  </option>`,
              )}
            </select>
          </label>
          <label>
            <span>${say(["This time it", "Cette fois"])}</span>
            <select name="ending">
              ${endings.map((name) => html`<option ${name === ending && "selected"}>${name}</option>`)}
            </select>
          </label>`,
      )}
    </form>`,
  );
}

/** Why a form can't be accepted. Of one that can, the phone remembers the number. */
export function takeSignIn(
  call: Call,
  { number = "", password }: { number?: string; password?: string },
): string | undefined {
  const say = inLanguageOf(call);
  if (!memberWithNumber(call.browser, number))
    return say(["Nobody has this membership number.", "Personne n'a ce numéro de membre."]);
  if (password === "wrong")
    return say(["That password is wrong. Try again.", "Ce mot de passe est incorrect. Réessayez."]);
  call.memory(rememberedNumber).value = number;
  return undefined;
}

/** The second proof, after a password or before something that only the member may do. */
export function codeFields(call: Call, isCodeWrong: boolean) {
  const say = inLanguageOf(call);
  return html`<p>${say(["We've sent you a code.", "Nous vous avons envoyé un code."])}</p>
    ${refusal(isCodeWrong ? say(["That code is wrong. Try again.", "Ce code est incorrect. Réessayez."]) : undefined)}
    ${field(say(["One-time code", "Code à usage unique"]), { name: "code", autocomplete: "one-time-code", value: SENT_CODE })}`;
}
