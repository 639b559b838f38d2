import { beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { buildChannelHeaders, targetEnvironment } from "#/core/http/channel_headers";
import { playedActivities } from "#/platform/live_activities";
import { routes } from "#/toolkit/routes";
import { arrivedAt, button, startAt } from "#/toolkit/testing";
import { setTranslations } from "#/toolkit/translations";
import texts from "#standin/support/support.en_GB.json";
import { developerRoutes } from "./developer_routes";

const opened: object[] = [];

/** The online check itself has tests of its own. */
const check = routes({
  "/travel_ready": async () => ({
    default: () => null,
    provide: (_: unknown, args: object) => opened.push(args),
  }),
} as never);

beforeEach(async () => {
  await targetEnvironment.remove();
  setTranslations("app", { en_GB: texts });
  opened.length = 0;
});

test("check-in goes to another environment once the phone has stored that", async () => {
  await startAt("/poc_page", developerRoutes);
  await button("Target Environment").click();
  await arrivedAt("/poc_page", "/target_env_change_page");
  const toggle = page.getByRole("switch");
  const reported = vi.spyOn(window, "reportError").mockReturnValue(undefined);
  const full = vi.spyOn(Storage.prototype, "setItem").mockImplementation(() => {
    throw new DOMException("The phone is full", "QuotaExceededError");
  });
  await toggle.click();
  await vi.waitFor(() => expect(reported).toHaveBeenCalled());
  await expect.element(toggle).not.toBeChecked();
  expect(buildChannelHeaders()).not.toHaveProperty("Target-Env");
  full.mockRestore();
  await toggle.click();
  await expect.element(page.getByText("Environment: PDT")).toBeVisible();
  expect(buildChannelHeaders()).toHaveProperty("Target-Env", "PDT");
  await toggle.click();
  await expect.element(page.getByText("Environment: UAT")).toBeVisible();
  expect(buildChannelHeaders()).not.toHaveProperty("Target-Env");
});

test("the online check starts with what can be read as JSON", async () => {
  await startAt("/travel_ready_example_page", [...developerRoutes, ...check]);
  const editor = page.getByRole("textbox");
  for (const [text, error] of [
    ["{", "JSON format wrong"],
    [" ", "Value Can't Be Empty"],
  ] as const) {
    await editor.fill(text);
    await button("Start").click();
    await expect.element(page.getByRole("alert")).toHaveTextContent(error);
  }
  expect(opened).toEqual([]);
  await page.getByRole("combobox").selectOptions("VISA");
  await button("Start").click();
  await arrivedAt("/travel_ready_example_page", "/travel_ready");
  expect(opened).toEqual([
    { title: "Zarovo Ruzir Example", requestBody: expect.stringContaining('"ADT"'), analyticsKey: "" },
  ]);
});

test("live activities start, change and end where the phone has them", async () => {
  await startAt("/liveActivitiesExamplePage", developerRoutes);
  const { running } = playedActivities;
  await button("Start LiveActivities").click();
  expect(running.size).toBe(0);
  playedActivities.areEnabled = true;
  await button("Start LiveActivities").click();
  await button("Update Boarding Gate LiveActivities").click();
  await vi.waitFor(() =>
    expect([...running.values()]).toMatchObject([{ activityMessage: "Boarding Gate C36" }]),
  );
  await button("End All LiveActivities").click();
  await expect.element(page.getByText("Live Activity Id")).not.toBeInTheDocument();
  expect(running.size).toBe(0);
});

test("up to 30 kg of extra baggage can be chosen", async () => {
  await startAt("/extra_baggage", developerRoutes);
  const confirm = button(texts.confirm);
  const card = page.getByRole("article", { name: "Ada Sample" });
  await expect.element(confirm).toBeDisabled();
  const press = (name: string) => (card.getByRole("button", { name }).element() as HTMLElement).click();
  for (let times = 0; times < 7; times++) press("Add Ada Sample");
  await expect.element(card).toHaveTextContent(/30kg\s*GBP 3906/);
  await expect.element(confirm).toBeEnabled();
  for (let times = 0; times < 7; times++) press("Minus Ada Sample");
  await expect.element(card).not.toHaveTextContent("GBP");
  await expect.element(confirm).toBeDisabled();
});
