import { beforeEach, expect, test } from "vitest";
import type { ApiErrorMap } from "#/core/http/api_error";
import { openMemberEntries } from "#/core/store/owner";
import { desk } from "#standin/core/desk_client";
import { silentAnswersTaken } from "#standin/core/silent_answers";
import * as earlier from "./earlier_voucher_calls";
import * as calls from "./voucher_calls";
import { claimsStanding } from "./vouchers_standing";

const SERVICE = "/api/rest/zqvoucher/client/*";

beforeEach(() => openMemberEntries());

type Items = readonly unknown[];
type Reading = readonly [name: string, read: () => Promise<unknown>];
/** The reading of a list, with an answer that has these items, and a text that each of them has. */
type ListReading = readonly [...Reading, answerWith: (items: Items) => object, text: string];

const inCatalogue = (catalogueItems: Items) => ({ data: { catalogueItems } });
const inTabs = (tabs: Items) => ({ data: { tabs } });
const inWallet = (vouchers: Items) => ({ data: { vouchers } });
const inEarlierWallet = (dataObj: Items) => ({ dataObj });

const lists: readonly ListReading[] = [
  ["the tabs", () => calls.getCategoryTabs(), inTabs, "title"],
  ["the campaigns", () => calls.getCampaigns(""), (campaigns) => ({ data: { campaigns } }), "name"],
  ["a campaign", () => calls.getCampaignCatalogueItems(1, ""), inCatalogue, "name"],
  ["the catalogue", () => calls.getCatalogueItems({}), inCatalogue, "name"],
  ["the markets", () => calls.getCountries(), (countries) => ({ countries }), "name"],
  ["one's vouchers", () => calls.getActiveVouchers({ limit: 10 }), inWallet, "name"],
  ["past vouchers", () => calls.getPastVouchers({ page: 1 }), inWallet, "name"],
  ["used vouchers", () => calls.getPastVoucherDetail({ id: 1 }), inWallet, "name"],
  ["the older tabs", () => earlier.getEarlierTabs(), inTabs, "title"],
  ["the older catalogue", () => earlier.getEarlierItems({ filter: {}, limit: 10 }), inCatalogue, "title"],
  ["the older wallet", () => earlier.getEarlierActiveVouchers({}), inEarlierWallet, "programName"],
  ["the older wallet's past", () => earlier.getEarlierPastVouchers(), inEarlierWallet, "programName"],
];

test.each<Reading>([
  ...lists.map(([name, read]): Reading => [name, read]),
  ["a voucher", () => calls.getCatalogueItemDetail({ id: "A", tierTag: "" })],
  ["an own voucher", () => calls.getActiveVoucherDetail({ id: 1, registryId: 1 })],
  ["a voucher of the older shop", () => earlier.getEarlierItemDetail("A")],
])("silence isn't taken for %s", async (_, read) => {
  expect(await silentAnswersTaken(SERVICE, read)).toEqual([]);
});

test.each(lists)("of %s, one that can't be read hides no other", async (_, read, answerWith, text) => {
  const readAnswerWith = async (...texts: unknown[]) => {
    const body = { ...answerWith(texts.map((each) => ({ [text]: each }))) };
    await desk.arrange({ path: SERVICE, once: true, body });
    return JSON.stringify(await read());
  };
  expect((await readAnswerWith("first", 7, "second")).match(/first|second/g)).toEqual(["first", "second"]);
  // The list has something, so nobody may read that there is nothing.
  await expect(readAnswerWith(7)).rejects.toMatchObject({ tag: "format" });
});

test.each<readonly [string, () => Promise<{ data: object }>]>([
  ["a campaign", () => calls.getCampaignCatalogueItems(1, "")],
  ["the catalogue", () => calls.getCatalogueItems({})],
  ["gifts for whoever has some", () => calls.getGifts({}, { hasSome: true })],
  ["past vouchers", () => calls.getPastVouchers({ page: 1 })],
  ["the older catalogue", () => earlier.getEarlierItems({ filter: {}, limit: 10 })],
])("a list may be left out of a page of %s that has no items, but not all of the page", async (_, read) => {
  const readPage = async (data: object) => {
    await desk.arrange({ path: SERVICE, once: true, body: { data } });
    return Object.values((await read()).data);
  };
  expect(await readPage({ pagination: { count: 0 } })).toContainEqual([]);
  await expect(readPage({})).rejects.toMatchObject({ tag: "format" });
});

test("no voucher goes for want of a date", async () => {
  const registry = [{ id: 7 }, { id: 8, expiryDate: "" }];
  await desk.arrange({ path: SERVICE, body: inWallet([{ name: "Bakery", registry }]) });
  const { data } = await calls.getActiveVouchers({ limit: 10 });
  expect(data.vouchers[0]?.registry.map(({ id }) => id)).toEqual([7, 8]);
});

test("a past voucher that doesn't come isn't one without codes", async () => {
  await desk.arrange({ path: SERVICE, body: inWallet([]) as never });
  await expect(calls.getPastVoucherDetail({ id: 1 })).rejects.toMatchObject({ tag: "format" });
});

test("the older service's refusal isn't an empty wallet", async () => {
  const body = { errorCode: 9, errorMessage: "Later", dataObj: [] };
  await desk.arrange({ path: SERVICE, body });
  await expect(earlier.getEarlierActiveVouchers({})).rejects.toHaveProperty("code", "9");
  await expect(earlier.getEarlierPastVouchers()).rejects.toHaveProperty("code", "9");
});

const order = { quantity: 1, price: { value: 100 } };
const shops = {
  newer: () => calls.createCatalogueOrder({ data: { orders: [{ id: "A", ...order }] } }),
  older: () => earlier.createEarlierOrder({ sku: "A", ...order }),
};

test.each([
  ["newer", { message: "Ordered", data: { orders: [] } }, "taken"],
  ["newer", {}, "taken"],
  ["newer", { message: "Later" }, "unknown"],
  ["newer", [], "unknown"],
  ["newer", "<html>", "unknown"],
  ["newer", { error: { code: 5011 } }, "refused"],
  ["older", { message: "Later" }, "unknown"],
  ["older", "", "taken"],
  ["older", [{ sku: "A" }], "unknown"],
  ["older", "<html>", "unknown"],
  ["older", { errorCode: 0 }, "taken"],
  ["older", { errorCode: 9, errorMessage: "Sold out" }, "refused"],
] as const)("in the %s shop, an order answered with %j is %s", async (shop, answer, end) => {
  const body = typeof answer === "string" ? answer : structuredClone<object>(answer);
  await desk.arrange({ path: SERVICE, method: "POST", status: 200, body: body as never });
  const ended = shops[shop]().then(
    () => "taken",
    (error: ApiErrorMap) => error.outcome ?? "refused",
  );
  expect(await ended).toBe(end);
});

test("what is still to be claimed tells how a claim has ended, and no other list does", async () => {
  await desk.arrange({ path: SERVICE, method: "POST", noAnswer: "broken", once: true });
  await desk.arrange({ path: SERVICE, body: inCatalogue([]) as never });
  await expect(calls.claimAssignedVouchers({ data: { orders: [] } })).rejects.toBeDefined();
  await calls.getCatalogueItems({});
  expect(claimsStanding.isUnsure).toBe(true);
  await calls.getGifts({}, { hasSome: false });
  expect(claimsStanding.isUnsure).toBe(false);
});
