import { createElement } from "react";
import { afterEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { AppInfo } from "#/core/app_info";
import { openMemberEntries } from "#/core/store/owner";
import { readSecureValue } from "#/core/store/secure_store";
import { ToolbarBackButton } from "#/design/base/bars/toolbar_back_button";
import { keptCrashReports } from "#/platform/crash_reporter";
import { appNavigator } from "#/toolkit/navigator";
import { finishQuietWork } from "#/toolkit/quiet_work";
import { type RouteName, routes } from "#/toolkit/routes";
import { arrivedAt, startAt } from "#/toolkit/testing";
import { trackedEvents } from "#standin/analytics/event_log_client";
import { desk } from "#standin/core/desk_client";
import analyticsStep from "./analytics_step";
import { updateEdgeIdentityMap } from "./edge/edge_identity";
import { AdobeLaunch } from "./launch/adobe_launch";
import { trackButtonTap, trackError, trackPageView } from "./tracking";

const plain = async () => ({ default: () => null });
const pages = routes({
  "/home": plain,
  "/cart": async () => ({ default: () => createElement(ToolbarBackButton, { title: "Cart" }) }),
  "/quiet": { load: plain, tracking: { sendsView: false } },
} as never);

const open = (name: string, args = {}) => void appNavigator.open(name as RouteName, args as never);

/** Kind, page and element of all events so far, the first one first. */
const story = async () =>
  (await trackedEvents())
    .reverse()
    .map(({ kind, page, element }) => `${kind.replace(/.*\./, "")} ${page} ${element}`.trim());

type Body = { event: { xdm: { identityMap: unknown; _talvora: { userInfo: object; pageInfo: object } } } };
const lastEvent = async () => ((await trackedEvents())[0] as { body: Body }).body.event.xdm;

Object.assign(AppInfo, { appName: "Talvora", version: "1.0.0", buildNumber: "1", installationId: "phone-1" });
await analyticsStep.run();

afterEach(() => vi.restoreAllMocks());

test("reports hear the story of a visit, in its order", async () => {
  await startAt("/home", pages);
  trackPageView("/my_trips", { subSection: "upcoming" });
  open("/cart", { siteSection: "zq:app:ibe:dsp", "aep-content": "fares" });
  await arrivedAt("/home", "/cart");
  trackButtonTap("Pay Now", "/cart", { siteSection: "zq:app:ibe:dsp" });
  trackError("/cart", "Fares are gone", "UI Error");
  open("/quiet");
  await arrivedAt("/home", "/cart", "/quiet");
  appNavigator.close();
  await arrivedAt("/home", "/cart");
  await page.getByRole("button", { name: "go back from Cart" }).click();
  await arrivedAt("/home");
  await vi.waitFor(async () =>
    expect(await story()).toEqual([
      "pageViews zq:app:home",
      "pageViews zq:app:my-tripsupcoming",
      "pageViews zq:app:ibe:dsp:cartfares",
      "linkClicks zq:app:ibe:dsp:cart Pay Now",
      "error zq:app:cart Fares are gone",
      "pageViews zq:app:ibe:dsp:cart",
      "linkClicks zq:app:ibe:dsp:cart Back Button",
      "pageViews zq:app:my-tripsupcoming",
    ]),
  );
  expect((await lastEvent())._talvora.pageInfo).toEqual({
    pageName: "zq:app:my-tripsupcoming",
    siteSection: "zq:app",
    sessionID: "phone-1",
    language: "en-GB",
    market: "GB",
  });
});

test("a page that takes the place of another causes no view of the one below", async () => {
  await startAt("/home", pages);
  open("/quiet");
  await arrivedAt("/home", "/quiet");
  void appNavigator.replace("/cart" as RouteName, {} as never);
  await arrivedAt("/home", "/cart");
  await vi.waitFor(async () =>
    expect(await story()).toEqual(["pageViews zq:app:home", "pageViews zq:app:cart"]),
  );
});

test("events are a member's until the logout, also over a restart", async () => {
  const [tierName, identity] = ["Gold", { authenticatedState: "authenticated", peloraID: "7001" }];
  openMemberEntries();
  await updateEdgeIdentityMap("7001", tierName);
  trackPageView("/home");
  await vi.waitFor(async () =>
    expect((await lastEvent())._talvora.userInfo).toMatchObject({ ...identity, peloraMemberTier: tierName }),
  );
  expect(await readSecureValue("member/analytics", "member")).toContain("7001");

  // A session whose member nobody knows any more.
  await updateEdgeIdentityMap("", undefined, true);
  trackPageView("/menu");
  await vi.waitFor(async () => expect((await trackedEvents())[0]?.page).toBe("zq:app:menu"));
  const { identityMap, _talvora } = await lastEvent();
  expect(identityMap).toMatchObject({
    peloraid: [{ id: "7001", authenticatedState: "loggedOut", primary: false }],
  });
  expect(_talvora.userInfo).toEqual({
    ecid: expect.stringMatching(/^\d{38}$/),
    authenticatedState: "ambiguous",
  });
  expect(await readSecureValue("member/analytics", "member")).toBeUndefined();
});

test("while the event log is silent, only the newest hundred events wait, and one is on its way", async () => {
  await desk.switch({ eventLog: "never answers" });
  const timeout = vi.spyOn(AbortSignal, "timeout").mockImplementation(() => silence.signal);
  const silence = new AbortController();
  trackPageView("/lost");
  await vi.waitFor(() => expect(timeout).toHaveBeenCalledExactlyOnceWith(10_000));
  for (let count = 1; count <= 105; count++) expect(trackPageView(`/page-${count}`)).toBe(true);
  timeout.mockRestore();
  await desk.switch({ eventLog: "answers" });
  silence.abort(new Error("Silent for too long"));
  await vi.waitFor(async () => expect(await trackedEvents()).toHaveLength(100), 40_000);
  expect((await trackedEvents()).map(({ page }) => page).at(-1)).toBe("zq:app:page-6");
});

test("an action tells of the visit, and a log nothing of who it is", async () => {
  const log = vi.spyOn(console, "debug");
  const sent = await AdobeLaunch.trackAction("login", { registrationToken: "push-1", nothing: "" }, "FR");
  expect(sent).toEqual({
    registrationToken: "push-1",
    osName: "huawei",
    osLanguage: window.navigator.language,
    ecid: expect.any(String),
    language: "en",
    country: "FR",
    userKey: sent?.ecid,
    appTraceId: "phone-1",
  });
  await vi.waitFor(async () => expect((await trackedEvents())[0]?.kind).toBe("login"));
  finishQuietWork();
  expect(log.mock.calls.join()).toContain("trackAction:login");
  expect(log.mock.calls.join()).not.toMatch(`push-1|${sent?.ecid}`);
});

test.each([
  "/customTabs:url-https://www.partner.example/trip?name=De la Cruz&pnr=ABC123",
  "/webview?url=https://www.partner.example/trip?pnr=ABC123",
])("neither reports nor log lines repeat what the opened link %s tells its site", async (route) => {
  const log = vi.spyOn(console, "debug");
  trackPageView(route);
  // What the test before has opened may be reported late.
  await expect
    .poll(async () => (await trackedEvents()).map(({ page }) => page))
    .toContainEqual(expect.stringMatching(/url-https.*partner\.example\/trip$/i));
  finishQuietWork();
  expect(log.mock.calls.join()).toContain('"pageName":"zq:app');
  expect(log.mock.calls.join()).not.toMatch(/abc123|cruz/i);
});

test("a page that nobody has is reported without what it was to show", async () => {
  await startAt("/home", pages);
  open("/nowhere?pnr=ABC123", { booking: { lastName: "Lovelace" } });
  await vi.waitFor(() =>
    expect(keptCrashReports.all.at(-1)?.error).toContain("Capture unknown route /nowhere booking"),
  );
  expect(JSON.stringify(keptCrashReports.all)).not.toMatch(/ABC123|Lovelace|adobe_mc/);
});
