import { beforeAll, expect, test } from "vitest";
import { page } from "vitest/browser";
import { appNavigator } from "#/toolkit/navigator";
import { playAnimations } from "#/toolkit/quick_motion";
import { arrivedAt } from "#/toolkit/testing";
import { setTranslations } from "#/toolkit/translations";
import entryTexts from "#standin/booking/texts/entry.en_GB.json";
import offerTexts from "#standin/booking/texts/fare_offers.en_GB.json";
import pageTexts from "#standin/booking/texts/fare_selection.en_GB.json";
import viewTexts from "#standin/booking/texts/fare_views.en_GB.json";
import sessionTexts from "#standin/booking/texts/session.en_GB.json";
import { desk } from "#standin/core/desk_client";
import { FARE_SELECTION } from "./fare_tracking";
import { openFares, topFares } from "./testing";

beforeAll(() => {
  setTranslations("app", {
    en_GB: { ...entryTexts, ...sessionTexts, ...offerTexts, ...pageTexts, ...viewTexts },
  });
});

const prices = page.getByRole("button", { name: /^Select fare family with price/ });
const fare = (name: string) => page.getByRole("button", { name, exact: true });

test("people choose a flight there and one back, and see what both cost", async () => {
  await openFares();
  await prices.nth(1).click();
  // The fares unfold below the price.
  await expect.element(fare("Economy Light")).toBeInViewport({ ratio: 1 });
  await fare("Economy Flex").click();
  await page.getByRole("button", { name: "Continue" }).click();
  await arrivedAt("/home", FARE_SELECTION, FARE_SELECTION);
  await expect.element(page.getByRole("heading", { name: /^Your outbound flight/ })).toBeVisible();
  await expect.element(prices.first()).toBeInViewport({ ratio: 1 });
  await page.getByRole("tab", { name: "Business" }).click();
  await prices.nth(0).click();
  await fare("Business Value").click();
  await page.getByRole("button", { name: "Continue" }).click();
  await page.getByRole("button", { name: "Keep my fare" }).click();
  await arrivedAt("/home", FARE_SELECTION, FARE_SELECTION, "/booking_passengers_info");
});

test.each([
  ["is fetched once more for their names", true, "Economy Light"],
  ["can't be fetched, and they have the names of their cabins", false, "Economy"],
])("with fares that the phone's list lacks, the list %s", async (_, once, name) => {
  const fareFamilies = { OLD: { code: "OLD", localization: "old_fare" } };
  await desk.arrange({ path: "*/fare-attribute", body: { data: { fareFamilies } }, once });
  await openFares();
  await prices.nth(1).click();
  await expect.element(fare(name).first()).toBeInViewport({ ratio: 1 });
  const calls = (await desk.log()).filter(({ path }) => path.endsWith("/fare-attribute"));
  expect(calls).toHaveLength(2);
});

test("people change their outbound flight on its own page, also when they come from the cart", async () => {
  const outbound = await openFares();
  await prices.nth(1).click();
  await fare("Economy Flex").click();
  await page.getByRole("button", { name: "Continue" }).click();
  await arrivedAt("/home", FARE_SELECTION, FARE_SELECTION);
  await page.getByRole("button", { name: "Edit" }).click();
  await arrivedAt("/home", FARE_SELECTION);
  expect(topFares()).toBe(outbound);

  void appNavigator.replace("/cart_page");
  await arrivedAt("/home", "/cart_page");
  void appNavigator.open(FARE_SELECTION, { itineraryIndex: 1 });
  await arrivedAt("/home", "/cart_page", FARE_SELECTION);
  await page.getByRole("button", { name: "Edit" }).click();
  await expect.element(page.getByRole("heading", { name: "Choose your outbound flight" })).toBeVisible();
  await arrivedAt("/home", "/cart_page", FARE_SELECTION);
});

test("when the first search fails, the page says so and tries again", async () => {
  await desk.arrange({ path: "/booking/flight-search/flights", noAnswer: "broken", once: true });
  await openFares();
  await expect.element(page.getByRole("alert")).toBeVisible();
  await expect.element(page.getByText("No flights on this day")).not.toBeInTheDocument();
  await page.getByRole("button", { name: "Try again" }).click();
  await expect.element(prices.first()).toBeVisible();
  await expect.element(page.getByRole("alert")).not.toBeInTheDocument();
});

test.each([
  ["SAVE20", "The promotion code SAVE20 applies to fares on this page."],
  ["NOSUCHCODE", "The promotion code NOSUCHCODE doesn't apply to these flights."],
])("people read what their promotion code is worth: %s", async (code, message) => {
  // The message leaves by itself when its countdown ends.
  await playAnimations(1);
  await openFares(code);
  await expect.element(page.getByText(message)).toBeVisible();
  await page.getByRole("button", { name: "Close countdown message" }).click();
  await expect.element(page.getByText(message)).not.toBeInTheDocument();
});
