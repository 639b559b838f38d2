import { beforeEach, expect, test, vi } from "vitest";
import { type FrameLocator, page, userEvent } from "vitest/browser";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { pinnedCertificates } from "#/core/http/certificate_pins";
import { memberTokens } from "#/core/http/member_tokens";
import { settings } from "#/core/settings";
import { completeLogin } from "#/member/session/complete_login";
import { logout } from "#/member/session/logout";
import { SessionManager } from "#/member/session/session_manager";
import { browserPermissions } from "#/platform/device_permissions";
import { frameWebViews } from "#/platform/web_view_frames";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, emptyPages, startAt } from "#/toolkit/testing";
import { desk } from "#standin/core/desk_client";
// The page's code is loaded here, or the first test would have to wait for it.
import "./login_page";
import { forgetMemberOnSites, removeUnusedSiteCookies } from "./site_cookies";
import siteCookiesStep from "./site_cookies_step";
import { hostedPage } from "./testing";
import ownTexts from "./web_view_built_in_texts";
import { WebViewCtrl } from "./web_view_ctrl";
import { type WebViewArguments, webViewRoutes } from "./web_view_routes";

const frames = () => document.querySelectorAll("iframe");

/** What the hosted page shows. */
const hosted = () => page.frameLocator(page.elementLocator(frames()[0] as HTMLElement));

/** Opens a hosted page, and waits until people can use it. */
async function openPage(args: WebViewArguments): Promise<{ closed: Promise<unknown> }> {
  const closed = appNavigator.open("/webview", args);
  await arrivedAt("/first", "/webview");
  await loaded();
  return { closed };
}

const loaded = () => vi.waitFor(() => expect(document.querySelector("[role=status]")).toBeNull());

const pagesOpened = async () =>
  (await desk.log())
    .filter(({ path }) => !path.startsWith("/airline/"))
    .map(({ method, body }) => [method, body]);

const links: WebViewArguments = {
  url: `${settings.webSite}/links`,
  title: "Links",
  enableLegacyBridge: true,
};
const payment: WebViewArguments = {
  url: `${settings.paymentSite}/booking/ORDER1/payment`,
  bridgeScripts: [resolveResourcePath("paymentBridge.js")],
  injectJSOnLoadStop: true,
  isBookingFlow: true,
};

async function signInOn(sign: FrameLocator): Promise<void> {
  await sign.getByLabelText("Password").fill("right");
  await sign.getByText("Continue").click();
  await sign.getByLabelText("One-time code").fill("123456");
  await sign.getByRole("button", { name: "Sign in" }).click();
}

const start = () => startAt("/first", [...emptyPages("/first"), ...webViewRoutes]);

beforeEach(async () => {
  await start();
});

test("a guest signs in on the hosted page, after a wrong password", async () => {
  const closed = appNavigator.open("/login");
  await arrivedAt("/first", "/login");
  await loaded();
  await hosted().getByLabelText("Password").fill("wrong");
  await hosted().getByText("Continue").click();
  await hosted().getByText("That password is wrong").click();
  await signInOn(hosted());
  await closed;
  expect(SessionManager.profile.firstName).toBe("Imogen");
  await vi.waitFor(() => expect(frames()).toHaveLength(0));
});

test.each(["ZQ 800 377 120", "Tom.Okafor@example.com "])("members sign in as %s", async (typed) => {
  const closed = appNavigator.open("/login");
  const sign = await hostedPage();
  await sign.getByLabelText("Membership number").fill(typed);
  await signInOn(sign);
  await closed;
  expect(SessionManager.profile.firstName).toBe("Tom");
});

test("somebody who isn't a member yet joins on the hosted page, and is signed in", async () => {
  const closed = appNavigator.open("/login");
  await arrivedAt("/first", "/login");
  await loaded();
  await hosted().getByText("Join Pelora").click();
  for (const [field, text] of [
    ["First name", "Nora"],
    ["Last name", "Quist"],
    ["Date of birth", "1994-02-11"],
    ["Street and number", "7 Lime Walk"],
    ["Town", "Oxford"],
    ["Postcode", "OX3 7AB"],
    ["E-mail", "nora@example.com"],
    ["Password", "a new one"],
  ] as const)
    await hosted().getByLabelText(field).fill(text);
  await hosted().getByLabelText("Title").selectOptions("Ms");
  await hosted().getByLabelText("Country").selectOptions("United Kingdom");
  await hosted().getByRole("button", { name: "Join" }).click();
  await hosted().getByRole("link", { name: "Sign in" }).click();
  await signInOn(hosted());
  await closed;
  const { profile } = SessionManager;
  expect(profile).toMatchObject({ firstName: "Nora", birthDate: "199402110000", homCity: "Oxford" });
  // Fields that people haven't filled in hold nothing of anybody else.
  expect([profile.nationality, profile.cellPhoneNumber, profile.award]).toEqual([null, null, "0"]);
});

test("after a sign-out, the sign-in page that knew the member asks the next one for a password", async () => {
  siteCookiesStep.run();
  const signIn = async () => {
    await vi.waitFor(() => expect(frames()).toHaveLength(0));
    const closed = appNavigator.open("/login");
    await signInOn(await hostedPage());
    await closed;
  };
  await signIn();
  // The sign-in page does know them.
  await appNavigator.open("/login");
  await logout();
  await signIn();
});

test("whoever leaves after the code was right isn't signed in later", async () => {
  const closed = appNavigator.open("/login");
  await arrivedAt("/first", "/login");
  await loaded();
  const release = await desk.hold({ path: "/VTX-Auth/membership", once: true });
  await signInOn(hosted());
  await vi.waitFor(async () => expect((await desk.log())[0]).toMatchObject({ status: null }));
  await page.getByRole("button", { name: /^close/ }).click();
  await closed;
  await vi.waitFor(() => expect(frames()).toHaveLength(0));
  await release();
  await vi.waitFor(async () => expect((await desk.log())[0]).toMatchObject({ status: 200 }));
  // Whoever has the phone next is somebody else.
  void appNavigator.open("/login");
  await (await hostedPage()).getByLabelText("Password").fill("theirs");
  expect(memberTokens.auth).toBeUndefined();
});

test("a start has hosted pages forget the member whose sign-out the app's end has cut short", async () => {
  const closed = appNavigator.open("/login");
  await signInOn(await hostedPage());
  await closed;
  await vi.waitFor(() => expect(frames()).toHaveLength(0));
  // A sign-out begins by this, and the app has closed before anybody could hear of it.
  await memberTokens.signOut();
  siteCookiesStep.run();
  await start();
  await expect.poll(() => cookieStore.get("signedIn")).toBeNull();
});

test("a payment page goes on when its member's session ends, and the sites forget them once it has closed", async () => {
  siteCookiesStep.run();
  await completeLogin(await desk.memberTokens());
  void appNavigator.open("/webview", { url: `${settings.paymentSite}/booking/BILL/payment` });
  await hostedPage();
  await cookieStore.set({ name: "bank", value: "1", domain: settings.siteCookieDomain.replace(/^\./, "") });
  await logout();
  // This call ends once it is noted that the sites have to forget the member.
  await forgetMemberOnSites();
  expect(await cookieStore.get("bank")).not.toBeNull();
  // Only the site on which others sign in above it forgets the member at once.
  await cookieStore.set({
    name: "signedIn",
    value: "1",
    domain: settings.siteCookieDomain.replace(/^\./, ""),
  });
  void appNavigator.open("/login");
  await expect.poll(() => cookieStore.get("signedIn")).toBeNull();
  expect(await cookieStore.get("bank")).not.toBeNull();
  for (const opened of appNavigator.stack.pages.slice(-2)) opened.close();
  await expect.poll(() => cookieStore.get("bank")).toBeNull();
});

test("a sign-in that fails in the end says why, and begins again", async () => {
  void appNavigator.open("/login");
  await arrivedAt("/first", "/login");
  await loaded();
  await desk.arrange({ path: "/VTX-Auth/membership", status: 500 });
  await signInOn(hosted());
  await expect.element(page.getByRole("dialog")).toHaveTextContent("(-9999)");
});

test("a sign-in that the provider refused begins again on the same page", async () => {
  const closed = appNavigator.open("/login");
  await arrivedAt("/first", "/login");
  await loaded();
  await hosted().getByLabelText("This time it").selectOptions("brings an OAuth error");
  for (const ending of ["begins again", "signs in"]) {
    await hosted().getByLabelText("Password").fill(ending);
    await hosted().getByText("Continue").click();
    await hosted().getByLabelText("One-time code").fill("123456");
    await hosted().getByRole("button", { name: "Sign in" }).click();
  }
  await closed;
  expect(SessionManager.profile.firstName).toBe("Imogen");
});

/**
 * A script that runs first in each document, and tells this test whatever arrives there, also what was meant for another one.
 */
const TELL = `
  const tell = (answer) => parent.postMessage({ title: document.title, answer }, "*");
  addEventListener("message", ({ data }) => tell(data));
`;

test("an answer reaches only the document that has asked", async () => {
  await completeLogin(await desk.memberTokens({ member: "gold" }));
  const told: { title: string; answer: string }[] = [];
  const listen = ({ data }: MessageEvent) => void (data.title && told.push(data));
  window.addEventListener("message", listen);
  await openPage({ ...links, scripts: [TELL] });
  const ask = 'appWebView.callHandler("getLoginDetailsData").then(tell);';
  await runInPage(ask);
  await vi.waitFor(() =>
    expect(told).toEqual([{ title: "Links", answer: expect.stringContaining("imogen") }]),
  );

  await desk.clearLog();
  const release = await desk.hold({ path: "*/AESencryption", once: true });
  await runInPage(`${ask} setTimeout(() => location.assign("/links/second"), 100);`);
  await hosted().getByText("The second page").click();
  await release();
  // This answer is asked for later, and comes after the one that has nobody to go to.
  await runInPage('appWebView.callHandler("getLoginDetailsData").then(() => tell("here"));');
  await vi.waitFor(() => expect(told.at(-1)?.answer).toBe("here"));
  expect(told.slice(1)).toEqual([{ title: "The second page", answer: "here" }]);
  window.removeEventListener("message", listen);
});

const runInPage = (script: string) =>
  frameWebViews.evaluate({ view: frameWebViews.names[0] as string, script });

test("each page is asked for once, also a posted one, and its cookies go with the last page", async () => {
  await openPage({ ...links, cookieToken: "secret" });
  expect((await cookieStore.get("vuzududu"))?.value).toBe("secret");
  const posted = { ...payment, method: "POST", requestBody: "a=1&b=2" } as const;
  const second = appNavigator.open("/webview", posted, { again: true });
  await arrivedAt("/first", "/webview", "/webview");
  await loaded();
  expect(await pagesOpened()).toEqual([
    ["POST", { a: "1", b: "2" }],
    ["GET", null],
  ]);
  appNavigator.close();
  await second;
  expect(await cookieStore.get("vuzududu")).not.toBeNull();
  appNavigator.close();
  await vi.waitFor(async () => expect(await cookieStore.get("vuzududu")).toBeNull());
  expect(frames()).toHaveLength(0);
});

test("a start removes what a page has left on the airline's sites, unless one is open by then", async () => {
  const token = { name: "vuzududu", value: "secret", domain: "talvora.localhost" };
  await cookieStore.set(token);
  siteCookiesStep.run();
  await start();
  await expect.poll(() => cookieStore.get("vuzududu")).toBeNull();
  await openPage({ ...links, cookieToken: "secret" });
  await removeUnusedSiteCookies();
  expect(await cookieStore.get("vuzududu")).not.toBeNull();
});

test("a page opens although one of its cookies is refused", async () => {
  await openPage({ ...links, cookieToken: "not; allowed", bookingSessionToken: "kept" });
  expect(await pagesOpened()).toHaveLength(1);
  expect((await cookieStore.get("bookingSessionToken"))?.value).toBe("kept");
});

test("a page that couldn't be reached lies under a message until a new try has succeeded", async () => {
  await openPage(links);
  const retry = page.getByRole("button", { name: "Try again" });
  await raise("onLoadError", { type: "-1", description: "net::ERR_NETWORK_CHANGED" });
  await retry.click();
  await vi.waitFor(() => expect(retry.elements()).toHaveLength(0));
  await expect.poll(pagesOpened).toHaveLength(2);
});

/** Opens a page of which nothing comes. Answers how to let it come. */
async function openSilentPage(): Promise<() => Promise<unknown>> {
  const release = await desk.hold({ path: "/www.talvora.localhost/links", once: true });
  void appNavigator.open("/webview", links);
  await hostedPage();
  return release;
}

/** Half a minute passes in a moment. */
function hurryWaits(): void {
  const { setTimeout } = window;
  vi.spyOn(window, "setTimeout").mockImplementation(((run: () => void, wait = 0) =>
    setTimeout(run, wait < 20_000 ? wait : wait / 50)) as typeof setTimeout);
}

test("a page that never answers can be tried again after half a minute, and comes all the same if it does", async () => {
  hurryWaits();
  const release = await openSilentPage();
  const retry = page.getByRole("button", { name: "Try again" });
  await expect.element(retry).toBeVisible();
  await release();
  await hosted().getByLabelText("A form").hover();
  await expect.element(retry).not.toBeInTheDocument();
});

test("a payment page of which a part never comes can be used after half a minute, and the app hears how it ends", async () => {
  const { closed } = await openPage(payment);
  hurryWaits();
  void raise("onLoadStart", { url: payment.url ?? "" });
  await vi.waitFor(() => expect(document.querySelector("[role=status]")).not.toBeNull());
  await loaded();
  await hosted().getByRole("button", { name: "Pay", exact: true }).click();
  expect(await closed).toMatchObject({ status: true });
});

test("a form that gets no answer isn't sent again by waiting, and its page stays", async () => {
  await openPage({ url: `${settings.webSite}/survey`, enableLegacyBridge: true });
  for (const name of ["What did you like?", "What should we do better?"])
    await hosted().getByLabelText(name).fill("Tea");
  const sent = { path: "/www.talvora.localhost/survey", method: "POST" };
  await desk.arrange({ ...sent, noAnswer: "silent" });
  hurryWaits();
  await hosted().getByRole("button", { name: "Send" }).click();
  await expect.poll(pagesOpened).toHaveLength(2);
  await new Promise((done) => setTimeout(done, 1500));
  expect(page.getByRole("button", { name: "Try again" }).elements()).toHaveLength(0);
  expect((await pagesOpened()).filter(([method]) => method === "POST")).toHaveLength(1);
});

test("whoever gets no answer to a form gets its page back, also one that the app itself has opened by a form", async () => {
  const url = `${settings.webSite}/manage-booking/retrieve`;
  await openPage({ url, method: "POST", requestBody: "recLoc=NONE00&lastName=Ashworth" });
  const sent = { path: "/www.talvora.localhost/manage-booking/retrieve", method: "POST" };
  await desk.arrange({ ...sent, noAnswer: "lost", once: true });
  for (const field of ["Booking reference", "Last name"]) await hosted().getByLabelText(field).fill("Other");
  await hosted().getByRole("button", { name: "Find my booking" }).click();
  await page.getByRole("button", { name: "Try again" }).click();
  await hosted().getByText("NONE00, Ashworth").hover();
});

test("a link that is a file and no page leaves no empty page behind", async () => {
  await openSilentPage();
  void raise("onDownload", { url: `${partner}/rules`, fileName: "rules.pdf" });
  await page.getByRole("button", { name: ownTexts.en_GB.webview_download_refuse }).click();
  await arrivedAt("/first");
});

test("a page that leads to an address without encryption comes to the secure one: phones open no other", async () => {
  await openPage(links);
  const insecure = { url: "http://www.talvora.example/fares?a=1", method: "GET" } as const;
  const secure = { follow: true, url: "https://www.talvora.example/fares?a=1", headers: {} };
  expect(await raise("onNavigation", insecure)).toEqual(secure);
  // A server without a secure one leads back for ever.
  await vi.waitFor(async () => expect(await raise("onNavigation", insecure)).toEqual({ follow: false }), {
    interval: 1,
  });
  await expect.element(page.getByRole("button", { name: "Try again" })).toBeVisible();
  // At a desk, nothing is encrypted.
  const atDesk = { url: `${settings.webSite}/fares`, method: "GET" } as const;
  expect(await raise("onNavigation", atDesk)).toMatchObject({ url: atDesk.url });
});

test("what a server says to machines in place of a page is nothing that people read", async () => {
  const fares = { path: "/www.talvora.localhost/fares" };
  await desk.arrange({ ...fares, status: 503 });
  await openPage({ url: `${settings.webSite}/fares` });
  const retry = page.getByRole("button", { name: "Try again" });
  await expect.element(retry).toBeVisible();
  await desk.arrange(fares);
  await retry.click();
  await vi.waitFor(() => expect(retry.elements()).toHaveLength(0));
});

test("a payment that can't be reached is tried again on the same page", async () => {
  await desk.switch({ offline: true });
  const { closed } = await openPage(payment);
  const retry = page.getByRole("button", { name: "booking_retry_payment" });
  await expect.element(retry).toBeVisible();
  await desk.switch({ offline: false });
  await retry.click();
  await hosted().getByRole("button", { name: "Pay", exact: true }).click();
  expect(await closed).toMatchObject({ status: true });
});

test("a page that never came closes without a question", async () => {
  await desk.switch({ offline: true });
  const { closed } = await openPage(links);
  await page.getByRole("button", { name: /^close/ }).click();
  await closed;
  await arrivedAt("/first");
});

const partner = settings.webSite.replace("//www.talvora.", "//www.partner.");
const heading = () => page.getByRole("heading", { level: 1 });

test("a stranger's page never stands under the opener's title, whatever has led there", async () => {
  await openPage({ ...links, url: `${settings.webSite}/links/away`, title: "Your refund" });
  await expect.element(heading()).toHaveTextContent(ownTexts.en_GB.webview_other_site);
  appNavigator.close();
  await openPage(links);
  await expect.element(heading()).toHaveTextContent("Links");
  expect(frames()[0]?.getAttribute("aria-labelledby")).toBe(frames()[0]?.parentElement?.id);
  await hosted().getByText("A way to somebody else").click();
  await expect.element(heading()).toHaveTextContent(ownTexts.en_GB.webview_other_site);
  await loaded();
  // A phone knows where it is.
  for (const [address, name] of [
    [`${partner}/`, new URL(partner).host],
    [`blob:${partner}/7`, new URL(partner).host],
    ["https://www.talvora.example@thief.example/", "thief.example"],
    ["https://www.talvora.localhost.sign-in.thief.example/", "…ocalhost.sign-in.thief.example"],
    [links.url, "Links"],
  ] as const) {
    await raise("onAddressChange", { url: address ?? "", historyIndex: 1 });
    await expect.element(heading()).toHaveTextContent(name);
  }
});

test("somebody else's page that offers a file again and again lets people go", async () => {
  const { closed } = await openPage({ ...links, url: `${partner}/captive` });
  const refuse = page.getByRole("button", { name: ownTexts.en_GB.webview_download_refuse });
  await expect.element(refuse).toBeVisible();
  // Whatever the page does at this moment may cost people a tap.
  const refuseAgain = () => {
    for (const each of refuse.elements()) (each as HTMLElement).click();
    return refuse.elements().length;
  };
  await expect.poll(refuseAgain).toBe(0);
  await hosted()
    .getByText(/Offered \d\d/)
    .hover();
  expect(refuse.elements()).toHaveLength(0);
  await page.getByRole("button", { name: /^close/ }).click();
  await closed;
});

/** What people type in a frame reaches the app a moment later. */
const hasHeardEntries = () =>
  vi.waitFor(() => expect(appNavigator.stack.pages.at(-1)?.scope.find(WebViewCtrl).hasEntries).toBe(true));

/** Waits until the app hears what people type. To be called before a page opens: nobody types as soon as it has come. */
function watchForEntries(): () => Promise<void> {
  const evaluate = vi.spyOn(frameWebViews, "evaluate").mockClear();
  const listener = expect.objectContaining({ script: expect.stringContaining("noteEntries") });
  return () => vi.waitFor(() => expect(evaluate).toHaveBeenCalledWith(listener));
}

test("people are asked before they lose what they have entered, and not once it has been sent", async () => {
  const close = page.getByRole("button", { name: /^close/ });
  const field = () => hosted().getByLabelText("A form");
  const sent = await openPage(links);
  await field().fill("Ada Marsh");
  await hosted().getByText("Send", { exact: true }).click();
  await hosted().getByText("Back to the links").hover();
  await loaded();
  await close.click();
  await sent.closed;

  const hearsEntries = watchForEntries();
  const { closed } = await openPage(links);
  await hearsEntries();
  await field().fill("Ada Marsh");
  await hasHeardEntries();
  await close.click();
  await page.getByRole("button", { name: "alert_positive" }).click();
  await closed;
});

test("the ways back ask before a page goes with what people have entered, and once only", async () => {
  const hearsFirst = watchForEntries();
  await openPage({ ...links, url: `${settings.webSite}/links/second` });
  await hearsFirst();
  const hearsEntries = watchForEntries();
  await hosted().getByText("Back to the links").click();
  const field = () => hosted().getByLabelText("A form");
  await field().hover();
  await loaded();
  await hearsEntries();
  await field().fill("Ada Marsh");
  await hasHeardEntries();
  appNavigator.back();
  await page.getByRole("button", { name: "alert_negative" }).click();
  await field().hover();
  await page.getByRole("button", { name: /^go back/ }).click();
  await page.getByRole("button", { name: "alert_positive" }).click();
  await hosted().getByText("Back to the links").hover();
  await arrivedAt("/first", "/webview");
});

test("whoever has sent a question in the chat closes it unasked, but not with the next one half written", async () => {
  const question = () => hosted().getByLabelText("Your question");
  const hearsEntries = watchForEntries();
  const { closed } = await openPage({ url: `${settings.webSite}/chat`, title: "Chat" });
  await hearsEntries();
  await question().fill("When does check-in open?");
  await hosted().getByRole("button", { name: "Send" }).click();
  await hosted()
    .getByText(/^Check-in opens 48 hours/)
    .hover();
  await question().fill("And");
  await hasHeardEntries();
  const close = page.getByRole("button", { name: /^close/ });
  await close.click();
  await page.getByRole("button", { name: "alert_negative" }).click();
  await hosted().getByRole("button", { name: "Send" }).click();
  await hosted()
    .getByText(/^My colleagues/)
    .hover();
  await close.click();
  await closed;
});

test.each([
  ["a switch of its own", '<b role="switch" aria-checked="false" title="Own">Window seat</b>'],
  ["a field that it writes into itself", '<input title="Own" onbeforeinput="return false" />'],
  ["a frame", '<iframe title="Own"></iframe>'],
])("people are also asked when a page has %s", async (_, field) => {
  const hearsEntries = watchForEntries();
  const { closed } = await openPage(links);
  await hearsEntries();
  await runInPage(`document.body.insertAdjacentHTML("afterbegin", ${JSON.stringify(field)})`);
  await hosted().getByRole("heading").click();
  await hosted().getByTitle("Own").click();
  await userEvent.keyboard("1");
  await page.getByRole("button", { name: /^close/ }).click();
  await page.getByRole("button", { name: "alert_positive" }).click();
  await closed;
});

test("a payment never begins on a site that couldn't tell the app how it ended", async () => {
  const reported = vi.spyOn(window, "reportError").mockImplementation(() => {});
  expect(
    await appNavigator.open("/webview", { ...payment, url: "http://www.partner.localhost/calls" }),
  ).toBeUndefined();
  expect(reported).toHaveBeenCalledOnce();
  reported.mockRestore();
  expect(await pagesOpened()).toEqual([]);
  await arrivedAt("/first");
});

test("leaving a payment asks first, and at the end of its countdown only the page itself can close", async () => {
  const { closed } = await openPage(payment);
  await page.getByRole("button", { name: /^close/ }).click();
  await page.getByRole("dialog").getByRole("button", { name: "booking_cancel" }).click();
  await hosted().getByText("The countdown ends").click();
  await expect.element(page.getByRole("button", { name: /^close/ })).not.toBeInTheDocument();
  appNavigator.back();
  await hosted().getByRole("button", { name: "Pay", exact: true }).click();
  expect(await closed).toMatchObject({ status: true, paymentAmount: "418.60" });
});

test("a payment that goes through takes along the question whether to leave it", async () => {
  const { closed } = await openPage(payment);
  await page.getByRole("button", { name: /^close/ }).click();
  await expect.element(page.getByRole("dialog")).toBeVisible();
  await runInPage('tell("Pay")');
  expect(await closed).toMatchObject({ status: true });
  await arrivedAt("/first");
  expect(page.getByRole("dialog").elements()).toHaveLength(0);
});

test.each([
  [undefined, "Save my contact details", true],
  ["verify", "Save my contact details", false],
  ["verify", "It's me", true],
  [undefined, "Not now", false],
  ["verify", "Sign out", false],
] as const)('an opener that accepts %s takes "%s" for %s', async (accepts, button, expected) => {
  await completeLogin(await desk.memberTokens({ member: "gold" }));
  const url = `${settings.memberSite}/VTX-NOAUTH/dpappverify`;
  const { closed } = await openPage({ url, enableLegacyBridge: true, accepts });
  await hosted().getByText(button).click();
  expect(await closed).toBe(expected);
});

test("members save the number that they have typed, and nothing else changes", async () => {
  const tokens = await desk.memberTokens({ member: "gold" });
  await completeLogin(tokens);
  const { perEmailAddress } = SessionManager.profile;
  const url = `${settings.memberSite}/VTX-NOAUTH/dpAppUpdateContact?token=${tokens.access_token}`;
  const { closed } = await openPage({ url, enableLegacyBridge: true, accepts: "update" });
  await hosted().getByLabelText("Mobile number").fill("07700 900555");
  await hosted().getByRole("button", { name: "Save my contact details" }).click();
  expect(await closed).toBe(true);
  expect(SessionManager.profile).toMatchObject({ perEmailAddress, cellPhoneNumber: "7700900555" });
});

test("members sign in with the address that they have changed", async () => {
  const tokens = await desk.memberTokens({ member: "blue" });
  await completeLogin(tokens);
  const url = `${settings.memberSite}/VTX-NOAUTH/dpAppUpdateContact?token=${tokens.access_token}`;
  const { closed } = await openPage({ url, enableLegacyBridge: true, accepts: "update" });
  await hosted().getByLabelText("E-mail").fill("tom@example.org");
  await hosted().getByRole("button", { name: "Save my contact details" }).click();
  await closed;
  await logout();
  await vi.waitFor(() => expect(frames()).toHaveLength(0));
  const signedIn = appNavigator.open("/login");
  const sign = await hostedPage();
  await sign.getByLabelText("Membership number").fill("tom@example.org");
  await signInOn(sign);
  await signedIn;
  expect(SessionManager.profile).toMatchObject({ firstName: "Tom", perEmailAddress: "tom@example.org" });
});

test("members who come back to a form find what they have sent, with its files", async () => {
  const form = { url: `${settings.webSite}/companion-nomination`, enableLegacyBridge: true };
  const signedIn = appNavigator.open("/login");
  await signInOn(await hostedPage());
  await signedIn;
  await vi.waitFor(() => expect(frames()).toHaveLength(0));

  const { closed } = await openPage(form);
  await hosted().getByLabelText("Name").fill("Tom Hale");
  await hosted()
    .getByLabelText("Marriage certificate")
    .upload(new File(["I do"], "wedding.pdf"));
  await hosted()
    .getByLabelText("Passport")
    .upload(new File(["Tom"], "passport.pdf"));
  await hosted().getByRole("button", { name: "Send" }).click();
  await hosted().getByText("Your nomination has arrived").hover();
  await page.getByRole("button", { name: /^close/ }).click();
  await closed;

  await openPage(form);
  await hosted().getByText("wedding.pdf, passport.pdf").hover();
});

/** Answers a survey on its hosted page while something is wrong with the network, and then tries again. */
async function answerSurvey(
  breakNetwork: () => Promise<unknown>,
  mend?: () => Promise<unknown>,
): Promise<void> {
  await openPage({ url: `${settings.webSite}/survey`, enableLegacyBridge: true });
  for (const name of ["What did you like?", "What should we do better?"])
    await hosted().getByLabelText(name).fill("Tea");
  await breakNetwork();
  await hosted().getByRole("button", { name: "Send" }).click();
  const retry = page.getByRole("button", { name: "Try again" });
  await expect.element(retry).toBeVisible();
  await mend?.();
  await retry.click();
}

test("a form whose answer gets lost is there again, and isn't sent twice", async () => {
  const sent = { path: "/www.talvora.localhost/survey", method: "POST" };
  await answerSurvey(() => desk.arrange({ ...sent, noAnswer: "lost", once: true }));
  await hosted().getByRole("button", { name: "Send" }).hover();
  const calls = (await desk.log()).filter(({ path, method }) => path === sent.path && method === sent.method);
  expect(calls).toHaveLength(1);
});

test("a form that was sent without a network arrives by another try, as people have filled it in", async () => {
  await answerSurvey(
    () => desk.switch({ offline: true }),
    () => desk.switch({ offline: false }),
  );
  await hosted().getByText("Your answers have arrived").hover();
});

const raise = (...[event, detail]: Parameters<ReturnType<typeof frameWebViews.raise>>) =>
  frameWebViews.raise(frameWebViews.names[0] as string)(event, detail);

test.each<[WebViewArguments, number, boolean]>([
  [{}, 0, false],
  [{}, 1, true],
  [{ skipFirstHistory: true }, 1, false],
  [{ skipFirstHistory: true }, 2, true],
  [{ isBookingFlow: true }, 0, true],
  [{ disableBackButton: true }, 1, false],
])("with %j, the page at place %i has a back button: %s", async (args, historyIndex, expected) => {
  await openPage({ ...links, ...args });
  await raise("onAddressChange", { url: links.url ?? "", historyIndex });
  expect(page.getByRole("button", { name: /go back/ }).elements()).toHaveLength(expected ? 1 : 0);
});

test("whoever closes the payment page of a booking on hold loses nothing, and isn't asked", async () => {
  const { closed } = await openPage({ ...links, isBookingFlow: true, keepsBooking: true });
  await page.getByRole("button", { name: /^close/ }).click();
  expect(await closed).toBeUndefined();
});

test("a refused certificate closes the page, once people have read why", async () => {
  const { closed } = await openPage(links);
  await Promise.all([raise("onCertificateRefused"), raise("onCertificateRefused")]);
  await page.getByRole("button", { name: "webview_ssl_dialog_button" }).click();
  await closed;
  await arrivedAt("/first");
  expect(page.getByRole("dialog").elements()).toHaveLength(0);
});

test("a page with somebody else's certificate is told nothing", async () => {
  await completeLogin(await desk.memberTokens({ member: "gold" }));
  const pin = { cert: btoa("the airline's"), expiry: "2999-01-01T00:00:00Z" };
  const call = { handler: "getLoginDetailsData", args: [], origin: settings.webSite, isTopDocument: true };
  const ask = async () => {
    await openPage(links);
    return raise("onCall", call);
  };
  expect(await ask()).toContain("imogen");
  appNavigator.close();
  await arrivedAt("/first");
  pinnedCertificates.table = { web: { "www.talvora.localhost": [pin] } };
  frameWebViews.certificate = btoa("a thief's");
  expect(await ask()).toBeNull();
  await expect.element(page.getByRole("dialog")).toHaveTextContent("webview_ssl_dialog_title");
  await page.getByRole("button", { name: "webview_ssl_dialog_button" }).click();
  await arrivedAt("/first");

  // The first page only leads on, and the certificate that can be read is the next one's.
  frameWebViews.certificate = undefined;
  await openPage(links);
  frameWebViews.certificate = btoa("the next site's");
  const arrivals = [links.url ?? "", "https://next.example/"].map((url) => raise("onLoadStart", { url }));
  await Promise.all(arrivals);
  expect(page.getByRole("dialog").elements()).toHaveLength(0);
  pinnedCertificates.table = {};
  frameWebViews.certificate = undefined;
});

test("a page gets only the devices that people have allowed, and somebody else's gets none", async () => {
  const [camera, microphone] = ["VIDEO_CAPTURE", "AUDIO_CAPTURE"].map(
    (name) => `android.webkit.resource.${name}`,
  );
  browserPermissions.add("camera");
  await openPage(links);
  const ask = () => raise("onPermissionRequest", { resources: [camera, microphone, "MIDI"] as string[] });
  expect(await ask()).toEqual([camera]);
  await raise("onAddressChange", { url: "http://www.partner.localhost/", historyIndex: 1 });
  expect(await ask()).toEqual([]);
});

test("a server that wants a password gets one that is complete, or none", async () => {
  await openPage(links);
  const ask = () => raise("onHttpLogin", { host: "files.example" });
  const unfinished = ask();
  await page.getByLabelText("Username").fill("a da");
  await page.getByRole("button", { name: "alert_ok" }).click();
  expect(await unfinished).toBeNull();
  await vi.waitFor(() => expect(page.getByRole("dialog").elements()).toHaveLength(0));
  expect(await ask()).toBeNull();
  await raise("onTap");
  const complete = ask();
  await page.getByLabelText("Username").fill("a da");
  await page.getByLabelText("Password").fill("x");
  await page.getByRole("button", { name: "alert_ok" }).click();
  expect(await complete).toEqual({ user: "ada", password: "x" });
  await vi.waitFor(() => expect(page.getByRole("dialog").elements()).toHaveLength(0));
  // A page with many locked pictures.
  const many = [ask(), ask(), ask()];
  await page.getByRole("dialog").getByRole("button", { name: /close/i }).click();
  expect(await Promise.all(many)).toEqual([null, null, null]);
});
