import { beforeEach, expect, test, vi } from "vitest";
import { getBoardingPasses } from "#/checkin/service/boarding_pass_calls";
import { acceptCheckIn, retrieveJourneys } from "#/checkin/service/journey_calls";
import { appNavigator } from "#/toolkit/navigator";
import { desk } from "#standin/core/desk_client";
import { changeBooking } from "#standin/trips/change_booking";
import type { BoardingPassGroup } from "./boarding_pass_records";
import { readAllPasses, readStoredTabList } from "./boarding_pass_store";
import { keepPasses, storeKeptPasses } from "./keep_passes";
import { heedNews } from "./wanted_passes";
import { wantedPasses } from "./wanted_passes_entry";

/** A booking that leads over a hub; all three travellers are checked in. */
const request = { orderLocator: "GL2M7D", lastName: "Marlow" };

const waysOf = (groups: readonly BoardingPassGroup[]) =>
  groups.map(({ originCode, destinationCode }) => `${originCode} - ${destinationCode}`);
const ways = async () => waysOf(await readStoredTabList());
/** Those that have ended are among them until there are others in their place. */
const allWays = async () => waysOf(await readAllPasses());

async function findJourneys() {
  const askedAt = performance.now();
  const { data } = (await retrieveJourneys(request)).body;
  await heedNews({ journeys: data, isWhole: true }, askedAt);
  return data;
}

async function keepAll(): Promise<void> {
  for (const { id = "" } of await findJourneys()) keepPasses((await getBoardingPasses(id)).data);
  await storeKeptPasses();
}

beforeEach(async () => {
  await desk.switch({ formsNeeded: false });
  await storeKeptPasses();
  await keepAll();
  expect(await ways()).toEqual(["LHR - QVZ", "QVZ - SIN"]);
});

test.each([
  { changes: ["direct"], now: ["LHR - SIN"] },
  { changes: ["elsewhere"], now: ["LHR - DEL", "DEL - SIN"] },
  { changes: ["cancel", "direct"], now: ["LHR - SIN"] },
  { changes: ["direct", "cancel", "elsewhere"], now: ["LHR - DEL", "DEL - SIN"] },
] as const)(
  "people who are sent another way ($changes) keep no pass of the old one, and get the new ones by themselves",
  async ({ changes, now }) => {
    for (const change of changes) {
      await changeBooking(request.orderLocator, change);
      void findJourneys();
      await expect.poll(ways).toEqual([]);
    }
    // The airline checks them in later, without the phone.
    await changeBooking(request.orderLocator, "seats");
    await expect.poll(allWays).toEqual(now);
  },
);

test("nobody asks for the old journey, which tells of the old flights for ever, not even while people check in", async () => {
  await desk.clearLog();
  const pages = vi.spyOn(appNavigator.stack, "pages", "get");
  pages.mockReturnValue([{ name: "/check_in_journey_selection" }] as never);
  await changeBooking(request.orderLocator, "direct");
  void findJourneys();
  await expect.poll(async () => (await wantedPasses.read())?.journeys.length).toBe(1);
  await changeBooking(request.orderLocator, "seats");
  pages.mockRestore();
  await expect.poll(ways).toEqual(["LHR - SIN"]);
  expect((await desk.log()).filter(({ path }) => path.endsWith("/details"))).toEqual([]);
});

test("of people who have been sent another way and check in at once, only the new passes stay", async () => {
  await changeBooking(request.orderLocator, "direct");
  const [journey] = (await retrieveJourneys(request)).body.data;
  await acceptCheckIn(journey?.id ?? "");
  await keepAll();
  expect(await ways()).toEqual(["LHR - SIN"]);
});
