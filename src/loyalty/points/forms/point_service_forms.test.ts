import * as v from "valibot";
import { beforeEach, expect, test } from "vitest";
import { mainList } from "#/core/records";
import { Nominee } from "#/loyalty/nominees/records/nominees";
import type { PointServiceCatalogueItem } from "#/loyalty/points/records/point_service_catalogue";
import { formatPointsNumber, readPoints } from "#/loyalty/points/rules/point_numbers";
import { SessionManager } from "#/member/session/session_manager";
import { setLocale } from "#/toolkit/translations";
import { BuyPointsForm } from "./buy_points_form";
import { GiftPointsForm } from "./gift_points_form";
import { PointServiceForm } from "./point_service_form";
import { TierPurchaseForm } from "./tier_purchase_form";
import { TransferPointsForm } from "./transfer_points_form";

const makers = {
  buy: () => new BuyPointsForm(),
  tier: () => new TierPurchaseForm(),
  gift: () => new GiftPointsForm(),
  extend: () => new PointServiceForm("extendPoints"),
};

function formOf(kind: keyof typeof makers, product: PointServiceCatalogueItem): PointServiceForm {
  const form = makers[kind]();
  form.offer([product]);
  form.choose(product);
  return form;
}

const product = (
  [minimum, maximum, steps]: readonly (number | undefined)[],
  current: string | undefined = "0.03",
): PointServiceCatalogueItem => ({
  code: "C",
  sku: "S",
  rates: [{ currency: "GBP", unitPrice: { current } }],
  valueRange: { minimum, maximum, steps },
});

beforeEach(() => {
  SessionManager.profile = { eliteMiles: "0" };
});

test.each([
  ["buy", [1000, 50_000, 1000], 12_345.6, 12_000],
  ["buy", [1000, 50_000, 500], 700, 1000],
  ["buy", [1000, 50_000], 5678.9, 5678],
  ["buy", [1000, 50_000, 0], 5678.9, 5678],
  ["gift", [1500, 50_000, 500], 2600, 2500],
  ["extend", [500, 8000, 100], 300, 500],
  ["tier", [1000, 30_000, 1000], 18_999, 18_000],
] as const)("%s with the range %j orders for %d no more than %d", (kind, range, amount, expected) => {
  const form = formOf(kind, product(range));
  form.amount = amount;
  expect(form.order?.quantity).toBe(expected);
  expect(form.total).toBeCloseTo(expected * 0.03);
});

test.each([
  ["buy", { 0: false, 999: false, 1000: true, 1250: false, 8000: true, 8500: false }],
  ["gift", { 0: false, 500: true, 1250: false, 8000: true, 8500: false }],
  ["extend", { 0: true, 500: true, 1250: false, 8000: true, 8500: false }],
] as const)("what can be typed to %s: %j", (kind, amounts) => {
  const form = formOf(kind, product([1000, 8000, 500]));
  for (const [amount, isValid] of Object.entries(amounts))
    expect([amount, form.validateAmount(Number(amount))]).toEqual([amount, isValid]);
});

test.each([
  [7300, [7000, 7500]],
  [300, [1000]],
  [7900, [7500]],
])("beside %d, %j can be ordered", (amount, possible) => {
  expect(formOf("extend", product([1000, 7900, 500])).amountsAround(amount)).toEqual(possible);
});

test.each([
  [12_000, true],
  [9999, false],
  [29_000, true],
  [29_001, false],
  [35_000, false],
])("with %d tier points, buying more is possible: %s", (balance, isEligible) => {
  SessionManager.profile = { eliteMiles: String(balance) };
  const eligibility = { tierPoints: { minimum: 10_000 } };
  const form = formOf("tier", { ...product([1000, 30_000, 1000]), eligibility });
  form.termsAccepted = true;
  form.amount = form.maximum;
  expect([form.isEligible, form.canPay]).toEqual([isEligible, isEligible]);
  if (isEligible) expect(balance + form.effectivePoints).toBeLessThanOrEqual(30_000);
});

test.each([
  ["a price", product([500, 1000]), true],
  ["no price", { ...product([500, 1000]), rates: [] }, false],
  ["an empty price", product([500, 1000], ""), false],
  ["an unreadable price", product([500, 1000], "free"), false],
  ["no points", product([0, 1000]), false],
  ["less left than the smallest order", product([500, 300]), false],
  ["no code", { ...product([500, 1000]), code: undefined }, false],
])("with %s people can pay: %s", (_, offered, canPay) => {
  const form = formOf("extend", offered);
  expect(form.canPay).toBe(false);
  form.termsAccepted = true;
  expect(form.canPay).toBe(canPay);
  // What can't be paid is no gift.
  expect(form.total).not.toBe(form.effectivePoints ? 0 : undefined);
});

test("a transfer goes to the number of somebody who still is a nominee", () => {
  const form = new TransferPointsForm();
  form.offer([product([1000, 20_000, 500])]);
  form.termsAccepted = true;
  form.amount = 7300;
  expect([form.effectivePoints, form.hasPrice, form.canPay]).toEqual([0, false, false]);
  const [ada, ben] = [
    { id: "1", peloraId: "800" },
    { id: "2", peloraId: "900" },
  ];
  form.nominees = [ada, ben];
  expect([form.effectivePoints, form.canPay]).toEqual([7000, false]);
  form.selectedNominee = ben;
  expect(form.order).toMatchObject({ quantity: 7000, beneficiaryId: "900" });
  // The airline has named Ben, too, in a way that can't be read.
  form.nominees = v.parse(mainList(Nominee), [ada, { peloraId: 900 }]);
  expect(form.selectedNominee).toBe(ben);
  form.nominees = [ada];
  expect([form.selectedNominee, form.canPay]).toEqual([undefined, false]);
});

test.each([
  ["en_GB", 1234.5, "1,234.5"],
  ["en_GB", 0.035, "0.035"],
  ["en_GB", 24_000, "24,000"],
  ["fr_FR", 24_000, "24\u202f000"],
  ["de_DE", 24_000, "24.000"],
])("in %s, %d is written %s and read back", (locale, value, expected) => {
  setLocale(locale);
  expect(formatPointsNumber(value)).toBe(expected);
  if (Number.isInteger(value)) expect(readPoints(expected)).toBe(value);
});
