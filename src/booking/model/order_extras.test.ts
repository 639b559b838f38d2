import { expect, test } from "vitest";
import { extrasByWay, extrasPriceText, orderExtras } from "./order_extras";

const service = (code: string, total: number, more: object = {}) => ({
  travelerId: "1",
  flightIds: ["F1"],
  isChargeable: total > 0,
  price: { total },
  descriptions: [{ type: "shortText", content: code }],
  ...more,
});
const weighing = (value: string) => ({ flightIds: ["F1", "F2"], parameters: [{ value }] });

const config = {
  categories: { BAGGAGE: { code: "BAGGAGE" }, MEAL: { code: "MEAL" }, BUNDLE: { code: "BUNDLE" } },
  services: { EYCH: { category: "MEAL" }, XBSS: { category: "BUNDLE" }, ODD: { category: "NOWHERE" } },
};

test("each price stands once: for a direction, between people who share a line, and beside what a bundle brings", () => {
  const order = {
    services: [
      service("EYCH", 1_400),
      service("EYCH", 2_800, { quantity: 2 }),
      service("XBAG", 6_400, weighing("20KG")),
      service("XBSS", 3_500, { id: "B", packDetails: { subServiceIds: ["PART"] } }),
      service("XBAG", 0, { id: "PART", ...weighing("20KG") }),
      service("ODD", 0),
    ],
    seats: [
      {
        id: "S",
        flightId: "F2",
        seatSelections: [
          { travelerId: "1", seatNumber: "1A", isChargeable: false, packServiceId: "B" },
          { travelerId: "2", seatNumber: "1B", isChargeable: true },
          { travelerId: "3", seatNumber: "1C", isChargeable: true },
        ],
        prices: { totalPrice: { original: { amount: 9_001 } } },
      },
    ],
  };
  const flight = (from: string, to: string) => ({
    departure: { locationCode: from },
    arrival: { locationCode: to },
  });
  const journey = {
    bounds: [{ flights: [{ id: "F1" }, { id: "F2" }] }],
    dictionaries: { flight: { F1: flight("QVZ", "LHR"), F2: flight("LHR", "CDG") } },
  };
  const told = orderExtras(order, config).map(({ code, amount, extras }) => [
    `${code} ${amount}`,
    ...extrasByWay(extras, journey).flatMap((way) =>
      way.extras.map(
        ({ travelerId, count, detail = "", amount, isBundled }) =>
          `${way.ends.join("-")} ${travelerId}: ${count} ${detail} ${isBundled ? "bundled" : amount}`,
      ),
    ),
  ]);
  expect(told).toEqual([
    ["SEAT 9001", "LHR-CDG 1: 1 1A bundled", "LHR-CDG 2: 1 1B 4500", "LHR-CDG 3: 1 1C 4501"],
    ["MEAL 4200", "QVZ-LHR 1: 3  4200"],
    ["BAGGAGE 6400", "QVZ-CDG 1: 1 20\u00a0kg 6400", "QVZ-CDG 1: 1 20\u00a0kg bundled"],
    ["BUNDLE 3500", "QVZ-LHR 1: 1  3500"],
  ]);
});

test.each([
  [{ isChargeable: true, price: undefined }, "-"],
  [{ isChargeable: false, price: undefined }, "free"],
  [{ isChargeable: true, price: undefined, packServiceId: "B" }, "free"],
])("beside a meal for 14, one with %j costs %s: a charge that nobody knows isn't free", (line, text) => {
  const [meals] = orderExtras({ services: [service("EYCH", 1_400), service("EYCH", 0, line)] }, config);
  expect(extrasPriceText(meals?.extras[1]?.amount, String, "free")).toBe(text);
  expect(meals?.amount).toBe(text === "-" ? undefined : 1_400);
});
