import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { allRoutes } from "#/app/routes/route_table";
import { restoreSavedLanguage } from "#/core/config/languages";
import { hasLocalKey, writeLocalBool } from "#/core/store/local_settings";
import { keptCrashReports } from "#/platform/crash_reporter";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, startAt } from "#/toolkit/testing";
import { desk } from "#standin/core/desk_client";
import { runStartSequence } from "./start_sequence";

const routes = [...allRoutes.values()];

test("a first start without a network says so, and leads on once there is one", async () => {
  await desk.switch({ offline: true });
  await startAt("/updater", routes);
  await expect.element(page.getByRole("alert")).toHaveTextContent("internet");
  await desk.switch({ offline: false });
  await page.getByRole("button", { name: "Try again" }).click();
  await expect.element(page.getByRole("button", { name: "Let's go" })).toBeVisible();
  await page.getByRole("button", { name: "Let's go" }).click();
  await arrivedAt("/home");
  expect(hasLocalKey("first_launch")).toBe(true);
}, 60_000);

test.each([
  ["fr-CA", "Réessayer"],
  ["de-DE", "Try again"],
])(
  "the very first start speaks the language of a phone in %s, if the app brings texts in it",
  async (language, retry) => {
    vi.spyOn(navigator, "language", "get").mockReturnValue(language);
    await desk.switch({ offline: true });
    await restoreSavedLanguage();
    await startAt("/updater", routes);
    await expect.element(page.getByRole("button", { name: retry })).toBeVisible();
  },
);

test("a returning start leads home, with or without a network", async () => {
  await writeLocalBool("first_launch", false);
  await desk.switch({ offline: true });
  await startAt("/pre_launch", routes).catch(() => {});
  await arrivedAt("/home");
});

test("the side menu gets its answer when it has the configuration loaded anew", async () => {
  await startAt("/first_launch", routes);
  expect(await appNavigator.open("/updater", { nextRoute: "/menu" as never })).toBe("reload");
});

test("steps wait for the one they follow; one that fails or takes long holds nobody up", async () => {
  const done: string[] = [];
  const step = (name: string, after: string, milliseconds: number, firstPageWaits = true) => ({
    name,
    after,
    firstPageWaits,
    run: async () => {
      await new Promise((resolve) => setTimeout(resolve, milliseconds));
      done.push(name);
      if (name === "failing") throw new Error("as expected");
    },
  });
  await runStartSequence([
    step("last", "failing", 0),
    step("failing", "first", 0),
    step("beside", "first", 300),
    step("first", "", 10),
    step("later", "", 5000, false),
  ]);
  expect(done).toEqual(["first", "failing", "last", "beside"]);
});

test("a step that hangs is reported and passed over; what nobody waits for may take its time", async () => {
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  const begun: string[] = [];
  const hanging = (name: string, after: string, firstPageWaits: boolean) => ({
    name,
    after,
    firstPageWaits,
    run: () => new Promise<void>(() => begun.push(name)),
  });
  const ended = runStartSequence([
    hanging("next", "hanging", true),
    hanging("hanging", "", true),
    hanging("upload", "", false),
  ]);
  await vi.advanceTimersByTimeAsync(10_000);
  await ended;
  vi.useRealTimers();
  expect(begun).toEqual(["hanging", "upload", "next"]);
  await vi.waitFor(() =>
    expect(keptCrashReports.all.map(({ context }) => context[0]).slice(-2)).toEqual([
      'The start step "hanging" failed',
      'The start step "next" failed',
    ]),
  );
});
