import { beforeAll, expect, test } from "vitest";
import type { BoardingPassGroup } from "#/boarding_pass/stored/boarding_pass_records";
import { withoutEnded } from "#/boarding_pass/stored/merge_passes";
import type { CheckInAcceptanceStatus, CheckInJourney } from "#/checkin/service/records/journeys";
import { setTranslations } from "#/toolkit/translations";
import { buildCancelPassengerRows, withoutCheckInOf } from "./cancel/cancel_rows";
import { formatAllowanceLine } from "./rules/allowance_lines";
import { documentsNotice, journeyNotice } from "./rules/confirmation_notice";
import { confirmedPassengers } from "./rules/confirmed_passengers";
import { manageMenuItems } from "./rules/manage_menu";
import { buildPaymentInfoText, buildPaymentSummary } from "./rules/payment_summary";

const NOW = Date.parse("2027-03-01T10:00:00Z");

/** Each traveller with a status for each flight. An infant is the first one's. */
function journeyOf(
  statuses: Readonly<Record<string, readonly (CheckInAcceptanceStatus | undefined)[]>>,
  others: Partial<CheckInJourney> = {},
): CheckInJourney {
  const journeyElements = Object.entries(statuses).flatMap(([travelerId, each]) =>
    each.map((checkInStatus, flight) => ({
      journeyElementId: `${travelerId}*${flight}`,
      travelerId,
      orderId: "ABC123",
      checkInStatus,
    })),
  );
  const ids = Object.keys(statuses);
  return {
    id: "1",
    flights: [],
    travelers: ids.map((id) => ({
      id,
      name: { firstName: id },
      passengerTypeCode: id === "infant" ? "INF" : "ADT",
      ...(id === "infant" && { accompanyingTravelerId: ids[0] }),
    })),
    journeyElements,
    acceptance: {
      nonCheckedIn: [],
      checkedIn: journeyElements
        .filter(({ checkInStatus }) => checkInStatus === "accepted")
        .map(({ journeyElementId }) => journeyElementId),
    },
    acceptanceEligibility: { ineligibleReasons: [], checkInTimeWindow: { close: "2027-03-01T12:00:00Z" } },
    ...others,
  };
}

const noExtras = {
  journeyConfigurations: { enableAncillaryService: false, previousFlightIncompleteCheckIns: [] },
};
const all = ["information", "seats", "extras", "cancel"];

test.each([
  ["all are checked in", journeyOf({ ada: ["accepted"] }), undefined, all],
  [
    "the flight has been cancelled",
    journeyOf({ ada: ["accepted"] }, { flights: [{ duration: 1, flightStatus: "cancelled" }] }),
    /trips_cancelled/,
    all,
  ],
  ["one isn't", journeyOf({ ada: ["accepted"], bo: ["notAccepted"] }), /complete_msg/, all],
  ["one is on standby", journeyOf({ ada: ["standBy"] }), /standby_error/, ["information", "cancel"]],
  [
    "there are no extras",
    journeyOf({ ada: ["accepted"] }, noExtras),
    /standby_error/,
    ["information", "cancel"],
  ],
  [
    "a rule forbids it",
    journeyOf({ ada: ["accepted"] }, { isCheckInRuleBlocked: true }),
    undefined,
    all.slice(0, 3),
  ],
  [
    "check-in has closed",
    journeyOf({ ada: ["accepted"] }, { acceptanceEligibility: undefined }),
    undefined,
    all.slice(0, 3),
  ],
])("notice and menu when %s", (_, journey, notice, menu) => {
  const title = journeyNotice(journey)?.title;
  if (notice) expect(title).toMatch(notice);
  else expect(title).toBeUndefined();
  expect(manageMenuItems(journey, NOW).map(({ kind }) => kind)).toEqual(menu);
});

test("only boarding passes need no further word", () => {
  const types = (["boardingPass", "mix", "confirmation", undefined] as const).map(
    (status) => documentsNotice(status)?.type,
  );
  expect(types).toEqual([undefined, "info", "info", "info"]);
});

test("the worst flight says how somebody stands, and an infant goes with its adult", () => {
  const journey = journeyOf({
    ada: ["accepted", "notAccepted"],
    infant: ["accepted", "accepted"],
    bo: ["accepted", "standBy"],
    cy: [undefined],
  });
  expect(
    confirmedPassengers(journey).map(({ traveller, infant, status }) => [traveller.id, infant?.id, status]),
  ).toEqual([
    ["ada", "infant", "notAccepted"],
    ["bo", undefined, "standBy"],
    ["cy", undefined, undefined],
  ]);
});

test("those who are checked in can be taken out, and everybody once somebody is on standby", () => {
  const names = (journey: CheckInJourney) =>
    buildCancelPassengerRows(journey).map(({ name, infant }) => [name, infant?.name]);
  expect(
    names(journeyOf({ ada: ["accepted", "notAccepted"], infant: ["accepted"], bo: ["notAccepted"] })),
  ).toEqual([["ada", "infant"]]);
  expect(names(journeyOf({ ada: ["standBy"], bo: ["notAccepted"] }))).toEqual([
    ["ada", undefined],
    ["bo", undefined],
  ]);
  expect(names(journeyOf({ ada: ["notAccepted"] }))).toEqual([]);
});

test("stored passes go with the check-in, but not those of another booking with the same ids", () => {
  const group = (pnr: string | undefined, ...ids: string[]): BoardingPassGroup => ({
    pnr,
    boardingPasses: ids.map((id) => ({ id })),
  });
  const journey = withoutCheckInOf(journeyOf({ ada: ["accepted"], bo: ["accepted"] }), ["ada"]);
  const left = withoutEnded(
    [group("ABC123", "ada*0", "bo*0"), group("ABC123", "ada*0"), group("XYZ789", "ada*0"), { pnr: "ABC123" }],
    { journeys: [journey], isWhole: false },
  );
  expect(left).toEqual([group("ABC123", "bo*0"), group("XYZ789", "ada*0"), { pnr: "ABC123" }]);
});

beforeAll(() =>
  setTranslations("app", {
    en_GB: {
      check_in_confirmation_baggage_allowance_label: "Free",
      check_in_boarding_info_unavailable: "unknown",
      check_in_confirmation_weight_unit_KG: "kg",
      check_in_confirmation_payment_info: "@currency @value by @card",
      check_in_card: "card",
      check_in_vendor_vi: "Visa",
    },
  }),
);

test.each([
  [{ quantity: 1, weightAmount: "30", weightUnit: "KG" }, "Free 1x 30 kg"],
  [
    { quantity: 1, weightAmount: "30", baggagePolicies: [{ weightAmount: "23", weightUnit: "KG" }] },
    "Free 1x 23 kg",
  ],
  [{ weightAmount: "30", weightUnit: "KG", baggagePolicies: [{}] }, "Free unknown"],
  [{ weightAmount: "30", weightUnit: "KG", baggagePolicies: [] }, "Free 30 kg"],
  [{ quantity: 1, weightAmount: "", weightUnit: "KG" }, "Free unknown"],
  [undefined, "Free unknown"],
])("an allowance of %j reads %s", (totalAllowance, line) => {
  expect(formatAllowanceLine({ totalAllowance, travelerInfo: [] })).toBe(line);
});

test.each([
  [{ instrument: { paymentSystem: "card" }, paymentCard: { vendorCode: "VI" } }, "card"],
  [{ instrument: { paymentSystem: "unheard-of" }, paymentCard: { vendorCode: "VI" } }, "Visa"],
  [{ paymentCard: { vendorCode: "ZZ" } }, "wallet"],
])("with %j people have paid by %s", (records, card) => {
  const paymentRecords = { ...records, price: { amount: "45.50", currency: "GBP" } };
  expect(buildPaymentInfoText({ paymentRecords, mopId: "wallet" })).toBe(`GBP 45.50 by ${card}`);
});

test.each([
  ["45.50", 45.5],
  ["a lot", 0],
  [undefined, 0],
])("an amount of %s is reported as %d", (amount, total) => {
  const order = buildPaymentSummary({ mopId: "wallet", paymentRecords: { price: { amount } } });
  expect(order).toMatchObject({
    priceTotal: total,
    payments: [{ paymentAmount: total, paymentType: "wallet" }],
  });
});
