import { beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { loadGalleryTexts } from "#/app/gallery/gallery_switches";
import { RootApp } from "#/app/root/root_app";
import { allRoutes } from "#/app/routes/route_table";
import { completeLogin } from "#/member/session/complete_login";
import { logout } from "#/member/session/logout";
import { registerPushToken } from "#/notifications/hub/hub_service";
import { storedHubToken } from "#/notifications/hub/hub_tokens";
import { messageStore } from "#/notifications/hub/message_store";
import { unreadMessages } from "#/notifications/unread_messages";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, startAt } from "#/toolkit/testing";
import { currentToast } from "#/toolkit/toaster";
import { desk } from "#standin/core/desk_client";

const CHECK_IN = "Check in from your sofa";
const row = (name: string | RegExp) => page.getByRole("button", { name, exact: true });
const rows = () => messageStore.messages.length;

/** One finger moves a row to the left. */
async function swipe(target: Element, distance: number): Promise<void> {
  const send = async (type: string, moved?: number) => {
    const touch = (clientX: number) => new Touch({ identifier: 1, target, clientX, clientY: 200 });
    const touches = moved === undefined ? [] : [touch(350 - moved)];
    target.dispatchEvent(new TouchEvent(type, { bubbles: true, touches }));
    await new Promise(requestAnimationFrame);
  };
  await send("touchstart", 0);
  for (const share of [0.25, 0.5, 0.75, 1]) await send("touchmove", distance * share);
  await send("touchend");
}

beforeEach(async () => {
  await messageStore.update((messages) => messages.clear());
  await loadGalleryTexts();
  await storedHubToken.write((await registerPushToken(1, "push")) ?? "");
  await startAt("/notification-hub", [...allRoutes.values()], <RootApp />);
  await expect.element(row(CHECK_IN)).toBeVisible();
});

test("a row that is swiped far enough goes, once people are sure", async () => {
  await swipe(row(CHECK_IN).element(), 60);
  await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
  await swipe(row(CHECK_IN).element(), 200);
  await page.getByRole("button", { name: "No", exact: true }).click();
  await expect.element(row(CHECK_IN)).toBeVisible();
  expect(rows()).toBe(3);
  await vi.waitFor(() => expect(row(CHECK_IN).element().getAnimations()).toEqual([]));
  await swipe(row(CHECK_IN).element(), 200);
  await page.getByRole("button", { name: "Yes", exact: true }).click();
  await expect.element(row(CHECK_IN)).not.toBeInTheDocument();
  expect(rows()).toBe(2);
});

test("an open inbox follows who signs in and out", async () => {
  await completeLogin(await desk.memberTokens());
  await expect.element(row(/points have come/)).toBeVisible();
  await logout();
  await expect.element(row(/points have come/)).not.toBeInTheDocument();
  await expect.element(row(CHECK_IN)).toBeVisible();
});

test("who can't swipe reads and deletes by keys", async () => {
  (row(CHECK_IN).element() as HTMLElement).focus();
  await userEvent.keyboard("{Enter}");
  await arrivedAt("/notification-hub", "/detail_page");
  await expect.element(page.getByRole("main", { name: `Messages ${CHECK_IN}` })).toHaveFocus();
  expect(unreadMessages.count).toBe(1);
  await page.getByRole("button", { name: "More", exact: true }).click();
  await page.getByRole("button", { name: /^Delete/ }).click();
  await arrivedAt("/notification-hub");
  await expect.element(row(CHECK_IN)).not.toBeInTheDocument();
});

test("tabs show what belongs to them, and all messages are read at once", async () => {
  await page.getByRole("tab", { name: "Others" }).click();
  await expect.element(row("Welcome aboard")).toBeVisible();
  await expect.element(row(CHECK_IN)).not.toBeInTheDocument();
  await page.getByRole("tab", { name: "Points" }).click();
  await expect.element(page.getByText("Nothing new")).toBeVisible();
  await page.getByRole("tab", { name: "All" }).click();
  await page.getByRole("button", { name: "Mark all as read" }).click();
  await page.getByRole("button", { name: "Mark as read", exact: true }).click();
  await vi.waitFor(() => expect(unreadMessages.count).toBe(0));
  await expect.element(page.getByRole("button", { name: "Mark all as read" })).toBeDisabled();
  await vi.waitFor(async () => expect((await desk.log())[0]).toMatchObject({ method: "PATCH", status: 200 }));
});

test("an empty inbox says so only when it is known, and can be tried again", async () => {
  await messageStore.update((messages) => messages.clear());
  await desk.arrange({ path: "*/notifications", body: {}, once: true });
  void appNavigator.replaceAll("/notification-hub");
  const tryAgain = page.getByRole("button", { name: "Try again" }).first();
  await expect.element(tryAgain).toBeVisible();
  await arrivedAt("/notification-hub");
  expect(document.body.textContent).not.toContain("Nothing new");
  await tryAgain.click();
  await expect.element(row(CHECK_IN)).toBeVisible();
});

test("a refresh that fails leaves everything as it is, and tells only those who have pulled", async () => {
  await desk.switch({ offline: true });
  void appNavigator.replaceAll("/notification-hub");
  await arrivedAt("/notification-hub");
  await expect.element(row(CHECK_IN)).toBeVisible();
  expect(currentToast()).toBeUndefined();
  (page.getByRole("button", { name: "Refresh" }).last().element() as HTMLElement).click();
  await vi.waitFor(() => expect(currentToast()?.message).toBe("No internet"));
  await expect.element(row(CHECK_IN)).toBeVisible();
});
