import * as v from "valibot";
import { expect, test } from "vitest";
import { writeRecord } from "#/core/records";
import { boardingDocumentStatusOf } from "./boarding_documents";
import { priceText } from "./price_text";
import { DspBoardingPassEnvelope } from "./records/boarding_passes";
import { BoardingPassDocumentsResponse, SamsungWalletDocumentResponse } from "./records/documents";
import { CheckInJourney, CheckInServiceItem } from "./records/journeys";
import { CheckInPaymentResponse, CheckInPaymentResult } from "./records/payments";
import { CheckInUnpaidItems, isPaymentDue } from "./records/unpaid_items";

const flight = { id: "ZQ15", duration: 15000 };

test("a journey reads with its gaps filled, and is written without what it lacks", () => {
  const read = v.parse(CheckInJourney, {
    id: null,
    acceptance: { checkedIn: [5, "6"] },
    acceptanceEligibility: { ineligibleReasons: [{ code: 600005.7 }] },
    flights: [{ ...flight, duration: 95.5 }],
    journeyElements: ["standBy", "STANDBY"].map((checkInStatus) => ({ checkInStatus })),
  });
  expect(read.journeyElements.map(({ checkInStatus }) => checkInStatus)).toEqual(["standBy", undefined]);
  expect(writeRecord(CheckInJourney, read)).toEqual({
    acceptance: { nonCheckedIn: [], checkedIn: ["5", "6"] },
    acceptanceEligibility: { ineligibleReasons: [{ code: 600005 }] },
    flights: [{ id: "ZQ15", duration: 95 }],
    travelers: [],
    journeyElements: [{ checkInStatus: "standBy" }, {}],
  });
  expect(writeRecord(CheckInServiceItem, { id: "1" })).toEqual({
    id: "1",
    travelerId: null,
    quantity: null,
    statusCode: null,
    type: null,
  });
});

test.each([
  ["one reason for a list", CheckInJourney, { acceptanceEligibility: { ineligibleReasons: {} } }],
  ["a flight without a duration", CheckInJourney, { flights: [{ id: "ZQ15" }] }],
  ["services without their flights", CheckInJourney, { services: {} }],
  ["a list in the place of them", CheckInJourney, { services: { byFlights: [] } }],
  ["an amount as a number", CheckInUnpaidItems, { data: { total: { amount: 120.5 } } }],
  ["a created payment without data", CheckInPaymentResponse, { data: null }],
  ["a flag as a text", CheckInPaymentResult, { isPaymentCardStored: "true" }],
  ["half a second", DspBoardingPassEnvelope, { data: { journey: { duration: 95.5 } } }],
  ["one document for a list", BoardingPassDocumentsResponse, { data: { boardingPass: {} } }],
] as const)("%s can't be read", (_, record, value) => {
  expect(v.safeParse<v.GenericSchema>(record, value).success).toBe(false);
});

test("a payment is written with its gaps, except where a whole record is missing", () => {
  const record = { paymentRecords: { id: "1", paymentCard: { vendorCode: "VI" } }, self: null };
  expect(writeRecord(CheckInPaymentResult, v.parse(CheckInPaymentResult, record))).toEqual({
    isPaymentCardStored: null,
    id: null,
    status: null,
    paymentRecords: {
      id: "1",
      paymentCard: {
        tokenizedCardNumber: null,
        vendorCode: "VI",
        expiryDate: null,
        holderName: null,
        redactedCardNumber: null,
      },
    },
  });
});

test("the wallet's one document reads as a list of one", () => {
  const read = (boardingPass: object | null) =>
    v.parse(SamsungWalletDocumentResponse, { data: { boardingPass } }).data?.boardingPass;
  expect(read({ documentURL: "a", journeyElementIds: [5] })).toEqual([
    { documentURL: "a", journeyElementIds: ["5"] },
  ]);
  expect(read(null)).toBeUndefined();
});

test.each([
  ["what the total says", { total: { amount: "12.50" } }, true],
  ["nothing when the total is zero", { total: { amount: "0.00" }, seats: { unpaidCount: 1 } }, false],
  [
    "what is unpaid when the total can't be read",
    { total: { amount: "12,50" }, seats: { unpaidCount: 1 } },
    true,
  ],
  ["what is unpaid without a total", { services: { unpaidCount: 1 } }, true],
  ["what is there without a count", { seats: { flights: [{ items: [{ itemId: "1" }] }] } }, true],
  ["nothing when nothing is there", { total: { amount: "" }, seats: { unpaidCount: 0 } }, false],
])("people pay %s", (_, data, isDue) => {
  expect(isPaymentDue(v.parse(CheckInUnpaidItems, { data }).data)).toBe(isDue);
});

test.each([
  ["nobody has any", [], undefined, undefined],
  ["all can board", ["boardingPass", "boardingPass"], undefined, "boardingPass"],
  ["nobody can yet", ["confirmation", undefined], undefined, "confirmation"],
  ["some can", ["boardingPass", undefined], undefined, "mix"],
  ["only those asked for count", ["boardingPass", "confirmation"], ["0"], "boardingPass"],
  ["nobody is asked for", ["boardingPass"], [], undefined],
])("documents: %s", (_, types, travelerIds, status) => {
  const boardingPasses = types.map((documentType, id) => ({ documentType, travelerId: String(id) }));
  const response = { boardingPassesByFlight: [{}, { boardingPasses }] };
  expect(boardingDocumentStatusOf(response, travelerIds)).toBe(status);
});

test.each([
  [{ currency: "GBP", amount: "1248.00" }, "GBP 1,248.00"],
  [{ amount: "25.00" }, "25.00"],
  [{ currency: "GBP" }, ""],
])("the price %j reads %j: a currency alone is none", (price, text) => {
  expect(priceText(price)).toBe(text);
});
