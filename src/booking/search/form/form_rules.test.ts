import { expect, test } from "vitest";
import { PassengersCabinCtrl } from "#/booking/search/passengers/passengers_cabin_ctrl";
import { addDays, today } from "#/core/dates/calendar_days";
import { SessionManager } from "#/member/session/session_manager";
import { BookFlightCtrl } from "./book_flight_ctrl";
import { MultiCityRowsCtrl } from "./multi_city_rows_ctrl";
import { bookingFlowCodeForSearch, entryRequestOf } from "./search_requests";

const airport = (airportCode: string, countryCode = "GB") => ({ airportCode, countryCode });
const end = (tag: string, countryCode = "GB") => ({
  id: tag,
  tag,
  countryCode,
  defaultCountryName: undefined,
});
const day = (days: number) => addDays(today(), days);

function rowsWith(...legs: [from: string, to: string, day?: number][]): MultiCityRowsCtrl {
  const rows = new MultiCityRowsCtrl();
  rows.setLegs(
    legs.map(([from, to, days]) => ({
      ondInput: { depart: end(from, from), arrival: end(to, to) },
      timeInputs: { dateFrom: days === undefined ? undefined : day(days) },
    })),
  );
  return rows;
}

const shown = ({ rows }: MultiCityRowsCtrl) =>
  rows.map(({ ondInput, timeInputs }) => [ondInput.depart?.tag, timeInputs.dateFrom]);

test("rows lie in the order of their dates, and go on where the last one ends", () => {
  const rows = rowsWith(["GB", "FR", 5], ["FR", "DE", 9]);
  rows.addRow();
  expect(rows.rows[2]?.ondInput.depart?.tag).toBe("DE");
  rows.setDeparture(2, day(1));
  expect(shown(rows)).toEqual([
    ["DE", day(1)],
    ["GB", day(5)],
    ["FR", day(9)],
  ]);
  expect(rows.dateLimits(1)).toEqual({ dateFrom: day(1), dateUntil: day(9) });
  rows.removeRow(0);
  rows.removeRow(0);
  expect(rows.rows).toHaveLength(2);
});

test("two journeys that touch Indonesia can't begin on one day", () => {
  const rows = rowsWith(["GB", "ID", 5], ["ID", "SG", 8], ["SG", "GB", 8]);
  expect(rows.dateLimits(1).dateFrom).toBe(day(6));
  rows.setDeparture(0, day(8));
  expect(shown(rows)).toEqual([
    ["GB", day(8)],
    ["ID", undefined],
    ["SG", day(8)],
  ]);
  rows.setEnd(2, "arrival", end("CGK", "ID"));
  expect(shown(rows)[2]).toEqual(["SG", undefined]);
  rows.setDeparture(2, day(12));
  rows.setEnd(2, "arrival", end("DPS", "ID"));
  expect(shown(rows)[2]).toEqual(["SG", day(12)]);
});

test("a destination that leads on to Indonesia clears the next date, too, if it clashes there", () => {
  const rows = rowsWith(["GB", "SG", 5], ["SG", "GB", 8], ["ID", "GB", 8]);
  rows.setEnd(1, "depart", undefined);
  rows.setEnd(0, "arrival", end("CGK", "ID"));
  expect(shown(rows)).toEqual([
    ["GB", day(5)],
    ["CGK", undefined],
    ["ID", day(8)],
  ]);
});

test("the first destination is the next origin, unless that is known", () => {
  const form = new BookFlightCtrl();
  form.setAirport(0, "arrival", airport("SIN"));
  form.setAirport(0, "arrival", airport("LHR"));
  expect(form.multiCityRows.rows[1]?.ondInput.depart?.tag).toBe("SIN");
  form.clearAirport(1, "depart");
  form.setAirport(1, "arrival", airport("LHR"));
  form.setAirport(0, "arrival", airport("LHR"));
  expect(form.multiCityRows.rows[1]?.ondInput.depart).toBeUndefined();
});

test("teenagers travel as such only from and to the United Kingdom", () => {
  const form = new BookFlightCtrl();
  form.setAirport(undefined, "depart", airport("LHR"));
  form.paxAndCabin = { passenger: { ADT: 2, C15: 1 }, cabinClass: "E" };
  expect(form.travelling("roundTrip").passenger).toEqual({ ADT: 2, C15: 1 });
  // Each form says for how many it would search.
  expect(form.passengerSummary("roundTrip")).toMatch(/^3 /);
  expect(form.passengerSummary("multiCity")).toMatch(/^2 /);
  expect(form.leavesOutTeens("multiCity")).toBe(false);
  form.setAirport(undefined, "depart", airport("CDG"));
  const adult = { passengerTypeCode: "ADT" };
  expect(entryRequestOf(form, "roundTrip").search?.travelers).toEqual([adult, adult]);
  expect(form.leavesOutTeens("roundTrip")).toBe(true);
  // With the old city, they are back.
  form.setAirport(undefined, "depart", airport("LHR"));
  expect(form.travelling("roundTrip").passenger).toEqual({ ADT: 2, C15: 1 });
  form.multiCityRows.addRow();
  form.setAirport(0, "depart", airport("LHR"));
  form.multiCityRows.removeRow(2);
  expect(form.travelling("multiCity").passenger).toEqual({ ADT: 2, C15: 1 });
  form.multiCityRows.addRow();
  form.multiCityRows.removeRow(0);
  expect(form.travelling("multiCity").passenger).toEqual({ ADT: 2 });
});

test("the discount belongs to the latest route", async () => {
  const form = new BookFlightCtrl();
  const from = (countryName: string) => ({ airportCode: countryName, countryName });
  form.setAirport(undefined, "depart", from("France"));
  form.setAirport(undefined, "arrival", from("Germany"));
  form.setAirport(undefined, "arrival", from("Japan"));
  await expect.poll(() => form.alwaysOnDiscount.isChecking).toBe(false);
  expect(form.alwaysOnDiscount.isEligible).toBe(false);
  form.swapAirports();
  form.setAirport(undefined, "depart", from("United Kingdom"));
  await expect.poll(() => form.alwaysOnDiscount.isEligible).toBe(true);
  form.clearAirport(0, "depart");
  expect(form.alwaysOnDiscount.isEligible).toBe(true);
});

test("with points, the route stays but for what only partners fly to, and that comes back", () => {
  const form = new BookFlightCtrl();
  const tags = () => [form.route.depart?.tag, form.route.arrival?.tag];
  form.setAirport(undefined, "depart", { airportCode: "LHR", categories: ["redemption", "revenue"] });
  form.setAirport(undefined, "arrival", { airportCode: "AKL", categories: ["revenue"] });
  expect(form.setPayWithPoints(true)).toMatchObject([{ tag: "AKL" }]);
  expect(tags()).toEqual(["LHR", undefined]);
  form.setPayWithPoints(false);
  expect(tags()).toEqual(["LHR", "AKL"]);
  form.setPayWithPoints(true);
  form.setAirport(undefined, "arrival", { airportCode: "CDG", categories: ["redemption"] });
  form.setPayWithPoints(false);
  expect(tags()).toEqual(["LHR", "CDG"]);
});

test("the kind of booking that a search begins", () => {
  const form = new BookFlightCtrl();
  form.payWithPoints = true;
  const codes = () =>
    (["multiCity", "roundTrip"] as const).map((type) => bookingFlowCodeForSearch(form, type));
  expect(codes()).toEqual(["multicity", "app"]);
  SessionManager.profile = { lastName: "Ashworth" };
  expect(codes()).toEqual(["multicity", "redemption"]);
  form.payWithPoints = false;
  form.alwaysOnDiscount.isOn = true;
  expect(codes()).toEqual(["multicity", "qvt app"]);
  SessionManager.forget();
});

test("nine travellers besides infants, and no more infants than adults", () => {
  const choice = new PassengersCabinCtrl({ ADT: 8, CHD: 0, INF: 7 }, "E");
  for (const type of ["CHD", "CHD"] as const) choice.increment(type);
  expect([choice.counts, choice.error?.type]).toEqual([{ ADT: 8, CHD: 1, INF: 7 }, "CHD"]);
  for (const type of ["INF", "INF"] as const) choice.increment(type);
  expect([choice.counts.INF, choice.error?.type]).toEqual([8, "INF"]);
  choice.decrement("ADT");
  expect([choice.counts, choice.error]).toEqual([{ ADT: 7, CHD: 1, INF: 7 }, undefined]);
});
