import { expect, test } from "vitest";
import { addDays, today } from "#/core/dates/calendar_days";
import { hashOf } from "#/core/hash_of";
import { memberTokens } from "#/core/http/member_tokens";
import { readLocalString, writeLocalString } from "#/core/store/local_settings";
import { TripType } from "#/travel/lists/trip_types";
import { desk } from "#standin/core/desk_client";
import type { FlightSearchInput } from "./flight_search";
import { pruneRecentSearches, readRecentSearches, readSearchOf, saveRecentSearch } from "./recent_searches";
import { refreshNames } from "./refresh_names";

const searchOn = (days: number): FlightSearchInput => ({
  paxAndCabinData: { passenger: { ADT: 2, INF: 1 }, cabinClass: "B" },
  flightData: [
    {
      ondInput: {
        depart: {
          id: "LHR",
          tag: "LHR",
          display: "London, United Kingdom",
          countryName: "United Kingdom",
          defaultCountryName: "United Kingdom",
        },
        arrival: {
          id: "FRA",
          tag: "FRA",
          display: "Frankfurt, Germany",
          countryName: "Germany",
          defaultCountryName: "Germany",
        },
      },
      timeInputs: { dateFrom: addDays(today(), days), dateUntil: addDays(today(), days + 3) },
    },
  ],
});

const kept = () =>
  readRecentSearches().map(({ tripType, departDate }) => `${tripType} ${departDate?.slice(0, 10)}`);
const on = (days: number) => addDays(today(), days);

test("a search comes back as it was, and is kept once for each kind of trip", async () => {
  await saveRecentSearch("roundTrip", searchOn(5));
  await saveRecentSearch("oneWay", searchOn(5));
  await saveRecentSearch("roundTrip", searchOn(5));
  expect(kept()).toEqual([`r ${on(5)}`, `o ${on(5)}`]);
  const [first] = readRecentSearches();
  expect(first && readSearchOf(first)).toEqual({ tripType: "roundTrip", input: searchOn(5) });
  expect(first?.data).toContain(`"dateFrom":"${on(5)}T00:00:00.000"`);
});

test("five are kept: the past ones go first, then the oldest", async () => {
  for (const days of [-4, 1, -3, 2, 3]) await saveRecentSearch("oneWay", searchOn(days));
  await saveRecentSearch("oneWay", searchOn(4));
  expect(kept()).toEqual([1, 2, 3, 4].map((days) => `o ${on(days)}`));
  await saveRecentSearch("oneWay", searchOn(5));
  await saveRecentSearch("oneWay", searchOn(6));
  expect(kept()).toEqual([2, 3, 4, 5, 6].map((days) => `o ${on(days)}`));
});

test("a journey may have begun a day ago", () => {
  const now = Date.parse("2027-03-07T12:00:00");
  const recent = (departDate: string) => ({
    tripType: "o",
    departDate,
    displayModel: {},
    hash: "",
    data: "",
  });
  const list = [
    recent("2027-03-06T13:00:00"),
    recent("2027-03-06T11:00:00"),
    { ...recent(""), departDate: undefined },
  ];
  expect(pruneRecentSearches(list, now)).toEqual([list[0], list[2]]);
});

test("in another language the places have other names, and the search is still the same", async () => {
  await saveRecentSearch("roundTrip", searchOn(5));
  const [old] = readRecentSearches();
  if (!old) throw new Error("Nothing was kept");
  const french = { airportCode: "FRA", city: "Francfort", countryName: "Allemagne" };
  const renamed = refreshNames(old, [french]);
  expect(renamed.displayModel).toMatchObject({
    origin: "London, United Kingdom",
    dest: "Francfort, Allemagne",
  });
  expect(renamed.hash).toBe(hashOf(renamed.data));
  expect(renamed.hash).not.toBe(old.hash);
  expect(refreshNames(renamed, [french])).toBe(renamed);
});

test("what can't be read is forgotten", async () => {
  await writeLocalString("flight_search", '{"list": 7}');
  expect(readRecentSearches()).toEqual([]);
  expect(readLocalString("flight_search")).toBeUndefined();
});

test("members find what was searched for before, and take along what they search for", async () => {
  await memberTokens.signOut();
  await saveRecentSearch(TripType.oneWay, searchOn(5));
  const [before] = kept();
  await memberTokens.signIn(await desk.memberTokens());
  await saveRecentSearch(TripType.oneWay, searchOn(7));
  expect(kept()).toEqual([before, expect.anything()]);
  await memberTokens.signOut();
  expect(kept()).toEqual([before]);
});
