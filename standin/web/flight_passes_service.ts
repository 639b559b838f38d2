import { randomInt } from "node:crypto";
import { getCookie } from "hono/cookie";
import { html } from "hono/html";
import type { QuilloPassStatus } from "#/member/session/quillo_status";
import { decimalsOf, exchangeRate } from "../booking/fares";
import { currencyOf } from "../config/countries";
import { slot } from "../core/browsers";
import type { Call } from "../core/call";
import { Service } from "../core/service";
import { bearerOf } from "../core/tokens";
import { countryOf, inLanguageOf, type Text } from "../home/local_content";
import { SHOP_HOST, WEB_HOST } from "../hosts";
import { callingMember, memberOf } from "../member/members";
import { cardFields } from "./card_fields";
import { hostedPage, priceIn, siteAt } from "./hosted_page";
import { knownMember } from "./known_member";
import { listOf, refusal, withCalls } from "./page_parts";

interface FlightPass {
  readonly number: string;
  readonly kind: Kind;
}

const kinds = {
  four: ["Four flights in Europe", "Quatre vols en Europe"],
  ten: ["Ten flights in Europe", "Dix vols en Europe"],
} satisfies Record<string, Text>;
type Kind = keyof typeof kinds;

const pounds: Readonly<Record<Kind, number>> = { four: 360, ten: 820 };

/** What a pass costs, in the money of the member's country. */
function priceOf(call: Call, kind: Kind): string {
  const member = knownMember(call);
  const currency = currencyOf(
    (member && memberOf(call.browser, member).profile.homCountry) || countryOf(call),
  );
  const amount = Number((pounds[kind] * exchangeRate("GBP", currency)).toPrecision(2));
  return priceIn(call, currency, amount.toFixed(decimalsOf(currency)));
}

/** The flight passes of members, by the members' ids. */
const flightPasses = slot(
  () =>
    new Map<string, FlightPass[]>([
      [
        "gold",
        [
          { number: "QF 204 118", kind: "four" },
          { number: "QF 311 706", kind: "ten" },
        ],
      ],
    ]),
);

export const service = new Service();
const site = service.host(WEB_HOST);

service.gateway.get(
  "/api/rest/mobileservices/member/travelpass/status",
  async (call): Promise<{ data: QuilloPassStatus }> => {
    const { id } = await callingMember(call);
    const totalActive = call.memory(flightPasses).get(id)?.length ?? 0;
    // The airline can know that there are some passes, but not how many.
    return {
      data:
        id === "platinum" && !totalActive ? { isActive: true } : { isActive: totalActive > 0, totalActive },
    };
  },
);

/** The way to the sale of flight passes. The programme's shop knows no members, so it has the airline's site sell them. */
service
  .host(SHOP_HOST)
  .get("/search", (call) => call.context.redirect(siteAt(call, WEB_HOST, "/flight-passes")));

site.get("/flight-passes", (call) => salesPage(call));

function salesPage(call: Call, failure?: string) {
  const say = inLanguageOf(call);
  const digits = String(randomInt(100_000, 1_000_000));
  return hostedPage(
    call,
    ["Quillo flight passes", "Pass Quillo"],
    html`<form method="post">
        ${refusal(failure)}
        <input type="hidden" name="token" />
        <input type="hidden" name="number" value="QF ${digits.slice(0, 3)} ${digits.slice(3)}" />
        <label>
          <span>${say(["Your pass", "Votre pass"])}</span>
          <select name="kind">
            ${Object.entries(kinds).map(
              ([kind, name]) =>
                html`<option value="${kind}">${say(name)}, ${priceOf(call, kind as Kind)}</option>`,
            )}
          </select>
        </label>
        ${cardFields(call)}
        <button>${say(["Buy", "Acheter"])}</button>
      </form>
      <script>
        const [form] = document.forms;
        form.onsubmit = async (event) => {
          event.preventDefault();
          form.token.value = JSON.parse(await appWebView.callHandler("getLoginDetailsData")).token;
          form.submit();
        };
      </script>`,
  );
}

/** Sells a flight pass. A form that is sent twice buys one. */
site.post("/flight-passes", (call) => {
  const { token = "", number = "", ...chosen } = call.body<Readonly<Record<string, string | undefined>>>();
  const kind = chosen.kind === "ten" ? "ten" : "four";
  const say = inLanguageOf(call);
  const member = bearerOf(call.browser, `Bearer ${token}`, "member");
  if (!member) return salesPage(call, say(["Sign in first, please.", "Veuillez d'abord vous connecter."]));
  const all = call.memory(flightPasses);
  const others = (all.get(member) ?? []).filter((pass) => pass.number !== number);
  all.set(member, [...others, { number, kind }]);
  return hostedPage(
    call,
    ["Thank you", "Merci"],
    html`${listOf(call, [[number, kinds[kind]]])}
      <p>${say(["Your pass is in My Pelora now.", "Votre pass est maintenant dans Mon Pelora."])}</p>`,
  );
});

/** The page to book with a flight pass. The app names the member by a cookie. */
site.get("/zqapp/hq/en/travelpass.html", (call) => {
  const say = inLanguageOf(call);
  const member = bearerOf(call.browser, `Bearer ${getCookie(call.context, "vuzududu")}`, "member") ?? "";
  const passes = call.memory(flightPasses).get(member) ?? [];
  return hostedPage(
    call,
    ["Book with your pass", "Réserver avec votre pass"],
    html`${listOf(
      call,
      passes.map(({ number, kind }) => [number, kinds[kind]]),
    )}
      <p>${withCalls(
        say([
          "Call us with the number of your pass, and we book your flight at once: +44 20 7946 0142",
          "Appelez-nous avec le numéro de votre pass, et nous réservons votre vol aussitôt : +44 20 7946 0142",
        ]),
      )}</p>`,
  );
});
