import { beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { installBookingState } from "#/booking/engine/current_booking";
import { openExitBookingErrorPage } from "#/booking/shared/errors/exit_booking";
import { currentBookingFacts } from "#/booking/shared/tracking/booking_analytics_context";
import { memberTokens } from "#/core/http/member_tokens";
import { completeLogin } from "#/member/session/complete_login";
import { fetchMembership, getPeloraRemoteDataSource } from "#/member/session/member_services";
import { membershipNumber, pointsBalance, withPointsBalance } from "#/member/session/profile_readers";
import { SessionManager } from "#/member/session/session_manager";
import { keptCrashReports } from "#/platform/crash_reporter";
import { appNavigator } from "#/toolkit/navigator";
import type { PageModule, RouteName } from "#/toolkit/routes";
import { arrivedAt, startAt } from "#/toolkit/testing";
import { setTranslations } from "#/toolkit/translations";
import { trackedEvents } from "#standin/analytics/event_log_client";
import { desk } from "#standin/core/desk_client";
import { BookingDspEntryCtrl } from "./booking_dsp_entry_ctrl";
import { entryRoutes } from "./entry_routes";

const FARES = "/booking_flight_fare_selection";
const EXIT = "/exit_booking_error_page";

const plainPage = (name: string) => ({
  name,
  load: async (): Promise<PageModule> => ({ default: () => <h1>{name}</h1> }),
});

/** The fares take over the booking, as the app's route table has them do. */
const fares = {
  ...plainPage(FARES),
  prepare: (args: object) => {
    const { bookingStateDataProvider } = args as { bookingStateDataProvider?: BookingStateDataProvider };
    installBookingState(bookingStateDataProvider);
    return args;
  },
};

const open = (cacheKey: string, entryPage = "/home") =>
  void appNavigator.open("/booking_dsp_entry", { cacheKey, entryPage }, { again: true });

/** Waits until these pages are open. A booking takes several calls to get there. */
async function ledTo(...names: string[]): Promise<void> {
  await expect.poll(() => appNavigator.stack.pages.map(({ name }) => name)).toEqual(names);
  await arrivedAt(...names);
}

const argsOnTop = () => appNavigator.stack.pages.at(-1)?.args as Readonly<Record<string, unknown>>;
const calls = async () => (await desk.log()).map(({ path }) => path.split("/").at(-1));

beforeEach(async () => {
  await startAt("/home", [plainPage("/home"), plainPage("/webview"), fares, ...entryRoutes]);
});

test("a prepared search leads to the flights, and back from there to where it began", async () => {
  open("oneway");
  await ledTo("/home", FARES);
  expect(argsOnTop().bookingStateDataProvider).toBeInstanceOf(BookingStateDataProvider);
  const { sessionID, flightInfo } = currentBookingFacts();
  expect(sessionID).toBeTruthy();
  expect(flightInfo).toMatchObject({ originDestination: "QVZ-LHR", officeID: "QVZZQ08AA" });
  appNavigator.back();
  await ledTo("/home");
});

test.each([
  ["WEBREFX", { enableLegacyBridge: true, skipFirstHistory: true }, "TRIP_TYPE=return"],
  ["WEBDX", { enableCustomBridge: true, skipFirstHistory: false }, "SITE=Talvora+web+booking"],
  ["WEB600040", { enableLegacyBridge: true }, "SITE=TALVAPP1"],
  ["PORTALDX", { enableCustomBridge: true }, "recLoc=null"],
])("a booking that belongs into the web goes on there (%s)", async (id, options, body) => {
  open(id);
  await ledTo("/home", "/webview");
  expect(argsOnTop()).toMatchObject({ method: "POST", ...options });
  expect(argsOnTop().url).toMatch(/\/booking\/web$/);
  expect(argsOnTop().requestBody).toContain(body);
  expect(argsOnTop().requestBody).not.toContain("object Object");
});

test("members who may have paid with points in the web read their balance as it is now", async () => {
  await completeLogin(await desk.memberTokens({ member: "gold" }));
  await SessionManager.saveMemberProfile(withPointsBalance(SessionManager.profile, "1"));
  open("WEBREFX");
  await ledTo("/home", "/webview");
  appNavigator.back();
  await expect.poll(() => pointsBalance(SessionManager.profile)).not.toBe("1");
});

test.each([
  ["WEB504", "dsp_error_gateway_timeout"],
  ["WEBNOWHERE", "booking_no_retry_error_desc"],
  ["WEBEMPTY", "booking_no_retry_error_desc"],
  ["PORTALNOWHERE", "booking_no_retry_error_desc"],
  ["PORTAL504", "dsp_error_gateway_timeout"],
  ["FAIL504", "dsp_error_gateway_timeout"],
  ["unknown", "booking_no_retry_error_desc"],
])("after a failure that may pass, people can try again (%s)", async (id, text) => {
  open(id);
  await expect.element(page.getByText(text)).toBeVisible();
  await expect.element(page.getByRole("button", { name: "booking_error_try_again" })).toBeVisible();
});

test("trying again repeats only what hasn't succeeded", async () => {
  await desk.switch({ failingBookingList: "rulesets" });
  open("oneway");
  await expect.element(page.getByRole("button", { name: "booking_error_try_again" })).toBeVisible();
  await desk.switch({ failingBookingList: "" });
  await desk.clearLog();
  await page.getByRole("button", { name: "booking_error_try_again" }).click();
  await ledTo("/home", FARES);
  expect(await calls()).toContain("initialisation");
  expect(await calls()).not.toContain("oneway");
  expect((await desk.log()).some(({ path }) => path.includes("redirector"))).toBe(false);
});

test("nothing opens after the loader has been closed", async () => {
  const way = vi.spyOn(BookingDspEntryCtrl.prototype, "runEntry");
  const release = await desk.hold({ path: "*/ruleset-dictionary" });
  open("oneway");
  await vi.waitFor(async () => expect(await calls()).toContain("initialisation"));
  await page.getByRole("button", { name: "close" }).click();
  await ledTo("/home");
  await release();
  await way.mock.results[0]?.value;
  // Pages open one after another, so whatever the loader has still opened lies below this one.
  void appNavigator.open("/webview" as RouteName);
  await ledTo("/home", "/webview");
});

test("a second link in the middle of a booking leaves one booking", async () => {
  open("oneway");
  await ledTo("/home", FARES);
  const first = argsOnTop().bookingStateDataProvider;
  open("return", FARES);
  await vi.waitFor(() => expect(argsOnTop().bookingStateDataProvider ?? first).not.toBe(first));
  await ledTo("/home", FARES);
});

test("two links at once end in the later booking", async () => {
  await desk.arrange({ path: "*/simulations/oneway", delay: 300 });
  await desk.arrange({ path: "*/simulations/return", delay: 1500 });
  open("oneway");
  await vi.waitFor(() => expect(appNavigator.stack.pages).toHaveLength(2));
  open("return", "/booking_dsp_entry");
  await vi.waitFor(() => expect(appNavigator.stack.pages).toHaveLength(3));
  await ledTo("/home", FARES);
  expect(currentBookingFacts().flightInfo).toMatchObject({ flightType: "r" });
});

test("a refused booking can go on in the web, and stays where it is when that fails, too", async () => {
  open("FAIL500");
  await ledTo("/home", EXIT);
  const goOn = page.getByRole("button", { name: "booking_error_continue" });
  await goOn.click();
  await expect.element(page.getByRole("alert").first()).toHaveTextContent("booking_no_retry_error_desc");
  await desk.arrange({ path: "*/redirector/booking", body: { platform: "dx" }, once: true });
  await goOn.click();
  await expect.element(page.getByRole("alert").first()).not.toHaveTextContent("booking_no_retry_error_desc");
  await page.getByRole("button", { name: "booking_error_exit_booking" }).click();
  await ledTo("/home");
  open("FAIL600040");
  await ledTo("/home", EXIT);
  await goOn.click();
  await ledTo("/home", "/webview");
  expect(argsOnTop().requestBody).toContain("QVZ");
});

test("calls that fail together leave a booking once, and a paid one never for the web", async () => {
  open("return");
  await ledTo("/home", FARES);
  const error = { description: "No seats" };
  openExitBookingErrorPage(error, { pageTitle: "Fares", isFromFareSelection: true });
  openExitBookingErrorPage(error, { pageTitle: "Fares", isFromFareSelection: true });
  await ledTo("/home", EXIT);
  expect(argsOnTop().bookingRefxRedirectorReq).toMatchObject({
    flowCode: "app",
    flightType: "return",
    itineraries: [{ originLocationCode: "QVZ" }, { originLocationCode: "LHR" }],
    isFallback: true,
  });
  await page.getByRole("button", { name: "booking_error_try_again" }).click();
  await ledTo("/home");
  openExitBookingErrorPage(error, { pageTitle: "Confirmation", offersWeb: false });
  await ledTo("/home", EXIT);
  expect(argsOnTop().bookingRefxRedirectorReq).toBeUndefined();
  await page.getByRole("button", { name: "booking_error_back_to_search" }).click();
  await ledTo("/home", FARES);
});

test("the member travels along, and no log ever says who it is", async () => {
  const logs = (["debug", "log", "info", "warn", "error"] as const).map((kind) => vi.spyOn(console, kind));
  await memberTokens.signIn(await desk.memberTokens({ member: "gold" }));
  await SessionManager.saveMemberProfile(await fetchMembership(getPeloraRemoteDataSource()));
  const { lastName } = SessionManager.profile;
  const card = membershipNumber(SessionManager.profile);
  open("WEB600040");
  await ledTo("/home", "/webview");
  const sent = (await desk.log()).find(({ path }) => path.endsWith("updatemobileibe"))?.body;
  expect(sent).toMatchObject({
    loggedin: "TRUE",
    DIRECT_LOGIN: "YES",
    USER_ID: card,
    LAST_NAME_1: lastName,
    IS_REDEMPTION: "FALSE",
    VUZUDUDU_TOKEN: memberTokens.auth?.access_token,
  });
  expect(Object.keys(sent as object).filter((name) => name.includes("PASSWORD"))).toEqual([]);
  const written = [
    ...logs.flatMap((log) => log.mock.calls.flat()),
    JSON.stringify([keptCrashReports.all, await trackedEvents()]),
  ].join("\n");
  for (const secret of [lastName, card, memberTokens.auth?.access_token]) {
    expect(secret).toBeTruthy();
    expect(written).not.toContain(secret);
  }
});

test("the route of the error page can be opened with nothing but its name", async () => {
  setTranslations("app", { en_GB: { no_information_error_page: "No details.\\nStart again." } });
  void appNavigator.open("/booking_flow_error_page" as RouteName, {});
  await ledTo("/home", "/booking_flow_error_page");
  expect(page.getByText("No details.").element().textContent).toBe("No details.\nStart again.");
  await page.getByRole("button", { name: "back_to_search" }).click();
  await ledTo("/home");
});
