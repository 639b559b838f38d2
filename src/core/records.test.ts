import * as v from "valibot";
import { expect, test } from "vitest";
import {
  allKeys,
  isLeftOut,
  lacksItems,
  lenient,
  listOrEmpty,
  mainList,
  mainListOrEmpty,
  optional,
  optionalInteger,
  optionalList,
  optionalText,
  plainKeys,
  unreadableItems,
  unwritten,
  wholeList,
  wholeListOrEmpty,
  withKnown,
  withoutUnsaid,
  writeRecord,
  writtenAs,
} from "./records";

const Discount = allKeys(v.object({ code: optionalText, before: optionalInteger }));
const Price = v.object({
  total: optionalInteger,
  currency: unwritten(optionalText),
  discount: writtenAs("details", optional(Discount)),
  taxes: optionalList(v.object({ code: optionalText })),
  fees: listOrEmpty(v.object({ code: optionalText })),
});
const Prices = allKeys(
  v.object({ prices: v.optional(v.record(v.string(), Price)), note: lenient(v.string()) }),
);

test("a record is read by its table", () => {
  expect(v.parse(Price, { total: null, taxes: [{ code: "GB", other: 1 }], unknown: 1 })).toEqual({
    taxes: [{ code: "GB" }],
    fees: [],
  });
  expect(v.parse(Prices, { note: 7 })).toEqual({});
  for (const wrong of [{ total: "1" }, { total: 1.5 }, { taxes: {} }, { discount: [] }]) {
    expect(v.safeParse(Price, wrong).success).toBe(false);
  }
});

test("one wrong item costs only itself, and the list is known to lack it", () => {
  const found: string[] = [];
  const { onFound } = unreadableItems;
  unreadableItems.onFound = ({ expected }) => found.push(expected ?? "");
  const good = { code: "GB" };
  const { taxes, fees } = v.parse(Price, { taxes: [good, null, [], { code: 7 }, good], fees: [good] });
  unreadableItems.onFound = onFound;
  expect(taxes).toEqual([good, good]);
  expect([lacksItems(taxes), lacksItems(fees)]).toEqual([true, false]);
  const codes = taxes?.filter(({ code }) => code !== "US").map(({ code }) => code);
  expect([codes, lacksItems(codes)]).toEqual([["GB", "GB"], true]);
  expect(found).toEqual(["Object", "Object", "string"]);
});

test("a list of nothing but wrong items isn't an empty list", () => {
  const Trips = v.object({ trips: mainList(v.object({ code: optionalText })) });
  const wrong = { code: 7 };
  expect(v.parse(Trips, { trips: [] })).toEqual({ trips: [] });
  expect(v.parse(Trips, { trips: [wrong, { code: "GB" }] })).toEqual({ trips: [{ code: "GB" }] });
  expect(v.parse(Trips, { trips: [{}, { message: "Later" }, { code: "GB" }] })).toEqual({
    trips: [{ code: "GB" }],
  });
  for (const trips of [[wrong, []], [{}]]) expect(v.safeParse(Trips, { trips }).success).toBe(false);
});

test("a list that was left out is empty, and known to be so", () => {
  const Trips = v.object({ trips: mainListOrEmpty(v.object({ code: optionalText })) });
  for (const [answer, isAbsentThere] of [
    [{}, true],
    [{ trips: null }, true],
    [{ trips: [] }, false],
  ] as const) {
    const { trips } = v.parse(Trips, answer);
    expect([trips, isLeftOut(trips)]).toEqual([[], isAbsentThere]);
  }
});

const ada = { name: "Ada", diet: "VGML", seat: { side: "W", row: "1" }, cards: ["A"] };

test.each([
  ["left out", { name: "Ada" }, ada],
  ["null", { name: null, diet: null, seat: null, cards: null }, ada],
  [
    "changed, in part",
    { name: "Eve", seat: { row: "2" } },
    { ...ada, name: "Eve", seat: { side: "W", row: "2" } },
  ],
  ["said to be empty", { diet: "", cards: [] }, { ...ada, diet: "", cards: [] }],
])("what is known of a record stays until an answer says otherwise: %s", (_, answer, read) => {
  expect(withKnown<object>(answer, ada)).toEqual(read);
  expect(withKnown<object>(answer, undefined)).toEqual(answer);
});

test("only what was there before can be emptied", () => {
  const empty = { name: "Ada", diet: "", seat: { side: "", row: null }, cards: [], age: null };
  expect(withoutUnsaid(empty, ada)).toEqual({ name: "Ada", diet: "", seat: { side: "" }, cards: [] });
  expect(withoutUnsaid(empty, { diet: "", seat: null })).toEqual({ name: "Ada", cards: [] });
});

test("in a list that has to be whole, one wrong item is too many", () => {
  const Order = v.object({
    lines: wholeList(v.object({ price: optionalInteger })),
    seats: wholeListOrEmpty(v.string()),
  });
  expect(v.parse(Order, { lines: null })).toEqual({ seats: [] });
  for (const wrong of [{ lines: [{ price: 1 }, { price: "1" }] }, { lines: [null] }, { seats: [7] }])
    expect(v.safeParse(Order, wrong).success).toBe(false);
});

test("a record is written by its table", () => {
  const price = { total: 5, currency: "GBP", discount: { code: "A" }, taxes: [{ code: "GB" }, {}], fees: [] };
  expect(JSON.stringify(writeRecord(Prices, { prices: { default: price } }))).toBe(
    '{"prices":{"default":{"total":5,"details":{"code":"A","before":null},"taxes":[{"code":"GB"},{}],"fees":[]}},"note":null}',
  );
});

test("a record with plain keys leaves out only what would hold records", () => {
  const texts = optionalList(v.string());
  const Service = plainKeys(
    v.object({ id: optionalText, ids: texts, price: optional(Price), prices: optionalList(Price) }),
  );
  expect(writeRecord(Service, {})).toEqual({ id: null, ids: null });
  expect(writeRecord(Service, { price: { fees: [] }, prices: [] })).toMatchObject({ price: {}, prices: [] });
});
