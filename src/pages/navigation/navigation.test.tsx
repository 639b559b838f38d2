import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import analyticsStep from "#/analytics/analytics_step";
import { globalActions } from "#/core/global_actions";
import { memberTokens } from "#/core/http/member_tokens";
import { completeLogin } from "#/member/session/complete_login";
import { appNavigator } from "#/toolkit/navigator";
import { routes } from "#/toolkit/routes";
import { arrivedAt, startAt } from "#/toolkit/testing";
import { trackedEvents } from "#standin/analytics/event_log_client";
import { desk } from "#standin/core/desk_client";
import { AppUpkeepCtrl } from "./app_upkeep_ctrl";
import { homeInFront, navigationInFront } from "./navigation_in_front";
import { navigationRoutes } from "./navigation_routes";
import type { TabSwitch } from "./tab_switch";

const Login = () => <p>Sign in</p>;
const all = [...navigationRoutes, ...routes({ "/login": async () => ({ default: Login }) } as never)];

const bar = page.getByRole("navigation");
const tab = (name: string) => bar.getByRole("button", { name });
const selected = () => bar.element().querySelector("[aria-current]")?.textContent;

beforeEach(async () => {
  await startAt("/home", all);
});
afterEach(() => memberTokens.signOut());

test("the launch screen goes when the first tab has been drawn", async () => {
  const menus = () => document.querySelectorAll("[data-anchor=side_menu]").length;
  await expect.poll(menus).toBe(1);
  document.body.insertAdjacentHTML("afterbegin", '<div id="launch_screen"></div>');
  void appNavigator.open("/home", {}, { again: true });
  await expect.poll(() => document.getElementById("launch_screen")).toBeNull();
  expect(menus()).toBe(2);
});

test("tabs come to the front, and back leads home first", async () => {
  await tab("nav_bar_my_trips").click();
  await expect.poll(selected).toBe("nav_bar_my_trips");
  await expect.element(page.getByRole("heading", { name: "my_trips_title" })).toBeVisible();
  appNavigator.back();
  await expect.poll(selected).toBe("nav_bar_home");
});

test("keys go on at the tab that a control on another one, or a page above it, has led to", async () => {
  const focusMenu = async () => {
    const menu = page.getByRole("button", { name: "Side Menu" });
    await expect.element(menu).toBeVisible();
    (menu.element() as HTMLElement).focus();
  };
  const main = page.getByRole("main");
  await focusMenu();
  navigationInFront()?.tabs.select(3);
  await expect.element(main).toHaveFocus();
  appNavigator.back();
  await focusMenu();
  void appNavigator.open("/login", {} as never);
  await arrivedAt("/home", "/login");
  navigationInFront()?.showFromLink(3);
  await arrivedAt("/home");
  await expect.element(main).toHaveFocus();
});

test("a tab answers with its name until its code is there, and leads back when that can't come", async () => {
  const tabs = navigationInFront()?.tabs as TabSwitch;
  await expect.poll(() => tabs.shown.has(0)).toBe(true);
  const reported = vi.spyOn(window, "reportError").mockImplementation(() => {});
  const failures: ((reason: Error) => void)[] = [];
  vi.spyOn(tabs, "load").mockImplementation(() => new Promise((_, fail) => failures.push(fail)));
  await tab("nav_bar_my_trips").click();
  await expect.element(page.getByRole("heading", { name: "nav_bar_my_trips" })).toBeVisible();
  await tab("nav_bar_checkin").click();
  await expect.element(page.getByRole("heading", { name: "nav_bar_checkin" })).toBeVisible();
  for (const fail of failures) fail(new Error("No such file"));
  await expect.poll(selected).toBe("nav_bar_home");
  expect(reported).toHaveBeenCalledTimes(2);
});

test("whoever comes back to a page has its tab in front reported, however it got there", async () => {
  await analyticsStep.run();
  await tab("nav_bar_my_trips").click();
  await expect.poll(selected).toBe("nav_bar_my_trips");
  appNavigator.back();
  await expect.poll(selected).toBe("nav_bar_home");
  void appNavigator.open("/login", {} as never);
  await expect.element(page.getByText("Sign in")).toBeVisible();
  appNavigator.back();
  const isView = ({ kind }: { kind: string }) => kind.endsWith("pageViews");
  const lastPages = async () =>
    (await trackedEvents())
      .filter(isView)
      .slice(0, 2)
      .map(({ page }) => page);
  await expect.poll(lastPages).toEqual(["zq:app:home", "zq:app:login"]);
});

test("the round button in the bar lies over no page", () => {
  const button = document.querySelector("[data-anchor='flight_booking']") as Element;
  const { top } = button.getBoundingClientRect();
  expect(top).toBeGreaterThanOrEqual(bar.element().getBoundingClientRect().top);
});

test.each([
  ["on its side", 844, 390, true],
  ["upright, with the keyboard open", 390, 500, false],
  ["on its side, with the keyboard open", 844, 180, false],
])("on a phone %s (%i × %i), the round button is there: %s", async (_, width, height, isThere) => {
  const { innerWidth, innerHeight } = window;
  await page.viewport(width, height);
  const button = document.querySelector("[data-anchor='flight_booking']");
  expect(button?.checkVisibility()).toBe(isThere);
  await page.viewport(innerWidth, innerHeight);
});

test("of two switches in one frame only the first counts", async () => {
  navigationInFront()?.tabs.select(3);
  globalActions["check_in:navigateToTabs"]?.();
  await expect.poll(selected).toBe("nav_bar_my_trips");
});

test("what comes from elsewhere concerns the page on top", async () => {
  void appNavigator.open("/home", { index: 2 }, { again: true });
  await expect.poll(() => appNavigator.stack.pages.length).toBe(2);
  globalActions["check_in:navigateToTabs"]?.();
  await expect.poll(() => navigationInFront()?.tabs.currentIndex).toBe(1);
  appNavigator.back();
  await expect.poll(() => navigationInFront()?.tabs.currentIndex).toBe(0);
  appNavigator.back();
  await expect.poll(() => appNavigator.stack.pages.length).toBe(1);
  expect(navigationInFront()?.tabs.currentIndex).toBe(0);
});

test.each([true, false])(
  "an update prompt outlives what closes panels (can wait: %s)",
  async (isFlexible) => {
    const upkeep = homeInFront()?.scope.find(AppUpkeepCtrl);
    void upkeep?.showUpdatePrompt({ storeLink: "https://www.talvora.localhost/app", isFlexible });
    const update = page.getByRole("dialog").getByRole("button", { name: /update_now/ });
    await expect.element(update).toBeVisible();
    const [shown] = update.elements();
    appNavigator.closeUntil("/home");
    await expect.poll(() => update.elements().filter((button) => button !== shown)).toHaveLength(1);
    await expect.poll(() => shown?.isConnected).toBe(false);
    if (!isFlexible) return;
    await page.getByRole("button", { name: /later/ }).click();
    await expect.element(update).not.toBeInTheDocument();
  },
);

test("a guest who doesn't sign in stays on the old tab, and counts as nobody", async () => {
  await tab("nav_bar_my_pelora").click();
  await expect.element(page.getByText("Sign in")).toBeVisible();
  appNavigator.back();
  await expect.poll(() => appNavigator.currentRouteName).toBe("/home");
  expect(selected()).toBe("nav_bar_home");
  expect((await desk.log()).filter(({ body }) => JSON.stringify(body).includes("login_success"))).toEqual([]);
});

test("a guest who signs in comes to the tab that was tapped", async () => {
  await tab("nav_bar_my_pelora").click();
  await expect.element(page.getByText("Sign in")).toBeVisible();
  await completeLogin(await desk.memberTokens({ member: "gold" }));
  appNavigator.back();
  await expect.poll(selected).toBe("nav_bar_my_pelora");
});
