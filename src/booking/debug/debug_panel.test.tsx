import { beforeEach, expect, test } from "vitest";
import { page } from "vitest/browser";
import { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { installBookingState } from "#/booking/engine/current_booking";
import { BookingPageFrame } from "#/booking/shared/frame/booking_page_frame";
import { appNavigator } from "#/toolkit/navigator";
import { type RouteName, routes } from "#/toolkit/routes";
import { arrivedAt, button, startAt } from "#/toolkit/testing";
import { translate } from "#/toolkit/translations";
import { buildEntryAirportIndex } from "#/travel/airports/airports";
import { cartNotes, pageNotes, rulesetDictionary } from "#standin/booking/rulesets";
import { thumbOf } from "./rulesets/scroll_thumb";

const SEARCH = "/search" as RouteName;
const FARES = "/fares" as RouteName;

const cards = page.getByRole("article");

function begin(trace: boolean): BookingStateDataProvider {
  const booking = new BookingStateDataProvider({
    entryPage: "/home",
    appTraceId: "my-phone",
    trace,
    sessionToken: undefined,
    initialisationData: undefined,
    entryRequest: { search: {} },
    fareAttributes: undefined,
    entryAirports: buildEntryAirportIndex(undefined),
    rulesetDictionary,
  });
  installBookingState(booking);
  return booking;
}

beforeEach(async () => {
  await startAt(
    SEARCH,
    routes({
      [SEARCH]: async () => ({ default: () => null }),
      [FARES]: async () => ({ default: () => <BookingPageFrame>Fares</BookingPageFrame> }),
    } as never),
  );
});

test("a developer sees which rules have run, also those of an answer that comes later", async () => {
  const booking = begin(true);
  booking.setExecutedRulesets(pageNotes.debug.adminRules?.rulesets);
  void appNavigator.open(FARES, {});
  await button("Debug Panel").click();
  await expect.element(page.getByText("Client-Ref: my-phone")).toBeVisible();
  await expect.element(cards).not.toBeInTheDocument();
  await button("Show Ruleset History").click();
  await expect
    .poll(() => cards.elements().map(({ textContent }) => textContent))
    .toEqual(["Fares on holdAPPLIED", "Quiet season"]);
  booking.setExecutedRulesets(cartNotes.debug.adminRules?.rulesets);
  await expect.poll(() => cards.elements().length).toBe(4);

  await page.getByRole("textbox", { name: "Search" }).fill("famil");
  await expect.poll(() => cards.elements().length).toBe(1);
  await button(/^Families/).click();
  await expect.element(cards).toHaveTextContent(/CONDITION.*children\s*>\s*CONSTANT 0.*IF YES.*bassinetHint/);
  // The other branch is folded.
  await expect.element(cards).not.toHaveTextContent("Value: false");
  (button(/IF NO/).last().element() as HTMLElement).click();
  await expect.element(cards).toHaveTextContent("Value: false");
  await expect.element(cards).toHaveTextContent("isFamily: Undefined → true");
});

test("keys stand in the place of texts until their page has gone", async () => {
  begin(true);
  void appNavigator.open(FARES, {});
  await button("Debug Panel").click();
  await page.getByRole("checkbox").click();
  await expect.poll(() => translate("alert_try_again")).toBe("alert_try_again");
  await button("close Debug Information").click();
  await arrivedAt(SEARCH, FARES);
  expect(translate("alert_try_again")).toBe("alert_try_again");
  appNavigator.back();
  await expect.poll(() => translate("alert_try_again")).toBe("Try again");
});

test("nobody else gets the panel", async () => {
  begin(false);
  void appNavigator.open(FARES, {});
  await arrivedAt(SEARCH, FARES);
  await expect.element(button("Debug Panel")).not.toBeInTheDocument();
});

test.each([
  { width: 320, fraction: 1, thumb: 94.12, start: 225.88 },
  { width: 100, fraction: 1, thumb: 30, start: 90.81 },
])("of $width px, the bar shows what is in sight", ({ width, fraction, thumb, start }) => {
  const { width: shown, start: begins } = thumbOf(width, fraction);
  expect([shown, begins]).toEqual([expect.closeTo(thumb, 2), expect.closeTo(start, 2)]);
});
