import { beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { allRoutes } from "#/app/routes/route_table";
import { appNavigator } from "#/toolkit/navigator";
import { joinRoutes } from "#/toolkit/routes";
import { startAt } from "#/toolkit/testing";
import { showToaster, ToastType } from "#/toolkit/toaster";
import { setLocale } from "#/toolkit/translations";
import { RootApp } from "./root_app";

beforeEach(() => startAt("/gallery", [...allRoutes.values()], <RootApp />));

test("a page that fails while drawing says so, and the pages below live on", async () => {
  const logged = vi.spyOn(console, "error").mockImplementation(() => {});
  void appNavigator.open("/gallery_failing");
  await expect.element(page.getByRole("alert")).toHaveTextContent("Oops! Something went wrong");
  await page.getByRole("button", { name: "Close" }).click();
  await expect.element(page.getByRole("main", { name: "Gallery" })).toBeVisible();
  expect(logged).toHaveBeenCalled();
});

test("a new language changes the texts of all open pages, and what was typed stays", async () => {
  const count = page.getByRole("status", { name: "Count" });
  const notes = page.getByRole("textbox", { name: "Notes" });
  const loading = page.getByRole("main", { name: "Counter" }).getByRole("paragraph");
  void appNavigator.open("/gallery_counter", { start: 1 });
  await notes.fill("window seat");
  void appNavigator.open("/gallery_counter", { start: 2 }, { again: true });
  await expect.element(count).toHaveTextContent("2");
  setLocale("fr_FR");
  await expect.element(loading).toHaveTextContent("Attachez votre ceinture");
  appNavigator.back();
  await expect.element(count).toHaveTextContent("1");
  await expect.element(loading).toHaveTextContent("Attachez votre ceinture");
  await expect.element(notes).toHaveValue("window seat");
});

test("a toast sent twice appears twice, one after the other", async () => {
  vi.useFakeTimers({ toFake: ["setTimeout"] });
  const toast = { message: "Saved", type: ToastType.success };
  showToaster(toast);
  showToaster(toast);
  const shown = () => page.getByText("Saved").elements().length;
  const seen = [];
  for (let seconds = 0; seconds < 6; seconds++) {
    await Promise.resolve();
    seen.push(shown());
    vi.advanceTimersByTime(1000);
  }
  vi.useRealTimers();
  expect(seen).toEqual([1, 1, 1, 1, 1, 0]);
});

test("an error can be read twice, unless people go on", async () => {
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout", "performance"] });
  const words = "We don't know whether your change has arrived. Please look again.";
  const shown = async (milliseconds: number) => {
    vi.advanceTimersByTime(milliseconds);
    await Promise.resolve();
    return page.getByText(words).elements().length;
  };
  const fail = () => showToaster({ message: words, type: ToastType.error });
  fail();
  expect([await shown(0), await shown(6000), await shown(1000)]).toEqual([1, 1, 0]);
  fail();
  expect(await shown(3000)).toBe(1);
  document.body.click();
  expect(await shown(0)).toBe(0);
});

test("a layer lies above everything, but not over other pages, and ends with its page", async () => {
  await page.getByRole("button", { name: "stack" }).click();
  await page.getByRole("button", { name: "Layer above everything" }).click();
  const layer = page.getByRole("button", { name: "Take the layer away" });
  await expect.element(layer).toBeVisible();
  void appNavigator.open("/gallery_counter");
  await expect.element(layer).not.toBeInTheDocument();
  appNavigator.back();
  await expect.element(layer).toBeVisible();
  appNavigator.back();
  await expect.element(layer).not.toBeInTheDocument();
});

test("two routes of one name fail at once", () => {
  const route = { name: "/home", load: () => new Promise<never>(() => {}) };
  expect(() => joinRoutes([[route], [route]])).toThrow('Two routes are named "/home"');
});
