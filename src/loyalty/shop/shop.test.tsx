import { beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { orderRoutes } from "#/loyalty/order/order_routes";
import { trackVoucherTap } from "#/loyalty/vouchers/voucher_tracking";
import { walletRoutes } from "#/loyalty/wallet/wallet_routes";
import { completeLogin } from "#/member/session/complete_login";
import { logout } from "#/member/session/logout";
import { SessionManager } from "#/member/session/session_manager";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, button, emptyPages, startAt } from "#/toolkit/testing";
import { currentToast, forgetToasts } from "#/toolkit/toaster";
import { setTranslations } from "#/toolkit/translations";
import webViewTexts from "#/web/view/web_view_built_in_texts";
import { desk } from "#standin/core/desk_client";
import texts from "#standin/vouchers/vouchers.en_GB.json";
import { shopRoutes } from "./shop_routes";

vi.mock("#/loyalty/vouchers/voucher_tracking", { spy: true });

const HOME = "/zqvoucher_new";
const LIST = "/zqvoucher_list_page";
const start = emptyPages("/start", "/login");
const further = [...start, ...emptyPages("/zqvoucher_details_page")];

const tab = (name: string) => page.getByRole("tab", { name });
const rows = (category: string) =>
  page.getByRole("tabpanel", { name: category }).getByRole("article").elements().length;
const calls = async (end: string, method = "GET") =>
  (await desk.log()).filter((call) => call.path.endsWith(end) && call.method === method);
const gifts = async () => (await calls("/catalogue/items")).filter(({ query }) => query.type === "ASSIGNED");
const claim = button(`${texts.claim_now_button_title}: Lounge visit`);
const use = button(`${texts.zq_voucher_revamp_use_now_label}: Lounge visit`);

async function open(member?: string, route: typeof HOME | typeof LIST = HOME, args = {}): Promise<void> {
  await startAt("/start" as never, [...further, ...shopRoutes, ...walletRoutes]);
  if (member) await completeLogin(await desk.memberTokens({ member }));
  void appNavigator.open(route, args as never);
  await arrivedAt("/start", route);
}

beforeEach(async () => {
  setTranslations("app", { en_GB: texts });
});

test("however often people tap, a voucher is claimed once; then it can be used", async () => {
  await open("gold");
  await expect.element(claim).toBeVisible();
  const release = await desk.hold({ path: "*/catalogue/orders", method: "POST" });
  const tapped = claim.element() as HTMLElement;
  for (let taps = 0; taps < 3; taps++) tapped.click();
  await vi.waitFor(async () => expect(await calls("/orders", "POST")).toHaveLength(1));
  (button("check_in_journey_refresh").element() as HTMLElement).click();
  await vi.waitFor(async () => expect(await gifts()).toHaveLength(2));
  await expect.poll(() => button("check_in_journey_refresh").element().parentElement?.ariaBusy).toBe("false");
  (claim.element() as HTMLElement).click();
  await release();
  await page.getByRole("dialog").getByRole("button").click();
  await expect.element(use).toBeVisible();
  const [{ body } = { body: undefined }, ...others] = await calls("/orders", "POST");
  expect(others).toEqual([]);
  expect(body).toEqual({ data: { orders: [{ id: "LOUNGE-1", quantity: 3 }] } });
  (use.element() as HTMLElement).click();
  // People choose among several copies: each can be used once.
  await arrivedAt("/start", HOME, "/zq_voucher_bundle_page");
  expect(await calls("/vouchers/use", "POST")).toEqual([]);
});

async function leaveAndReturn(): Promise<void> {
  appNavigator.back();
  await arrivedAt("/start");
  void appNavigator.open(HOME);
  await arrivedAt("/start", HOME);
  await expect.element(claim).toBeVisible();
}

test("whoever leaves during a claim and comes back can't claim the same again", async () => {
  await open("gold");
  await expect.element(claim).toBeVisible();
  const release = await desk.hold({ path: "*/catalogue/orders", method: "POST" });
  (claim.element() as HTMLElement).click();
  await vi.waitFor(async () => expect(await calls("/orders", "POST")).toHaveLength(1));
  await leaveAndReturn();
  (claim.element() as HTMLElement).click();
  await release();
  await expect.element(use).toBeVisible();
  expect(await calls("/orders", "POST")).toHaveLength(1);
});

test("a claim that fails after people have come back isn't sent again before it is known what is left", async () => {
  await open("gold");
  await expect.element(claim).toBeVisible();
  const lose = await desk.hold({
    path: "*/catalogue/orders",
    method: "POST",
    noAnswer: "broken",
    once: true,
  });
  (claim.element() as HTMLElement).click();
  await vi.waitFor(async () => expect(await calls("/orders", "POST")).toHaveLength(1));
  await leaveAndReturn();
  await lose();
  await page.getByRole("dialog").getByRole("button", { name: "Close" }).click();
  await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
  const nothingLeft = { data: { catalogueItems: [] } };
  await desk.arrange({
    path: "*/catalogue/items",
    query: { type: "ASSIGNED" },
    body: nothingLeft,
    once: true,
  });
  (claim.element() as HTMLElement).click();
  await expect.element(claim).not.toBeInTheDocument();
  expect(await calls("/orders", "POST")).toHaveLength(1);
});

test("a gift's own page leads to its claim, and nobody to pay for it", async () => {
  await startAt("/start" as never, [...start, ...shopRoutes, ...walletRoutes, ...orderRoutes]);
  await completeLogin(await desk.memberTokens({ member: "gold" }));
  void appNavigator.open(HOME);
  await button("Lounge visit").first().click();
  await arrivedAt("/start", HOME, "/zqvoucher_details_page");
  const details = page.getByRole("main", { name: "Lounge visit" });
  await expect.element(details).toHaveTextContent(/Three hours in any of our lounges/);
  await expect.element(details).not.toHaveTextContent(/pts|redeem_label/);
  await button(texts.claim_now_button_title).click();
  await page.getByRole("dialog").getByRole("button").click();
  await expect.element(use).toBeVisible();
});

test("a gift that is scanned at the counter isn't used up in the shop", async () => {
  await startAt("/start" as never, [...start, ...shopRoutes, ...walletRoutes, ...orderRoutes]);
  await completeLogin(await desk.memberTokens({ member: "gold" }));
  void appNavigator.open(HOME);
  await button(`${texts.claim_now_button_title}: Harbour cruise`).click();
  await page.getByRole("dialog").getByRole("button").click();
  await button(`${texts.zq_voucher_revamp_use_now_label}: Harbour cruise`).click();
  await page.getByRole("dialog").getByRole("button", { name: "alert_positive" }).click();
  await arrivedAt("/start", HOME, "/zqvoucher_qr_scan_page");
  expect(await calls("/use", "POST")).toEqual([]);
});

test("of two gifts of the same voucher, the other can be claimed after the first; one claimed elsewhere goes with a word", async () => {
  const gift = { id: "LOUNGE-1", name: "Lounge visit", quantityLimit: 3 };
  const given = { path: "*/catalogue/items", query: { type: "ASSIGNED" } };
  await desk.arrange({ ...given, body: { data: { catalogueItems: [gift, gift] } } });
  await open("gold");
  await expect.poll(() => claim.elements().length).toBe(2);
  const release = await desk.hold({ ...given, once: true, body: { data: { catalogueItems: [gift, gift] } } });
  (button("check_in_journey_refresh").element() as HTMLElement).click();
  await vi.waitFor(async () => expect(await gifts()).toHaveLength(2));
  await claim.last().click();
  await page.getByRole("dialog").getByRole("button").click();
  await release();
  await expect.poll(() => button("check_in_journey_refresh").element().parentElement?.ariaBusy).toBe("false");
  expect([claim.elements().length, use.elements().length]).toEqual([1, 1]);

  // The airline has no second voucher.
  await desk.arrange({ ...given, body: { data: { catalogueItems: [] } } });
  await claim.click();
  await vi.waitFor(() => expect(currentToast()?.message).toContain("claimed already"));
  await expect.element(claim).not.toBeInTheDocument();
});

test("when nobody knows how the claim of one gift ended, the other one of the same voucher can be claimed", async () => {
  const given = { path: "*/catalogue/items", query: { type: "ASSIGNED" } };
  const gift = { id: "LOUNGE-1", name: "Lounge visit", quantityLimit: 3 };
  await desk.arrange({ ...given, once: true, body: { data: { catalogueItems: [gift, gift] } } });
  await desk.arrange({ ...given, once: true, status: 503 });
  await desk.arrange({ ...given, body: { data: { catalogueItems: [gift] } } });
  await open("gold");
  await desk.arrange({ path: "*/catalogue/orders", method: "POST", noAnswer: "broken", once: true });
  await claim.first().click();
  await page.getByRole("dialog").getByRole("button", { name: "Close" }).click();
  await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
  await vi.waitFor(async () => expect(await gifts()).toHaveLength(2));
  await claim.last().click();
  await expect.element(page.getByRole("dialog")).toHaveTextContent("Vouchers claimed: 3");
  await page.getByRole("dialog").getByRole("button").click();
  await expect.poll(() => [claim.elements().length, use.elements().length]).toEqual([0, 1]);
});

test("from a gift's own page, people get what its button says, whatever has happened meanwhile", async () => {
  await startAt("/start" as never, [...start, ...shopRoutes, ...walletRoutes, ...orderRoutes]);
  await completeLogin(await desk.memberTokens({ member: "gold" }));
  void appNavigator.open(HOME);
  const details = async () => {
    await button("Lounge visit").first().click();
    await arrivedAt("/start", HOME, "/zqvoucher_details_page");
  };
  await expect.element(claim).toBeVisible();
  const release = await desk.hold({ path: "*/catalogue/orders", method: "POST" });
  (claim.element() as HTMLElement).click();
  await details();
  await release();
  await vi.waitFor(() =>
    expect(trackVoucherTap).toHaveBeenCalledWith("Claim Now", "/zqvoucher", expect.anything()),
  );
  await button(texts.claim_now_button_title).click();
  await expect.element(page.getByRole("dialog")).toHaveTextContent("Vouchers claimed: 3");
  await page.getByRole("dialog").getByRole("button").click();

  // The claim has taken the voucher off the airline's list.
  await expect.element(use).toBeVisible();
  const answer = await desk.hold({ path: "*/catalogue/items", query: { type: "ASSIGNED" }, once: true });
  (button("check_in_journey_refresh").element() as HTMLElement).click();
  await details();
  await answer();
  await expect.poll(() => use.elements()).toEqual([]);
  await button(texts.zq_voucher_revamp_use_now_label).last().click();
  await arrivedAt("/start", HOME, "/zq_voucher_bundle_page");
  appNavigator.back();
  await arrivedAt("/start", HOME);

  await button("Harbour cruise").first().click();
  await arrivedAt("/start", HOME, "/zqvoucher_details_page");
  await logout();
  await arrivedAt("/start", HOME);
});

test("a voucher that is claimed while the page is read anew stays claimed", async () => {
  await open("gold");
  await expect.poll(() => rows("Hot deals")).toBe(3);
  await expect.element(claim).toBeVisible();
  const outdated = { data: { catalogueItems: [{ id: "LOUNGE-1", name: "Lounge visit", quantityLimit: 3 }] } };
  const release = await desk.hold({ path: "*/catalogue/items", once: true, body: outdated });
  (button("check_in_journey_refresh").element() as HTMLElement).click();
  await vi.waitFor(async () => expect(await gifts()).toHaveLength(2));
  (claim.element() as HTMLElement).click();
  await page.getByRole("dialog").getByRole("button").click();
  await release();
  await expect.element(button(`${texts.claim_now_button_title}: Harbour cruise`)).not.toBeInTheDocument();
  await expect.element(use).toBeVisible();
});

test("nobody is told of a claim by the member before", async () => {
  await open("gold");
  await expect.element(claim).toBeVisible();
  const release = await desk.hold({ path: "*/catalogue/orders", method: "POST" });
  (claim.element() as HTMLElement).click();
  await vi.waitFor(async () => expect(await calls("/orders", "POST")).toHaveLength(1));
  await logout();
  await completeLogin(await desk.memberTokens({ member: "silver" }));
  await vi.waitFor(async () => expect(await gifts()).toHaveLength(2));
  await expect.poll(() => button("check_in_journey_refresh").element().parentElement?.ariaBusy).toBe("false");
  await release();
  await vi.waitFor(() =>
    expect(trackVoucherTap).toHaveBeenCalledWith("Claim Now", "/zqvoucher", expect.anything()),
  );
  expect(page.getByRole("dialog").elements()).toEqual([]);
});

test("a claim whose answer got lost isn't sent again: the page shows what is true", async () => {
  await open("gold");
  await expect.poll(() => rows("Hot deals")).toBe(3);
  await expect.element(claim).toBeVisible();
  const outdated = { data: { catalogueItems: [{ id: "LOUNGE-1", name: "Lounge visit", quantityLimit: 3 }] } };
  const release = await desk.hold({ path: "*/catalogue/items", once: true, body: outdated });
  (button("check_in_journey_refresh").element() as HTMLElement).click();
  await vi.waitFor(async () => expect(await gifts()).toHaveLength(2));
  // The claim has worked, but the way back breaks.
  const { data } = (await (
    await fetch("/airline/gateway/api/rest/zqvoucher/client/v2/catalogue/orders?type=ASSIGNED", {
      method: "POST",
      headers: { Authorization: `Bearer ${(await desk.memberTokens({ member: "gold" })).access_token}` },
      body: JSON.stringify({ data: { orders: [{ id: "LOUNGE-1", quantity: 3 }] } }),
    })
  ).json()) as { data: object };
  expect(data).toBeDefined();
  await desk.arrange({ path: "*/catalogue/orders", method: "POST", noAnswer: "broken", once: true });
  await claim.click();
  await expect.element(page.getByRole("dialog")).toHaveTextContent("We don't know how it ended");
  await page.getByRole("dialog").getByRole("button", { name: "Close" }).click();
  await expect.element(claim).not.toBeInTheDocument();
  await expect.element(button(`${texts.claim_now_button_title}: Harbour cruise`)).toBeVisible();
  await release();
  await expect.poll(() => button("check_in_journey_refresh").element().parentElement?.ariaBusy).toBe("false");
  await expect.element(claim).not.toBeInTheDocument();
  expect(await calls("/orders", "POST")).toHaveLength(2);
});

test("an answer that doesn't say what was issued is no success", async () => {
  await open("gold");
  await expect.element(claim).toBeVisible();
  await desk.arrange({
    path: "*/catalogue/orders",
    method: "POST",
    body: { message: "Too busy" },
    once: true,
  });
  await claim.click();
  await expect.element(page.getByRole("dialog")).toHaveTextContent("We don't know how it ended");
  await page.getByRole("dialog").getByRole("button", { name: "Close" }).click();
  await expect.element(claim).toBeVisible();
});

test("whoever looks among their vouchers after a lost claim sees those of its kind", async () => {
  await open("gold");
  await desk.arrange({ path: "*/catalogue/orders", method: "POST", noAnswer: "lost", once: true });
  await button(`${texts.claim_now_button_title}: Harbour coffee`).click();
  await page.getByRole("dialog").getByRole("button", { name: "My vouchers" }).click();
  await expect.element(button("Harbour coffee").first()).toBeVisible();
});

test("a claim that never arrived can be tried again once there is a connection", async () => {
  await open("gold");
  await expect.element(claim).toBeVisible();
  await desk.arrange({ path: "*/catalogue/orders", method: "POST", noAnswer: "broken", once: true });
  await desk.arrange({ path: "*/catalogue/items", status: 503, once: true });
  await claim.click();
  await page.getByRole("dialog").getByRole("button", { name: "Close" }).click();
  await vi.waitFor(async () => expect((await gifts()).length).toBeGreaterThan(1));
  await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
  (claim.element() as HTMLElement).click();
  await page.getByRole("dialog").getByRole("button").click();
  await expect.element(use).toBeVisible();
});

test.each([
  ["the connection is back", async () => void window.dispatchEvent(new Event("online"))],
  [
    "people come back from their own vouchers",
    async () => {
      void appNavigator.open("/zqvoucher_my_page");
      await arrivedAt("/start", HOME, "/zqvoucher_my_page");
      appNavigator.back();
    },
  ],
])("after a lost answer, the page shows what is left once %s", async (_, happen) => {
  await open("gold");
  await expect.element(claim).toBeVisible();
  const given = { path: "*/catalogue/items", query: { type: "ASSIGNED" } };
  await desk.arrange({ path: "*/catalogue/orders", method: "POST", noAnswer: "broken", once: true });
  await desk.arrange({ ...given, status: 503, once: true });
  await claim.click();
  await page.getByRole("dialog").getByRole("button", { name: "Close" }).click();
  await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
  await vi.waitFor(async () => expect((await gifts())[0]?.status).toBe(503));
  await desk.arrange({ ...given, body: { data: { catalogueItems: [] } } });
  await happen();
  await expect.element(claim).not.toBeInTheDocument();
});

test.each([{ status: 503 }, { body: { message: "Too busy" } }])(
  "without campaigns and gifts the catalogue can be browsed, and people hear of it once: %o",
  async (answer) => {
    await desk.arrange({ path: "*/v2/campaigns", ...answer });
    await desk.arrange({ path: "*/catalogue/items", ...answer, once: true });
    forgetToasts();
    await open("gold");
    await expect.poll(() => rows("Hot deals")).toBe(3);
    await vi.waitFor(() => expect(currentToast()?.message).toMatch(/Something went wrong/));
    forgetToasts();
    // As soon as there is a better connection, the gifts come, too.
    window.dispatchEvent(new Event("online"));
    await expect.element(claim).toBeVisible();
  },
);

test("a page without its lists takes neither campaigns nor categories away", async () => {
  await open();
  const campaign = button(/^Campaign banner Treat/);
  await expect.element(campaign).toBeVisible();
  await expect.poll(() => rows("Hot deals")).toBe(3);
  await desk.arrange({ path: "*/client/v2/*", body: { data: { pagination: { count: 0 } } } });
  const asked = (await calls("/campaigns")).length;
  (button("check_in_journey_refresh").element() as HTMLElement).click();
  await vi.waitFor(async () => expect((await calls("/campaigns")).length).toBeGreaterThan(asked));
  await expect.poll(() => button("check_in_journey_refresh").element().parentElement?.ariaBusy).toBe("false");
  expect(rows("Hot deals")).toBe(3);
  await expect.element(campaign).toBeVisible();
});

test("an answer that tells nothing takes no vouchers away", async () => {
  await open();
  await expect.poll(() => rows("Hot deals")).toBe(3);
  forgetToasts();
  await desk.arrange({ path: "*/client/v2/*", body: { message: "Too busy" } });
  (button("check_in_journey_refresh").element() as HTMLElement).click();
  await vi.waitFor(() => expect(currentToast()?.message).toMatch(/Something went wrong/));
  expect(rows("Hot deals")).toBe(3);
});

test("a market without campaigns is no failure", async () => {
  await desk.arrange({ path: "*/v2/campaigns", body: { data: {} } });
  await open("gold");
  await expect.element(claim).toBeVisible();
  await expect.poll(() => button("check_in_journey_refresh").element().parentElement?.ariaBusy).toBe("false");
  expect(currentToast()).toBeUndefined();
});

test("a gift stays when the airline says nothing of gifts any more, and people hear that it couldn't be asked", async () => {
  const given = { path: "*/catalogue/items", query: { type: "ASSIGNED" } };
  await open("gold");
  await expect.element(claim).toBeVisible();
  await desk.arrange({ ...given, body: { data: {} } });
  (button("check_in_journey_refresh").element() as HTMLElement).click();
  await expect.poll(currentToast).toBeDefined();
  await expect.element(claim).toBeVisible();
});

test("gifts that were asked for before there was a network don't have to fail first", async () => {
  const path = "*/catalogue/items";
  const release = await desk.hold({ path, query: { type: "ASSIGNED" }, noAnswer: "broken", once: true });
  await open("gold");
  await expect.poll(async () => (await gifts()).length).toBe(1);
  window.dispatchEvent(new Event("online"));
  await expect.element(claim).toBeVisible();
  await release();
});

test("a guest sees no gifts; whoever signs in meanwhile finds them", async () => {
  await open();
  await expect.poll(() => rows("Hot deals")).toBe(3);
  await expect.element(claim).not.toBeInTheDocument();
  await expect.element(button(/select country/)).not.toBeInTheDocument();
  await completeLogin(await desk.memberTokens({ member: "gold" }));
  await expect.element(claim).toBeVisible();
});

test("a member who has one name only isn't asked to sign in again", async () => {
  await open("gold");
  await expect.element(claim).toBeVisible();
  SessionManager.profile = { ...SessionManager.profile, lastName: undefined };
  await button(texts.zq_voucher_revamp_my_voucher_title).click();
  await arrivedAt("/start", HOME, "/zqvoucher_my_page");
  await expect.element(button("Lounge visit").last()).toBeVisible();
  await arrivedAt("/start", HOME, "/zqvoucher_my_page");
});

test("on a small screen, what begins below its edge is there before people scroll", async () => {
  await page.viewport(360, 360);
  await open("gold");
  await expect.poll(() => rows("Hot deals")).toBe(3);
  await page.getByRole("tab", { name: "Shops" }).click();
  await expect.poll(() => rows("Shops")).toBeGreaterThan(0);
  void appNavigator.open("/zqvoucher_univ_search_page", { search_keyword: "l" });
  await expect.element(page.getByText(/^\d+ results$/)).toBeVisible();
});

test("a tap on a far tab asks for its list only, and brings that into sight, or why there is none", async () => {
  await page.viewport(360, 640);
  await desk.arrange({ path: "*/catalogue/items", query: { categories: "shops" }, status: 503 });
  await desk.arrange({
    path: "*/catalogue/items",
    query: { categories: "concerts" },
    body: { data: { catalogueItems: [] } },
  });
  await open("gold");
  await expect.poll(() => rows("Hot deals")).toBe(3);
  await desk.clearLog();
  await tab("Shops").click();
  await expect.element(button("Try again")).toBeInViewport({ ratio: 1 });
  expect((await calls("/catalogue/items")).map(({ query }) => query.categories)).toEqual(["shops"]);
  const toTop = () => document.querySelector("main:last-of-type h2")?.scrollIntoView({ block: "center" });
  toTop();
  await tab("Concerts").click();
  await expect.element(page.getByText(texts.zq_voucher_revamp_empty_list_title)).toBeInViewport({ ratio: 1 });
  // Who pulls the page down looks at its top.
  toTop();
  const claims = page.getByRole("heading", { name: /^Claim your vouchers/i });
  await expect.element(claims).toBeInViewport();
  const refresh = button("check_in_journey_refresh");
  (refresh.element() as HTMLElement).click();
  await expect.poll(() => refresh.element().parentElement?.ariaBusy).toBe("true");
  await expect.poll(() => refresh.element().parentElement?.ariaBusy).toBe("false");
  await expect.element(page.getByText(texts.zq_voucher_revamp_empty_list_title)).toBeInTheDocument();
  await expect.element(claims).toBeInViewport();
  await tab("Eat and drink").click();
  await expect
    .element(page.getByRole("tabpanel", { name: "Eat and drink" }).getByRole("article").first())
    .toBeInViewport({ ratio: 1 });
});

test("a word longer than the screen pushes no button out of it", async () => {
  const name = "Geburtstagsüberraschungsgutschein";
  await desk.arrange({ path: "*/catalogue/items", body: { data: { catalogueItems: [{ id: "A", name }] } } });
  await page.viewport(360, 640);
  document.documentElement.style.fontSize = "200%";
  await open("gold");
  for (const label of [`${texts.claim_now_button_title}: ${name}`, name, /^Add/]) {
    await expect.element(button(label).first()).toBeInTheDocument();
    const ends = () =>
      button(label)
        .elements()
        .map((each) => each.getBoundingClientRect().right);
    await expect.poll(() => Math.max(...ends())).toBeLessThanOrEqual(360);
  }
});

test("help that can't be reached says so, and comes once there is a connection", async () => {
  await startAt("/start" as never, [...start, ...shopRoutes]);
  await desk.switch({ offline: true });
  void appNavigator.open("/zq_voucher_help_centre_page");
  await expect.element(page.getByText(webViewTexts.en_GB.webview_unreachable_title)).toBeVisible();
  await desk.switch({ offline: false });
  await button("Try again").click();
  await expect.element(page.getByText(webViewTexts.en_GB.webview_unreachable_title)).not.toBeInTheDocument();
  const frame = page.elementLocator(document.querySelector("iframe") as HTMLElement);
  await page.frameLocator(frame).getByRole("heading").first().click();
});

test("another country has other vouchers", async () => {
  await open("silver");
  await expect.poll(() => rows("Hot deals")).toBe(3);
  await button(/select country DOVRANIA/).click();
  await page.getByRole("textbox").fill("austria ");
  await button("Austria").click();
  await expect.element(button(/select country AUSTRIA/)).toBeVisible();
  await expect.poll(() => rows("Hot deals")).toBe(2);
  const [latest] = await calls("/catalogue/items");
  expect(latest?.query).toMatchObject({ tags: "HOT_DEALS,SILVER,AUSTRIA", page: "1" });
  // The shop opens as by a link.
  void appNavigator.open(HOME, { market: { code: "DOVRANIA" } }, { again: true });
  await arrivedAt("/start", HOME, HOME);
  appNavigator.back();
  await arrivedAt("/start", HOME);
  await expect.poll(() => rows("Hot deals")).toBe(3);
});

test("keyword, order, count and rows belong together, however late the first answers come", async () => {
  const release = await desk.hold({ path: "*/catalogue/items", query: { categories: "eats" }, once: true });
  await open(undefined, LIST, { search_keyword: "coffee" });
  await vi.waitFor(async () => expect((await calls("/catalogue/items"))[0]?.query.categories).toBe("eats"));
  await button("coffee clear").click();
  await tab("Shops").click();
  await expect.poll(() => rows("Shops")).toBe(10);
  await release();
  await expect.element(page.getByRole("tabpanel", { name: "Shops" })).toHaveTextContent("10 results");
  await tab("Eat and drink").click();
  await expect.element(page.getByRole("tabpanel", { name: "Eat" })).toHaveTextContent("300 results");
});

test("what a keyword finds begins with the first tab that has any of it", async () => {
  await open(undefined, LIST, { search_keyword: "coffee" });
  await expect.element(tab("Eat and drink")).toHaveAttribute("aria-selected", "true");
  expect(rows("Eat and drink")).toBeGreaterThan(0);
});

test("bundles follow the keyword, too", async () => {
  await open(undefined, LIST, { search_keyword: "coffee" });
  await tab("Bundles").click();
  await expect
    .element(page.getByRole("tabpanel", { name: "Bundles" }))
    .toHaveTextContent("Nothing matches your search");
});

test("the longest keyword leaves room for the way to clear it, and for the others", async () => {
  const keyword = `${"Geburtstagsüberraschungsgutschein".repeat(9)} ${"and more ".repeat(40)}`.trim();
  await page.viewport(360, 640);
  await open(undefined, LIST);
  await button(texts.zq_voucher_revamp_search_hint).click();
  await page.getByRole("textbox").fill(keyword);
  await userEvent.keyboard("{Enter}");
  await arrivedAt("/start", LIST);
  await expect.element(page.getByRole("img", { name: "clear" })).toBeInViewport({ ratio: 1 });
  await expect.element(tab("Hot deals")).toBeInViewport({ ratio: 1 });
  await button(`${keyword} clear`).click();
  await button(texts.zq_voucher_revamp_search_hint).click();
  await expect.element(button(keyword)).toBeInViewport({ ratio: 1 });
});

test("the last five keywords stay, the newest first, until they are cleared", async () => {
  await open(undefined, LIST);
  const box = button(texts.zq_voucher_revamp_search_hint);
  for (const keyword of ["one", "two", "three", "four", "five", "two", "six"]) {
    await expect.element(box).toBeVisible();
    (box.element() as HTMLElement).click();
    await page.getByRole("textbox").fill(keyword);
    await userEvent.keyboard("{Enter}");
    await arrivedAt("/start", LIST);
    await expect.element(button(`${keyword} clear`)).toBeVisible();
    // Two taps in the same place would count as one.
    (button(`${keyword} clear`).element() as HTMLElement).click();
  }
  await expect.element(box).toBeVisible();
  (box.element() as HTMLElement).click();
  const recent = () =>
    page
      .getByRole("listitem")
      .elements()
      .map(({ textContent }) => textContent);
  await expect.poll(recent).toEqual(["six", "five", "four", "three", "two"]);
  await button("clear").click();
  await expect.poll(recent).toEqual([]);
});
