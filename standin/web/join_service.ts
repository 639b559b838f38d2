import { html } from "hono/html";
import { countriesIn } from "../config/countries";
import { stateCodes } from "../config/states";
import type { Call } from "../core/call";
import { Service } from "../core/service";
import { inLanguageOf, type Text } from "../home/local_content";
import { APP_HOST, LOGIN_HOST } from "../hosts";
import { joinMember, memberWithNumber } from "../member/members";
import { friendJoined } from "../member/points_history";
import { hostedPage, inScript, siteAt } from "./hosted_page";
import { field, nameTraits, refusal } from "./page_parts";
import { codeFields, findMember, NUMBER_OR_EMAIL, rememberedNumber } from "./sign_in_form";

/** Joining, and a new password: what people may need before they can sign in. Both lead back to the sign-in that they have come from. */
export const service = new Service();
const site = service.host(LOGIN_HOST);

interface JoinForm {
  readonly title: "MR" | "MS";
  readonly firstName: string;
  readonly lastName: string;
  readonly email: string;
  readonly born: string;
  readonly street: string;
  readonly city: string;
  readonly postcode: string;
  readonly country: string;
  /** Only for countries with states. */
  readonly state?: string;
}

site.get("/join", (call) => {
  const say = inLanguageOf(call);
  return hostedPage(
    call,
    ["Join Pelora", "Rejoindre Pelora"],
    html`<form method="post">
      <label>
        <span>${say(["Title", "Civilité"])}</span>
        <select name="title" required>
          <option></option>
          <option value="MS">${say(["Ms", "Mme"])}</option>
          <option value="MR">${say(["Mr", "M."])}</option>
        </select>
      </label>
      ${field(say(["First name", "Prénom"]), { name: "firstName", autocomplete: "given-name", ...nameTraits(call) })}
      ${field(say(["Last name", "Nom"]), { name: "lastName", autocomplete: "family-name", ...nameTraits(call) })}
      ${field(say(["Date of birth", "Date de naissance"]), { name: "born", autocomplete: "bday", type: "date", isPast: true })}
      ${field(say(["Street and number", "Numéro et rue"]), { name: "street", autocomplete: "address-line1" })}
      ${field(say(["Town", "Ville"]), { name: "city", autocomplete: "address-level2" })}
      ${field(say(["Postcode", "Code postal"]), { name: "postcode", autocomplete: "postal-code", hint: say(["00000 if you have none", "00000 s'il n'y en a pas"]) })}
      <label>
        <span>${say(["Country", "Pays"])}</span>
        <select name="country" autocomplete="country" required>
          <option></option>
          ${countriesIn(call.language).map(({ code, name }) => html`<option value="${code}">${name}</option>`)}
        </select>
      </label>
      <div hidden>
        <label>
          <span>${say(["State", "État"])}</span>
          <select name="state" autocomplete="address-level1" required disabled></select>
        </label>
      </div>
      ${field("E-mail", { name: "email", autocomplete: "email", type: "email" })}
      ${field(say(["Password", "Mot de passe"]), { name: "password", autocomplete: "new-password", type: "password" })}
      <button>${say(["Join", "Rejoindre Pelora"])}</button>
    </form>
    <script>
      const { country, state } = document.forms[0];
      // Whoever comes back to the page finds their country again, but not its states.
      onpageshow = country.onchange = () => {
        const known = ${inScript(stateCodes)}[country.value] ?? [];
        state.replaceChildren(new Option(), ...known.map(({ stateName, stateCode }) => new Option(stateName, stateCode)));
        state.disabled = state.closest("div").hidden = !known.length;
      };
    </script>`,
  );
});

site.post("/join", (call) => {
  const { title, firstName, lastName, email, born, ...home } = call.body<JoinForm>();
  const number = joinMember(call.browser, {
    title,
    name: [firstName.trim(), lastName.trim()],
    email,
    born: new Date(`${born}T12:00`),
    home: [home.country, home.street.trim(), home.city.trim(), home.postcode.trim(), home.state],
  });
  // An invitation names who has sent it.
  memberWithNumber(call.browser, String(call.query.friend))?.movements.unshift(friendJoined(Date.now()));
  return endPage(call, number, ["Welcome to Pelora", "Bienvenue chez Pelora"]);
});

const PASSWORD: Text = ["A new password", "Un nouveau mot de passe"];

site.get("/password", (call) => numberPage(call, call.memory(rememberedNumber).value));

site.post("/password", (call) => {
  const { number = "", code } = call.body<{ number?: string; code?: string }>();
  const say = inLanguageOf(call);
  const { member, failure } = findMember(call, number);
  if (!member) return numberPage(call, number, failure);
  if (code !== undefined && code !== "000000")
    return endPage(call, member.profile.USER_ID ?? "", [
      "Your password has been changed",
      "Votre mot de passe a été modifié",
    ]);
  return hostedPage(
    call,
    PASSWORD,
    html`<form method="post">
        <input type="hidden" name="number" value="${number}" />
        ${codeFields(call, code !== undefined)}
        ${field(say(["New password", "Nouveau mot de passe"]), { name: "password", autocomplete: "new-password", type: "password" })}
        <button>${say(["Save", "Enregistrer"])}</button>
      </form>`,
  );
});

function numberPage(call: Call, number: string, failure?: string) {
  const say = inLanguageOf(call);
  return hostedPage(
    call,
    PASSWORD,
    html`<form method="post">
      ${refusal(failure)}
      ${field(say(NUMBER_OR_EMAIL), { name: "number", autocomplete: "username", value: number })}
      <button>${say(["Send me a code", "Envoyez-moi un code"])}</button>
    </form>`,
  );
}

/** The last page, with the membership number. From here on, the sign-in knows the number. */
function endPage(call: Call, number: string, title: Text) {
  const say = inLanguageOf(call);
  call.memory(rememberedNumber).value = number;
  return hostedPage(
    call,
    title,
    html`<p>${say(["Your membership number is", "Votre numéro de membre est le"])} <b>${number}</b>.</p>
      <p><a href="${signInAddress(call)}">${say(["Sign in", "Se connecter"])}</a></p>`,
  );
}

/**
 * The address of the sign-in that people have come from. It is on this site only, whatever the page's address says. Others, such
 * as those with an invitation, sign in in the app.
 */
function signInAddress(call: Call): string {
  const here = new URL(call.context.req.url);
  const from = new URL(String(call.query.from ?? ""), here);
  return from.origin === here.origin && from.pathname !== here.pathname
    ? from.pathname + from.search
    : siteAt(call, APP_HOST, "/");
}
