import { beforeAll, expect, test, vi } from "vitest";
import { type Locator, page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import analyticsStep from "#/analytics/analytics_step";
import { saveAccessControl } from "#/core/config/access_control";
import { sentTo, signIn, startAs } from "#/member/profile/testing";
import { logout } from "#/member/session/logout";
import { SessionManager } from "#/member/session/session_manager";
import { isSignedIn } from "#/member/session/signed_in";
import { layoutFaults } from "#/toolkit/layout_faults";
import { appNavigator } from "#/toolkit/navigator";
import { RootOverlay } from "#/toolkit/root_overlay";
import type { PageEntry } from "#/toolkit/stack_entry";
import { arrivedAt, button, emptyPages } from "#/toolkit/testing";
import { currentToast } from "#/toolkit/toaster";
import texts from "#standin/account/account.en_GB.json";
import { trackedEvents } from "#standin/analytics/event_log_client";
import { desk } from "#standin/core/desk_client";
import { accountRoutes } from "./account_routes";
import { spouseRoleOf } from "./companion/spouse_role";
import { storedConsents } from "./consents/consents_service";

type AccountRoute = "/account_settings" | "/consents" | "/invite_earn" | "/spouse";

const login = emptyPages("/login");
const dialog = page.getByRole("dialog");
const toast = () => currentToast()?.message;
const ERROR = "Oops! Something went wrong";
const NOT_SAVED = "Your change hasn't been saved.";
const OUTDATED = "This couldn't be brought up to date.";

beforeAll(() => analyticsStep.run());

async function start(member: string, route: AccountRoute): Promise<void> {
  await saveAccessControl({
    features: { preferred_login_settings: { label: "login_settings" } },
    template: { GOLD: { featureIds: ["preferred_login_settings"] } },
  });
  await startAs(member, [...accountRoutes, ...login]);
  await open(route);
}

async function open(route: AccountRoute): Promise<void> {
  void appNavigator.open(route);
  await arrivedAt("/home", route);
}

/** The parameters of the hosted page that is open. */
async function hostedQuery(): Promise<URLSearchParams> {
  await arrivedAt("/home", "/account_settings", "/webview");
  const { url = "" } = (appNavigator.stack.pages.at(-1) as PageEntry).args as { url?: string };
  return new URL(url).searchParams;
}

test("an account that nobody knows of is asked for again, before it can be connected or disconnected", async () => {
  await startAs("gold", [...accountRoutes, ...login]);
  await desk.arrange({ path: "*/issuers", status: 503 });
  await open("/account_settings");
  await expect.element(page.getByText(OUTDATED)).toBeVisible();
  await button(/^Google$/).click();
  await expect.poll(toast).toMatch(ERROR);
  await desk.reset();
  await button(/^Google$/).click();
  await button("Google Connected Disconnect").click();
  const { state, domainname, userId } = Object.fromEntries(await hostedQuery());
  expect({ state, domainname }).toEqual({ state: "zqdisconnect", domainname: "google.com" });
  expect(userId).toBeTruthy();
  await desk.arrange({ path: "*/issuers", body: {} });
  await button("Not proven").click();
  await expect.element(button("Google Not connected Connect")).toBeVisible();
  await desk.arrange({ path: "*/AESencryption", body: {} });
  await button("Apple Not connected Connect").click();
  await expect.poll(toast).toMatch(ERROR);
  await arrivedAt("/home", "/account_settings");
});

test("the password of this very address is reset, and then people sign in anew", async () => {
  await start("gold", "/account_settings");
  const perEmailAddress = "imogen+pelora&co@example.com";
  await SessionManager.saveMemberProfile({ ...SessionManager.profile, perEmailAddress });
  await button(texts.account_settings_button_label).click();
  expect((await hostedQuery()).get("v_email")).toBe(perEmailAddress);
  await button("Not proven").click();
  await arrivedAt("/home", "/account_settings");
  expect(isSignedIn()).toBe(true);
  await button(texts.account_settings_button_label).click();
  await button("Proven").click();
  await expect.element(dialog).toHaveTextContent(texts.account_settings_pop_up_title);
  expect(isSignedIn()).toBe(false);
  await arrivedAt("/home", "/login");
});

test("a way for one-time passwords counts once the airline has taken it", async () => {
  const row = (value: string) => button(`${texts.account_settings_otp_delivery_channel_title} ${value} Edit`);
  await start("gold", "/account_settings");
  await expect.element(row("SMS")).toBeVisible();
  appNavigator.back();
  await arrivedAt("/home");
  await desk.arrange({ path: "*/login-settings", body: { data: {} }, once: true });
  await open("/account_settings");
  await expect.element(page.getByText(OUTDATED)).toBeVisible();
  await button("Try again").click();
  const choice = (name: string) => dialog.getByRole("radio", { name });
  await desk.arrange({ path: "*/login-settings", method: "PUT", status: 500, once: true });
  await row("SMS").click();
  await choice("WhatsApp").click();
  await dialog.getByRole("button", { name: texts.update }).click();
  await expect.element(dialog).not.toBeInTheDocument();
  await expect.poll(toast).toMatch(NOT_SAVED);
  await row("SMS").click();
  await expect.element(choice("SMS")).toBeChecked();
  await choice("WhatsApp").click();
  await dialog.getByRole("button", { name: texts.update }).click();
  await expect.element(dialog).toHaveTextContent(texts.account_settings_otp_delivey_channel_success_title);
  await userEvent.keyboard("{Escape}");
  await expect.element(row("WhatsApp")).toBeVisible();
});

/** Presses a button, also one that has nothing to do for now. */
const press = (pressed: Locator) => (pressed.element() as HTMLElement).click();

const consent = (name: string, by = texts.consents_by_pelora) =>
  page.getByRole("switch", { name: `${name}, ${by}`, exact: true });

test("consents stand as they were saved, also when they can't be read again", async () => {
  await start("platinum", "/consents");
  const [sms, partnerSms] = [consent("SMS"), consent("SMS", texts.consents_by_partner)];
  await sms.click();
  await sms.click();
  // There is nothing to update, which a screen reader says, too. The tap is reported all the same.
  await expect.element(button(texts.update)).toHaveAttribute("aria-disabled", "true");
  press(button(texts.update));
  await partnerSms.click();
  await desk.arrange({ path: "*/member/consents", method: "GET", status: 503 });
  await button(texts.update).click();
  await expect.poll(toast).toBe(texts.consents_updated_successfully);
  // What nobody has answered isn't sent: the airline may know more than it has told.
  expect(await sentTo("/member/consents", "PUT")).toEqual([
    { partner: { sms: true }, pelora: { email: true } },
  ]);
  await expect.element(partnerSms).toBeChecked();
  const taps = async () =>
    (await trackedEvents()).filter(({ body }) => JSON.stringify(body).includes("Update Consent"));
  await expect.poll(taps).toHaveLength(2);
  // The next visit has only the phone's copy, which nobody can change.
  appNavigator.back();
  await arrivedAt("/home");
  await open("/consents");
  await expect.element(partnerSms).toBeChecked();
  await expect.element(partnerSms).toBeDisabled();
});

test("consents that the airline didn't send can't be given, and a failed update keeps the others", async () => {
  const tell = (email: boolean) =>
    desk.arrange({ path: "*/member/consents", method: "GET", body: { data: { pelora: { email } } } });
  await tell(true);
  await start("silver", "/consents");
  const email = consent("E-mail");
  await expect.element(email).toBeEnabled();
  await expect.element(consent("E-mail", texts.consents_by_partner)).toBeDisabled();
  await desk.arrange({ path: "*/member/consents", method: "PUT", status: 503, once: true });
  await email.click();
  await button(texts.update).click();
  await expect.poll(toast).toMatch(NOT_SAVED);
  await expect.element(email).not.toBeChecked();
  await tell(false);
  await button(texts.update).click();
  await expect.poll(() => storedConsents.read()).toMatchObject({ data: { pelora: { email: false } } });
  expect(Object.keys((await sentTo("/member/consents", "PUT"))[0] as object)).toEqual(["pelora"]);
});

test("the next member sees nothing of the former one's, also with slow answers under way", async () => {
  await startAs("silver", [...accountRoutes, ...login]);
  const release = await desk.hold({ path: "*/member/consents", once: true });
  await open("/consents");
  await expect.poll(async () => (await desk.log()).some(({ path }) => path.endsWith("/consents"))).toBe(true);
  await logout();
  await signIn("blue");
  await release();
  await expect.element(consent("E-mail", texts.consents_by_partner)).toBeEnabled();
  await expect.element(consent("SMS")).not.toBeChecked();
  expect((await storedConsents.read())?.data?.partner).toBeDefined();
});

test.each([
  [
    "offer and text",
    undefined,
    [{ title: "Fly with me", text: expect.stringContaining("Imogen invites you") }],
  ],
  ["no text", { count: { invitationAccepted: 1 }, points: { joining: 500 } }, [{ title: "", text: "" }]],
  ["no offer", { count: { invitationAccepted: 1 }, share: { messageFull: "Join me at Pelora" } }, []],
])("an invitation goes to the share sheet once there is an offer (%s)", async (_, data, invitations) => {
  const share = vi.fn(async () => {});
  Object.defineProperty(navigator, "share", { value: share, configurable: true });
  try {
    if (data) await desk.arrange({ path: "*/referral/invite", body: { data } });
    await start("gold", "/invite_earn");
    await expect.element(page.getByText(texts.invite_and_earn_invites_accepted)).toBeVisible();
    press(button(texts.invite_and_earn_button));
    const isTracked = async () => JSON.stringify(await trackedEvents()).includes("Share Button");
    await expect.poll(isTracked).toBe(true);
    await expect.poll(() => share.mock.calls.flat()).toEqual(invitations);
  } finally {
    Reflect.deleteProperty(navigator, "share");
  }
});

test("nobody under eighteen can invite others", async () => {
  await start("seventeen", "/invite_earn");
  await expect.element(page.getByText(texts.invite_and_earn_age_requirements)).toBeVisible();
  await expect.element(button(texts.invite_and_earn_button)).not.toBeInTheDocument();
  expect((await desk.log()).filter(({ path }) => path.endsWith("/invite"))).toEqual([]);
});

test.each([
  [{ isPrinciple: true, isSpouse: true, spouseProfile: {} }, "principalWithSpouse"],
  [{ isPrinciple: true, isSpouse: true }, "spouse"],
  [{ isPrinciple: true }, "principalWithoutSpouse"],
  [{ isSpouse: true, spouseProfile: {} }, "spouse"],
  [{}, "principalWithoutSpouse"],
])("somebody with %j is %s", (profile, role) => {
  expect(spouseRoleOf(profile as never)).toBe(role);
});

test.each([
  ["/account_settings", "*/issuers"],
  ["/consents", "*/member/consents"],
  ["/travel_preferences", "*/member/travel-preferences"],
] as const)("people can leave %s while a silent service keeps it waiting", async (route, path) => {
  await startAs("gold", accountRoutes);
  await render(<RootOverlay />);
  await desk.arrange({ path, noAnswer: "silent" });
  void appNavigator.open(route, {});
  await arrivedAt("/home", route);
  await vi.waitFor(async () => expect((await desk.log()).some(({ status }) => status === null)).toBe(true));
  await page.getByRole("button", { name: /^go back from/ }).click();
  await arrivedAt("/home");
});

test("words and buttons are whole on a small phone, also with large type", async () => {
  await page.viewport(360, 640);
  const root = document.documentElement;
  await startAs("gold", accountRoutes);
  for (const route of ["/account_settings", "/consents", "/invite_earn", "/spouse"] as const) {
    await open(route);
    for (const size of ["", "200%"]) {
      root.style.fontSize = size;
      await expect.poll(layoutFaults, { message: route }).toEqual([]);
    }
    appNavigator.back();
    await arrivedAt("/home");
  }
});
