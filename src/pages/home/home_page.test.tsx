import { beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import analyticsStep from "#/analytics/analytics_step";
import { captureClientOfficeId, heldOfficeId } from "#/checkin/service/office_id";
import { saveAccessControl } from "#/core/config/access_control";
import { AppConfigProvider, applyMainConfig } from "#/core/config/app_config_provider";
import { ConfigAddresses } from "#/core/config/config_addresses";
import { completeLogin } from "#/member/session/complete_login";
import { logout } from "#/member/session/logout";
import { SessionManager } from "#/member/session/session_manager";
import { startMemberSession } from "#/member/session/session_start";
import { homeInFront, navigationInFront } from "#/pages/navigation/navigation_in_front";
import { navigationRoutes } from "#/pages/navigation/navigation_routes";
import { appNavigator } from "#/toolkit/navigator";
import { joinRoutes } from "#/toolkit/routes";
import { arrivedAt, button, emptyPages, startAt } from "#/toolkit/testing";
import { currentToast } from "#/toolkit/toaster";
import { setTranslations } from "#/toolkit/translations";
import { accountTripsCame } from "#/trips/store/account_trips";
import { trackedEvents } from "#standin/analytics/event_log_client";
import { desk } from "#standin/core/desk_client";
import texts from "#standin/home/home.en_GB.json";
// The parts are fetched before the first test, which would wait for them too long on a slow machine.
import "./home_parts";
import { HomePageCtrl } from "./home_page_ctrl";

const all = [...navigationRoutes, ...emptyPages("/login", "/menu")];

/** Without the app's own styles, the bar lies over what is below it. */
const tap = (name: RegExp) => (button(name).element() as HTMLElement).click();
const greeting = (text: RegExp) => expect.element(button(text)).toBeVisible();
const notice = page.getByText("Power banks belong in the cabin");

/** How often each part has been asked for since the log was cleared. */
async function loads() {
  const paths = (await desk.log()).map(({ path }) => path);
  const count = (end: string) => paths.filter((path) => path.endsWith(end)).length;
  return { notices: count("/notices/important"), banners: count("/v2/main"), promotions: count("/promo") };
}

const once = { notices: 1, banners: 1, promotions: 1 };

const returnToApp = () => document.dispatchEvent(new Event("visibilitychange"));

beforeEach(async () => {
  // The home page of the test before would go on asking.
  appNavigator.start(joinRoutes([all]), "/menu");
  await expect.poll(() => appNavigator.currentRouteName).toBe("/menu");
  SessionManager.profile = {};
  await startMemberSession();
  await applyMainConfig({});
  setTranslations("app", { en_GB: texts });
  await startAt("/home", all);
  await expect.poll(loads).toEqual(once);
  await desk.clearLog();
});

test("the airline learns that a guest has gone to sign in", async () => {
  await analyticsStep.run();
  tap(/Sign in or join/);
  await arrivedAt("/home", "/login");
  await expect.poll(async () => JSON.stringify(await trackedEvents())).toContain("Login Button");
});

test("a sign-in and a sign-out, wherever they happen, change the greeting and load all once", async () => {
  tap(/Sign in or join/);
  await arrivedAt("/home", "/login");
  await completeLogin(await desk.memberTokens({ member: "gold" }));
  expect(await loads()).toEqual({ notices: 0, banners: 0, promotions: 0 });
  appNavigator.back();
  await greeting(/Welcome, Ms Imogen/);
  await expect.poll(loads).toEqual(once);

  await desk.clearLog();
  await logout();
  await greeting(/Sign in or join/);
  await expect.poll(loads).toEqual(once);
});

const hourly = { id: "home_network_data", duration: "PT1H", conditions: { includeAllVersion: true } };

test.each([
  ["the rest when it is due", [hourly], { notices: 2, banners: 1, promotions: 1 }],
  ["the rest, too, without a rule", [], { notices: 2, banners: 2, promotions: 2 }],
])("whoever comes back to the app gets new notices, and %s", async (_, refreshApiConfig, afterwards) => {
  // Each return to the app fetches the configuration anew.
  await desk.arrange({ path: new URL(ConfigAddresses.main).pathname, body: { refreshApiConfig } });
  await applyMainConfig({ refreshApiConfig });
  // The first load notes its time if it meets the rules that the test before has asked for.
  AppConfigProvider.lastUpdate = {};
  returnToApp();
  await expect.poll(loads).toEqual(once);
  returnToApp();
  await expect.poll(loads).toEqual(afterwards);
});

test("what didn't come is asked for again at the next return, though it isn't due", async () => {
  const refreshApiConfig = [hourly];
  await desk.arrange({ path: new URL(ConfigAddresses.main).pathname, body: { refreshApiConfig } });
  await applyMainConfig({ refreshApiConfig });
  await desk.arrange({ path: "*/promo", status: 500, once: true });
  tap(/check_in_journey_refresh/);
  await expect.poll(() => currentToast()?.message).toContain("went wrong");
  await desk.clearLog();
  returnToApp();
  await expect.poll(loads).toEqual(once);
});

test("trips of the account that didn't come with the sign-in come once people are back, and hold up nothing else", async () => {
  const path = "*/upcoming-trips";
  const answers = async () =>
    (await desk.log()).filter((call) => call.path.endsWith("/upcoming-trips")).map(({ status }) => status);
  const leave = async () => {
    void appNavigator.open("/menu");
    await arrivedAt("/home", "/menu");
  };
  await leave();
  await desk.arrange({ path, status: 503 });
  await completeLogin(await desk.memberTokens({ member: "gold" }));
  expect(await answers()).toEqual([503]);
  await desk.reset();
  const release = await desk.hold({ path });
  appNavigator.back();
  await expect.poll(loads).toEqual(once);
  await expect.poll(answers).toEqual([null]);
  await release();
  await expect.poll(() => accountTripsCame.read()).toBe(true);
  await leave();
  appNavigator.back();
  await expect.poll(async () => (await loads()).notices).toBeGreaterThan(1);
  expect(await answers()).toEqual([200]);
  await desk.clearLog();
  await logout();
  // The next test would count what that load brings.
  await expect.poll(loads).toMatchObject({ banners: 1, promotions: 1 });
});

test("a birthday is over for those who come back the next day, also without a new profile", async () => {
  vi.useFakeTimers({ toFake: ["Date"], now: new Date(2027, 2, 1, 23) });
  const isBirthday = () => homeInFront()?.scope.find(HomePageCtrl).isBirthday;
  SessionManager.profile = { birthDate: "199003010000" };
  await expect.poll(isBirthday).toBe(true);
  vi.setSystemTime(new Date(2027, 2, 2, 7));
  returnToApp();
  await expect.poll(isBirthday).toBe(false);
  vi.useRealTimers();
  await expect.poll(loads).toEqual(once);
});

test("beside a long name, the member's card and the way to the assistant keep their size", async () => {
  const features = {
    chatbot_nerys: { label: "", icons: { home: "icon_nerys" }, data: { navigate: "/chat" } },
  };
  await saveAccessControl({ features, template: { GOLD: { featureIds: ["chatbot_nerys"] } } });
  SessionManager.profile = {
    firstName: "Maximiliana Theodora Alexandrina",
    lastName: "Lind",
    ffTier: "GOLD",
  };
  await greeting(/Welcome, Maximiliana/);
  const greeted = button(/Welcome/).element();
  const chat = button(/Chat with Nerys/).element();
  expect([greeted.firstElementChild, chat].map((each) => each?.getBoundingClientRect().width)).toEqual([
    36, 56,
  ]);
  expect(greeted.getBoundingClientRect().right).toBeLessThanOrEqual(chat.getBoundingClientRect().left);
  await saveAccessControl({});
});

test("what comes back from another tab or page is up to date", async () => {
  navigationInFront()?.tabs.select(3);
  await expect.poll(() => navigationInFront()?.tabs.currentIndex).toBe(3);
  void appNavigator.open("/menu", {} as never);
  await arrivedAt("/home", "/menu");
  appNavigator.back();
  await arrivedAt("/home");
  expect(await loads()).toEqual({ notices: 0, banners: 0, promotions: 0 });
  appNavigator.back();
  await expect.poll(loads).toEqual({ notices: 1, banners: 0, promotions: 0 });
});

test("without the airline old content stays, and all comes once there is a network again", async () => {
  await expect.element(notice).toBeVisible();
  await desk.switch({ offline: true });
  // This is the button for those who can't pull.
  tap(/check_in_journey_refresh/);
  await expect.poll(() => currentToast()?.message).toBe("No internet");
  await expect.element(notice).toBeVisible();
  await desk.switch({ offline: false });
  window.dispatchEvent(new Event("online"));
  await expect.poll(loads).toEqual(once);
});

test("what didn't come is asked for again together with what is due next", async () => {
  await desk.arrange({ path: "/api/zq/mobile-app/banners/promo", status: 503, once: true });
  tap(/check_in_journey_refresh/);
  await expect.poll(() => currentToast()?.message).toContain("went wrong");
  await desk.clearLog();
  void appNavigator.open("/menu", {} as never);
  await arrivedAt("/home", "/menu");
  appNavigator.back();
  await expect.poll(loads).toEqual(once);
});

test("what was asked for before there was a network doesn't have to fail first", async () => {
  const release = await desk.hold({ path: "*/notices/important", noAnswer: "broken", once: true });
  tap(/check_in_journey_refresh/);
  await expect.poll(loads).toEqual(once);
  window.dispatchEvent(new Event("online"));
  await expect.poll(loads).toEqual({ notices: 2, banners: 2, promotions: 2 });
  await release();
});

test("an earlier load that ends later doesn't hide what hasn't come since", async () => {
  const promotions = async () =>
    (await desk.log()).filter(({ path }) => path.endsWith("/promo")).map(({ status }) => status);
  const release = await desk.hold({ path: "*/notices/important", once: true });
  tap(/check_in_journey_refresh/);
  await expect.poll(promotions).toEqual([200]);
  await desk.arrange({ path: "*/promo", status: 503, once: true });
  window.dispatchEvent(new Event("online"));
  await expect.poll(promotions).toEqual([503, 200]);
  await release();
  await expect.poll(() => button(/check_in_journey_refresh/).element().parentElement?.ariaBusy).toBe("false");
  void appNavigator.open("/menu");
  await arrivedAt("/home", "/menu");
  appNavigator.back();
  await expect.poll(promotions).toEqual([200, 503, 200]);
});

test("a check-in that began on the page has ended with it", async () => {
  const answer = { statusCode: 200, statusText: "", bodyText: "", body: undefined };
  captureClientOfficeId("/journeys")({ ...answer, headers: { "client-office-id": "LON1" } });
  expect(heldOfficeId()).toBe("LON1");
  void appNavigator.replaceAll("/menu", {} as never);
  await arrivedAt("/menu");
  await expect.poll(heldOfficeId).toBe("");
});
