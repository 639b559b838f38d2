import { beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { fetchFullBanners } from "#/analytics/propositions/banner_calls";
import { settings } from "#/core/settings";
import { readLocalString, writeLocalString } from "#/core/store/local_settings";
import { showDialog } from "#/toolkit/panels";
import { emptyPages, startAt } from "#/toolkit/testing";
import { desk } from "#standin/core/desk_client";
import { silentAnswersTaken } from "#standin/core/silent_answers";
import { loadInAppBanner, presentFullScreenBanner } from "./full_screen_banner";

const KEY = "in_app_banner";
const banner = page.getByRole("dialog", { name: "A lounge" });

const opened = (id: string, displayCountPerDay: number, lastDisplayDDMMYYYY = "20270301") =>
  JSON.stringify({ id, displayCountPerDay, lastDisplayDDMMYYYY });

const offer = (display: object) =>
  desk.arrange({
    path: "/api/zq/mobile-app/banners/full",
    body: { contents: [{ display: { bannerId: "A", primaryMessage: "A lounge", ...display } }] },
  });

beforeEach(async () => {
  await startAt("/page", emptyPages("/page"));
});

test.each<[string, string | undefined, number | undefined, string | undefined]>([
  ["the first time", undefined, 2, opened("A", 1)],
  ["once more", opened("A", 1), 2, opened("A", 2)],
  ["on a new day", opened("A", 2, "20270228"), 2, opened("A", 1)],
  ["after another one", opened("B", 2), 2, opened("A", 1)],
  ["without a limit", opened("A", 9), undefined, opened("A", 10)],
  ["after a note that can't be read", "{", 2, opened("A", 1)],
  ["not more often than it may", opened("A", 2), 2, undefined],
  ["once a day, if it says zero", opened("A", 1), 0, undefined],
])("a banner opens %s, whatever becomes of the reports", async (_, stored, frequency, left) => {
  vi.useFakeTimers({ toFake: ["Date"], now: new Date(2027, 2, 1) });
  await desk.switch({ eventLog: "refuses" });
  if (stored) await writeLocalString(KEY, stored);
  await offer({ action: { frequency } });
  const open = await loadInAppBanner();
  void open?.();
  if (left) await expect.element(banner).toBeVisible();
  else expect(open).toBeUndefined();
  expect(readLocalString(KEY)).toBe(left ?? stored);
});

test("a banner that hasn't come is asked for again with the next home page", async () => {
  const path = "/api/zq/mobile-app/banners/full";
  expect(await silentAnswersTaken(path, fetchFullBanners)).toEqual([]);
  await desk.arrange({ path, body: {}, once: true });
  await presentFullScreenBanner(() => true);
  await offer({});
  void presentFullScreenBanner(() => true);
  await expect.element(banner).toBeVisible();
});

test("a banner closes by itself, but not while a question lies over it", async () => {
  vi.useFakeTimers({ toFake: ["setInterval", "clearInterval"] });
  await offer({ action: { type: "auto_no_close", durationSeconds: 2 } });
  void (await loadInAppBanner())?.();
  await expect.element(banner).toBeVisible();
  expect(banner.getByRole("button").elements()).toEqual([]);
  const question = showDialog<string>((close) => (
    <button type="button" onClick={() => close("yes")}>
      Leave the app?
    </button>
  ));
  const answer = page.getByRole("button", { name: "Leave the app?" });
  await expect.element(answer).toBeVisible();
  // The banner has no picture, which it finds out a moment after it has opened.
  await vi.waitFor(() => expect(vi.getTimerCount()).toBe(1));
  vi.advanceTimersByTime(5000);
  await answer.click();
  await question;
  await expect.element(banner).toBeVisible();
  vi.advanceTimersByTime(1000);
  await expect.element(banner).not.toBeInTheDocument();
});

test("the time of a banner begins with its picture", async () => {
  vi.useFakeTimers({ toFake: ["setInterval", "clearInterval"] });
  await desk.arrange({ path: "/pictures/late.webp", noAnswer: "silent" });
  await offer({ bannerUrl: `${settings.hosts.site}/pictures/late.webp`, action: { type: "auto" } });
  void (await loadInAppBanner())?.();
  await expect.element(banner).toBeVisible();
  expect(vi.getTimerCount()).toBe(0);
  await banner.getByRole("button", { name: "close auto" }).click();
  await expect.element(banner).not.toBeInTheDocument();
});
