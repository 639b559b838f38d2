import { expect, test } from "vitest";
import { airportOf, airports, isSoldBetween, kilometresBetween } from "./airports";
import { type Flight, flightByNumber, flightOfId, flightsBetween } from "./flights";
import { type Journey, journeysBetween } from "./journeys";
import { waysBetween } from "./network";

test("a flight is the same however its number is written, and some numbers and days have none", () => {
  const flight = flightByNumber("52", "2027-03-01") as Flight;
  expect(flight).toMatchObject({
    departure: { airport: { code: "QVZ" } },
    arrival: { airport: { code: "FRA" } },
  });
  for (const number of ["052", "0052", "ZQ52", 52])
    expect(flightByNumber(number, "2027-03-01")).toEqual(flight);
  for (const [number, date] of [
    ["3999", "2027-03-01"],
    ["9001", "2027-03-01"],
    ["5x", "2027-03-01"],
    ["", "2027-03-01"],
    ["52", "2027-02-30"],
    ["52", "soon"],
  ] as const)
    expect(flightByNumber(number, date)).toBeUndefined();
});

test("what flies between two airports is found again by its id, also when clocks change on the way", () => {
  for (const [origin, destination] of [
    ["QVZ", "LHR"],
    ["JFK", "QVZ"],
    ["SYD", "QVZ"],
    ["LHR", "QQM"],
  ] as const)
    for (const date of ["2027-03-14", "2027-03-27", "2027-10-30", "2027-11-07"]) {
      const flights = flightsBetween(origin, destination, date);
      expect(flights.length).toBeGreaterThan(1);
      for (const flight of flights) {
        expect(flightOfId(flight.id)).toEqual(flight);
        const { departure, arrival, minutes } = flight;
        expect(departure.clock).toContain(date);
        expect(Date.parse(arrival.zonedClock) - Date.parse(departure.zonedClock)).toBe(minutes * 60_000);
      }
    }
});

test("each airport is reached from the hub and back, with an hour for each change", () => {
  const ways = airports.slice(1).flatMap(({ code }) => [["QVZ", code] as const, [code, "QVZ"] as const]);
  for (const [origin, destination] of [...ways, ["CDG", "LPA"], ["LPA", "LHR"]] as const) {
    const week = [1, 2, 3].flatMap((day) => journeysBetween(origin, destination, `2027-03-0${day}`));
    expect(week.length, `${origin}-${destination}`).toBeGreaterThan(0);
    for (const { flights } of week)
      for (const [index, flight] of flights.entries()) {
        const before = flights[index - 1];
        if (!before) continue;
        expect(flight.departure.airport.city).toBe(before.arrival.airport.city);
        expect(flight.departure.at - before.arrival.at).toBeGreaterThanOrEqual(3_600_000);
      }
  }
});

test("nobody is sent more than twice as far as it is, and large cities near each other have nonstop flights", () => {
  const cities = airports.slice(0, 30);
  for (const origin of cities)
    for (const destination of cities)
      for (const { flights } of journeysBetween(origin.code, destination.code, "2027-03-01")) {
        const flown = flights.map(({ departure, arrival }) =>
          kilometresBetween(departure.airport, arrival.airport),
        );
        const sum = flown.reduce((total, part) => total + part, 0);
        expect(
          sum / kilometresBetween(origin, destination),
          `${origin.code}-${destination.code}`,
        ).toBeLessThan(2.01);
      }
  for (const [origin, destination] of [
    ["LHR", "AMS"],
    ["LHR", "JFK"],
    ["JFK", "LAX"],
    ["ARN", "LHR"],
    ["NRT", "SYD"],
    ["HND", "JFK"],
    ["HND", "KIX"],
    ["LHR", "FCO"],
    ["PEK", "PVG"],
    ["ARN", "CPH"],
  ] as const) {
    const journeys = journeysBetween(origin, destination, "2027-03-01");
    expect(journeys.length, `${origin}-${destination}`).toBeGreaterThan(0);
    expect(journeys.every(({ flights }) => !flights[1])).toBe(true);
  }
});

test.each([
  ["LHR", "JFK LIS LPA ATH PMI AGP"],
  ["CDG", "JFK LIS LPA ATH"],
  ["JFK", "LHR LAX CUN"],
  ["NRT", "HKT SIN"],
  ["KWI", "LHR SSH DXB"],
  ["QVZ", "LHR JFK SIN SSH"],
])(
  "what people from %s look for first, the airline flies itself, and non-stops stand above all else",
  (origin, places) => {
    for (const place of places.split(" "))
      for (const way of [
        [origin, place],
        [place, origin],
      ] as const) {
        const changes = journeysBetween(...way, "2027-03-01").map(({ flights }) => flights.length - 1);
        expect(
          flightsBetween(...way, "2027-03-01").map(({ operator }) => operator),
          way.join(),
        ).toContain("own");
        expect(changes[0]).toBe(0);
        expect(changes).toEqual(changes.toSorted());
      }
  },
);

test("from cities of all sizes, people find a way to each place that isn't next to them", () => {
  const missing = ["ARN", "HND", "SYD", "DUB", "TUN", "MLE"].flatMap((code) => {
    const origin = airportOf(code) ?? expect.fail();
    return airports
      .filter((other) => isSoldBetween(origin, other) && kilometresBetween(origin, other) > 250)
      .filter((other) => !other.name.endsWith("Station") && !waysBetween(origin, other).length)
      .map((other) => `${code}-${other.code}`);
  });
  expect(missing).toEqual([]);
  const [journey] = journeysBetween("ARN", "RIX", "2027-03-01");
  expect(journey?.flights).toHaveLength(1);
  const [sydney, london] = [airportOf("SYD"), airportOf("LHR")];
  expect(sydney && london && waysBetween(sydney, london).map(([, change]) => change?.code)).toEqual(["QVZ"]);
});

/** For how many minutes people are on the ground between their flights. */
const waitOf = ({ flights, minutes }: Journey): number =>
  minutes - flights.reduce((flown, flight) => flown + flight.minutes, 0);

test("whoever changes on the way goes on the same day or night, whatever city they come from", () => {
  const slow = ["ARN", "HND", "DUB"].flatMap((code) =>
    airports
      .slice(0, 100)
      .map((other) => journeysBetween(code, other.code, "2027-03-01"))
      .filter((journeys) => journeys.length)
      .map((journeys) => Math.min(...journeys.map(waitOf)))
      .filter((wait) => wait > 12 * 60),
  );
  expect(slow).toEqual([]);
});

test("from and to the hub, one journey goes on from another airport of the same city", () => {
  for (const [origin, destination] of [
    ["QVZ", "ABZ"],
    ["ABZ", "QVZ"],
  ] as const) {
    const journeys = [1, 2, 3].flatMap((day) => journeysBetween(origin, destination, `2027-03-0${day}`));
    const changes = journeys.flatMap(({ flights: [first, second] }) =>
      second && second.departure.airport !== first.arrival.airport ? [{ first, second }] : [],
    );
    expect(changes.length).toBeGreaterThan(0);
    for (const { first, second } of changes) {
      expect(second.departure.airport.city).toBe(first.arrival.airport.city);
      expect(second.departure.at - first.arrival.at).toBeGreaterThanOrEqual(3 * 3_600_000);
      expect([first, second].map(({ id }) => flightOfId(id))).toEqual([first, second]);
    }
  }
});
