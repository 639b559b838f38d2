import { beforeEach, expect, test, vi } from "vitest";
import { saveAccessControl } from "#/core/config/access_control";
import { globalActions } from "#/core/global_actions";
import { announceSignedOut } from "#/member/session/session_events";
import { navigationInFront } from "#/pages/navigation/navigation_in_front";
import { navigationRoutes } from "#/pages/navigation/navigation_routes";
import { MY_TRIPS_TAB } from "#/pages/navigation/tab_page";
import { appNavigator } from "#/toolkit/navigator";
import { type RouteName, routes } from "#/toolkit/routes";
import { arrivedAt, button, startAt } from "#/toolkit/testing";
import { desk } from "#standin/core/desk_client";
import checkInStart from "./check_in_start_step";
import { checkInForm, checkInRetrieval } from "./current_check_in";

const journeys = vi.fn();
const web = vi.fn();
const page = (opened: (args: object) => void) => async () => ({
  default: () => null,
  provide: (_: unknown, args: object) => opened(args),
});
const further = routes({
  "/check_in_journey_selection": page(journeys),
  "/webview": page(web),
  "/menu": page(() => {}),
} as never);

/** Begins a check-in from the home page, as its card of the next trip does. */
const start = (reference: string, lastName: string, firstName: string | null = null) =>
  globalActions["upgrade:callOffers"]?.(reference, lastName, firstName, true);

const typed = () => {
  const { reference, lastName } = checkInForm();
  return [reference, lastName];
};
const currentTab = () => navigationInFront()?.currentRoute;
const told = () => {
  const { errorMessage, errorCode, loading } = checkInRetrieval();
  return { errorMessage, errorCode, loading };
};
const askedCheckIn = async () => (await desk.log()).filter(({ path }) => path.includes("/check-in/"));

const withFeatures = (...featureIds: string[]) =>
  saveAccessControl({
    features: { checkin_native_alt: { label: "x" }, check_in_zq_upgrade: { label: "x" } },
    template: { guest: { featureIds } },
  });

checkInStart.run();

beforeEach(async () => {
  for (const opened of [journeys, web]) opened.mockClear();
  await withFeatures("checkin_native_alt");
  await startAt("/home", [...navigationRoutes, ...further]);
  checkInForm().clear();
});

test("a trip leads to its journeys, and what was typed goes once they are there", async () => {
  checkInForm().fill("K4TR7M", "Ashworth");
  await start("K4TR7M", "Ashworth");
  await arrivedAt("/home", "/check_in_journey_selection");
  const [args] = journeys.mock.lastCall ?? [];
  expect(args).toMatchObject({
    orderLocator: "K4TR7M",
    lastName: "Ashworth",
    siteSection: "zq:app:check-in:dsp",
    flightInfo: {
      officeID: expect.stringMatching(/^QVZZQ/),
      numberOfPassengers: "2",
      departureDate: args.data.data[0].flights[0].departure.dateTime,
      flightNumber: args.data.data[0].flights[0].id,
      passengerNameReference: "K4TR7M",
    },
  });
  expect(args.data.data).toHaveLength(2);
  expect([typed(), told()]).toEqual([["", ""], { errorMessage: "", errorCode: "", loading: false }]);
});

test.each([
  ["Namesake", "700015", "dsp_error_code", ["K4TR7M", "Namesake"]],
  ["Wrongfirst", "400011", "dsp_error_code", ["K4TR7M", "Wrongfirst"]],
  ["Broken", "500", "dsp_error_code", ["K4TR7M", "Broken"]],
  ["Nojourney", "", "went_wrong", ["K4TR7M", "Nojourney"]],
  ["Empty", "", "went_wrong", ["K4TR7M", "Empty"]],
  ["", "MISSING_PARAMS", "Missing PNR or Last Name", ["K4TR7M", ""]],
])("the failure for %j is told on the tab", async (lastName, errorCode, message, left) => {
  await start("K4TR7M", lastName);
  await expect.poll(currentTab).toBe("/check_in");
  expect(told()).toEqual({ errorMessage: expect.stringContaining(message), errorCode, loading: false });
  expect(typed()).toEqual(left);
  expect(journeys).not.toHaveBeenCalled();
});

test.each(["Webonly", "Webgroup"])("the web helps %s, though there are journeys", async (lastName) => {
  await start("K4TR7M", lastName);
  await arrivedAt("/home", "/webview");
  expect(web.mock.lastCall?.[0].url).toMatch(
    new RegExp(`/refx/vavo/redirection\\?lang=en-GB&identifier=K4TR7M&lastName=${lastName}&embedded=true$`),
  );
});

test("without check-in in the app, the web takes over at once", async () => {
  await withFeatures();
  await start("K4TR7M", " Van Dyke ");
  await arrivedAt("/home", "/webview");
  expect(web.mock.lastCall?.[0]).toMatchObject({
    title: "check_in_title",
    url: expect.stringContaining("lastName=Van%20Dyke&"),
    "aep-content": "check in",
  });
  expect(await askedCheckIn()).toEqual([]);
});

test("without a network the tab says so, and the next try works", async () => {
  await desk.switch({ offline: true });
  await start("K4TR7M", "Ashworth");
  expect(told()).toEqual({ errorMessage: "No internet", errorCode: "", loading: false });
  await expect.poll(currentTab).toBe("/check_in");
  expect(typed()).toEqual(["K4TR7M", "Ashworth"]);
  await desk.switch({ offline: false });
  await start("K4TR7M", "Ashworth");
  await arrivedAt("/home", "/check_in_journey_selection");
  expect(told().errorMessage).toBe("");
});

test("of two starts at once, only the latest counts", async () => {
  await desk.arrange({ path: "/check-in/journey", delay: 5000, once: true });
  const first = start("GU5E8T", "Marlow");
  await expect.poll(askedCheckIn).toHaveLength(1);
  await Promise.all([first, start("K4TR7M", "Ashworth")]);
  await arrivedAt("/home", "/check_in_journey_selection");
  expect(journeys.mock.calls.map(([{ orderLocator }]) => orderLocator)).toEqual(["K4TR7M"]);
});

test.each([
  ["page", "Ashworth"],
  ["page", "Broken"],
  ["tab", "Ashworth"],
  ["tab", "Broken"],
])("whoever has gone to another %s meanwhile stays there (%s)", async (place, lastName) => {
  const { tabs } = navigationInFront() ?? {};
  await tabs?.load(MY_TRIPS_TAB);
  const release = await desk.hold({ path: "/check-in/journey", once: true });
  const started = start("K4TR7M", lastName);
  await expect.poll(() => told().loading).toBe(true);
  if (place === "page") void appNavigator.open("/menu" as RouteName);
  else tabs?.select(MY_TRIPS_TAB);
  await release();
  await started;
  const here = place === "page" ? ["/home", "/menu"] : ["/home"];
  // Pages open one after another, so whatever was still to come lies below this one.
  void appNavigator.open("/webview" as RouteName);
  await arrivedAt(...here, "/webview");
  expect([currentTab(), told().loading]).toEqual([place === "page" ? "/home" : "/my_trips", false]);
});

test("a member who signs out leaves nothing behind, though an answer is under way", async () => {
  await desk.arrange({ path: "/check-in/journey", delay: 5000, once: true });
  const started = start("K4TR7M", "Namesake");
  await expect.poll(() => told().loading).toBe(true);
  announceSignedOut({} as never);
  await started;
  expect([typed(), told()]).toEqual([["", ""], { errorMessage: "", errorCode: "", loading: false }]);
});

test("an upgrade may be offered first, and people go on from there", async () => {
  await withFeatures("checkin_native_alt", "check_in_zq_upgrade");
  const started = start("K4TR7M", "Ashworth");
  await button("zq_upgrade_no_just_check_in").click();
  await started;
  await arrivedAt("/home", "/check_in_journey_selection");
});
