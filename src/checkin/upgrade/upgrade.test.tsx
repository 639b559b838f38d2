import { beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { saveAccessControl } from "#/core/config/access_control";
import { announceSignedOut } from "#/member/session/session_events";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, emptyPages, startAt } from "#/toolkit/testing";
import { desk } from "#standin/core/desk_client";
import { offerUpgrade } from "./offer_upgrade";
import { extractUpgradeOfferUrl } from "./upgrade_call";

const SEARCH = "*/upgrade/offers/search";
const goOn = vi.fn(async () => {});
const start = (reference: string) => offerUpgrade(reference, "Ashworth", goOn);

beforeEach(async () => {
  goOn.mockClear();
  announceSignedOut({});
  await saveAccessControl({
    features: { check_in_zq_upgrade: { label: "x" } },
    template: { guest: { featureIds: ["check_in_zq_upgrade"] } },
  });
  await startAt("/first", emptyPages("/first", "/second"));
});

test("an offer can be declined, which leads on to check-in once, and isn't made again", async () => {
  const ended = start("K4TR7M");
  const decline = page.getByRole("button", { name: "zq_upgrade_no_just_check_in" });
  await decline.click();
  await ended;
  expect(goOn).toHaveBeenCalledOnce();
  await vi.waitFor(() => expect(document.querySelector("dialog")).toBeNull());
  await start("K4TR7M");
  expect(goOn).toHaveBeenCalledTimes(2);
});

test("an offer that people want to see opens in the browser, and check-in doesn't begin", async () => {
  const replace = vi.fn();
  vi.spyOn(window, "open").mockReturnValue({ location: { replace } } as unknown as Window);
  const ended = start("K4TR7M");
  await page.getByRole("button", { name: "alert_positive" }).click();
  await ended;
  expect(replace).toHaveBeenCalledExactlyOnceWith(expect.stringContaining("/upgrade"));
  expect(goOn).not.toHaveBeenCalled();
});

test("back leads to neither the offer nor check-in, and nowhere once that has begun", async () => {
  let begin = () => {};
  const hasBegun = new Promise<void>((done) => {
    begin = done;
  });
  const isOpen = () => appNavigator.stack.top !== appNavigator.stack.pages.at(-1);
  const decline = page.getByRole("button", { name: "zq_upgrade_no_just_check_in" });
  /** Whether the dialog is still there after something. Whatever that sets off has been done by the next picture. */
  const staysOpen = async (act: () => unknown) => {
    await act();
    await new Promise(requestAnimationFrame);
    expect(isOpen()).toBe(true);
  };

  const first = start("K4TR7M");
  await expect.element(decline).toBeVisible();
  await staysOpen(() => page.elementLocator(document.body).click({ position: { x: 4, y: 4 }, force: true }));
  appNavigator.back();
  await first;
  expect([goOn.mock.calls.length, isOpen()]).toEqual([0, false]);

  goOn.mockReturnValueOnce(hasBegun);
  const second = start("K4TR7M");
  await decline.click();
  await expect.poll(() => goOn.mock.calls.length).toBe(1);
  await staysOpen(() => appNavigator.back());
  begin();
  await second;
});

test.each(["HJ6L3V", "N8QD5F", "PW2X9C", "fails", "is silent"])(
  "without an offer check-in begins soon: %s",
  async (reference) => {
    if (reference === "fails") await desk.arrange({ path: SEARCH, status: 500 });
    if (reference === "is silent") await desk.arrange({ path: SEARCH, noAnswer: "silent" });
    await start(reference);
    expect(goOn).toHaveBeenCalledOnce();
  },
);

test("members without the feature aren't kept waiting", async () => {
  await saveAccessControl({});
  await start("K4TR7M");
  expect(goOn).toHaveBeenCalledOnce();
  expect((await desk.log()).filter(({ path }) => path.includes("upgrade"))).toEqual([]);
});

test.each(["goes back", "opens another page"])("nothing begins when somebody %s meanwhile", async (way) => {
  const answer = await desk.hold({ path: SEARCH });
  const ended = start("K4TR7M");
  await vi.waitFor(() => expect(document.querySelector("dialog")).not.toBeNull());
  if (way === "goes back") appNavigator.back();
  else {
    void appNavigator.open("/second" as never, {} as never);
    await arrivedAt("/first", "/second");
  }
  await answer();
  await ended;
  expect(goOn).not.toHaveBeenCalled();
});

test.each([
  [{ data: { offers: [{ url: "" }, { upgradeUrl: "c", link: "b", redirectUrl: "" }] } }, "b"],
  [{ data: { offers: [null, 5, { url: 7 }] } }, undefined],
  [{ data: { offers: { url: "a" } } }, undefined],
  [[], undefined],
  [undefined, undefined],
])("the link in %j is %s", (answer, link) => {
  expect(extractUpgradeOfferUrl(answer)).toBe(link);
});
