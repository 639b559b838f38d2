import { beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { loadLocalSettings } from "#/core/store/local_settings";
import { shortcutOrder } from "#/pages/menu/shortcuts/home_shortcuts";
import { beginAnew, goHome } from "#/pages/menu/testing";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt } from "#/toolkit/testing";
import { currentToast } from "#/toolkit/toaster";

const tile = (title: string) => page.getByRole("button", { name: `${title} more menu` });
const save = page.getByRole("button", { name: "Save" });
const titlesIn = (places: string) =>
  [...document.querySelectorAll(places)].map((each) => each.textContent?.trim());
const chosen = () => titlesIn("main:last-of-type section > *");
const onHomePage = () => titlesIn("main [aria-label^='go to ']");

beforeEach(async () => {
  await beginAnew();
  await goHome();
  void appNavigator.open("/quick_menu");
  await arrivedAt("/home", "/quick_menu");
});

test("with the keys alone, people choose three others and their order, and find them at the next start", async () => {
  (tile("Flight status").element() as HTMLElement).focus();
  await userEvent.keyboard("{Enter}{Enter}{Enter}");
  expect(chosen()).toEqual(["Empty", "Empty", "Empty", "More"]);
  await expect.element(save).toBeDisabled();
  // The focus has gone on to what can be added.
  await userEvent.keyboard("{ArrowRight}{Enter}{Enter}{Enter}");
  expect(chosen()).toEqual(["Timetable", "Book a flight", "Lounges", "More"]);
  (tile("Timetable").element() as HTMLElement).focus();
  await userEvent.keyboard("{ArrowRight}");
  await expect.element(page.getByRole("status").last()).toHaveTextContent("Timetable 2/3");
  await userEvent.keyboard("{Tab}{Tab}{Tab}{Enter}");
  await expect.element(page.getByRole("dialog")).toHaveTextContent("Your changes are saved");
  await arrivedAt("/home");
  expect(onHomePage()).toEqual(["Book a flight", "Timetable", "Lounges", "More"]);
  await loadLocalSettings();
  expect(shortcutOrder.read()).toEqual(["book_flight", "flight_schedule", "lounges"]);
});

test("a finger takes a tile to another place, and that isn't a tap on it", async () => {
  const moved = tile("Flight status").element();
  const { x, y, width } = moved.getBoundingClientRect();
  const at = (dx: number) => ({ clientX: x + 20 + dx, clientY: y + 20, isPrimary: true, bubbles: true });
  vi.spyOn(moved, "setPointerCapture").mockImplementation(() => {});
  moved.dispatchEvent(new PointerEvent("pointerdown", at(0)));
  moved.dispatchEvent(new PointerEvent("pointermove", at(10)));
  moved.dispatchEvent(new PointerEvent("pointermove", at(2 * width)));
  moved.dispatchEvent(new PointerEvent("pointerup", at(2 * width)));
  moved.dispatchEvent(new MouseEvent("click", { bubbles: true, detail: 1 }));
  expect(chosen()).toEqual(["Boarding passes", "Baggage", "Flight status", "More"]);
  await expect.element(save).toBeEnabled();
});

test("whoever adds a fourth gives up the third, and closing the page changes nothing", async () => {
  await tile("Offers").click();
  expect(chosen()).toEqual(["Offers", "Flight status", "Boarding passes", "More"]);
  await expect.element(tile("Baggage")).toBeVisible();
  await page.getByRole("button", { name: "close Shortcuts" }).click();
  await page.getByRole("button", { name: /^(Yes|alert_positive)$/ }).click();
  await arrivedAt("/home");
  expect(onHomePage()).toEqual(["Flight status", "Boarding passes", "Baggage", "More"]);
});

test("when the phone can't store them, people read so and stay, and the old ones hold", async () => {
  vi.spyOn(window, "reportError").mockImplementation(() => {});
  vi.spyOn(Storage.prototype, "setItem").mockImplementation(() => {
    throw new DOMException("Full", "QuotaExceededError");
  });
  await tile("Offers").click();
  await save.click();
  await expect.poll(() => currentToast()?.message).toMatch(/couldn't be saved/);
  await arrivedAt("/home", "/quick_menu");
  expect(onHomePage()).toEqual(["Flight status", "Boarding passes", "Baggage", "More"]);
});
