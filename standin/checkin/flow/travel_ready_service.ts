import { randomUUID } from "node:crypto";
import { html } from "hono/html";
import { type Browser, slot } from "../../core/browsers";
import type { Call } from "../../core/call";
import { noContent, Service } from "../../core/service";
import { inLanguageOf } from "../../home/local_content";
import { PAY_HOST, TRAVEL_HOST } from "../../hosts";
import { forTests, hostedPage, inScript, siteAt } from "../../web/hosted_page";
import { checkInOf } from "../check_ins";
import { savedSectionsOf } from "../forms/questions";
import { passportOf } from "./passports";
import { travelReadyResults } from "./travel_ready_results";

export const service = new Service();

type Fields = Readonly<Record<string, string>>;

/** What the app has sent with each check. */
const checks = slot(() => new Map<string, Fields>());

/** The booking's web host takes the fields, and leads on to whoever checks documents. */
service.host(PAY_HOST).post("/api/check-in/travel-ready", (call) => {
  const id = randomUUID();
  call.memory(checks).set(id, call.body<Fields>());
  return call.context.redirect(siteAt(call, TRAVEL_HOST, `/check/${id}`), 303);
});

const site = service.host(TRAVEL_HOST);

/** Beside the usual one, a button for each way in which a check can end. */
site.get("/check/:id", (call) => {
  const fields = fieldsOf(call, call.param("id"));
  const results = travelReadyResults("product[productId]" in fields ? "visa" : "passport");
  const buttonFor = (result: string, label = result) =>
    html`<p><button onclick="${`tell(${JSON.stringify(result)})`}">${label}</button></p>`;
  const [usual = "", ...others] = Object.keys(results);
  const say = inLanguageOf(call);
  return hostedPage(
    call,
    ["Check your documents", "Contrôle de vos documents"],
    html`<p>${say([
      "We compare your document with what your destination asks for.",
      "Nous comparons votre document avec ce que demande votre destination.",
    ])}</p>
      ${buttonFor(usual, say(["Start the check", "Commencer le contrôle"]))}
      ${forTests(
        call,
        html`${others.map((result) => buttonFor(result))}
          <dl>${Object.entries(fields).map(([name, value]) => html`<dt>${name}</dt><dd>${value}</dd>`)}</dl>`,
      )}
      <script>
        const results = ${inScript(results)};
        async function tell(label) {
          if (label === "Start the check") await fetch(location.pathname + "/passed", { method: "POST" });
          await callApp("trhCallback", results[label]);
        }
      </script>`,
  );
});

site.post("/check/:id/passed", (call) => {
  const fields = fieldsOf(call, call.param("id"));
  const { "booking[reference]": reference = "", "traveler[travelerId]": traveler = "" } = fields;
  if ("product[productId]" in fields) storeVisa(call.browser, reference, traveler);
  else storePassport(call.browser, reference, traveler);
  return noContent();
});

const fieldsOf = (call: Call, id: string): Fields => call.memory(checks).get(id) ?? {};

const sectionsOf = (browser: Browser, reference: string, traveler: string) =>
  savedSectionsOf(checkInOf(browser, reference), traveler);

/** A passport also tells who somebody is. What isn't in it, people are asked for. */
function storePassport(browser: Browser, reference: string, traveler: string): void {
  const { gender, birthDate, nationalityCode, ...document } = passportOf(browser, reference, traveler);
  const saved = sectionsOf(browser, reference, traveler);
  saved.set("nationalityInformation", { nationalityCode });
  saved.set("personalDetails", { gender, birthDate });
  const inputSource = { entryMethod: "SWIPED" };
  saved.set("travelDocument", {
    ...document,
    issuanceCountryCode: nationalityCode,
    nationalityCode,
    inputSource,
  });
}

function storeVisa(browser: Browser, reference: string, traveler: string): void {
  const { number, expiryDate, nationalityCode } = passportOf(browser, reference, traveler);
  const document = { number, expiryDate, issuanceCountryCode: nationalityCode };
  sectionsOf(browser, reference, traveler).set("visaInformation", document);
}
