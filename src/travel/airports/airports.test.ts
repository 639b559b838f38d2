import { expect, test } from "vitest";
import { desk } from "#standin/core/desk_client";
import { silentAnswersTaken } from "#standin/core/silent_answers";
import { fetchOndAirports } from "./airport_calls";
import { filterOndAirportsByCategory, splitOndAirportsByCategory } from "./airport_lists";
import { buildEntryAirportIndex, type OndAirport } from "./airports";
import { distanceInMetres } from "./distance";
import { filterAirports } from "./filter_airports";
import { pickNearestAirports } from "./nearest_airports";

const codes = (airports: readonly OndAirport[] = []) => airports.map(({ airportCode }) => airportCode);

test("the airports offered follow the other end of the route", async () => {
  const all = await fetchOndAirports();
  const fromLuton = await fetchOndAirports({ origin: "LTN" });
  const toLuton = await fetchOndAirports({ destination: "LTN" });
  expect(codes(all.destinations)).toContain("LHR");
  for (const offered of [fromLuton.destinations, toLuton.origins]) {
    expect(codes(offered)).toContain("QVZ");
    expect(codes(offered)).not.toContain("LHR");
  }
  expect((await desk.log()).map(({ query }) => query)).toEqual([{ des: "LTN" }, { ori: "LTN" }, {}]);
});

test.each([
  ["Bali", "DPS"],
  ["NYC", "JFK"],
  ["dubai", "DXB"],
  ["Gran Canaria", "LPA"],
  ["USA", "JFK"],
  ["Roma", "FCO"],
  ["Algarve", "FAO"],
])("people find %s", async (typed, code) => {
  const { destinations = [] } = await fetchOndAirports({ origin: "LHR" });
  expect(codes(filterAirports(destinations, typed))[0]).toBe(code);
});

test("an answer that says nothing doesn't mean that nobody flies, and a wrong airport costs only itself", async () => {
  const path = "*/ond/revamp/airports";
  expect(await silentAnswersTaken(path, () => fetchOndAirports())).toEqual([]);
  const [good, wrong] = [{ airportCode: "QVZ" }, { airportCode: 5 }];
  await desk.arrange({ path, body: { origins: [good, wrong], destinations: [wrong, good] } });
  expect(Object.values(await fetchOndAirports()).map(codes)).toEqual([["QVZ"], ["QVZ"]]);
});

test("each kind of airport has its own list, and the answer stays as it is", async () => {
  const all = await fetchOndAirports();
  const before = all.origins?.length;
  const { zqFlight, codeShare } = splitOndAirportsByCategory(all);
  const several = filterOndAirportsByCategory(all, "multicity");
  expect(codes(zqFlight.origins)).toContain("QVZ");
  expect(codes(zqFlight.origins)).not.toContain("QQM");
  expect(codes(codeShare.origins)).toContain("QQM");
  expect(codes(codeShare.origins)).not.toContain("QVZ");
  expect(several.destinations.length).toBeLessThan(
    zqFlight.destinations.length + codeShare.destinations.length,
  );
  expect(all.origins).toHaveLength(before ?? 0);
  expect(splitOndAirportsByCategory({})).toMatchObject({ zqFlight: { origins: [] } });
});

test.each([
  ["Tokyo ", ["HND"]],
  ["sao", ["GRU"]],
  ["São Paulo", ["GRU"]],
  ["THAILANDE", ["BKK"]],
  ["etats unis", ["LAX"]],
  ["États-", ["LAX"]],
  [" ", ["HND", "GRU", "BKK", "LAX"]],
  ["London", []],
  ["Los Angeles LAX", ["LAX"]],
  ["Bangkok, Thaïlande", ["BKK"]],
  ["Bangkok, Japon", []],
  ["o s", []],
])("a search for %j, as people type it", (query, found) => {
  const airports = [
    { airportCode: "HND", city: "Tokyo", countryName: "Japon" },
    { airportCode: "GRU", city: "São Paulo", countryName: "Brésil" },
    { airportCode: "BKK", city: "Bangkok", countryName: "Thaïlande" },
    { airportCode: "LAX", city: "Los Angeles", countryName: "États-Unis" },
  ];
  expect(codes(filterAirports(airports, query))).toEqual(found);
});

test("distances over the ellipsoid", () => {
  const [flinders, buninyong] = [
    { latitude: -(37 + 57 / 60 + 3.7203 / 3600), longitude: 144 + 25 / 60 + 29.5244 / 3600 },
    { latitude: -(37 + 39 / 60 + 10.1561 / 3600), longitude: 143 + 55 / 60 + 35.3839 / 3600 },
  ] as const;
  // This line has been surveyed to the millimetre.
  expect(distanceInMetres(flinders, buninyong)).toBe(54_972);
  expect(distanceInMetres(flinders, flinders)).toBe(0);
  expect(() =>
    distanceInMetres({ latitude: 0, longitude: 0 }, { latitude: 0.5, longitude: 179.7 }),
  ).toThrow();
});

test("the three nearest airports, none farther than 75 km", () => {
  const at = (airportCode: string, latitude: string): OndAirport => ({
    airportCode,
    latitude,
    longitude: "0",
  });
  const here = { latitude: 0, longitude: 0 };
  const near = ["0.4", "0.1", "0.3", "0.2"].map((latitude) => at(latitude, latitude));
  expect(codes(pickNearestAirports(here, near))).toEqual(["0.1", "0.2", "0.3"]);
  expect(codes(pickNearestAirports(here, [at("far", "0.7"), at("lost", "x")]))).toEqual(["lost"]);
});

test("a destination's names come before an origin's", () => {
  const { airportsByCode, countryNames } = buildEntryAirportIndex({
    origins: [{ airportCode: "LHR", city: "old", countryCode: "GB", countryName: "" }, { airportCode: "" }],
    destinations: [
      { airportCode: "LHR", city: "new", countryCode: "GB" },
      { airportCode: "MAN", countryCode: "GB", default: { countryName: "UK" } },
    ],
  });
  expect([...airportsByCode.values()].map(({ city }) => city)).toEqual(["new", undefined]);
  expect([...countryNames]).toEqual([["GB", "UK"]]);
});
