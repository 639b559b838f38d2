import { beforeEach, expect, test, vi } from "vitest";
import { getBoardingPasses } from "#/checkin/service/boarding_pass_calls";
import {
  acceptCheckIn,
  cancelCheckIn,
  getJourneyDetails,
  retrieveJourneys,
} from "#/checkin/service/journey_calls";
import { awaitNewsOf } from "#/checkin/service/late_news";
import { desk } from "#standin/core/desk_client";
import { changeBooking } from "#standin/trips/change_booking";
import { readStoredTabList, updateBoardingPasses } from "./boarding_pass_store";
import { toBoardingPassTabList } from "./check_in_passes";
import { keepPasses, lacksRoomForPasses, noteEndedPasses, storeKeptPasses } from "./keep_passes";
import { fetchWantedPasses, heedNews, wantPasses } from "./wanted_passes";
import { wantedPasses } from "./wanted_passes_entry";

const PASSES = "/check-in/journey/*/boarding-pass";

/** A journey of two flights. The third traveller is an infant, and the fourth one on standby, without a pass. */
const findJourney = async () =>
  (await retrieveJourneys({ orderLocator: "PB4T7M", lastName: "Marlow" })).body.data[0] ?? expect.fail();

const travellers = async () => [
  ...new Set(
    (await readStoredTabList()).flatMap(({ boardingPasses = [] }) =>
      boardingPasses.map(({ footer }) => footer?.passenger?.id),
    ),
  ),
];
const all = ["TRV-1", "TRV-2", "TRV-3"];

const callsFor = async (end: string) => (await desk.log()).filter(({ path }) => path.endsWith(end)).length;

beforeEach(async () => {
  await storeKeptPasses();
  const { setTimeout: wait } = window;
  vi.spyOn(window, "setTimeout").mockImplementation(((run: () => void, time = 0) =>
    wait(run, time >= 30_000 ? time : time / 20)) as typeof setTimeout);
});

test("passes are asked for until the phone has them, and not again", async () => {
  await wantPasses(await findJourney());
  await desk.arrange({ path: PASSES, status: 500, once: true });
  await desk.arrange({ path: PASSES, body: { data: { boardingPassesByFlight: [] } }, once: true });
  await fetchWantedPasses();
  expect(await travellers()).toEqual(all);
  await desk.clearLog();
  await fetchWantedPasses();
  expect(await callsFor("/boarding-pass")).toBe(0);
});

test("after a new start, a journey is found whose id the airline has forgotten", async () => {
  await wantPasses({ ...(await findJourney()), id: "forgotten" });
  await fetchWantedPasses();
  expect(await travellers()).toEqual(all);
});

test("once nobody is checked in any more, nobody asks on", async () => {
  const journey = await findJourney();
  await wantPasses(journey);
  await cancelCheckIn(journey.id ?? "", []);
  await desk.clearLog();
  await fetchWantedPasses();
  expect(await callsFor("/boarding-pass")).toBe(0);
  expect(await travellers()).toEqual([]);
});

test("when a gateway has given up, people get their passes once the airline has checked them in", async () => {
  const journey = await findJourney();
  const details = "/check-in/journey/*/details";
  // The first traveller has been checked in before.
  const journeyElements = journey.journeyElements.map((element) =>
    element.travelerId === "TRV-1" ? element : { ...element, checkInStatus: "notAccepted" },
  );
  await desk.arrange({ path: details, body: { data: { ...journey, journeyElements } }, once: true });
  const { data } = await getBoardingPasses(journey.id ?? "");
  const boardingPassesByFlight = data.boardingPassesByFlight?.map((flight) => ({
    ...flight,
    boardingPasses: flight.boardingPasses?.filter(({ travelerId }) => travelerId === "TRV-1"),
  }));
  await desk.arrange({ path: PASSES, body: { data: { ...data, boardingPassesByFlight } }, once: true });
  await wantPasses(journey, 60_000);
  await fetchWantedPasses();
  expect(await travellers()).toEqual(all);
});

test("when the airline has checked people in for another flight, its passes take the place of the old ones", async () => {
  const journey = await findJourney();
  const { data } = await getBoardingPasses(journey.id ?? "");
  const [flight] = toBoardingPassTabList(data).boardingPassesTabList ?? [];
  const later = new Date(Date.now() + 2 * 86_400_000).toISOString();
  const moved = flight?.boardingPasses?.map((pass) => ({
    ...pass,
    id: `old ${pass.id}`,
    bodyAdditional: { ...pass.bodyAdditional, legs: [{ departure: { dateTimeConsideringTimezone: later } }] },
  }));
  await updateBoardingPasses(() => [{ ...flight, boardingPasses: moved }]);
  await heedNews({ journeys: [journey], isWhole: true }, performance.now());
  const ids = (await readStoredTabList()).flatMap(({ boardingPasses = [] }) =>
    boardingPasses.map(({ id }) => id),
  );
  expect(ids).toHaveLength(2 * all.length);
  expect(ids.filter((id) => id?.startsWith("old"))).toEqual([]);
});

test("on a full phone, people can read so, and passes are kept once there is room", async () => {
  const { id = "" } = await findJourney();
  keepPasses((await getBoardingPasses(id)).data);
  const full = vi.spyOn(IDBObjectStore.prototype, "put").mockImplementation(() => {
    throw new DOMException("The phone is full", "QuotaExceededError");
  });
  await expect(storeKeptPasses()).rejects.toThrow();
  expect(lacksRoomForPasses()).toBe(true);
  expect(await travellers()).toEqual([]);
  full.mockRestore();
  await expect.poll(travellers).toEqual(all);
  expect(lacksRoomForPasses()).toBe(false);
});

test("passes that have just come stay until the airline knows everywhere that people are checked in", async () => {
  const journey = await findJourney();
  keepPasses((await getBoardingPasses(journey.id ?? "")).data);
  await storeKeptPasses();
  const journeyElements = journey.journeyElements.map((element) => ({
    ...element,
    checkInStatus: "notAccepted" as const,
  }));
  const hearThatNobodyIs = () =>
    heedNews({ journeys: [{ ...journey, journeyElements }], isWhole: false }, performance.now());
  awaitNewsOf(journey.journeyElements);
  await hearThatNobodyIs();
  expect(await travellers()).toEqual(all);
  await getJourneyDetails(journey.id ?? "");
  await hearThatNobodyIs();
  expect(await travellers()).toEqual([]);
});

test("a pass goes when check-in has a mere confirmation in its place, also of somebody without a seat", async () => {
  const { id = "" } = await findJourney();
  const keepNewest = async () => {
    keepPasses((await getBoardingPasses(id)).data);
    await storeKeptPasses();
  };
  await keepNewest();
  expect(await travellers()).toEqual(all);
  await changeBooking("PB4T7M", "standby");
  await keepNewest();
  expect(await travellers()).toEqual([]);
});

test.each([
  // The pass that is left is for the second flight, for which there was no seat yet.
  { comesFirst: "journeys tell of it", left: ["TRV-2"] },
  { comesFirst: "a confirmation takes the pass", left: [] },
])(
  "whoever loses the seat has a pass again once there is another one, when $comesFirst",
  async ({ left }) => {
    const { id = "" } = await findJourney();
    keepPasses((await getBoardingPasses(id)).data);
    await storeKeptPasses();
    await changeBooking("PB4T7M", "standby");
    if (!left.length) keepPasses((await getBoardingPasses(id)).data);
    await storeKeptPasses();
    const isHeeded = heedNews({ journeys: [await findJourney()], isWhole: true }, performance.now());
    await expect.poll(travellers).toEqual(left);
    await changeBooking("PB4T7M", "seats");
    await isHeeded;
    expect(await travellers()).toEqual([...all, "TRV-4"]);
  },
);

test("staff who have checked in, and wait for a seat, have a pass once there is one", async () => {
  const { body } = await retrieveJourneys({ orderLocator: "GS2K8W", lastName: "Marlow" });
  const journey = body.data[0] ?? expect.fail();
  await desk.switch({ formsNeeded: false });
  await acceptCheckIn(journey.id ?? "");
  await wantPasses(journey);
  const isThere = fetchWantedPasses();
  await expect.poll(async () => (await wantedPasses.read())?.journeys[0]?.lostSeats).toHaveLength(1);
  await changeBooking("GS2K8W", "seats");
  await isThere;
  expect(await travellers()).toEqual(["TRV-1"]);
});

test("nobody asks for passes of a flight that is called cancelled, until it goes all the same", async () => {
  const journey = await findJourney();
  keepPasses((await getBoardingPasses(journey.id ?? "")).data);
  await storeKeptPasses();
  await desk.clearLog();
  const flights = journey.flights.map((flight) => ({ ...flight, flightStatus: "cancelled" }));
  const data = [{ ...journey, flights }];
  await desk.arrange({ path: "/check-in/journey", body: { data } });
  const isHeeded = heedNews({ journeys: data, isWhole: true }, performance.now());
  await expect.poll(travellers).toEqual([]);
  await expect.poll(() => callsFor("/check-in/journey")).toBeGreaterThan(0);
  expect(await callsFor("/boarding-pass")).toBe(0);
  await desk.clearAnswers();
  await isHeeded;
  expect(await travellers()).toEqual(all);
});

test("whoever comes back to the app has the pass asked for at once, and nobody asks before", async () => {
  keepPasses((await getBoardingPasses((await findJourney()).id ?? "")).data);
  await storeKeptPasses();
  await changeBooking("PB4T7M", "standby");
  const journeys = [await findJourney()];
  await desk.clearLog();
  const view = vi.spyOn(document, "visibilityState", "get").mockReturnValue("hidden");
  const waits = vi.spyOn(window, "setTimeout");
  const wait = waits.getMockImplementation() ?? expect.fail();
  let hasPaused = false;
  waits.mockImplementation(((run: () => void, time = 0) => {
    const runAndTell = () => {
      run();
      hasPaused ||= time === 2000;
    };
    return wait(runAndTell, time);
  }) as typeof setTimeout);
  const isHeeded = heedNews({ journeys, isWhole: true }, performance.now());
  await expect.poll(() => hasPaused).toBe(true);
  await changeBooking("PB4T7M", "seats");
  view.mockReturnValue("visible");
  document.dispatchEvent(new Event("visibilitychange"));
  await isHeeded;
  expect(await travellers()).toEqual([...all, "TRV-4"]);
  expect(await callsFor("/check-in/journey")).toBe(2);
});

test("a late answer from when people were on standby takes no pass from those who have a seat now", async () => {
  const journey = await findJourney();
  const { data } = await getBoardingPasses(journey.id ?? "");
  keepPasses(data);
  await storeKeptPasses();
  const journeyElements = journey.journeyElements.map((element) => ({
    ...element,
    checkInStatus: "standBy" as const,
  }));
  const before = performance.now();
  await noteEndedPasses({ journeys: [journey], isWhole: true }, before + 1);
  await noteEndedPasses({ journeys: [{ ...journey, journeyElements }], isWhole: true }, before);
  expect(await travellers()).toEqual(all);
  // Passes from before then that come later still don't get lost either.
  await updateBoardingPasses(() => []);
  keepPasses(data);
  await storeKeptPasses();
  expect(await travellers()).toEqual(all);
});

test("late passes, such as those whose PDFs have come, take the place of no newer ones", async () => {
  const { id = "" } = await findJourney();
  const { data: older } = await getBoardingPasses(id);
  // With each call, the stand-in has another gate.
  const { data: newer } = await getBoardingPasses(id);
  for (const passes of [older, newer, older]) {
    keepPasses(passes, new Map());
    await storeKeptPasses();
  }
  const [flight] = await readStoredTabList();
  expect(flight?.boardingPasses?.[0]?.body?.gate).toBe(
    newer.boardingPassesByFlight?.[0]?.boardingPasses?.[0]?.boardingGate,
  );
});

test("an answer from before a cancellation brings no pass back, and one from after a new check-in stays", async () => {
  const { id = "" } = await findJourney();
  const { data: before } = await getBoardingPasses(id);
  const { data: journey } = await getJourneyDetails(id);
  const askedAt = performance.now();
  await cancelCheckIn(id, ["TRV-2", "TRV-3", "TRV-4"]);
  const news = { journeys: [(await getJourneyDetails(id)).data], isWhole: false };
  await noteEndedPasses(news, performance.now());
  keepPasses(before);
  await storeKeptPasses();
  expect(await travellers()).toEqual(["TRV-2", "TRV-3"]);
  const { data: after } = await getBoardingPasses(id);
  keepPasses(after);
  await storeKeptPasses();
  const cancelled = journey.journeyElements.map((element) => ({
    ...element,
    checkInStatus: "notAccepted" as const,
  }));
  await noteEndedPasses({ journeys: [{ ...journey, journeyElements: cancelled }], isWhole: false }, askedAt);
  expect(await travellers()).toEqual(["TRV-2", "TRV-3"]);
});
