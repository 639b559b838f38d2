import { beforeEach, expect, test } from "vitest";
import { type Locator, page } from "vitest/browser";
import { applyMainConfig } from "#/core/config/app_config_provider";
import { updateConfig } from "#/core/config/config_updater";
import { memberTokens } from "#/core/http/member_tokens";
import { completeLogin } from "#/member/session/complete_login";
import { logout } from "#/member/session/logout";
import { withPointsBalance } from "#/member/session/profile_readers";
import { SessionManager } from "#/member/session/session_manager";
import { startMemberSession } from "#/member/session/session_start";
import { navigationInFront } from "#/pages/navigation/navigation_in_front";
import { navigationRoutes } from "#/pages/navigation/navigation_routes";
import { HOME_TAB, PROFILE_TAB } from "#/pages/navigation/tab_page";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, emptyPages, startAt } from "#/toolkit/testing";
import { currentToast, forgetToasts } from "#/toolkit/toaster";
import { setTranslations } from "#/toolkit/translations";
import { hostedPage } from "#/web/view/testing";
import { webViewRoutes } from "#/web/view/web_view_routes";
import { desk } from "#standin/core/desk_client";
import alerts from "#standin/design/alerts.en_GB.json";
import homeTexts from "#standin/home/home.en_GB.json";
import areaTexts from "#standin/member/member_area.en_GB.json";
import { transactionRoutes } from "./transactions/transaction_routes";
import "./member_area_page";

const all = [
  ...navigationRoutes,
  ...transactionRoutes,
  ...webViewRoutes.filter(({ name }) => name !== "/login"),
  ...emptyPages("/login", "/menu"),
];

const PASSES = "*/travelpass/status";
const ACTIVITIES = "*/points/activities";
const OFFERS = "*/banners/v2/pelora";
const PROFILE = "/VTX-Auth/membership";

const signIn = async (member: string) => completeLogin(await desk.memberTokens({ member }));
const text = (words: string | RegExp) => page.getByText(words).last();

async function openArea(): Promise<void> {
  // The member area's tab isn't taken while another one is still coming.
  const open = () => {
    navigationInFront()?.tabs.select(PROFILE_TAB);
    return navigationInFront()?.tabs.currentIndex;
  };
  await expect.poll(open).toBe(PROFILE_TAB);
}

const answersAreHere = () =>
  expect.poll(async () => (await desk.log()).filter(({ status }) => status === null).length).toBe(0);

beforeEach(async () => {
  await startMemberSession();
  if (memberTokens.auth) await logout();
  await applyMainConfig({});
  await updateConfig({ isStrict: false });
  setTranslations("app", { en_GB: { ...alerts, ...homeTexts, ...areaTexts } });
  await startAt("/home", all);
});

test.each([
  ["passes", PASSES, ["London to Edinburgh", "Twice the points"]],
  ["activities", ACTIVITIES, ["Active passes: 2", "Twice the points"]],
  ["offers", OFFERS, ["Active passes: 2", "London to Edinburgh"]],
  ["the profile", PROFILE, ["Active passes: 2", "London to Edinburgh", "Twice the points"]],
])("without %s all else is there, and people read one message", async (_, path, others) => {
  await signIn("gold");
  await desk.arrange({ path, status: 503 });
  await openArea();
  for (const words of others) await expect.element(text(words)).toBeInTheDocument();
  await expect.poll(() => currentToast()?.message).toContain("went wrong");
  forgetToasts();
});

test("without a network, card, points and codes are there, and people read it once", async () => {
  await signIn("gold");
  await desk.switch({ offline: true });
  await openArea();
  await expect.element(text("Welcome, Ms Imogen")).toBeVisible();
  await expect.element(text("Pelora points")).toBeVisible();
  await expect.poll(() => currentToast()).toBeDefined();
  forgetToasts();
  (page.getByRole("button", { name: "Pelora Card ZQ800214776" }).element() as HTMLElement).click();
  await expect.element(page.getByRole("img", { name: "barcode ZQ800214776" })).toBeVisible();
  await expect.element(page.getByRole("img", { name: "qr code ZQ800214776" })).toBeVisible();
});

test.each([
  ["the network is back", () => window.dispatchEvent(new Event("online"))],
  ["people come back to the app", () => document.dispatchEvent(new Event("visibilitychange"))],
  [
    "people come back to the tab",
    () => navigationInFront()?.tabs.select(navigationInFront()?.tabs.currentIndex ? HOME_TAB : PROFILE_TAB),
  ],
])("what couldn't be loaded without a network comes once %s", async (_, comeBack) => {
  await signIn("gold");
  await desk.switch({ offline: true });
  await openArea();
  await expect.poll(() => currentToast()).toBeDefined();
  await desk.switch({ offline: false });
  await expect
    .poll(() => {
      comeBack();
      return page.getByText("Active passes: 2").elements().length;
    })
    .toBe(1);
  await openArea();
  await expect.element(text("London to Edinburgh")).toBeInTheDocument();
});

test("a flight pass is there as soon as its buyer comes back", async () => {
  await signIn("blue");
  await openArea();
  await page.getByRole("button", { name: "Buy a pass" }).click();
  await arrivedAt("/home", "/webview");
  const shop = await hostedPage();
  await shop.getByRole("button", { name: "Buy" }).click();
  await shop.getByText("Your pass is in My Pelora now.").click();
  await page.getByRole("button", { name: /^close/ }).click();
  await expect.element(text("Active passes: 1")).toBeVisible();
});

test("whoever has spent points finds that among the latest movements", async () => {
  await signIn("blue");
  await openArea();
  await expect.element(text("London to Edinburgh")).toBeInTheDocument();
  const spent = { title: "Points used", transactionDate: new Date().toISOString(), points: "-500" };
  await desk.arrange({ path: ACTIVITIES, body: { data: { items: [spent] } } });
  await SessionManager.saveMemberProfile(withPointsBalance(SessionManager.profile, "1"));
  await expect.element(text("Points used")).toBeVisible();
});

test("what was asked for before there was a network doesn't have to fail first", async () => {
  const release = await desk.hold({ path: PASSES, noAnswer: "broken", once: true });
  await signIn("gold");
  await openArea();
  await expect
    .poll(async () => (await desk.log()).find(({ path }) => path.endsWith(PASSES.slice(1)))?.status)
    .toBeNull();
  window.dispatchEvent(new Event("online"));
  await expect.element(text("Active passes: 2")).toBeInTheDocument();
  await release();
});

test("what the airline never tells is asked for at each return, but people read it only once", async () => {
  await signIn("gold");
  await desk.arrange({ path: PASSES, status: 503 });
  await openArea();
  await expect.poll(() => currentToast()).toBeDefined();
  forgetToasts();
  await desk.clearLog();
  navigationInFront()?.tabs.select(HOME_TAB);
  await expect.poll(() => navigationInFront()?.tabs.currentIndex).toBe(HOME_TAB);
  await openArea();
  await expect.poll(async () => (await desk.log()).some(({ status }) => status === 503)).toBe(true);
  await answersAreHere();
  expect(currentToast()).toBeUndefined();
});

test.each([
  ["has none", {}],
  ["has only those of the other kind", { query: { pointsType: "pelora" } }],
])("the latest movements stay when the airline's next answer %s", async (_, calls) => {
  await signIn("gold");
  await openArea();
  await expect.element(text("London to Edinburgh")).toBeInTheDocument();
  const movements = () => text("London to Edinburgh").element().closest("[role=tabpanel]")?.textContent;
  const before = movements();
  await answersAreHere();
  await desk.arrange({ path: ACTIVITIES, ...calls, body: { data: {} } });
  const release = await desk.hold({ path: PASSES, body: { data: { isActive: true, totalActive: 3 } } });
  await desk.clearLog();
  (page.getByRole("button", { name: "check_in_journey_refresh" }).last().element() as HTMLElement).click();
  const answers = async () =>
    (await desk.log()).filter(({ path, status }) => path.endsWith("/activities") && status === 200);
  await expect.poll(answers).toHaveLength(2);
  await release();
  await expect.element(text("Active passes: 3")).toBeInTheDocument();
  expect(movements()).toBe(before);
});

test("the next member sees nothing of the one before, also of answers under way", async () => {
  await signIn("gold");
  await openArea();
  await expect.element(text("Active passes: 2")).toBeInTheDocument();
  await expect.element(text("London to Edinburgh")).toBeInTheDocument();
  const paths = [PASSES, ACTIVITIES];
  const releases = await Promise.all(paths.map((path) => desk.hold({ path, once: true })));
  (page.getByRole("button", { name: "check_in_journey_refresh" }).last().element() as HTMLElement).click();
  // Both calls have to be held, or the other one would hold back an answer to the next member.
  await expect
    .poll(async () => {
      const held = (await desk.log()).filter(({ status }) => status === null).map(({ path }) => path);
      return paths.every((path) => held.some((asked) => asked.endsWith(path.slice(1))));
    })
    .toBe(true);
  await logout();
  await expect.poll(() => navigationInFront()?.tabs.currentIndex).toBe(0);
  await signIn("no-tier");
  await openArea();
  await expect.element(text("Welcome, MS Aoife")).toBeVisible();
  await expect.element(text("No points earned or spent lately")).toBeInTheDocument();
  for (const release of releases) await release();
  await answersAreHere();
  await expect.element(text("No points earned or spent lately")).toBeInTheDocument();
  await expect.element(text(/Active passes/)).not.toBeInTheDocument();
});

test("a member whose profile the phone has lost reads why nothing opens, and gets it at the next try", async () => {
  await signIn("gold");
  // The area asks for the profile, too: that call would take the failure, or bring the profile back.
  await openArea();
  await expect.element(text("London to Edinburgh")).toBeInTheDocument();
  await answersAreHere();
  navigationInFront()?.tabs.select(HOME_TAB);
  SessionManager.forget();
  await desk.arrange({ path: PROFILE, status: 503, once: true });
  navigationInFront()?.tabs.select(PROFILE_TAB);
  await expect.poll(() => currentToast()?.message).toContain("went wrong");
  await expect.poll(() => navigationInFront()?.tabs.currentIndex).toBe(0);
  await openArea();
  await expect.element(text("Welcome, Ms Imogen")).toBeVisible();
  await expect.element(text("London to Edinburgh")).toBeInTheDocument();
});

test("a guest is led to the home tab", async () => {
  navigationInFront()?.tabs.select(PROFILE_TAB);
  await expect.poll(() => navigationInFront()?.tabs.shown.has(PROFILE_TAB)).toBe(true);
  await expect.poll(() => navigationInFront()?.tabs.currentIndex).toBe(0);
});

test("during maintenance a notice takes the place of the points, which come back by themselves", async () => {
  await signIn("gold");
  const closeFor = (milliseconds: number) => {
    const [from, to] = [-1000, milliseconds].map((away) => new Date(Date.now() + away).toISOString());
    return applyMainConfig({ maintenance: { from, to, conditions: { includeAllVersion: true } } } as never);
  };
  await closeFor(3_600_000);
  await openArea();
  await expect.element(text("Back soon")).toBeVisible();
  await expect.element(page.getByRole("button", { name: /^Pelora Card/ })).toBeDisabled();
  await closeFor(500);
  await expect.element(text("Active passes: 2")).toBeInTheDocument();
  await expect.element(text("Back soon")).not.toBeInTheDocument();
});

/** Chooses a year from below the beginning of the latest movements, where the button is. */
async function chooseYear(shown: Locator, year = ""): Promise<void> {
  const list = shown.getByRole("list").element();
  for (let each: Element | null = list; each; each = each.parentElement) each.scrollTop = 200;
  await page.getByRole("button", { name: "Choose a year" }).first().click();
  await page.getByRole("dialog").getByRole("button", { name: year }).click();
  await arrivedAt("/home", "/transaction");
}

test("the rows of the history belong to the kind and year chosen last", async () => {
  await signIn("cases");
  void appNavigator.open("/transaction");
  await arrivedAt("/home", "/transaction");
  const shown = page.getByRole("tabpanel", { name: "Pelora points" });
  await expect.element(shown.getByText("Car hire, to be confirmed")).toBeVisible();
  const [lastYear, earlierYear] = [1, 2].map((ago) => String(new Date().getFullYear() - ago));
  await desk.arrange({ path: ACTIVITIES, delay: 1500, once: true });
  await chooseYear(shown, lastYear);
  await expect.element(shown.getByText(new RegExp(`^\\d+ \\w+ ${lastYear}$`)).first()).toBeVisible();
  await chooseYear(shown, earlierYear);
  await expect.element(shown.getByText(new RegExp(`^\\d+ \\w+ ${earlierYear}$`)).first()).toBeVisible();
  expect(shown.element().textContent).not.toMatch(new RegExp(`\\d [A-Z]\\w+ ${lastYear}`));
  await page.getByRole("tab", { name: "Elite points" }).click();
  const elite = page.getByRole("tabpanel", { name: "Elite points" });
  await expect.element(elite.getByText(new RegExp(`^\\d+ \\w+ ${earlierYear}$`)).first()).toBeVisible();
  expect(elite.element().textContent).not.toMatch(new RegExp(`\\d [A-Z]\\w+ ${lastYear}`));
});

test("neither the latest movements nor a year are a dead end when there are none", async () => {
  await signIn("cases");
  await openArea();
  await answersAreHere();
  await desk.arrange({ path: ACTIVITIES, body: { data: { items: [] } } });
  void appNavigator.open("/transaction");
  await arrivedAt("/home", "/transaction");
  const shown = page.getByRole("tabpanel", { name: "Pelora points" });
  const choose = async (year: string) => {
    await expect.element(shown.getByText("There's nothing here for this time")).toBeVisible();
    await page.getByRole("button", { name: "Choose a year" }).first().click();
    await page.getByRole("dialog").getByRole("button", { name: year }).click();
    await arrivedAt("/home", "/transaction");
  };
  await choose(String(new Date().getFullYear()));
  await desk.reset();
  await choose("Latest");
  await expect.element(shown.getByText("Car hire, to be confirmed")).toBeVisible();
});
