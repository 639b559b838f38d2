import { expect, test } from "vitest";
import { desk } from "#standin/core/desk_client";
import { silentAnswersTaken } from "#standin/core/silent_answers";
import { HomeBannersCtrl } from "./banners/home_banners_ctrl";
import { NoticesCtrl } from "./notices/notices_ctrl";
import { HomePromotionsCtrl } from "./promotions/home_promotions_ctrl";

const banners = new HomeBannersCtrl();
const promotions = new HomePromotionsCtrl();
const notices = new NoticesCtrl();
const tomorrow = new Date(Date.now() + 86_400_000).toISOString();

const parts = [
  [
    "/api/zq/mobile-app/banners/v2/main",
    banners,
    () => banners.banners.length,
    "contents",
    { display: { bannerId: "A" } },
  ],
  [
    "/api/zq/mobile-app/banners/promo",
    promotions,
    () => promotions.cards.length,
    "listing",
    { title: "One" },
  ],
  [
    "/api/zq/mobile-app/notices/important",
    notices,
    () => notices.notices.length,
    "infoContent",
    { display: { message: "Fog", startDate: tomorrow, endDate: tomorrow } },
  ],
] as const;

test.each(parts)("%s: what is there stays when an answer says nothing", async (path, part, count) => {
  await part.reload();
  const before = count();
  expect(before).toBeGreaterThan(0);
  const taken = await silentAnswersTaken(path, async () => {
    if (!(await part.reload())) throw new Error("Nothing has come");
  });
  // Notices come and go, and mostly there are none.
  const isNotice = part === notices;
  expect(taken).toEqual(isNotice ? [{}, [], { data: null }, ""] : []);
  expect(count()).toBe(isNotice ? 0 : before);
});

test.each(parts)("%s: what is there stays when no new entry can be read", async (path, part, count, list) => {
  await part.reload();
  const before = count();
  await desk.arrange({ path, body: { [list]: ["busy", { display: 5, title: 5 }] } });
  expect([await part.reload(), count()]).toEqual([false, before]);
});

test.each(parts)("%s: a wrong or empty entry costs only itself", async (path, part, count, list, good) => {
  const bad = ["busy", {}, { display: 5, title: 5 }, { display: {} }];
  const silent = { display: { startDate: tomorrow, endDate: tomorrow } };
  await desk.arrange({ path, body: { [list]: [...bad, good, ...(part === notices ? [silent] : [])] } });
  expect([await part.reload(), count()]).toEqual([true, 1]);
});
