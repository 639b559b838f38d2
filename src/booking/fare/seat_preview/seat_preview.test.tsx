import { beforeAll, expect, test } from "vitest";
import { page } from "vitest/browser";
import { exampleFlights } from "#/booking/fare/views/fares_example";
import { appNavigator } from "#/toolkit/navigator";
import type { RouteArguments } from "#/toolkit/routes";
import { arrivedAt, emptyPages, startAt } from "#/toolkit/testing";
import { setTranslations } from "#/toolkit/translations";
import texts from "#standin/booking/texts/fare_views.en_GB.json";
import { seatPreviewRoutes } from "./seat_preview_routes";

beforeAll(() => setTranslations("app", { en_GB: texts }));

const PREVIEW = "/booking_seat_map_preview_page";
const { data, dictionaries } = exampleFlights();
const segments = data.airBoundGroups[2]?.boundDetails?.segments;

async function preview(args: RouteArguments[typeof PREVIEW]): Promise<void> {
  await startAt("/home", [...emptyPages("/home"), ...seatPreviewRoutes]);
  void appNavigator.open(PREVIEW, args);
  await arrivedAt("/home", PREVIEW);
}

test("each flight shows its cabin, and a partner's has none", async () => {
  await preview({ segments, dictionaries });
  await expect.element(page.getByRole("img", { name: "Seat map" })).toBeVisible();
  await expect.element(page.getByText("ZQ102 | Airbus A321neo")).toBeVisible();
  await page.getByRole("tab", { name: "CDG-LHR" }).click();
  await expect.element(page.getByText(texts.booking_fare_seat_map_not_available)).toBeVisible();
  await page.getByRole("button", { name: "close from Seat map" }).click();
  await arrivedAt("/home");
});

test.each([
  ["arguments", {}],
  ["the flight's data", { segments }],
])("without %s, people read that there is no seat map", async (_, args) => {
  await preview(args);
  await expect.element(page.getByText(texts.booking_fare_seat_map_not_available)).toBeVisible();
});
