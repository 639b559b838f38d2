import { html } from "hono/html";
import { emailAddress } from "#/member/session/profile_readers";
import { slot } from "../core/browsers";
import type { Call } from "../core/call";
import { inLanguageOf, type Text } from "../home/local_content";
import { type Member, members, memberWithNumber } from "../member/members";
import { forTests, hostedPage } from "./hosted_page";
import { field, refusal } from "./page_parts";

/** The code that members are sent. No message arrives at a desk, so pages fill it in, as phones do that have read it. */
const SENT_CODE = "418260";

/** What people know themselves by: their profile says that they sign in with their address, too. */
export const NUMBER_OR_EMAIL: Text = ["Membership number or e-mail", "Numéro de membre ou e-mail"];

/** The membership number of whoever has signed in, joined or changed their password last. Before that, phones remember the first member. */
export const rememberedNumber = slot(() => ({ value: "" }));

interface SignInForm {
  /** What people have typed: their membership number or their e-mail address. Without it, the number that the phone remembers. */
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
        <span>${say(NUMBER_OR_EMAIL)}</span>
        <input name="number" value="${current}" autocapitalize="none" autocomplete="username" required />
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

/** Somebody who signs in, or why they can't. */
type Found =
  | { readonly member: Member; readonly failure?: undefined }
  | { readonly member?: undefined; readonly failure: string };

/** Who has a membership number or an e-mail address. Families may share an address: then only the number tells them apart. */
export function findMember(call: Call, typed = ""): Found {
  const say = inLanguageOf(call);
  const address = typed.trim().toLowerCase();
  const numbered = memberWithNumber(call.browser, typed);
  const [member, another] = numbered
    ? [numbered]
    : call.memory(members).filter(({ profile }) => emailAddress(profile)?.toLowerCase() === address);
  if (another)
    return {
      failure: say([
        "Several members have this address. Enter your membership number.",
        "Plusieurs membres ont cette adresse. Saisissez votre numéro de membre.",
      ]),
    };
  if (member) return { member };
  return {
    failure: address.includes("@")
      ? say(["No member has this e-mail address.", "Aucun membre n'a cette adresse e-mail."])
      : say(["Nobody has this membership number.", "Personne n'a ce numéro de membre."]),
  };
}

/** Who signs in with a form. The phone remembers their number. */
export function takeSignIn(
  call: Call,
  { number, password }: { readonly number?: string; readonly password?: string },
): Found {
  const found = findMember(call, number);
  if (found.member && password === "wrong")
    return {
      failure: inLanguageOf(call)([
        "That password is wrong. Try again.",
        "Ce mot de passe est incorrect. Réessayez.",
      ]),
    };
  if (found.member) call.memory(rememberedNumber).value = found.member.profile.USER_ID ?? "";
  return found;
}

/** The second proof, after a password or before something that only the member may do. */
export function codeFields(call: Call, isCodeWrong: boolean) {
  const say = inLanguageOf(call);
  return html`<p>${say(["We've sent you a code.", "Nous vous avons envoyé un code."])}</p>
    ${refusal(isCodeWrong ? say(["That code is wrong. Try again.", "Ce code est incorrect. Réessayez."]) : undefined)}
    ${field(say(["One-time code", "Code à usage unique"]), { name: "code", autocomplete: "one-time-code", inputmode: "numeric", value: SENT_CODE })}`;
}
