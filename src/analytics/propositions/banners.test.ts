import { expect, test } from "vitest";
import { memberContext } from "#/analytics/member_context";
import { storedCountry } from "#/core/store/chosen_country";
import { trackedEvents } from "#standin/analytics/event_log_client";
import { desk } from "#standin/core/desk_client";
import { fetchFullBanners, fetchHomeBanners } from "./banner_calls";
import { reportBannerSeen, reportBannersShown, reportBannerTapped } from "./banner_reports";

test("banners are chosen by place, country and tier", async () => {
  memberContext.read = () => ({ tier: "GOLD" });
  await storedCountry.write({ Code: "FR" });
  const { contents } = await fetchHomeBanners("pelora");
  expect(contents?.[0]?.display?.bannerId).toBe("double-points");
  await fetchFullBanners();
  const [full, pelora] = await desk.log();
  expect(pelora?.query).toEqual({ country: "fr" });
  expect(full?.query).toMatchObject({ country: "fr", tier: "GOLD", language: "en" });
});

test("what can't be read costs only itself", async () => {
  const display = { bannerId: "A" };
  await desk.arrange({
    path: "/api/zq/mobile-app/banners/v2/main",
    body: { contents: [{ display: { bannerId: 7 } }, { display }], scopes: [{ id: 7 }, { id: "A" }] },
  });
  const { contents, scopes } = await fetchHomeBanners("main");
  expect(contents?.map((banner) => banner.display)).toEqual([display]);
  expect(scopes?.map(({ id }) => id)).toEqual(["A"]);
});

const decision = (name: string) => ({
  id: name,
  scopeId: name,
  scopeDetails: {
    decisionProvider: null,
    correlationID: null,
    characteristics: {
      eventToken: null,
      stateToken: null,
      displayToken: `${name} seen`,
      clickToken: `${name} tapped`,
    },
  },
});
const answer = { targetDetails: decision("all"), scopes: [decision("A"), decision("B")] };

test.each<[string, () => void, string[]]>([
  ["shown", () => reportBannersShown(answer), ["all seen", "B seen"]],
  ["in sight", () => reportBannerSeen(answer, { scopeId: "A" }), ["A seen"]],
  ["tapped", () => reportBannerTapped(answer, { scopeId: "A" }), ["A tapped", "all tapped"]],
  [
    "tapped, with details of its own",
    () => reportBannerTapped(answer, { scopeId: "?", targetDetails: decision("own") }),
    ["own tapped"],
  ],
])("the airline learns what becomes of banners: %s", async (_, report, expected) => {
  report();
  const tokens = async () =>
    (await trackedEvents()).flatMap(({ body }) => JSON.stringify(body).match(/\w+ (seen|tapped)/g) ?? []);
  await expect.poll(async () => (await tokens()).sort()).toEqual(expected.sort());
});
