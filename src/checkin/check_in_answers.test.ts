import { expect, test } from "vitest";
import { getBaggagePolicies, getConfirmationBanner } from "#/checkin/confirmation/calls/confirmation_calls";
import { getSeatMap } from "#/checkin/extras/seats/calls/seat_calls";
import { getRegulatoryDetails, getRegulatoryDetailsConfig } from "#/checkin/forms/calls/regulatory_calls";
import {
  emailBoardingPass,
  getBoardingPasses,
  getBoardingPassPdf,
} from "#/checkin/service/boarding_pass_calls";
import {
  getCatalogues,
  getJourneyDetails,
  getStaticConfig,
  getUnpaidItems,
  retrieveJourneys,
  retrieveJourneysAfterReset,
} from "#/checkin/service/journey_calls";
import { createCheckInPayment, getCheckInPaymentStatus } from "#/checkin/service/payment_calls";
import { isPaymentDue } from "#/checkin/service/records/unpaid_items";
import { desk } from "#standin/core/desk_client";
import { silentAnswersTaken } from "#standin/core/silent_answers";

const payment = { paymentId: "P", journeyId: "J", email: "ada@example.com" };
const passes = () => getBoardingPasses("J");
const details = () => getJourneyDetails("J");
const unpaid = () => getUnpaidItems("J");
const questions = async () => (await getRegulatoryDetails("J", "TRV-1")).body;

test.each<[string, () => Promise<unknown>]>([
  ["journeys", () => retrieveJourneys({})],
  ["journeys after a reset", () => retrieveJourneysAfterReset({})],
  ["a journey", details],
  ["unpaid items", unpaid],
  ["a created payment", () => createCheckInPayment("J", {})],
  ["the status of a payment", () => getCheckInPaymentStatus(payment)],
  ["a seat map", () => getSeatMap("J", "F")],
  ["questions of the authorities", questions],
  ["their forms", () => getRegulatoryDetailsConfig("J", "TRV-1")],
  ["boarding passes", passes],
  ["their PDFs", () => getBoardingPassPdf("J", ["1"])],
  ["their e-mail", () => emailBoardingPass("J", { email: "ada@example.com" })],
  ["baggage", () => getBaggagePolicies("J")],
])("an answer that says nothing isn't taken for %s", async (what, ask) => {
  expect(await silentAnswersTaken("/check-in/*", ask)).toEqual([]);
  await desk.arrange({ path: "/check-in/*", body: { data: {} } });
  // Whoever has chosen nothing gets an empty bill.
  if (what !== "unpaid items") await expect(ask()).rejects.toMatchObject({ tag: "format" });
});

test.each([
  ["once", { once: true }, true],
  ["each time", {}, false],
])("whether anything is due when the airline leaves the bill out %s", async (_, how, isDue) => {
  const [journey] = (await retrieveJourneys({ orderLocator: "GL9F4T", lastName: "Marlow" })).body.data;
  await desk.arrange({ path: "*/unpaid-items", body: { data: {} }, ...how });
  expect(isPaymentDue((await getUnpaidItems(journey?.id ?? "")).data)).toBe(isDue);
});

test("only lounges and banners may be none without a word", async () => {
  const nothing = [{}, [], { data: null }, ""];
  expect(await silentAnswersTaken("/check-in/*", () => getCatalogues("J"))).toEqual(nothing);
  expect(await silentAnswersTaken("/banners/*", getConfirmationBanner)).toEqual(nothing);
  expect(await silentAnswersTaken("/config/static", getStaticConfig)).toEqual([]);
});

const flight = { id: "ZQ15", duration: 15000 };
const item = { itemId: "1", price: { currency: "GBP", amount: "25.00" } };
const pass = { travelerId: "TRV-1", documentType: "boardingPass" };
const passesOf = (...boardingPasses: unknown[]) => ({ boardingPassesByFlight: [{ boardingPasses }] });

test.each<[string, () => Promise<unknown>, object, object]>([
  [
    "journey",
    () => retrieveJourneys({}),
    [{ flights: [flight] }, { flights: [{}] }],
    [{ flights: [flight] }],
  ],
  [
    "contact detail",
    () => retrieveJourneys({}),
    [
      {
        travelers: [
          { id: "1", contacts: { email: 5, phoneNumber: "1" } },
          { id: "2", contacts: "none" },
        ],
      },
    ],
    [{ travelers: [{ id: "1", contacts: { phoneNumber: "1" } }, { id: "2" }] }],
  ],
  ["lounge", () => getCatalogues("J"), [{ id: "1" }, { id: 2 }], [{ id: "1" }]],
  ["boarding pass", passes, passesOf({ seatNumber: 12 }, pass), passesOf(pass)],
  [
    "traveller with a pass",
    passes,
    {
      ...passesOf(pass),
      travellers: { "TRV-1": { name: { firstName: "Ada" } }, "TRV-2": { name: "Robin" } },
    },
    { ...passesOf(pass), travellers: { "TRV-1": { name: { firstName: "Ada" } } } },
  ],
  [
    "PDF",
    () => getBoardingPassPdf("J", ["1"]),
    { boardingPass: [{ documentURL: 5 }, { documentURL: "a" }] },
    { boardingPass: [{ documentURL: "a" }] },
  ],
  [
    "allowance",
    () => getBaggagePolicies("J"),
    { items: [{ totalAllowance: { baggagePolicies: [{ weightAmount: 23 }] }, travelerInfo: [] }] },
    { items: [{ totalAllowance: undefined, travelerInfo: [] }] },
  ],
  [
    "seat",
    () => getSeatMap("J", "F"),
    { seatmap: { decks: [{ layouts: { maps: [[{ seatNumber: 1 }, { seatNumber: "1B" }]] } }] } },
    { seatmap: { decks: [{ layouts: { maps: [[{}, { seatNumber: "1B" }]] } }] } },
  ],
  [
    "kind of field",
    async () => ({ data: await getRegulatoryDetailsConfig("J", "TRV-1") }),
    { fieldsType: { gender: { type: "radio" }, visa: { maxLength: "9" } } },
    { fieldsType: { gender: { type: "radio" } } },
  ],
])("one bad %s costs only itself", async (_, ask, data, read) => {
  await desk.arrange({ path: "/check-in/*", body: { data } });
  const answer = (await ask()) as { body?: object };
  expect(answer.body ?? answer).toMatchObject({ data: read });
});

test.each<[string, () => Promise<unknown>, object]>([
  [
    "unpaid items, or they would cost less",
    unpaid,
    { seats: { flights: [{ items: [item, { itemId: 2 }] }] } },
  ],
  ["questions, or the forms would lack one", questions, { sections: [{ sectionName: "visa" }, 7] }],
  ["travellers, or somebody would count as left out", details, { travelers: [{ id: "TRV-1" }, { id: 2 }] }],
  [
    "travellers without flights, or nobody would count as checked in",
    details,
    { travelers: [{ id: "TRV-1" }] },
  ],
  ["the only pass, or people would count as without one", passes, passesOf({ seatNumber: 12 })],
])("one that is bad makes a failure of %s", async (_, ask, data) => {
  await desk.arrange({ path: "/check-in/*", body: { data } });
  await expect(ask()).rejects.toMatchObject({ tag: "format" });
});

test("a warning may come alone, and a payment without a status hasn't failed", async () => {
  const warnings = [{ code: 600040 }];
  await desk.arrange({ path: "/check-in/journey", body: { data: null, warnings } });
  expect((await retrieveJourneys({})).body).toEqual({ data: [], warnings });
  await desk.arrange({ path: "/check-in/payments/*", body: { data: { id: "P" } } });
  await expect(getCheckInPaymentStatus(payment)).rejects.toMatchObject({ tag: "format" });
});
