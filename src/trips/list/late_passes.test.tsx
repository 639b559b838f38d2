import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { exampleGroup } from "#/boarding_pass/details/passes_example";
import { boardingPassListRoutes } from "#/boarding_pass/list/boarding_pass_list_routes";
import { mergeStoredBoardingPasses } from "#/boarding_pass/stored/boarding_pass_store";
import { formatDateWithPattern } from "#/core/dates/date_texts";
import { startAt } from "#/toolkit/testing";
import { flightKey, flightStatuses } from "#/trips/store/flight_statuses";
import { writeTrip } from "#/trips/store/trip";
import { updateTrips } from "#/trips/store/trips_store";
import { exampleTrip } from "./trips_example";

test("the pass of a flight that leaves a day late is still a coming one, under its new day", async () => {
  const trip = exampleTrip("LATE12", { leavesIn: [-5] });
  await updateTrips((trips) => trips.set("LATE12", writeTrip(trip)));
  const boardingPassesTabList = [exampleGroup({ pnr: "LATE12", leavesIn: -5 })];
  await mergeStoredBoardingPasses({ boardingPassesTabList });
  await startAt("/boarding_pass", boardingPassListRoutes);
  await expect.element(page.getByText("boarding_pass_list_empty_title").first()).toBeVisible();
  const [flight = {}] = trip.bounds?.[0]?.segments ?? [];
  const flightEtdLocal = new Date(Date.now() + 19 * 3_600_000).toISOString().slice(0, 19);
  flightStatuses.set(flightKey(flight), { overallStatus: "DELAYED", flightEtdLocal });
  const day = formatDateWithPattern(new Date(flightEtdLocal), "EEE, dd MMM yyyy");
  await expect.element(page.getByRole("button", { name: `LHR - SIN, ${day}` })).toBeVisible();
});
