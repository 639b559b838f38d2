import { beforeAll, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { FARE_SELECTION } from "#/booking/fare/fare_tracking";
import { openFares } from "#/booking/fare/testing";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, button } from "#/toolkit/testing";
import { setTranslations } from "#/toolkit/translations";
import entryTexts from "#standin/booking/texts/entry.en_GB.json";
import offerTexts from "#standin/booking/texts/fare_offers.en_GB.json";
import pageTexts from "#standin/booking/texts/fare_selection.en_GB.json";
import viewTexts from "#standin/booking/texts/fare_views.en_GB.json";
import sessionTexts from "#standin/booking/texts/session.en_GB.json";
// The sheets are loaded here, so that they take no time of the first tests that open them.
import "./comparison/open_compare_fare_sheet";
import "./upgrade/offer_upgrade";

beforeAll(() => {
  const texts = { ...entryTexts, ...sessionTexts, ...offerTexts, ...pageTexts, ...viewTexts };
  setTranslations("app", { en_GB: texts });
});

const offer = page.getByRole("dialog", { name: "Travel with more comfort" });

async function confirm(fare: string) {
  const fares = await openFares("oneway");
  await page
    .getByRole("button", { name: /^Select fare family with price/ })
    .nth(1)
    .click();
  await button(fare).click();
  await button("Continue").click();
  return fares;
}

test.each([
  ["Upgrade", "ECOFLEX", "Economy Flex"],
  ["Keep my fare", "ECOLIGHT", "Economy Light"],
])("a cheap fare is followed by the offer of a better one, and %s books %s", async (answer, fare, name) => {
  const { bookingState, boundList } = await confirm("Economy Light");
  await expect.element(offer.getByText(/^Upgrade each traveller to Economy Flex for/)).toBeVisible();
  // Only an answer or the way back closes the offer.
  await userEvent.click(document.body, { position: { x: 5, y: 5 } });
  await button(answer).click();
  await arrivedAt("/home", FARE_SELECTION, "/booking_passengers_info");
  expect(bookingState.selectedAirBounds.get(0)?.airBound.fareFamilyCode).toBe(fare);
  expect(boundList.selection?.airBound.fareFamilyCode).toBe(fare);
  appNavigator.back();
  await arrivedAt("/home", FARE_SELECTION);
  await expect.poll(() => button(name).element().getBoundingClientRect().right).toBeLessThan(innerWidth);
});

test("back leaves people with the fare chosen, and an excluded fare goes on at once", async () => {
  const { boundList } = await confirm("Economy Light");
  await expect.element(offer).toBeVisible();
  appNavigator.back();
  await expect.element(offer).not.toBeInTheDocument();
  await arrivedAt("/home", FARE_SELECTION);
  expect(boundList.selection?.airBound.fareFamilyCode).toBe("ECOLIGHT");
  // Half of the fare's card is out of sight.
  button("Economy Value").element().focus();
  await userEvent.keyboard("{Enter}");
  await button("Continue").click();
  await arrivedAt("/home", FARE_SELECTION, "/booking_passengers_info");
});

test("in a higher cabin, nobody is offered the better fare of a lower one", async () => {
  const { boundList } = await openFares("oneway");
  await page.getByRole("tab", { name: "Business" }).click();
  await page
    .getByRole("button", { name: /^Select fare family with price/ })
    .first()
    .click();
  await button("Business Value").click();
  await button("Continue").click();
  await button("Upgrade").click();
  await vi.waitFor(() => expect(boundList.selection?.airBound.fareFamilyCode).toBe("BUSFLEX"));
});

test("two fares are compared with the keyboard alone", async () => {
  await openFares("oneway");
  await expect.element(button("Compare fares")).toBeVisible();
  button("Compare fares").element().focus();
  await userEvent.keyboard("{Enter}");
  const sheet = page.getByRole("dialog", { name: "Compare fares" });
  const [first, second] = [sheet.getByRole("combobox").first(), sheet.getByRole("combobox").last()];
  await expect.element(first).toBeVisible();
  const namesIn = (field: typeof first) =>
    [...(field.element() as HTMLSelectElement).options].flatMap(({ text }) => text || []);
  expect(namesIn(second)).toHaveLength(5);
  await userEvent.tab();
  await userEvent.tab();
  await expect.element(first).toHaveFocus();
  // A fare's initial leads from one to the next. A blank that comes late would open the browser's own list, which hears nothing
  // here.
  const chosen = () => (first.element() as HTMLSelectElement).selectedOptions[0]?.text;
  for (let press = 0; press < 6 && chosen() !== "Economy Flex"; press++) await userEvent.keyboard("e");
  await expect.element(sheet.getByText("Refund: possible")).toBeVisible();
  expect(namesIn(second)).not.toContain("Economy Flex");
  await userEvent.keyboard("{Escape}");
  await expect.element(sheet).not.toBeInTheDocument();
  await expect.element(button("Compare fares")).toHaveFocus();
});
