import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { AppInfo } from "#/core/app_info";
import { prepareConfigState } from "#/core/config/app_config_provider";
import { updateConfig } from "#/core/config/config_updater";
import { changeLocale } from "#/core/config/languages";
import { saveChosenCountry } from "#/core/config/locale_choice";
import { isConfigRefreshDue } from "#/core/config/refresh_rules";
import { loadLocalSettings } from "#/core/store/local_settings";
import { completeLogin } from "#/member/session/complete_login";
import { SessionManager } from "#/member/session/session_manager";
import { beginAnew, goHome } from "#/pages/menu/testing";
import { browserPermissions, browserSettings } from "#/platform/device_permissions";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, button } from "#/toolkit/testing";
import { currentToast } from "#/toolkit/toaster";
import { trackedEvents } from "#standin/analytics/event_log_client";
import { desk } from "#standin/core/desk_client";
import { refusedInMenu } from "./refused_permissions";

const row = (title: string) => page.getByRole("button", { name: `tap on ${title}`, exact: true });
const group = (title: string) => page.getByRole("button", { name: new RegExp(`^tap on ${title} `) });
const toggle = (title: string) => page.getByRole("switch", { name: `tap on ${title}` });
const returnToApp = () => document.dispatchEvent(new Event("visibilitychange"));

/** Opens the menu above the home page, as people come to it. */
async function openMenu(): Promise<void> {
  await goHome();
  void appNavigator.open("/menu");
  await arrivedAt("/home", "/menu");
}

beforeEach(() => beginAnew());
afterEach(async () => {
  browserPermissions.clear();
  browserSettings.canOpen = false;
  SessionManager.forget();
  await changeLocale("en_GB");
});

test("one group is open at a time, and back returns to the menu as it was left", async () => {
  await openMenu();
  await group("Settings").click();
  await group("Your trips").click();
  await expect.element(group("Settings")).toHaveAttribute("aria-expanded", "false");
  await expect.element(toggle("Location")).not.toBeInTheDocument();
  for (const [title, route] of [
    ["Boarding passes", "/boarding_pass"],
    ["Baggage", "/webview"],
  ] as const) {
    await row(title).click();
    await arrivedAt("/home", "/menu", route);
    appNavigator.close();
    await arrivedAt("/home", "/menu");
    await expect.element(row(title)).toBeVisible();
  }
});

test("an entry that is a tab brings it to the front of the home page there is, or of a new one after a change of language", async () => {
  await openMenu();
  const [home] = appNavigator.stack.pages;
  await group("Your trips").click();
  await row("My trips").click();
  await arrivedAt("/home");
  expect(appNavigator.stack.pages).toEqual([home]);
  await expect.element(button("My trips")).toHaveAttribute("aria-current", "page");

  void appNavigator.open("/menu");
  await arrivedAt("/home", "/menu");
  await group("Settings").click();
  await row("Language").click();
  await page.getByText("Français").click();
  await arrivedAt("/home", "/menu");
  await button(/^Vos voyages/).click();
  await expect.element(page.getByText("Nouveau", { exact: true }).first()).toBeVisible();
  await button("S'enregistrer").click();
  await arrivedAt("/home");
  expect(appNavigator.stack.pages).not.toEqual([home]);
  const tab = page.getByRole("navigation").getByRole("button", { name: /^S'enre/ });
  await expect.element(tab).toHaveAttribute("aria-current", "page");
});

test("an open menu follows a sign-in and a new configuration, and an entry loses its label once it was opened", async () => {
  await openMenu();
  await expect.element(group("My account")).not.toBeInTheDocument();
  await completeLogin(await desk.memberTokens({ member: "gold" }));
  await expect.element(group("My account")).toBeVisible();
  await expect.element(row("Sign out")).toBeVisible();

  await group("Your trips").click();
  await expect.element(page.getByText("New", { exact: true }).nth(1)).toBeVisible();
  await row("Lounges").click();
  await arrivedAt("/home", "/menu", "/webview");
  appNavigator.close();
  await arrivedAt("/home", "/menu");
  await expect.element(group("Your trips")).toHaveTextContent(/^Your trips$/);

  await desk.switch({ menus: "empty", newVersionOf: "access_control" });
  await updateConfig({ isStrict: false });
  await expect.element(group("Your trips")).not.toBeInTheDocument();
  await expect.element(group("Settings")).toBeVisible();
});

test("the location switch moves only when the phone says so", async () => {
  browserSettings.canOpen = true;
  await openMenu();
  await group("Settings").click();
  await toggle("Location").click();
  await button("No").click();
  await expect.element(toggle("Location")).not.toBeChecked();

  await toggle("Location").click();
  await button("Yes").click();
  returnToApp();
  await expect.poll(() => refusedInMenu.location.read()).toBe(true);
  await expect.element(toggle("Location")).not.toBeChecked();

  await toggle("Location").click();
  await button("Yes").click();
  browserPermissions.add("location");
  returnToApp();
  await expect.element(toggle("Location")).toBeChecked();
  await expect.poll(() => refusedInMenu.location.isStored()).toBe(false);
  await expect.poll(async () => JSON.stringify(await trackedEvents())).toContain("Location Button true");
});

test("notifications count as refused before the phone can end the app, and no longer once they are allowed", async () => {
  browserSettings.canOpen = true;
  browserPermissions.add("notifications");
  await openMenu();
  await group("Settings").click();
  await expect.element(toggle("Notifications")).toBeChecked();
  await toggle("Notifications").click();
  await button("OK").click();
  await expect.poll(() => refusedInMenu.notification.read()).toBe(true);
  await expect.element(toggle("Notifications")).toBeChecked();
  returnToApp();
  await expect.poll(() => refusedInMenu.notification.isStored()).toBe(false);
});

test("where the app can't open the settings, people read where to find them", async () => {
  await openMenu();
  await group("Settings").click();
  await toggle("Notifications").click();
  await button("OK").click();
  await expect.poll(() => currentToast()?.message).toMatch(/beside the address/);
  expect(refusedInMenu.notification.isStored()).toBe(false);
});

test("a new language holds everywhere, and back leads to a fresh home page", async () => {
  await saveChosenCountry({ Code: "DE", Name: "Germany" });
  await openMenu();
  await group("Settings").click();
  await expect.element(row("Country or region")).toHaveTextContent(/Germany/);
  await row("Language").click();
  await button(/Français/).click();
  await expect.element(button("Pays ou région")).toHaveTextContent(/Allemagne/);
  appNavigator.back();
  await arrivedAt("/home");
  await expect.element(button(/État des vols/)).toBeVisible();
});

test("without the countries in it, a new language holds all the same", async () => {
  await saveChosenCountry({ Code: "DE", Name: "Germany" });
  await openMenu();
  await desk.arrange({ path: "/api/zq/mobile-app/countries", status: 500 });
  await group("Settings").click();
  await row("Language").click();
  await button(/Français/).click();
  await expect.poll(() => currentToast()?.type).toBe("error");
  await expect.element(button("Pays ou région")).toHaveTextContent(/Germany/);
  await button("retour depuis menu").click();
  await arrivedAt("/home");
});

test.each([
  ["Language", /Français/, "English (United Kingdom)"],
  ["Country or region", /Norway|Norvège/, "Germany"],
])(
  "on a full phone the choice under '%s' doesn't hold, and people read so",
  async (title, choice, before) => {
    await saveChosenCountry({ Code: "DE", Name: "Germany" });
    await openMenu();
    await group("Settings").click();
    await row(title).click();
    vi.spyOn(window, "reportError").mockImplementation(() => {});
    vi.spyOn(Storage.prototype, "setItem").mockImplementation(() => {
      throw new DOMException("The phone is full", "QuotaExceededError");
    });
    await button(choice).click();
    await expect.poll(() => currentToast()?.type).toBe("error");
    await expect.element(row(title)).toHaveTextContent(before);
  },
);

test("when the app ends right after a choice of language, the lists in it come with the next start", async () => {
  await openMenu();
  await group("Settings").click();
  await row("Language").click();
  const { setItem } = Storage.prototype;
  let hasEnded = false;
  vi.spyOn(Storage.prototype, "setItem").mockImplementation(function (this: Storage, key, value) {
    if (!hasEnded) setItem.call(this, key, value);
    hasEnded ||= key.endsWith("app_language");
  });
  await button(/Français/).click();
  await expect.poll(() => hasEnded).toBe(true);
  await loadLocalSettings();
  prepareConfigState();
  expect(isConfigRefreshDue("country")).toBe(true);
  // Without this wait, the next test would begin in French.
  await expect.element(page.getByText("Réglages")).toBeVisible();
});

test("people sign out without a network, once", async () => {
  await completeLogin(await desk.memberTokens({ member: "no-tier" }));
  await openMenu();
  await expect.element(row("Sign out")).toBeVisible();
  await desk.switch({ offline: true });
  const signOut = row("Sign out").element() as HTMLElement;
  signOut.click();
  signOut.click();
  await arrivedAt("/home");
  expect(SessionManager.profile).toEqual({});
  await expect.element(button(/Sign in or join Pelora/)).toBeVisible();
});

test("ten taps on the version show what support finds this installation by", async () => {
  await openMenu();
  const version = button(/^App version/);
  const tap = async (times: number) => {
    for (let time = 0; time < times; time++) await version.click();
  };
  await tap(4);
  expect(currentToast()?.message ?? "").not.toMatch(/more taps/);
  await tap(1);
  await expect.poll(() => currentToast()?.message).toBe("5 more taps to the developer mode");
  await tap(6);
  await expect.element(page.getByText(AppInfo.installationId)).toBeVisible();
});
