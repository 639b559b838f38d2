import { beforeEach, expect, test } from "vitest";
import { page } from "vitest/browser";
import { routes } from "#/toolkit/routes";
import { appScope } from "#/toolkit/scope";
import { startAt } from "#/toolkit/testing";
import { desk } from "#standin/core/desk_client";
import HomeNotices from "./home_notices";
import { NoticesCtrl } from "./notices_ctrl";

const day = (offset: number) => new Date(Date.now() + offset * 86_400_000).toISOString();
const notice = (message: string, startDate?: unknown, endDate?: unknown) => ({
  display: { message, startDate, endDate },
});
const current = (message: string) => notice(message, day(-1), day(1));

const answer = (infoContent: readonly object[], config = {}) =>
  desk.arrange({
    path: "/api/zq/mobile-app/notices/important",
    body: { config, infoContent },
    once: true,
  });

let notices: NoticesCtrl;

beforeEach(() => (notices = new NoticesCtrl()));

test("only what is over, or can't be read, is left out", async () => {
  await answer([
    notice("last week", day(-7), day(-1)),
    current("today"),
    notice("tomorrow", day(1), day(2)),
    notice("without dates"),
    notice("with a wrong date", day(-1), "soon"),
    notice("of another kind", 1, 2),
    { display: [] },
  ]);
  expect(await notices.reload()).toBe(true);
  expect(notices.notices.map(({ message }) => message)).toEqual(["today", "tomorrow"]);
  expect(notices.duration).toBe(3);
});

test.each<[string, string | Record<string, unknown>, boolean]>([
  ["go with an answer without a body", "", true],
  ["go with an empty list", { infoContent: [] }, true],
  ["stay when the service is busy", { message: "The service is busy" }, false],
])("old notices %s", async (_, body, areGone) => {
  await answer([current("today")]);
  await notices.reload();
  await desk.arrange({ path: "/api/zq/mobile-app/notices/important", body });
  expect(await notices.reload()).toBe(areGone);
  expect(notices.notices).toHaveLength(areGone ? 0 : 1);
});

test("notices take turns, begin anew when there are fewer, and stay closed", async () => {
  appScope.replace(NoticesCtrl, notices);
  await startAt("/home", routes({ "/home": async () => ({ default: HomeNotices }) } as never));
  await answer([current("first"), current("second")], { durationSecond: "1" });
  await notices.reload();
  await expect.element(page.getByText("first")).toBeVisible();
  await expect.element(page.getByText("second")).toBeVisible();
  await answer([current("the only one")]);
  await notices.reload();
  await expect.element(page.getByText("the only one")).toBeVisible();
  await page.getByRole("button", { name: "Close Notification" }).click();
  await answer([current("a new one")]);
  await notices.reload();
  expect(notices.notices).toHaveLength(1);
  await expect.element(page.getByText("a new one")).not.toBeInTheDocument();
});
