import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { saveAccessControl } from "#/core/config/access_control";
import { appNavigator } from "#/toolkit/navigator";
import { finishQuietWork } from "#/toolkit/quiet_work";
import { emptyPages, startAt } from "#/toolkit/testing";
import { openInCustomTab } from "./custom_tabs";

const own = "http://www.talvora.localhost/deals";
const foreign = "http://www.partner.localhost/cars";
const web = { enableExternalDomainPrompt: true, domains: { internal: ["Talvora.localhost"] } };

/** A window as the browser opens it; null for a blocked one. */
const makeWindow = vi.fn(
  () => ({ opener: window, location: { replace: (url: string) => void opened.push(url) } }) as never,
);
const opened: string[] = [];

beforeEach(async () => {
  vi.spyOn(window, "open").mockImplementation(makeWindow);
  await saveAccessControl({ web });
  await startAt("/first", emptyPages("/first"));
});
afterEach(async () => {
  vi.restoreAllMocks();
  opened.length = 0;
  await new Promise((done) => setTimeout(done, 810));
});

test.each([
  ["staying", () => page.getByRole("button", { name: "redirection_negative" }).click()],
  ["back", () => appNavigator.back()],
])("a foreign site is asked about, and %s opens nothing", async (_, stay) => {
  const done = openInCustomTab(foreign);
  await expect.element(page.getByRole("dialog")).toBeVisible();
  await stay();
  await done;
  expect(opened).toEqual([]);
  // The next link isn't held up.
  await new Promise((next) => setTimeout(next));
  await openInCustomTab(own);
  expect(opened).toHaveLength(1);
});

test("leaving opens the site once, however often people tap", async () => {
  const taps = [openInCustomTab(foreign), openInCustomTab(foreign)];
  await page.getByRole("button", { name: "redirection_positive" }).click();
  await Promise.all(taps);
  await openInCustomTab(foreign);
  expect(opened).toEqual([expect.stringContaining(foreign)]);
});

test("after a blocked window the next link opens", async () => {
  const log = vi.spyOn(console, "debug");
  makeWindow.mockReturnValueOnce(null as never);
  await openInCustomTab(`${own}?name=Ada`);
  finishQuietWork();
  expect(log.mock.calls.join("\n")).toContain(`Could not launch ${own}`);
  expect(log.mock.calls.join("\n")).not.toContain("Ada");
  await new Promise((next) => setTimeout(next, 810));
  await openInCustomTab(own);
  expect(opened).toHaveLength(1);
});

test("a section of the wrong shape counts as missing", async () => {
  const log = vi.spyOn(console, "debug");
  await saveAccessControl({ web: { ...web, domains: "talvora.localhost" } });
  await openInCustomTab(foreign);
  expect(opened).toHaveLength(1);
  finishQuietWork();
  expect(log.mock.calls.filter(([line]) => line.includes('"web"'))).toHaveLength(1);
});
