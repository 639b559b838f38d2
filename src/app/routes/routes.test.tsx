import { beforeEach, expect, type MockInstance, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { CommonMV } from "#/analytics/common_mv";
import { edgeClient } from "#/analytics/edge/edge_client";
import { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { installBookingState } from "#/booking/engine/current_booking";
import { orderPayments } from "#/booking/engine/order_payments";
import { dayAhead } from "#/booking/engine/testing";
import type { CreatedOrder } from "#/booking/model/order";
import { storedCountries } from "#/core/config/countries";
import { supportedLocales } from "#/core/config/languages";
import { saveChosenLanguage } from "#/core/config/locale_choice";
import { registerApiServices } from "#/core/http/api_services";
import { settings } from "#/core/settings";
import { storedCountry } from "#/core/store/chosen_country";
import { completeLogin } from "#/member/session/complete_login";
import { logout } from "#/member/session/logout";
import { SessionManager } from "#/member/session/session_manager";
import { deepLinks } from "#/pages/navigation/deep_links";
import { homeInFront, navigationInFront } from "#/pages/navigation/navigation_in_front";
import { ShortcutsCtrl } from "#/pages/navigation/shortcuts_ctrl";
import { followBrowserLink } from "#/platform/deep_links";
import { appNavigator } from "#/toolkit/navigator";
import type { RouteName } from "#/toolkit/routes";
import { appScope } from "#/toolkit/scope";
import { arrivedAt, startAt } from "#/toolkit/testing";
import { currentToast } from "#/toolkit/toaster";
import { currentLocale } from "#/toolkit/translations";
import { buildEntryAirportIndex } from "#/travel/airports/airports";
import { trackedEvents } from "#standin/analytics/event_log_client";
import { desk } from "#standin/core/desk_client";
import { readArguments } from "./argument_check";
import { parseLinkUrl } from "./link_parts";
import { openLinkTarget } from "./link_router";
import { developerPages } from "./link_targets";
import linksFromPages from "./links_from_pages_step";
import { allRoutes } from "./route_table";

let opened: MockInstance<typeof window.open>;
let reported: MockInstance<typeof window.reportError>;
const stack = () => appNavigator.stack.pages.map(({ name }) => name);
/** Follows links one by one. Openings that come soon after each other count as one, also after one of the test before. */
const opens = (follow: () => Promise<unknown>) =>
  expect.poll(() => follow().then(() => opened.mock.calls.length)).toBe(1);

beforeEach(async () => {
  opened = vi.spyOn(window, "open").mockImplementation(() => ({ location: {} }) as never);
  reported = vi.spyOn(window, "reportError").mockImplementation(() => {});
  await startAt("/notification-hub", [...allRoutes.values()]);
  appScope.remove(BookingStateDataProvider);
});

test.each([
  ["integer", "5", 5],
  ["integer", 5, 5],
  ["integer?", "five", undefined],
  ["flag", " true ", true],
  ["flag?", "TRUE", undefined],
  ["flag?", "constructor", undefined],
  ["texts", ["a"], ["a"]],
  ["texts?", [1], undefined],
  ["object?", "{}", undefined],
] as const)("as %s, %j reads %j", (rule, value, expected) => {
  expect(readArguments({ it: rule }, { it: value, more: 1 })).toEqual({
    more: 1,
    ...(expected !== undefined && { it: expected }),
  });
});

test("a page that lacks what it needs leads home, and nothing below gets lost", async () => {
  await appNavigator.open("/points_services_confirmation_order", { sku: "1" } as never);
  await arrivedAt("/notification-hub", "/home");
  expect(reported).toHaveBeenCalledWith(
    expect.objectContaining({ message: expect.stringContaining("/points_services_confirmation_order") }),
  );
  await appNavigator.open("/check_in_flow", {} as never);
  await expect.poll(stack).toEqual(["/notification-hub", "/home"]);
});

test("every route opens something, though nothing comes along", async () => {
  const leadOn = [
    ...["/pre_launch", "/updater", "/travel_ready", "/manage_booking"],
    ...["/zqvoucher_my_page", "/zqvoucher_my_old_page"],
  ];
  for (const [name, { args = {}, needsBooking }] of allRoutes) {
    if (leadOn.includes(name) || name.startsWith("/gallery")) continue;
    const isComplete = !needsBooking && Object.values(args).every((rule) => rule.endsWith("?"));
    void appNavigator.replaceAll(name as RouteName, {});
    const about = { message: name };
    await expect.poll(() => appNavigator.currentRouteName, about).toBe(isComplete ? name : "/home");
    await expect.poll(() => document.querySelector("main:last-of-type")?.textContent, about).not.toBe("");
  }
}, 120_000);

const site = settings.webSite;

test("a link to a page that needs a booking leads home without one, and that is no error", async () => {
  await openLinkTarget(`${site}/booking_passengers_info`);
  await arrivedAt("/notification-hub", "/home");
  expect(reported).not.toHaveBeenCalled();
});

const searched = { originLocationCode: "QVZ", destinationLocationCode: "LHR", departureDate: dayAhead(20) };

function beginBooking(
  reached: Partial<Pick<BookingStateDataProvider, "cart" | "cartId" | "createdOrder" | "entryRequest">>,
): void {
  const booking = new BookingStateDataProvider({
    entryPage: "/notification-hub",
    appTraceId: "",
    trace: false,
    sessionToken: undefined,
    initialisationData: undefined,
    entryRequest: { search: { itineraries: [searched] } },
    fareAttributes: undefined,
    entryAirports: buildEntryAirportIndex(undefined),
    rulesetDictionary: undefined,
  });
  installBookingState(Object.assign(booking, reached));
}

const createdOrder = { orderId: "ABC123", lastName: "Marsh" };

test.each([
  ["/booking_seat_selection", {}, "/booking_flight_fare_selection"],
  ["/booking_passengers_info", {}, "/booking_flight_fare_selection"],
  ["/booking_trip_summary_page", { cartId: "7" }, "/booking_passengers_info"],
  ["/booking_seat_selection", { cartId: "7", createdOrder }, "/booking_seat_selection"],
])("a link to %s leads a booking with %o to %s", async (link, reached, expected) => {
  beginBooking(reached);
  void openLinkTarget(site + link);
  await arrivedAt("/notification-hub", expected);
});

test("there is one home page: links lead back to it, out of a booking only after a question", async () => {
  linksFromPages.run();
  await startAt("/home", [...allRoutes.values()]);
  for (const [link, tab] of [
    ["/my_trips", 3],
    [`${site}/cart_page`, 0],
    ["/book_flight", 2],
    [`${site}/booking_passengers_info`, 0],
  ] as const) {
    void appNavigator.open("/menu");
    await arrivedAt("/home", "/menu");
    void openLinkTarget(link);
    await arrivedAt("/home");
    await expect.poll(() => navigationInFront()?.tabs.currentIndex).toBe(tab);
  }
  beginBooking({ cartId: "7", cart: { data: {} } });
  void openLinkTarget(`${site}/booking_passengers_info`);
  await arrivedAt("/home", "/booking_passengers_info");
  const question = page.getByRole("dialog", { name: "booking_page_leave_pop_up_title" });
  for (const [answer, ...left] of [
    ["booking_cancel", "/booking_passengers_info"],
    ["booking_confirmation_confirm"],
  ] as const) {
    void openLinkTarget("/my_trips");
    await question.getByRole("button", { name: answer, exact: true }).last().click();
    await arrivedAt("/home", ...left);
  }
  await expect.poll(() => navigationInFront()?.tabs.currentIndex).toBe(3);
});

test.each([
  ["/booking_passengers_info", {}],
  ["/booking_trip_summary_side_sheet_page", { initialTabViewIndex: 1 }],
  ["/booking_calendar_matrix", {}],
  ["/booking_flight_detail", { data: { bounds: [] }, title: "Trip" }],
] as const)("reports learn which trip %s is about, whoever opens the page", async (name, args) => {
  const itineraries = [
    { originLocationCode: "QVZ", destinationLocationCode: "LHR", departureDate: "2027-03-01" },
  ];
  beginBooking({ cartId: "7", cart: { data: {} }, entryRequest: { search: { itineraries } } });
  onTestFinished(appNavigator.stack.observe(CommonMV));
  edgeClient.open();
  void appNavigator.open(name as RouteName, args as never);
  const views = async () =>
    (await trackedEvents()).map(({ page, body }) => [
      page,
      /"originDestination":"(.*?)"/.exec(JSON.stringify(body))?.[1],
    ]);
  await expect
    .poll(views)
    .toContainEqual([`zq:app:ibe:dsp:${name.slice(1).replaceAll("_", "-")}`, "QVZ-LHR"]);
});

test("a link to a booking that has been paid leads home, since nothing of it can be changed", async () => {
  const paidOrder = { orderId: "PAID00", lastName: "Marsh" } as CreatedOrder;
  beginBooking({ createdOrder: paidOrder });
  void orderPayments.hear(paidOrder, "confirmed");
  for (const page of ["booking_passengers_info", "booking_seat_selection", "booking_trip_summary_page"]) {
    void openLinkTarget(`${site}/${page}`);
    await arrivedAt("/notification-hub", "/home");
    appNavigator.back();
    await arrivedAt("/notification-hub");
  }
});

test("what comes from outside of the app ends no booking without a question, asked once", async () => {
  linksFromPages.run();
  await startAt("/home", [...allRoutes.values()]);
  beginBooking({ cartId: "7", cart: { data: {} } });
  void openLinkTarget(`${site}/booking_passengers_info`);
  await arrivedAt("/home", "/booking_passengers_info");
  const takeShortcut = (type: string) => homeInFront()?.scope.find(ShortcutsCtrl).handleQuickAction(type);
  await deepLinks.listen();
  followBrowserLink({ "+clicked_branch_link": true, $deeplink_path: "check_in" });
  takeShortcut("/my_trips_shortcut");
  takeShortcut("/boardingpass_shortcut");
  const question = page.getByRole("dialog", { name: "booking_page_leave_pop_up_title" });
  const yes = question.getByRole("button", { name: "booking_confirmation_confirm" }).last();
  await expect.element(yes).toBeVisible();
  await arrivedAt("/home", "/booking_passengers_info");
  await yes.click();
  await arrivedAt("/home", "/menu", "/boarding_pass");
  expect(question.elements()).toEqual([]);
});

test("whoever has the phone after a member can't open that member's booking", async () => {
  beginBooking({ cartId: "7", cart: { data: {} } });
  void openLinkTarget(`${site}/booking_passengers_info`);
  await arrivedAt("/notification-hub", "/booking_passengers_info");
  await logout();
  appNavigator.back();
  await arrivedAt("/notification-hub");
  void openLinkTarget(`${site}/booking_passengers_info`);
  await arrivedAt("/notification-hub", "/home");
});

test.each([
  [`${site}/zqvoucher_detail_page?sku=123`, ["/notification-hub", "/zqvoucher_detail_page"], { sku: "123" }],
  ["/my_trips", ["/notification-hub", "/home"], { index: 3 }],
  [`${site}/setting_notification`, ["/notification-hub", "/menu"], {}],
  [`${site}/cart_page?a=1`, ["/notification-hub", "/home"], { a: "1" }],
  [`${site}/calendar`, ["/notification-hub", "/home"], {}],
  [`${site}/`, ["/notification-hub"], {}],
  [`${site}/unheard_of`, ["/notification-hub"], {}],
])("the link %s leads to %j", async (link, expected, args) => {
  void openLinkTarget(link);
  await expect.poll(stack).toEqual(expected);
  expect(appNavigator.stack.pages.at(-1)?.args).toMatchObject(args);
  expect(opened).not.toHaveBeenCalled();
});

test.each([
  [`${site}/personal_information`, ["/notification-hub", "/personal_information"]],
  [`${site}/points_services`, ["/notification-hub", "/points_services"]],
  ["/profile", ["/notification-hub", "/home"]],
  [`${site}/summary`, ["/home"]],
])("who isn't signed in does so before the link %s leads to %j", async (link, expected) => {
  await registerApiServices();
  // A busy machine takes its time over the first of these pages.
  for (const name of ["/login", expected.at(-1)]) await appNavigator.fetchAhead(name as RouteName);
  void openLinkTarget(link);
  await arrivedAt("/notification-hub", "/login");
  appNavigator.close();
  await arrivedAt("/notification-hub");

  void openLinkTarget(link);
  await arrivedAt("/notification-hub", "/login");
  await completeLogin(await desk.memberTokens());
  appNavigator.close();
  await arrivedAt(...expected);
  await logout();
});

test.each(["/zqvoucher_detail_page", "/check_in_detail?journeyData=1", "/add_to_pool_point?peloraId="])(
  "a link to %s doesn't say what about, and people read so",
  async (link) => {
    await openLinkTarget(link);
    expect(currentToast()?.message).toContain("doesn't say what to show");
    expect(stack()).toEqual(["/notification-hub"]);
  },
);

test.each(["/country_setting", "/zqvoucher_market_selection_page"])(
  "on %s, a search that finds no country says so",
  async (link) => {
    await storedCountries.write({ Countries: [{ Code: "NO", Name: "Norway" }] });
    await registerApiServices();
    await completeLogin(await desk.memberTokens());
    void openLinkTarget(link);
    await expect.element(page.getByRole("button", { name: /^Nor/ })).toBeVisible();
    await page.getByRole("textbox").fill("Norwich");
    await expect.element(page.getByText("Matches: 0")).toBeInViewport();
  },
);

test("what people choose on a page that a link has opened holds", async () => {
  await storedCountries.write({ Countries: [{ Code: "NO", Name: "Norway" }] });
  supportedLocales.replace(["en_GB", "fr_FR"]);
  // With an access control, links to strangers would ask first in other tests.
  await desk.arrange({ path: "*/access-control-2", status: 503 });
  const choose = async (link: string, choice: string | RegExp) => {
    void openLinkTarget(link);
    await page.getByRole("button", { name: choice }).click();
  };
  await choose("/country_setting", /^Norway/);
  await arrivedAt("/home");
  expect(storedCountry.read()?.Code).toBe("NO");
  await choose("/language_setting", /^fr-FR/);
  await expect.poll(currentLocale).toBe("fr_FR");
  await arrivedAt("/home");
  await saveChosenLanguage("en_GB");

  await registerApiServices();
  await completeLogin(await desk.memberTokens());
  await choose("/zqvoucher_market_selection_page", "Austria");
  await arrivedAt("/home", "/zqvoucher_new");
  await expect.element(page.getByRole("button", { name: /select country AUSTRIA/i })).toBeVisible();
  const pages = ["/home", "/zqvoucher_new"];
  for (const [search, results] of [
    ["/zqvoucher_search_page", "/zqvoucher_univ_search_page"],
    ["/zqvoucher_search_page_old", "/zqvoucher_list_old_page"],
  ] as const)
    for (const keyword of ["lounge", "cruise"]) {
      void openLinkTarget(`${search}?from_main_page=false`);
      await arrivedAt(...pages, search);
      await page.getByRole("textbox").fill(keyword);
      await userEvent.keyboard("{Enter}");
      pages.push(results);
      await arrivedAt(...pages);
      await expect.element(page.getByRole("main").last()).toHaveTextContent(keyword);
    }
  await logout();
});

test("a member without a last name isn't asked to sign in again", async () => {
  await registerApiServices();
  await completeLogin(await desk.memberTokens());
  SessionManager.profile = { ...SessionManager.profile, lastName: undefined };
  void openLinkTarget("/points_services");
  await arrivedAt("/notification-hub", "/points_services");
  await logout();
});

test("in the build for people, which lacks the developers' pages, links to them lead home", async () => {
  expect([...developerPages].filter((name) => !allRoutes.has(name))).toEqual([]);
  const { get } = allRoutes;
  vi.spyOn(allRoutes, "get").mockImplementation((name) =>
    developerPages.has(name) ? undefined : get.call(allRoutes, name),
  );
  for (const name of developerPages) {
    await startAt("/notification-hub", [...allRoutes.values()]);
    void openLinkTarget(`${site}${name}`);
    await arrivedAt("/notification-hub", "/home");
  }
});

test("only the airline's own pages open inside of the app", async () => {
  const own = `${site}/change-password`;
  void openLinkTarget(`/webview-sapphire?url=${encodeURIComponent(own)}&enableLegacyBridge=false#b`, {
    title: "T",
  });
  await arrivedAt("/notification-hub", "/webview");
  expect(appNavigator.stack.pages.at(-1)?.args).toMatchObject({
    url: `${own}#b`,
    title: "T",
    enableLegacyBridge: false,
  });
  await openLinkTarget(`/webview-login-details?url=${encodeURIComponent("http://www.partner.localhost/")}`);
  await openLinkTarget("tel:+441234");
  expect(stack()).toEqual(["/notification-hub", "/webview"]);
});

test("a page of the airline's site that the app doesn't have opens in the browser", async () => {
  await opens(() => openLinkTarget(`${site}/vouchers/faq-en.html`));
  expect(stack()).toEqual(["/notification-hub"]);
});

test("a link shows a document in the app only from a site that the airline works with", async () => {
  const follow = (url: string) => openLinkTarget(`/pdf_viewer?url=${encodeURIComponent(url)}&title=Refund`);
  const strangers = [
    "www.partner.localhost",
    "www.talvora.localhost@www.partner.localhost",
    "www.talvora.localhost:1",
  ];
  for (const host of strangers) await follow(`http://${host}/refund.pdf`);
  expect(stack()).toEqual(["/notification-hub"]);
  await opens(() => follow("http://www.partner.localhost/"));
  void follow(`${site}/documents/one-page.pdf`);
  await arrivedAt("/notification-hub", "/pdf_viewer");
});

test("a tab that the caller shows itself is left to it", async () => {
  const onTabRoute = vi.fn();
  await openLinkTarget(`${site}/book_flight?data=1`, { tabRoutes: ["/home", "/book_flight"], onTabRoute });
  expect(onTabRoute).toHaveBeenCalledExactlyOnceWith(1, { data: "1" });
  expect(stack()).toEqual(["/notification-hub"]);
});

test("the address inside of a link keeps its own query", () => {
  expect(parseLinkUrl("https://a/x?url=https://b/?q=50%25&r=a%2520b#c")).toEqual({
    query: { q: "50%", r: "a b" },
    fragment: "c",
  });
  expect(parseLinkUrl("https://a/x?y=1")).toEqual({ query: { y: "1" }, fragment: "" });
});
