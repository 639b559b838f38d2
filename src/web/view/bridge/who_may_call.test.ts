import { expect, test } from "vitest";
import { settings } from "#/core/settings";
import { bridgeHandlers } from "./bridges";
import { mayCall, type OpenedPage, originsForScripts } from "./who_may_call";

const { memberSite: login, paymentSite: pay, webSite: web } = settings;

const plain: OpenedPage = { origin: web, service: undefined };
const payment: OpenedPage = { origin: pay, service: "payment" };
const paymentOnWebSite: OpenedPage = { origin: web, service: "payment" };

/** The handlers that answer a document of this origin, on a page that was opened like this. */
function answersTo(origin: string, opened = plain, isTopDocument = true): readonly string[] {
  const heard = bridgeHandlers.filter(({ callers }) => mayCall(callers, { origin, isTopDocument }, opened));
  return heard.map(({ name }) => name).sort();
}

const forAllListed = ["closeWebview", "openTravelPassFlow", "sendRefxHeaderData", "targetBlankLinks"];
const forAirline = [...forAllListed, "getLoginDetailsData"].sort();
const forMember = [...forAirline, "logout", "sendAccessToken", "verifyMFA"].sort();
const withPayment = (names: readonly string[]) => [...names, "fromPaymentSDK"].sort();

test.each<[string, string, OpenedPage, readonly string[]]>([
  ["the sign-in", login, plain, forMember],
  ["the sign-in on a payment page", login, payment, forMember],
  ["the web site", web, plain, forAirline],
  ["the web site, opened for a payment", web, paymentOnWebSite, withPayment(forAirline)],
  ["the web site on somebody else's payment page", web, payment, forAirline],
  ["the payment provider", pay, payment, withPayment(forAllListed)],
  ["the payment provider after a leap from the web site", pay, paymentOnWebSite, withPayment(forAllListed)],
  ["the payment provider, opened for something else", pay, plain, forAllListed],
])("%s gets what it needs", (_, origin, opened, expected) => {
  // Other features add handlers of their own.
  const known = withPayment(forMember);
  expect(answersTo(origin, opened).filter((name) => known.includes(name))).toEqual(expected);
});

test.each([
  ["a stranger", "http://www.partner.localhost"],
  ["a look-alike", `${login}.thief.example`],
  ["a longer name", login.replace("//", "//not-")],
  ["a sub-domain", login.replace("//", "//files.")],
  ["the domain above", login.replace("login.", "")],
  ["another scheme", login.replace("http:", "https:")],
  ["another port", login.replace(/:\d+$/, ":1")],
  ["a document without an origin", "null"],
  ["nobody", ""],
])("%s gets nothing", (_, origin) => {
  expect(origin).not.toBe(login);
  for (const opened of [plain, payment, { origin, service: "payment" as const }])
    expect(answersTo(origin, opened)).toEqual([]);
});

test("a frame inside of the page gets nothing, whoever it belongs to", () => {
  for (const origin of [login, web, pay]) expect(answersTo(origin, payment, false)).toEqual([]);
  expect(mayCall("everybody", { origin: login, isTopDocument: false }, plain)).toBe(false);
  expect(mayCall("everybody", { origin: "http://www.partner.localhost", isTopDocument: true }, plain)).toBe(
    true,
  );
});

test("a script of the app's own, which may hold the member's token, stays with the airline and the site it is for", () => {
  expect(originsForScripts(web)).toEqual([login, web]);
  expect(originsForScripts(pay)).toEqual([login, web, pay]);
  expect(originsForScripts("http://www.partner.localhost")).toEqual([login, web]);
});
