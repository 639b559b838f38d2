import { afterEach, beforeEach, expect, test } from "vitest";
import { page } from "vitest/browser";
import { accessControl, saveAccessControl } from "#/core/config/access_control";
import { SessionManager } from "#/member/session/session_manager";
import { beginAnew, goHome } from "#/pages/menu/testing";
import { navigationInFront } from "#/pages/navigation/navigation_in_front";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt } from "#/toolkit/testing";
import { trackedEvents } from "#standin/analytics/event_log_client";

const shortcut = (title: string) => page.getByRole("button", { name: `go to ${title}`, exact: true });
const sheet = page.getByRole("dialog");

beforeEach(() => beginAnew());
afterEach(() => SessionManager.forget());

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
  await beginAnew({ menus: "boarding passes under maintenance" });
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
  await shortcut("Vouchers").click();
  await arrivedAt("/home", route);
  appNavigator.close();
});

test("without menus there is no empty place on the page", async () => {
  await beginAnew({ menus: "empty" });
  await goHome();
  await expect.element(page.getByRole("button", { name: /Sign in or join/ })).toBeVisible();
  expect(shortcut("More").elements()).toEqual([]);
});
