import { expect, test } from "vitest";
import { cdp } from "vitest/browser";
import type { FareConditionDetail, FareConditionItem } from "#/booking/model/fare_conditions";
import {
  buildChangeRows,
  buildGeneralInformationRows,
  buildRefundRows,
  buildStayRows,
} from "./condition_rows";

const names = {
  airports: new Map([["LHR", { city: "London" }]]),
  dictionaries: { currency: { GBP: { decimalPlaces: 2 } } },
};

const detail = (descriptionCode: string, ...values: unknown[]): FareConditionDetail => ({
  descriptionCode,
  localizationParameters: values.map((value) => ({ templateType: typeOf(value), value })),
});

function typeOf(value: unknown): string {
  if (typeof value === "boolean") return "BooleanTemplateParameter";
  if (typeof value === "object") return "AmountTemplateParameter";
  return String(value).length === 3 ? "LocationCodeTemplateParameter" : "DateTimeTemplateParameter";
}

const gbp = (amount: number) => ({ currency: "GBP", amount });

const refund = (...details: FareConditionDetail[]): FareConditionItem => ({
  category: "refund",
  situation: "beforeDeparture",
  details,
});

test.each<[string, FareConditionDetail[], unknown[]]>([
  [
    "come in their own order",
    [detail("BDT", gbp(5000)), detail("BDA", true)],
    [
      { key: "refund.BDA.true", params: {} },
      { key: "refund.BDT", params: { price: "GBP 50.00" } },
    ],
  ],
  ["can cost nothing", [detail("BDT", gbp(0))], [{ key: "refund.BDT.free", params: { price: "GBP 0.00" } }]],
  [
    "aren't free when nobody knows the fee",
    [detail("BDT", null), detail("BDM", gbp(100))],
    [
      { key: "refund.BDT", params: { price: "-" } },
      { key: "refund.BDM.BDX.different", params: { min: "GBP 1.00", max: "-", price: "GBP 1.00" } },
    ],
  ],
  [
    "aren't free either when nobody knows the lowest or the highest fee",
    [detail("BDM", { currency: "GBP" }), detail("BDX", { currency: "GBP" })],
    [{ key: "refund.BDM.BDX.same", params: { min: "-", price: "-" } }],
  ],
  ["say nothing of the highest fee alone", [detail("BDX", gbp(9000))], []],
  [
    "have no fees at all",
    [detail("BDM", gbp(0)), detail("BDX", gbp(0))],
    [{ key: "refund.BDM.BDX.free", params: { price: "GBP 0.00" } }],
  ],
  [
    "have one fee",
    [detail("BDM", gbp(100)), detail("BDX", gbp(100))],
    [{ key: "refund.BDM.BDX.same", params: { min: "GBP 1.00", price: "GBP 1.00" } }],
  ],
  [
    "have fees of different currencies",
    [detail("BDM", gbp(100)), detail("BDX", { currency: "JPY", amount: 100 })],
    [
      {
        key: "refund.BDM.BDX.different",
        params: { min: "GBP 1.00", max: "JPY 100", price: "GBP 1.00" },
      },
    ],
  ],
  [
    "aren't given, whatever else is said",
    [detail("ANT", gbp(1))],
    [{ key: "refund.noRefundAllowed", params: {} }],
  ],
  ["aren't given when nothing is said", [], [{ key: "refund.noRefundAllowed", params: {} }]],
])("refunds %s", (_, details, rows) => {
  expect(buildRefundRows(refund(...details), names)).toEqual(rows);
});

test("a change tells apart another flight and another fare, and says when one of them is impossible", () => {
  const change = { ...refund(detail("RVA", true), detail("WAI", false)), category: "change" };
  const keys = (["generalInformation", "revalidation", "reissuance"] as const).map((part) =>
    buildChangeRows(change, part, names).map(({ key }) => key),
  );
  expect(keys).toEqual([["change.WAI.false"], ["change.RVA.true"], ["change.noChangesAllowed"]]);
});

const statements = [detail("FFT", true), detail("GUA", false), detail("MCF", true)];

test.each<[string, FareConditionDetail[], string[]]>([
  ["three statements that belong together", statements, ["refund.FFT.true", "refund.GUA.false.MCF.true"]],
  ["two of them", statements.slice(0, 2), []],
  ["no restrictions", [detail("XYZ", true), detail("ASS")], ["refund.refundAllowedWithoutRestrictions"]],
])("in general, people read of %s", (_, details, keys) => {
  const general = { category: "refund", details };
  expect(buildGeneralInformationRows(general, names).map(({ key }) => key)).toEqual(keys);
  expect(buildGeneralInformationRows(refund(...details), names)).toEqual([]);
});

test.each<[string, FareConditionDetail[], string[]]>([
  ["minimumStay", [detail("ANY", "LHR", true)], ["minimumStay.ANY.location.true"]],
  ["minimumStay", [], ["minimumStay.notRequired"]],
  ["maximumStay", [detail("ANY")], ["maximumStay.notRequired"]],
  ["advancePurchase", [detail("LTD"), detail("ASS")], ["advancePurchase.notRequired"]],
  ["somethingNew", [detail("ANY")], []],
])("of %s with %j, people read %s", (category, details, keys) => {
  expect(buildStayRows({ category, details }, names).map(({ key }) => key)).toEqual(keys);
});

test.each(["Pacific/Auckland", "America/Los_Angeles"])(
  "in %s, too, a deadline is the day written",
  async (timezoneId) => {
    await cdp().send("Emulation.setTimezoneOverride", { timezoneId });
    const details = ["2027-03-01T23:59:00+00:00", "2027-03-01T00:10:00", "soon"].map((day) =>
      detail("MSC", day),
    );
    const rows = buildStayRows({ category: "maximumStay", details }, names);
    await cdp().send("Emulation.setTimezoneOverride", { timezoneId: "" });
    expect(rows.map(({ params }) => params.date)).toEqual(["01/03/2027", "01/03/2027", ""]);
  },
);
