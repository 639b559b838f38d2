import { beforeAll, expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { openFares } from "#/booking/fare/testing";
import { button } from "#/toolkit/testing";
import { setTranslations } from "#/toolkit/translations";
import filterTexts from "#standin/booking/texts/fare_filter.en_GB.json";
import pageTexts from "#standin/booking/texts/fare_selection.en_GB.json";
import viewTexts from "#standin/booking/texts/fare_views.en_GB.json";
import { budgetEnds, roundBudgetBound } from "./budget_ends";
import { FareFilterCtrl } from "./fare_filter_ctrl";
// The sheet is loaded here, so that it takes no time of the first test that opens it.
import "./open_fare_filter_sheet";

beforeAll(() => setTranslations("app", { en_GB: { ...filterTexts, ...pageTexts, ...viewTexts } }));

const sheet = page.getByRole("dialog", { name: "Sort and filter" });
const box = (name: string, group = "Stops") =>
  sheet.getByRole("group", { name: group }).getByRole("checkbox", { name });

async function openFilter(): Promise<void> {
  await button("Sort and filter").click();
  await expect.element(sheet).toBeVisible();
}

test("the list holds what is chosen, until people want to see all flights again", async () => {
  const { boundList } = await openFares();
  await expect.element(button("Sort and filter")).toBeVisible();
  const all = boundList.groups.length;
  const stopsOf = () => boundList.visibleGroups.map(({ boundDetails }) => boundDetails?.segments.length);
  expect(new Set(stopsOf())).toEqual(new Set([1, 2]));

  // Nothing chosen changes nothing, whatever the dearest fare costs.
  await openFilter();
  await button("Apply").click();
  await expect.element(sheet).not.toBeInTheDocument();
  expect(boundList.visibleGroups.flatMap(({ airBounds }) => airBounds)).toHaveLength(all * 3);

  await openFilter();
  await box("Non-stop").click();
  await expect.element(box("No preference")).not.toBeChecked();
  await sheet.getByRole("radio", { name: "Latest departure" }).click();
  await button("Apply").click();
  await expect.poll(() => new Set(stopsOf())).toEqual(new Set([1]));

  // What isn't applied doesn't count.
  await openFilter();
  await expect.element(box("Non-stop")).toBeChecked();
  await box("Non-stop").click();
  await expect.element(box("No preference")).toBeChecked();
  await button("close Sort and filter").click();
  await expect.element(sheet).not.toBeInTheDocument();
  expect(new Set(stopsOf())).toEqual(new Set([1]));

  await openFilter();
  await box("Non-stop").click();
  await box("3 stops").click();
  await button("Apply").click();
  await button("Show all flights").click();
  await expect.poll(() => boundList.visibleGroups).toHaveLength(all);
});

test("a budget set by keys rules out dearer fares, and its upper end none", async () => {
  const { boundList } = await openFares();
  await openFilter();
  const slider = sheet.getByRole("slider", { name: "Budget for one traveller" });
  slider.element().focus();
  await userEvent.keyboard("{ArrowLeft}{ArrowLeft}{ArrowLeft}{ArrowLeft}{ArrowRight}");
  const { value: budget, max } = slider.element() as HTMLInputElement;
  await button("Apply").click();
  await expect.poll(() => boundList.sortAndFilter?.criteria.budget).toBe(Math.trunc(Number(budget)));

  await openFilter();
  await expect.element(slider).toHaveValue(budget);
  await button("Reset").click();
  await expect.element(slider).toHaveValue(max);
  await button("Apply").click();
  await expect.poll(() => boundList.sortAndFilter?.criteria.budget).toBeUndefined();
});

test("a budget in dollars hides no flight of another search, in yen", async () => {
  const fares = await openFares("oneway");
  const { boundList, search } = fares;
  const criteria = { stopCounts: [], budget: 30_000, departureSlots: [], arrivalSlots: [] };
  boundList.applySortAndFilter({ sort: { sortBy: "cheapest" }, criteria });
  const [leg] = search.itineraries ?? [];
  const fromTokyo = { ...leg, originLocationCode: "HND", destinationLocationCode: "QVZ" };
  await fares.applyModifiedSearch({ ...search, itineraries: [fromTokyo] });
  expect(boundList.groups).not.toEqual([]);
  expect(boundList.visibleGroups).toHaveLength(boundList.groups.length);
  expect(boundList.sortAndFilter?.sort.sortBy).toBe("cheapest");
});

test("reports hear of each choice in English, and of a budget only when it rules flights out", () => {
  const priceRange = { minimum: 30_000, maximum: 123_400 };
  const filter = new FareFilterCtrl(
    { itineraryIndex: 0, priceRange, currency: "GBP", decimals: 2 },
    undefined,
  );
  const sent = () => filter.chosenOptions.map(({ key, value }) => `${key}: ${value}`);
  expect(sent()).toEqual(["Sort by: Most relevant", "Budget: null"]);
  filter.sortBy("cheapest");
  filter.choose({ stopCounts: [1, 0], budget: 60_000, arrivalSlots: [{ from: "00:00", to: "11:59" }] });
  expect(sent()).toEqual([
    "Sort by: Lowest price",
    "Number of stop: 1 stop",
    "Number of stop: Non-stop",
    "Budget: 60000",
    "Arrival time: 00:00 - 11:59",
  ]);
});

test("the budget reaches from one round amount to another", () => {
  const rounded = [0, 50, 51, 100.01, 150, 999, 1010, 1600, 12_345].map(roundBudgetBound);
  expect(rounded).toEqual([50, 50, 100, 150, 150, 1000, 1500, 2000, 15_000]);
  expect(budgetEnds({ minimum: 30_000, maximum: 123_400 }, 2)).toEqual({ lower: 30_000, upper: 150_000 });
  expect(budgetEnds({}, 0)).toEqual({ lower: 50, upper: 50 });
});
