import { afterEach, expect, test, vi } from "vitest";
import { fareFamilies } from "../booking/fares";
import { type Order, orders } from "../booking/orders";
import { browserOf } from "../core/browsers";
import { productsFor } from "../loyalty/point_products";
import { addDays, dateAt } from "../timetable/airport_time";
import { journeysBetween } from "../timetable/journeys";
import { bookings } from "../trips/bookings";
import { firstMembers } from "./first_members";
import { creditFlights } from "./flown_flights";
import { expirePoints, expiringPoints, extendPoints, pointsFields, sumOf, tierYear } from "./points";

afterEach(() => vi.useRealTimers());

test.each(["2027-01-01T00:10", "2027-10-31T23:50", "2028-02-29T12:00", "2028-12-31T23:50"])(
  "whoever signs in on %s has earned what the profile says",
  (now) => {
    vi.useFakeTimers({ toFake: ["Date"], now: new Date(now) });
    const browser = browserOf(now);
    const members = new Map(firstMembers().map((member) => [member.id, member]));
    const pointsOf = (id: string) => {
      const member = members.get(id) ?? expect.fail();
      // Flights bring their points once, however often somebody looks.
      for (let look = 0; look < 2; look++) creditFlights(browser, member);
      return pointsFields(member);
    };
    expect(["gold", "silver", "companion"].map((id) => pointsOf(id).eliteMiles)).toEqual(["71", "38", "0"]);
    for (const [id, tierTakes] of [
      ["gold", 60],
      ["silver", 30],
    ] as const) {
      const { movements, profile } = members.get(id) ?? expect.fail();
      const sinceLastYear = sumOf(movements, "elite", tierYear(1).from.getTime());
      const lastYear = sinceLastYear - sumOf(movements, "elite", tierYear().from.getTime());
      expect(profile.tepCarryForwardAmount).toBe(String(lastYear - tierTakes));
    }
    expect(pointsOf("no-tier")).toMatchObject({ award: "0", peloraExpiryPoints: [] });
    expect(pointsOf("seventeen")).toMatchObject({ award: "660", peloraExpiryPoints: [] });
    const { award, peloraExpiryPoints } = pointsOf("platinum");
    const expiring = peloraExpiryPoints?.map(({ expiringPeloraMiles }) => Number(expiringPeloraMiles)) ?? [];
    expect(expiring).toHaveLength(12);
    expect(Math.min(...expiring)).toBeGreaterThan(0);
    expect(expiring.reduce((sum, points) => sum + points)).toBeLessThan(Number(award));
    vi.setSystemTime(Date.now() + 20 * 60_000); // perhaps another month
    expect(pointsOf("gold").eliteMiles).toBe("71");
  },
);

test("points that were due at the end of a month are gone in the next one, once, and nothing is before", () => {
  vi.useFakeTimers({ toFake: ["Date"], now: new Date("2027-12-31T23:50") });
  for (const { id, movements } of firstMembers()) {
    const [balance, [due = 0, next = 0] = []] = [sumOf(movements, "pelora"), expiringPoints(movements)];
    expirePoints(movements);
    expect([id, sumOf(movements, "pelora")]).toEqual([id, balance]);
    vi.setSystemTime(new Date("2028-01-01T00:10"));
    for (let look = 0; look < 2; look++) expirePoints(movements);
    expect([id, sumOf(movements, "pelora")]).toEqual([id, balance - due]);
    expect([id, expiringPoints(movements)[0] ?? 0]).toEqual([id, next]);
    vi.setSystemTime(new Date("2027-12-31T23:50"));
  }
});

test("nobody is in two places at once, leaves from where they aren't or spends points before they have them, and who has flown has been paid for it", () => {
  const browser = browserOf("two places");
  const all = [...browser.memory(bookings).values()];
  for (const member of firstMembers().filter(({ id }) => id !== "cases")) {
    const trips = all
      .filter(({ member: owner }) => owner === member.id)
      .map(({ bounds }) => bounds.flat().map(({ flight }) => flight))
      .sort(([one], [other]) => (one?.departure.at ?? 0) - (other?.departure.at ?? 0));
    for (const [place, flights] of trips.entries())
      expect(flights[0]?.departure.at).toBeGreaterThan(trips[place - 1]?.at(-1)?.arrival.at ?? 0);
    const coming = trips.filter(([first]) => (first?.departure.at ?? 0) > Date.now());
    expect(coming.slice(1).map(([first]) => first?.departure.airport.code)).toEqual(
      coming.slice(0, -1).map((flights) => flights.at(-1)?.arrival.airport.code),
    );
    creditFlights(browser, member);
    const flown = trips.flat().filter(({ arrival }) => arrival.at < Date.now());
    expect(member.movements.some(({ type }) => type === "elite")).toBe(flown.length > 0);
    for (const { at } of member.movements)
      expect(
        sumOf(
          member.movements.filter((each) => each.at <= at),
          "pelora",
        ),
      ).toBeGreaterThanOrEqual(0);
  }
});

test("a flight that people buy brings its points once it has been flown and paid for, as many as its fare says", () => {
  const browser = browserOf("bought");
  const member = firstMembers().find(({ id }) => id === "new") ?? expect.fail();
  const [journey] = journeysBetween("LHR", "SIN", addDays(dateAt(Date.now(), "UTC"), 2));
  const family = fareFamilies.find(({ code }) => code === "ECOLIGHT");
  if (!journey || !family) expect.fail();
  const { flights } = journey;
  const booking = {
    reference: "BOUGHT",
    bookedAt: Date.now(),
    member: member.id,
    travellers: [],
    bounds: [flights.map((flight) => ({ flight, cabin: family.cabin }))],
  };
  browser.memory(bookings).set(booking.reference, booking);
  browser.memory(orders).set(booking.reference, { offers: [{ journey, family }] } as unknown as Order);
  const earned = () => {
    creditFlights(browser, member);
    return member.movements.map(({ type, points }) => [type, points]);
  };
  expect(earned()).toEqual([]);
  vi.useFakeTimers({ toFake: ["Date"], now: Date.now() + 5 * 86_400_000 });
  browser.memory(bookings).set(booking.reference, { ...booking, heldUntil: Date.now() });
  expect(earned()).toEqual([]);
  browser.memory(bookings).set(booking.reference, booking);
  expect(earned()).toEqual([
    ["pelora", 1690],
    ["elite", 8],
  ]);
});

test("members transfer, extend and bring back no more points than they have", () => {
  const members = firstMembers();
  const limitOf = (id: string, slug: string) => {
    const member = members.find((each) => each.id === id) ?? expect.fail();
    return productsFor(`${slug}-points`, member)[0]?.valueRange?.maximum;
  };
  expect(limitOf("gold", "transfer")).toBe(20_000);
  expect(limitOf("silver", "reactivate")).toBeGreaterThan(0);
  for (const slug of ["transfer", "extend", "reactivate"])
    expect(() => limitOf("seventeen", slug)).toThrow("too few points");
});

test("points that somebody has extended expire no more, and nothing else changes", () => {
  const { movements } = firstMembers()[0] ?? expect.fail();
  const dueOf = () => expiringPoints(movements).reduce((sum, points) => sum + points, 0);
  const [balance, due] = [sumOf(movements, "pelora"), dueOf()];
  extendPoints(movements, 500);
  expect(Math.abs(due - dueOf() - 500)).toBeLessThan(12); // what is due in a month is rounded
  extendPoints(movements, due - 500);
  expect(dueOf()).toBeLessThan(12);
  expect(sumOf(movements, "pelora")).toBe(balance);
});
