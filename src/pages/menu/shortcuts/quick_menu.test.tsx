import { afterEach, beforeEach, expect, test } from "vitest";
import { page } from "vitest/browser";
import analyticsStep from "#/analytics/analytics_step";
import { RootApp } from "#/app/root/root_app";
import linksStep from "#/app/routes/links_from_pages_step";
import { allRoutes } from "#/app/routes/route_table";
import { accessControl, saveAccessControl, storedAccessControl } from "#/core/config/access_control";
import { updateConfig } from "#/core/config/config_updater";
import { loadPackageInfoAndInstallId } from "#/core/package_info";
import { loadLocalSettings } from "#/core/store/local_settings";
import { SessionManager } from "#/member/session/session_manager";
import { navigationInFront } from "#/pages/navigation/navigation_in_front";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, comeAsRegular, startAt } from "#/toolkit/testing";
import { trackedEvents } from "#standin/analytics/event_log_client";
import { desk } from "#standin/core/desk_client";
import { shortcutOrder } from "./home_shortcuts";

const shortcut = (title: string) => page.getByRole("button", { name: `go to ${title}`, exact: true });
const sheet = page.getByRole("dialog");

beforeEach(async () => {
  await desk.reset();
  await comeAsRegular();
  await loadLocalSettings();
  await loadPackageInfoAndInstallId();
  await analyticsStep.run();
  await linksStep.run();
  await shortcutOrder.remove();
});
afterEach(() => SessionManager.forget());

async function goHome(): Promise<void> {
  await storedAccessControl.remove();
  await updateConfig({ isStrict: true });
  await startAt("/home", [...allRoutes.values()], <RootApp />);
}

test("the sheet with all shortcuts has closed when its entry opens, also where that is a tab", async () => {
  await goHome();
  await shortcut("More").click();
  await sheet.getByRole("button", { name: "go to Check in" }).click();
  await expect.poll(() => navigationInFront()?.currentRoute).toBe("/check_in");
  await arrivedAt("/home");
  await expect.element(sheet).not.toBeInTheDocument();
  await expect.poll(async () => JSON.stringify(await trackedEvents())).toContain("zq:app:quickmenu");
});

test("each shortcut stands on the sheet once, and from there people come to the editor", async () => {
  await goHome();
  await shortcut("More").click();
  await expect.element(sheet.getByRole("button", { name: "go to Offers" })).toBeVisible();
  expect(sheet.getByRole("button", { name: "go to Flight status" }).elements()).toHaveLength(1);
  await sheet.getByRole("button", { name: "Manage" }).click();
  await arrivedAt("/home", "/quick_menu");
});

test("people are told that a feature is being worked on", async () => {
  await desk.switch({ menus: "boarding passes under maintenance" });
  await goHome();
  await shortcut("Boarding passes").click();
  await expect.element(sheet).toBeVisible();
  await arrivedAt("/home");
});

test.each([
  ["/zqvoucher", []],
  ["/zqvoucher_new", ["zq_voucher_new"]],
] as const)("vouchers lead to %s", async (route, featureIds) => {
  await goHome();
  SessionManager.profile = { lastName: "Ashworth", ffTier: "BLUE" };
  const { features, template } = accessControl() as Record<string, Record<string, object>>;
  await saveAccessControl({
    ...accessControl(),
    features: { ...features, zq_voucher_new: { label: "New" } },
    template: { ...template, blue: { ...template?.blue, featureIds } },
  });
  await shortcut("Voucher shop").click();
  await arrivedAt("/home", route);
  appNavigator.close();
});

test("without menus there is no empty place on the page", async () => {
  await desk.switch({ menus: "empty" });
  await goHome();
  await expect.element(page.getByRole("button", { name: /Sign in or join/ })).toBeVisible();
  expect(shortcut("More").elements()).toEqual([]);
});
