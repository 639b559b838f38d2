import { beforeEach, expect, test } from "vitest";
import { memberTokens } from "#/core/http/member_tokens";
import { desk } from "#standin/core/desk_client";
import { getPeloraRemoteDataSource } from "./member_services";
import { fetchPointsActivities, getUserTransactions } from "./points_activities";

beforeEach(async () => memberTokens.signIn(await desk.memberTokens({ member: "gold" })));

test("a year's activities come page by page", async () => {
  const service = getPeloraRemoteDataSource("points");
  const year = String(new Date().getFullYear() - 1);
  const dates: string[] = [];
  let paginationToken = "";
  do {
    const { data } = await fetchPointsActivities(service, {
      pointsType: "elite",
      limit: 5,
      year,
      paginationToken,
    });
    dates.push(...(data?.items ?? []).map(({ transactionDate }) => transactionDate ?? ""));
    paginationToken = data?.paginationToken ?? "";
  } while (paginationToken);
  expect(dates.length).toBeGreaterThan(10);
  expect(new Set(dates).size).toBe(dates.length);
  expect(dates.every((date) => date.startsWith(year))).toBe(true);
  expect((await desk.log()).at(-1)?.query).toEqual({ pointsType: "elite", limit: "5", year });
});

test("the member area gets the latest ten, or the failure", async () => {
  const service = getPeloraRemoteDataSource();
  const latest = await getUserTransactions(service, "pelora");
  expect(latest).toHaveLength(10);
  expect(latest[0]).toMatchObject({ pointsType: "pelora", points: expect.stringMatching(/^-?\d+$/) });
  await desk.arrange({ path: "*/points/activities", status: 500 });
  await expect(getUserTransactions(service, "pelora")).rejects.toMatchObject({ code: "500" });
});

test("an activity that can't be read costs only itself", async () => {
  const items = [
    { title: "London to Nice", points: "330" },
    { title: 7 },
    { title: "Car hire", points: "50" },
  ];
  await desk.arrange({ path: "*/points/activities", body: { data: { items } } });
  const latest = await getUserTransactions(getPeloraRemoteDataSource(), "pelora");
  expect(latest.map(({ title }) => title)).toEqual(["London to Nice", "Car hire"]);
});
