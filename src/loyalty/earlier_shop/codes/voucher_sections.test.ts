import { expect, test } from "vitest";
import { buildSections } from "./voucher_sections";

const voucher = { voucherCode: "A1", pinCode: "12", redemptionURL: "https://x", referenceNumber: "" };

test.each([
  [{ type: 2 }, ["voucherCode A1"]],
  [{ type: 5 }, ["voucherCode A1"]],
  [{ type: 6 }, ["cardNumber A1", "pinNumber 12"]],
  [{}, ["cardNumber A1", "pinNumber 12", "redemptionURL https://x"]],
  [{ type: 6, voucherStatus: "Expired" }, []],
  [{ type: 4, voucherStatus: "Redeemed" }, ["redemptionURL https://x"]],
])("a voucher of %o shows %j", (more, shown) => {
  const sections = buildSections({ ...voucher, ...more });
  expect(sections.map(({ section, value }) => `${section} ${value}`)).toEqual(shown);
});
