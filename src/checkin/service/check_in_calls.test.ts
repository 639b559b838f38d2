import { beforeEach, expect, test, vi } from "vitest";
import { finishQuietWork } from "#/toolkit/quiet_work";
import { loadMissingStaticLists, readBookingAirlines } from "#/travel/lists/countries_and_airlines";
import { payOn } from "#standin/checkin/extras/pay_on";
import { officeOf } from "#standin/checkin/office";
import { desk } from "#standin/core/desk_client";
import { boardingDocumentStatusOf } from "./boarding_documents";
import {
  fetchSamsungWalletUrlForPassenger,
  getBoardingPasses,
  getBoardingPassPdf,
} from "./boarding_pass_calls";
import { buildCheckInFlightInfo, buildCheckInFlightInfoAt } from "./flight_info";
import {
  acceptCheckIn,
  addServices,
  type CheckInRetrieveRequest,
  cancelCheckIn,
  contactUpdateFromTraveler,
  deleteUnpaidItems,
  getJourneyDetails,
  getStaticConfig,
  getUnpaidItems,
  removePassengers,
  retrieveJourneys,
  retrieveJourneysAfterReset,
  updateContacts,
  updateFrequentFlyer,
} from "./journey_calls";
import { clearClientOfficeId, heldOfficeId } from "./office_id";
import { createCheckInPayment, getCheckInPaymentStatus } from "./payment_calls";
import type { CheckInJourney } from "./records/journeys";

const family: CheckInRetrieveRequest = { orderLocator: "GF4N8B", lastName: "Marlow" };
const email = "ada.marlow@example.com";

async function firstJourney(request = family): Promise<CheckInJourney & { readonly id: string }> {
  const [journey] = (await retrieveJourneys(request)).body.data;
  if (!journey?.id) throw new Error("There is no journey");
  return { ...journey, id: journey.id };
}

const statuses = async (id: string) =>
  (await getJourneyDetails(id)).data?.journeyElements.map(({ travelerId, checkInStatus }) => [
    travelerId,
    checkInStatus,
  ]);

beforeEach(async () => {
  await desk.switch({ formsNeeded: false });
  clearClientOfficeId();
});

test("a family checks in without one of them, pays for a lounge, and takes it all back", async () => {
  const { id, flights, travelers } = await firstJourney();
  const flightId = flights[0]?.id ?? "";
  await removePassengers(id, ["TRV-2", "TRV-3"]);
  await updateContacts(id, travelers.slice(0, 1).map(contactUpdateFromTraveler));
  await updateFrequentFlyer(id, { travelerId: "TRV-1", companyCode: "ZQ", frequentFlyerId: "800214776" });
  expect((await acceptCheckIn(id)).data).toMatchObject({ accepted: true, checkedIn: ["TRV-1", "TRV-4"] });

  const elements = [`TRV-1*${flightId}`, `TRV-4*${flightId}`] as const;
  const passes = (await getBoardingPasses(id)).data;
  expect(boardingDocumentStatusOf(passes)).toBe("boardingPass");
  const documents = await getBoardingPassPdf(id, elements);
  expect(documents.data?.boardingPass?.map(({ journeyElementIds }) => journeyElementIds)).toEqual([
    [elements[0]],
    [elements[1]],
  ]);
  expect(await fetchSamsungWalletUrlForPassenger(id, elements[0])).toContain("/wallet/cards/");

  await addServices(id, [{ serviceId: `LOUG:${flightId}`, travelerId: "TRV-1", quantity: 2 }]);
  const { services, total } = (await getUnpaidItems(id)).data ?? {};
  expect([services?.unpaidCount, total?.amount]).toEqual([1, "96.00"]);
  const { ppId = "", paymentUrl = "" } = (await createCheckInPayment(id, {})).data;
  await payOn(paymentUrl);
  const status = await getCheckInPaymentStatus({ paymentId: ppId, journeyId: id, email });
  expect(status).toMatchObject({ status: "OK", paymentRecords: { price: { amount: "96.00" } } });
  expect((await getUnpaidItems(id)).data?.services?.flights).toEqual([]);

  await cancelCheckIn(id, ["TRV-4"]);
  expect(await statuses(id)).toEqual([
    ["TRV-1", "notAccepted"],
    ["TRV-4", "accepted"],
  ]);
  // The next retrieval has everybody again, and older journeys can still be read.
  const again = await firstJourney();
  expect(again.id).not.toBe(id);
  expect(again.travelers).toHaveLength(4);
  expect(await statuses(id)).toHaveLength(2);
});

test("only payments name the office that has the booking, and none does after a cancellation", async () => {
  const { id, flights } = await firstJourney();
  const choose = () =>
    addServices(id, [{ serviceId: `LOUG:${flights[0]?.id}`, travelerId: "TRV-1", quantity: 1 }]);
  await choose();
  const { ppId = "", paymentUrl = "" } = (await createCheckInPayment(id, { "client-channel": "own" })).data;
  await payOn(paymentUrl);
  await getCheckInPaymentStatus({ paymentId: ppId, journeyId: id, email });
  await choose();
  await cancelCheckIn(id, []);
  await createCheckInPayment(id, {});
  const naming = (await desk.log()).filter(({ headers }) => headers.includes("client-office-id"));
  expect(naming.map(({ method, path }) => [method, path.replace(ppId, "{0}")])).toEqual([
    ["GET", "/airline/engine/check-in/payments/{0}/status"],
    ["POST", "/airline/engine/check-in/payments"],
  ]);
});

test("whoever checks in without the others isn't told of their lounge", async () => {
  const { id, flights } = await firstJourney();
  await addServices(id, [{ serviceId: `LOUG:${flights[0]?.id}`, travelerId: "TRV-1", quantity: 1 }]);
  const lounges = async () =>
    Object.values((await getJourneyDetails(id)).data?.services?.byFlights ?? {}).flat().length;
  expect(await lounges()).toBe(1);
  await removePassengers(id, ["TRV-1"]);
  expect(await lounges()).toBe(0);
});

test("a late answer doesn't bring a forgotten office back", async () => {
  const release = await desk.hold({ path: "/check-in/journey", once: true });
  const late = retrieveJourneys(family);
  await vi.waitFor(async () => expect(JSON.stringify(await desk.log())).toContain("/check-in/journey"));
  clearClientOfficeId();
  await release();
  await late;
  expect(heldOfficeId()).toBe("");
  const { id } = await firstJourney({ orderLocator: "GU5E8T", lastName: "Marlow" });
  expect(heldOfficeId()).toBe(officeOf("GU5E8T"));
  await retrieveJourneysAfterReset(family);
  expect(heldOfficeId()).toBe("");
  await getJourneyDetails(id);
  expect(heldOfficeId()).toBe(officeOf("GU5E8T"));
});

test("ids stay what they are: in their place in the path, and joined in one parameter", async () => {
  const { id } = await firstJourney();
  await desk.clearLog();
  await removePassengers(id, ["TRV-1", "TRV-2"]);
  await deleteUnpaidItems(id, []);
  await expect(deleteUnpaidItems("../payments", ["a&b", "c"])).rejects.toMatchObject({ code: "600010" });
  for (const call of [getJourneyDetails(""), cancelCheckIn("", [])]) await expect(call).rejects.toThrow();
  const [refused, removal, ...others] = await desk.log();
  expect(others).toEqual([]);
  expect(refused).toMatchObject({ query: { serviceIds: "a&b,c" }, method: "DELETE" });
  expect(refused?.path).toMatch(/journey\/\.\.%2Fpayments\/unpaid-items$/);
  expect(removal).toMatchObject({ query: { travelerIds: "TRV-1,TRV-2" } });
});

test("the log holds neither ids nor names nor addresses of people", async () => {
  const written = vi.spyOn(console, "debug").mockImplementation(() => {});
  const { id, flights } = await firstJourney();
  await addServices(id, [{ serviceId: `LOUG:${flights[0]?.id}`, travelerId: "TRV-1", quantity: 1 }]);
  const { ppId = "" } = (await createCheckInPayment(id, {})).data;
  await getCheckInPaymentStatus({ paymentId: ppId, journeyId: id, email });
  await desk.arrange({ path: "/check-in/payments/*", status: 500 });
  await getCheckInPaymentStatus({ paymentId: ppId, journeyId: id, email }).catch(() => {});
  finishQuietWork();
  const lines = written.mock.calls.flat().join("\n");
  expect(lines).toContain("/check-in/payments/{0}/status");
  for (const secret of [id, ppId, email, "Marlow", "GF4N8B"]) expect(lines).not.toContain(secret);
});

test("an answer that speaks of something else is a failure", async () => {
  const { id } = await firstJourney();
  const answers = [{ body: { message: "Busy" } }, { body: "" }, { body: [] }, { body: { data: null } }];
  for (const answer of answers) {
    await desk.arrange({ path: "/check-in/*", once: true, ...answer });
    await expect(retrieveJourneys(family)).rejects.toMatchObject({ tag: "format" });
  }
  await desk.arrange({ path: "/check-in/*", status: 503 });
  expect(await fetchSamsungWalletUrlForPassenger(id, "any")).toBeUndefined();
});

test("reports are told of the whole journey, or of one of its flights", async () => {
  const journey = await firstJourney({ orderLocator: "K4TR7M", lastName: "Ashworth" });
  const [first, second] = journey.flights;
  const common = {
    officeID: officeOf("K4TR7M"),
    cabinClass: "economy",
    numberOfPassengers: "2",
    passengerNameReference: "K4TR7M",
  };
  const ofFirst = { ...common, departureDate: first?.departure?.dateTime, flightNumber: first?.id };
  expect(buildCheckInFlightInfo(journey)).toEqual({
    ...ofFirst,
    origin: "LHR",
    destination: "QVZ",
    originDestination: "Singapore",
  });
  expect(buildCheckInFlightInfoAt(journey, 1)).toMatchObject({
    origin: "QVZ",
    destination: "SIN",
    flightNumber: second?.id,
  });
  expect(buildCheckInFlightInfoAt({ ...journey, journeyElements: [] }, 5)).toMatchObject({
    origin: undefined,
    cabinClass: undefined,
  });
  expect(buildCheckInFlightInfoAt(undefined, 0)).toBeUndefined();
});

test("check-in brings its own lists when the phone has none", async () => {
  await loadMissingStaticLists(getStaticConfig);
  expect(readBookingAirlines().map(({ code }) => code)).toEqual(["ZQ", "0V", "9B"]);
});
