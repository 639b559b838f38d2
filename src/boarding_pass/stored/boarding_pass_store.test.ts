import { expect, test, vi } from "vitest";
import { DspBoardingPassResponse } from "#/checkin/service/records/boarding_passes";
import { parseRecord } from "#/core/http/decoding";
import { writeRecord } from "#/core/records";
import { readSecureValue, writeSecureValue } from "#/core/store/secure_store";
import { keptCrashReports } from "#/platform/crash_reporter";
import { latestTripsChange } from "#/trips/store/trips_change";
import { type BoardingPassCard, type BoardingPassGroup, BoardingPassTabList } from "./boarding_pass_records";
import {
  compactStoredBoardingPasses,
  loadBoardingPassTabs,
  mergeStoredBoardingPasses,
  onBoardingPassesStored,
  readStoredTabList,
  updateBoardingPasses,
} from "./boarding_pass_store";
import { parseBoardingPassDateTime } from "./departure_times";
import { passesToShow } from "./keep_passes";

const HOUR = 3_600_000;

const written = (value: object) => writeRecord(BoardingPassTabList, parseRecord(BoardingPassTabList, value));
const stored = async () => JSON.parse((await readSecureValue("trips", "boarding_pass")) ?? "{}");
const store = (...groups: BoardingPassGroup[]) =>
  mergeStoredBoardingPasses({ boardingPassesTabList: groups });
const route = { pnr: "ABC123", originCode: "QVZ", destinationCode: "LHR" };
const ids = (groups: readonly BoardingPassGroup[]) =>
  groups.map(({ boardingPasses = [] }) => boardingPasses.map(({ id }) => id).join());

/** A pass for a flight that leaves so many hours from now, at an airport that is so many hours ahead of UTC. */
function passFor(id: string, hours: number, ahead = 0): BoardingPassCard {
  const leaves = Date.now() + hours * HOUR;
  const clock = new Date(leaves + ahead * HOUR).toISOString().slice(0, 19);
  const offset = `${ahead < 0 ? "-" : "+"}${String(Math.abs(ahead)).padStart(2, "0")}:00`;
  return {
    id,
    body: { departureDateTime: `${clock}.000` },
    bodyAdditional: { legs: [{ departure: { dateTimeConsideringTimezone: clock + offset } }] },
  };
}

test("passes are written as the web check-in knows them", () => {
  expect(written({ boardingPassesTabList: null })).toEqual({});
  expect(written({ boardingPassesTabList: [{}, { boardingPasses: [] }] })).toEqual({
    boardingPassesTabList: [
      { originCode: null, destinationCode: null, operatedBy: null, pnr: null },
      { originCode: null, destinationCode: null, operatedBy: null, pnr: null, boardingPasses: [] },
    ],
  });
  const seat = { seatCharacteristicsCodes: [1, "W"] };
  const card = { id: "A", samsungWalletUrl: "x", body: {}, bodyAdditional: { legs: [{ seat }] } };
  const list = written({ boardingPassesTabList: [{ boardingPasses: [card] }] }) as BoardingPassTabList;
  const [pass] = list.boardingPassesTabList?.[0]?.boardingPasses ?? [];
  expect(Object.entries(pass ?? {}).map(([key, value]) => (value === null ? `${key}: null` : key))).toEqual([
    "id",
    "body",
    "bodyAdditional",
    ...["cabinTag", "hasPriorityBoarding", "hasSkyPriority", "hasTSAPrecheck", "hasLounge"].map(
      (key) => `${key}: null`,
    ),
    ...["isBoardingPassInhibited", "isConfirmationPass", "appleWalletUrl", "downloadUrl"].map(
      (key) => `${key}: null`,
    ),
  ]);
  expect(pass?.body).toEqual({
    departureDateTime: null,
    arrivalDateTime: null,
    baggageDropClosingTime: null,
    gate: null,
    boardingTime: null,
  });
  expect(pass?.bodyAdditional?.legs?.[0]?.seat).toMatchObject({
    seatCharacteristicsCodes: ["1", "W"],
    seatNumber: null,
  });
});

test("a hundred merges from different places at once lose no pass", async () => {
  const heard = vi.fn();
  const stop = onBoardingPassesStored(heard);
  await Promise.all(
    Array.from({ length: 100 }, (_, place) =>
      place % 2
        ? store({ ...route, boardingPasses: [{ id: `P${place}` }] })
        : updateBoardingPasses((groups) => [...groups, { pnr: `B${place}`, boardingPasses: [{ id: "1" }] }]),
    ),
  );
  stop();
  const { boardingPassesTabList } = await stored();
  expect(boardingPassesTabList).toHaveLength(51);
  expect(
    boardingPassesTabList.find(({ pnr }: BoardingPassGroup) => pnr === "ABC123").boardingPasses,
  ).toHaveLength(50);
  expect(heard).toHaveBeenCalledTimes(100);
});

test("a newer pass takes the place of the one before, and keeps the link of its PDF", async () => {
  const departing = (id: string, departureDateTime: string, seat: string): BoardingPassCard => ({
    id,
    body: { departureDateTime },
    footer: { seat },
  });
  const before = latestTripsChange.get();
  await store({
    ...route,
    boardingPasses: [
      { ...departing("P1", "2027-01-01T10:00:00.000", "40A"), downloadUrl: "https://x.test/1.pdf" },
      departing("P2", "2027-01-01T10:00:00.000", "40B"),
    ],
  });
  // Two groups of one booking and route come in one answer.
  await store(
    {
      ...route,
      operatedBy: "Talvora",
      boardingPasses: [departing("P1", "2027-01-01T10:00:00.000", "41A"), {}],
    },
    { ...route, operatedBy: "Another", boardingPasses: [departing("P3", "2026-12-31T10:00:00.000", "40C")] },
  );
  const { boardingPassesTabList } = await stored();
  expect(boardingPassesTabList).toMatchObject([
    {
      operatedBy: "Talvora",
      boardingPasses: [
        { id: "P3" },
        { id: "P1", footer: { seat: "41A" }, downloadUrl: "https://x.test/1.pdf" },
        { id: "P2" },
      ],
    },
  ]);
  expect(latestTripsChange.get()).toMatchObject({ from: "boarding_pass_bridge" });
  expect(latestTripsChange.get()).not.toBe(before);
});

test("a pass that can't be read any more is shown as the phone has it", async () => {
  await store({ ...route, boardingPasses: [{ id: "P1" }, { id: "P2" }] }, { ...route, originCode: "SIN" });
  const pass = { journeyElementId: "P1", documentType: "boardingPass" };
  const flight = { departure: { airportCode: "QVZ" }, arrival: { airportCode: "LHR" } };
  const answerWith = (...boardingPasses: object[]) =>
    parseRecord(DspBoardingPassResponse, {
      orderId: "ABC123",
      boardingPassesByFlight: [{ flight, boardingPasses }],
    });
  const { refxBoardingPassData = [] } = await passesToShow(answerWith(pass, { journeyElementId: 2 }));
  expect(ids(refxBoardingPassData)).toEqual(["P1,P2"]);
  const whole = answerWith(pass);
  expect(await passesToShow(whole)).toEqual({ dspBoardingPassData: whole });
});

test.each(["[1", '{"boardingPassesTabList": [{"pnr": 5, "originCode": "MARLOW"}]}'])(
  "%s in the store counts as nothing and keeps nobody from storing passes",
  async (text) => {
    const reported = vi.spyOn(keptCrashReports, "add");
    await writeSecureValue("trips", "boarding_pass", text);
    await store({ ...route, boardingPasses: [{ id: "P1" }] });
    expect((await stored()).boardingPassesTabList).toHaveLength(1);
    expect(reported).toHaveBeenCalled();
    expect(JSON.stringify(reported.mock.calls)).not.toContain("MARLOW");
  },
);

test("a flight counts as past three hours after it should have left, whatever the clocks at the airport and here show", async () => {
  const groupOf = (...boardingPasses: BoardingPassCard[]) => ({ pnr: boardingPasses[0]?.id, boardingPasses });
  const late = passFor("late", -5);
  const [leg] = late.bodyAdditional?.legs ?? [];
  if (leg?.departure)
    leg.departure.estimatedDateTimeConsideringTimezone = new Date(Date.now() - 2 * HOUR).toISOString();
  await store(
    groupOf(passFor("Auckland, gone", -3, 13)),
    groupOf(passFor("Auckland", -2.9, 13)),
    groupOf(passFor("Los Angeles, gone", -3.1, -8)),
    groupOf(passFor("Los Angeles", 1, -8)),
    groupOf(late),
    groupOf(passFor("missed", -20), passFor("next", 4), { id: "no date" }),
    groupOf({ id: "no date at all", body: { departureDateTime: "soon" } }),
    { pnr: "nobody", boardingPasses: [] },
  );
  const { upcoming, past } = await loadBoardingPassTabs();
  expect(ids(past)).toEqual(["Auckland, gone", "Los Angeles, gone"]);
  expect(ids(upcoming).sort()).toEqual(
    ["Auckland", "Los Angeles", "late", "missed,next,no date", "no date at all"].sort(),
  );
});

test("of the past, only those stay that people can see", async () => {
  const flights = Array.from({ length: 14 }, (_, place) => place + 1);
  await store(
    ...flights.map((days) => ({
      ...route,
      pnr: `P${days}`,
      boardingPasses: [passFor(`${days}`, days * -24)],
    })),
    { ...route, boardingPasses: [passFor("next", 24)] },
  );
  await compactStoredBoardingPasses();
  const left = (await readStoredTabList()).map(({ pnr }) => pnr);
  expect(left).toEqual([
    ...flights
      .slice(0, 10)
      .map((days) => `P${days}`)
      .reverse(),
    "ABC123",
  ]);
});

test("the next flight and the last one come first, and only ten past ones are shown", async () => {
  await store(
    ...Array.from({ length: 12 }, (_, place) => ({
      pnr: `P${place}`,
      boardingPasses: [passFor(`${place}`, -4 - place)],
    })),
    { pnr: "later", boardingPasses: [passFor("later", 9)] },
    { pnr: "soon", boardingPasses: [passFor("soon", 2)] },
    { pnr: "some day", boardingPasses: [{ id: "some day" }] },
  );
  const { upcoming, past } = await loadBoardingPassTabs();
  expect(ids(upcoming)).toEqual(["some day", "soon", "later"]);
  expect(ids(past)).toEqual(["0", "1", "2", "3", "4", "5", "6", "7", "8", "9"]);
  expect((await stored()).boardingPassesTabList).toHaveLength(15);
});

test.each([
  ["2024-05-01T10:20:30.500", true],
  ["2024-05-01T10:20:30", true],
  ["2024-05-01 10:20:30", false],
  ["2024-05-01T10:20:30Z", false],
  ["2024-04-31T10:20:30", false],
])("%s as the time of a pass", (text, isRead) => {
  expect(parseBoardingPassDateTime(text)?.toISOString().slice(0, 19)).toBe(
    isRead ? text.slice(0, 19) : undefined,
  );
});
