import { beforeEach, expect, test } from "vitest";
import { memoryCacheRemove } from "#/core/store/memory_cache";
import { openMemberEntries } from "#/core/store/owner";
import { desk } from "#standin/core/desk_client";
import { silentAnswersTaken } from "#standin/core/silent_answers";
import { getNomineeModuleConfig, getNominees, getSponsors } from "./nominee_calls";
import { getPointsPool, updatePointsPool } from "./points_pool_calls";
import { poolStanding } from "./standings";

const SERVICE = "/api/rest/mobileservices/member/*";

beforeEach(() => openMemberEntries());

test("without a list, there are no nominees but those that are known", async () => {
  await desk.arrange({ path: SERVICE, body: { data: { count: 0 } } });
  expect(await getNominees()).toEqual([]);
  expect(await getNominees(undefined, [{ id: "A" }])).toEqual([{ id: "A" }]);
});

test("a pool of which nothing is told isn't one without contributors", async () => {
  await desk.arrange({ path: SERVICE, body: { data: { pool: {} } } });
  await expect(getPointsPool()).rejects.toMatchObject({ tag: "format" });
});

const readPool = async () => (await getPointsPool())?.pool.contributors;

test.each([
  ["nominees", getNominees, (items: object[]) => ({ items }), []],
  // Silence tells that nobody has named the member.
  ["sponsors", () => getSponsors(), (items: object[]) => ({ items }), [{}, [], { data: null }, ""]],
  ["known sponsors", () => getSponsors({ hasSome: true }), (items: object[]) => ({ items }), []],
  ["a pool", readPool, (contributors: object[]) => ({ pool: { contributors } }), []],
])("silence isn't taken for %s, nor does one member hide the others", async (_, read, dataWith, taken) => {
  expect(await silentAnswersTaken(SERVICE, () => read())).toEqual(taken);
  const readAnswerWith = async (...members: object[]) => {
    await desk.arrange({ path: SERVICE, once: true, body: { data: dataWith(members) } });
    return read();
  };
  expect(await readAnswerWith({ id: "A" }, { id: 7 }, { id: "B" })).toEqual([{ id: "A" }, { id: "B" }]);
  await expect(readAnswerWith({ id: 7 })).rejects.toMatchObject({ tag: "format" });
});

test("silence doesn't replace the rules for nominees that the phone has", async () => {
  const rules = await getNomineeModuleConfig();
  expect(rules.maxNominees).toBe(8);
  const path = "*/config/modules/member/nominees";
  for (const body of [{}, { message: "Later" }, ""]) {
    memoryCacheRemove("");
    await desk.arrange({ path, body, once: true });
    expect(await getNomineeModuleConfig()).toEqual(rules);
  }
});

test("that there is no pool any more tells how its deletion has ended", async () => {
  await desk.arrange({ path: SERVICE, method: "PATCH", noAnswer: "broken" });
  await expect(updatePointsPool()).rejects.toHaveProperty("outcome", "unknown");
  await desk.arrange({ path: SERVICE, status: 404, body: { errors: [{ code: "404000" }] }, once: true });
  expect(await getPointsPool()).toBeUndefined();
  expect(poolStanding.isUnsure).toBe(false);
});
