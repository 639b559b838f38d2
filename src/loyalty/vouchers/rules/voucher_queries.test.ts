import { expect, test } from "vitest";
import { catalogueQuery, ownedVoucherQuery } from "./voucher_queries";

const given = (query: object) =>
  Object.fromEntries(Object.entries(query).filter(([, value]) => value !== undefined));

test.each([
  [{ tag: "HOTDEALS", tier: "plat", market: "AB" }, { tags: "HOT_DEALS,PLATINUM,AB" }],
  [{ tag: "HOTDEALS", tier: "plat", market: "AB", type: "BUNDLE" }, { type: "BUNDLE" }],
  [{ tag: "new", tier: "SILV" }, { tags: "new,SILVER" }],
  [
    { categories: "", sort: "", search: "", type: "", limit: 10, page: 1 },
    { limit: 10, page: 1 },
  ],
])("the catalogue is asked for %o with %o", (wish, query) => {
  expect(given(catalogueQuery(wish))).toEqual(query);
});

test.each([
  [{ category: "", type: "HOTDEALS" }, { hotDeals: "true" }],
  [{ category: "", type: "HOT_DEALS" }, { hotDeals: "true" }],
  [{ category: "", type: "other" }, {}],
  [
    { category: "eats", type: "HOT_DEALS", search: "" },
    { category: "eats", search: "" },
  ],
])("owned vouchers are asked for %o with %o", (wish, query) => {
  expect(given(ownedVoucherQuery({ limit: 10, ...wish }))).toEqual({ limit: 10, ...query });
});
