import { beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import analyticsStep from "#/analytics/analytics_step";
import { linkRouter } from "#/core/link_target";
import {
  getEarlierActiveVouchers,
  getEarlierPastVouchers,
  redeemVoucher,
} from "#/loyalty/vouchers/calls/earlier_voucher_calls";
import outcomes from "#/loyalty/vouchers/open_outcome_built_in_texts";
import { completeLogin } from "#/member/session/complete_login";
import { logout } from "#/member/session/logout";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, button, emptyPages, startAt } from "#/toolkit/testing";
import { currentToast, forgetToasts } from "#/toolkit/toaster";
import { setTranslations } from "#/toolkit/translations";
import { trackedEvents } from "#standin/analytics/event_log_client";
import { desk } from "#standin/core/desk_client";
import alerts from "#standin/design/alerts.en_GB.json";
import texts from "#standin/vouchers/earlier_shop.en_GB.json";
import { earlierShopRoutes } from "./earlier_shop_routes";

const HOME = "/zqvoucher";
const DETAIL = "/zqvoucher_detail_page";
const WALLET = "/zqvoucher_my_old_page";

const start = emptyPages("/start");
const dialog = page.getByRole("dialog");
const tab = (name: string) => page.getByRole("tab", { name, exact: true });
const toasted = (text: string | RegExp) => vi.waitFor(() => expect(currentToast()?.message).toMatch(text));
const sent = async (end: string) =>
  (await desk.log()).filter(({ path, method }) => method === "POST" && path.endsWith(end));

beforeEach(async () => {
  setTranslations("app", { en_GB: { ...alerts, ...texts } });
  // The pages open first, so that no page of the test before hears of the sign-in.
  await startAt("/start" as never, [...start, ...earlierShopRoutes]);
  await completeLogin(await desk.memberTokens({ member: "gold" }));
  forgetToasts();
});

test("a category that fails is left out, the others show", async () => {
  await desk.arrange({ path: "*/client/catalogue/items", query: { category: "eats" }, status: 503 });
  void appNavigator.open(HOME);
  await arrivedAt("/start", HOME);
  await expect.element(page.getByRole("heading", { name: "Shops" })).toBeVisible();
  await expect.element(page.getByRole("heading", { name: "Hot deals" })).toBeVisible();
  await expect.element(page.getByRole("heading", { name: "Eat and drink" })).not.toBeInTheDocument();
  expect(currentToast()).toBeUndefined();
});

test("when no category comes, people read so and can try again", async () => {
  for (let category = 0; category < 5; category++)
    await desk.arrange({ path: "*/client/catalogue/items", status: 503, once: true });
  void appNavigator.open(HOME);
  await arrivedAt("/start", HOME);
  await page.getByRole("button", { name: "Try again" }).click();
  await expect.element(page.getByRole("heading", { name: "Shops" })).toBeVisible();
});

test("after a new look at a voucher, cart and order still speak of the same points", async () => {
  void appNavigator.open(DETAIL, { sku: "SHOP-1" });
  await arrivedAt("/start", DETAIL);
  await button(texts.zq_voucher_redeem_label).click();
  await dialog.getByRole("button", { name: "update" }).click();
  await dialog.getByRole("button", { name: "update" }).click();
  appNavigator.back();
  await expect.element(dialog).not.toBeInTheDocument();
  await button("check_in_journey_refresh")
    .element()
    .dispatchEvent(new MouseEvent("click", { bubbles: true }));
  await button(texts.zq_voucher_redeem_label).click();
  await expect.element(dialog).toHaveTextContent("7,500 pts");
  await dialog.getByRole("button", { name: texts.zq_voucher_review_label }).click();
  await button(texts.zq_voucher_confirm_label).click();
  await arrivedAt("/start", DETAIL, "/zqvoucher_cart_success_old_page");
  const order = { sku: "SHOP-1", quantity: 3, price: { value: 7500, currency: "PTS" } };
  expect((await sent("/orders")).map(({ body }) => body)).toEqual([{ data: { orders: [order] } }]);
});

test("whoever comes back from the cart reads what the voucher costs by now", async () => {
  void appNavigator.open(DETAIL, { sku: "SHOP-1" });
  await button(texts.zq_voucher_redeem_label).click();
  await dialog.getByRole("button", { name: texts.zq_voucher_review_label }).click();
  await arrivedAt("/start", DETAIL, "/zqvoucher_cart_old_page");
  const catalogueItem = { sku: "SHOP-1", price: { value: "3000", fullDisplay: "3,000 pts" } };
  await desk.arrange({ path: "*/client/catalogue/items/SHOP-1", body: { data: { catalogueItem } } });
  appNavigator.back();
  await expect.element(page.getByText("3,000 pts")).toBeVisible();
});

test("the voucher of a booking is added once; else people read why not", async () => {
  void appNavigator.open(WALLET);
  await arrivedAt("/start", WALLET);
  const add = async (reference: string, name: string) => {
    forgetToasts();
    await button(texts.zq_voucher_add_voucher_title).click();
    await dialog.getByRole("textbox").first().fill(reference);
    await dialog.getByRole("textbox").last().fill(name);
    await dialog.getByRole("button", { name: texts.zq_voucher_add_label, exact: true }).click();
  };
  await add("GU5E8T", "Marlow");
  await toasted(texts.zq_voucher_add_voucher_successful_title);
  await expect.element(button("Harbour cruise")).toBeVisible();
  await add("GU5E8T", "Marlow");
  await toasted(/added already/);
  await add("K4TR7M", "Ashworth");
  await toasted("error_try_again");
});

test.each([
  ["can be read", false],
  ["can't be read until the next try", true],
])("a voucher that was added without an answer stands in the list, which %s", async (_, isUnreadable) => {
  void appNavigator.open(WALLET);
  await arrivedAt("/start", WALLET);
  await expect.element(button("Lounge visit").first()).toBeVisible();
  const add = async (last: () => Promise<unknown> = async () => {}) => {
    await button(texts.zq_voucher_add_voucher_title).click();
    await dialog.getByRole("textbox").first().fill("GU5E8T");
    await dialog.getByRole("textbox").last().fill("Marlow");
    await last();
    await dialog.getByRole("button", { name: texts.zq_voucher_add_label, exact: true }).click();
  };
  await desk.arrange({ path: "*/client/vouchers", method: "POST", noAnswer: "lost", once: true });
  if (isUnreadable) {
    await add(() => desk.arrange({ path: "*/client/vouchers/active", status: 503 }));
    await toasted(/We don't know/);
    await desk.arrange({ path: "*/client/vouchers/active" });
    forgetToasts();
  }
  await add();
  await toasted(texts.zq_voucher_add_voucher_successful_title);
  await expect.element(button("Harbour cruise")).toBeVisible();
  expect(await sent("/client/vouchers")).toHaveLength(1);
});

test("an order since isn't taken for the voucher of a booking that never came", async () => {
  const add = async () => {
    forgetToasts();
    await button(texts.zq_voucher_add_voucher_title).click();
    await dialog.getByRole("textbox").first().fill("GU5E8T");
    await dialog.getByRole("textbox").last().fill("Marlow");
    await dialog.getByRole("button", { name: texts.zq_voucher_add_label, exact: true }).click();
  };
  void appNavigator.open(WALLET);
  await arrivedAt("/start", WALLET);
  await desk.arrange({ path: "*/client/vouchers", method: "POST", status: 503, once: true });
  await add();
  await toasted(/We don't know/);
  void appNavigator.replace(DETAIL, { sku: "SHOP-1" });
  await button(texts.zq_voucher_redeem_label).click();
  await dialog.getByRole("button", { name: texts.zq_voucher_review_label }).click();
  await button(texts.zq_voucher_confirm_label).click();
  await button(texts.zq_voucher_view_my_voucher_label).click();
  // An ordered voucher doesn't hide how the next try has ended, either.
  await desk.arrange({ path: "*/client/vouchers", method: "POST", noAnswer: "lost", once: true });
  await add();
  await toasted(texts.zq_voucher_add_voucher_successful_title);
  expect(await sent("/client/vouchers")).toHaveLength(2);
});

const redeem = async (category: string, name: string) => {
  await tab(category).click();
  await button(name).click();
  await button(texts.zq_voucher_use_now_label).click();
  await dialog.getByRole("button").last().click();
};

test.each([
  ["", false],
  [", also when the answer gets lost", true],
])("a redeemed voucher shows its codes%s", async (_, isLost) => {
  void appNavigator.open(WALLET);
  await arrivedAt("/start", WALLET);
  if (isLost) await desk.arrange({ path: "*/redemption", noAnswer: "lost", once: true });
  await redeem("Shops", "Gift card");
  await arrivedAt("/start", WALLET, "/zqvoucher_redeem_page");
  await expect.element(page.getByText("4711")).toBeVisible();
});

test.each([
  ["a lost answer", { noAnswer: "lost" } as const],
  ["an answer that says nothing", { status: 200, body: { successMessage: "Later" } }],
])(
  "after %s, nobody redeems twice: people read that nobody knows, and the next try finds the codes",
  async (_, answer) => {
    void appNavigator.open(WALLET);
    await arrivedAt("/start", WALLET);
    await desk.arrange({ path: "*/redemption", ...answer, once: true });
    await desk.arrange({ path: "*/client/vouchers/past", status: 503 });
    await redeem("Shops", "Bookshop");
    await expect.element(dialog).toHaveTextContent("We don't know how it ended");
    await dialog.getByRole("button", { name: "Close" }).click();
    await desk.arrange({ path: "*/client/vouchers/past" });
    // The past vouchers are read, as the wallet does by itself.
    await getEarlierPastVouchers();
    await button(texts.zq_voucher_use_now_label).click();
    await dialog.getByRole("button").last().click();
    await arrivedAt("/start", WALLET, "/zqvoucher_redeem_page");
  },
);

test("of a voucher that was used on another phone, people find the code", async () => {
  void appNavigator.open(WALLET);
  await arrivedAt("/start", WALLET);
  await tab("Shops").click();
  await button("Gift card").click();
  await arrivedAt("/start", WALLET, DETAIL);
  const { dataObj } = await getEarlierActiveVouchers(undefined);
  const card = dataObj.find(({ programName }) => programName === "Gift card");
  await redeemVoucher(card?.voucherCode ?? "", undefined);
  await button(texts.zq_voucher_use_now_label).click();
  await dialog.getByRole("button").last().click();
  await expect.element(dialog).toHaveTextContent(outcomes.en_GB.voucher_used_before_title);
  await dialog.getByRole("button", { name: outcomes.en_GB.voucher_outcome_open_wallet }).click();
  await arrivedAt("/start", WALLET);
  await expect.element(button("Gift card")).toBeVisible();
});

test("a voucher tells no day that can't be read, nor half a sentence about it", async () => {
  const days = { expiryDate: "at Easter", campaignEndDate: "soon", redeemedDate: "lately" };
  void appNavigator.open("/zqvoucher_redeem_page", { past_voucher: { voucherCode: "4711", ...days } });
  await arrivedAt("/start", "/zqvoucher_redeem_page");
  await expect.element(page.getByText("4711")).toBeVisible();
  expect(page.getByText(/until|Used on|ends/i).elements()).toEqual([]);
});

test("the airline learns which link of a voucher people have followed", async () => {
  await analyticsStep.run();
  linkRouter.open = vi.fn();
  const link = '<p>See <a href="https://www.talvora.com/terms">all terms</a></p>';
  const voucher = { programName: "Bakery", voucherCode: "1", findOutMore: "https://www.talvora.com/bakery" };
  void appNavigator.open(DETAIL, { active_voucher: { ...voucher, howToRedeem: link, termsAndCond: link } });
  await arrivedAt("/start", DETAIL);
  await button(texts.zq_voucher_find_out_more_label).click();
  for (const title of [texts.zq_voucher_how_to_use_label, texts.zq_voucher_term_condition_label]) {
    await button(title).click();
    await page.getByRole("link", { name: "all terms" }).last().click();
  }
  const names = ["In-app Web View", "Expand How To Use Section", "Expand Terms And Condition Section"];
  await expect
    .poll(async () =>
      (await trackedEvents()).flatMap(({ element = "" }) => (names.includes(element) ? [element] : [])),
    )
    .toEqual([...names].reverse());
  expect(linkRouter.open).toHaveBeenCalledTimes(3);
});

test("nobody else sees a member's codes", async () => {
  void appNavigator.open(WALLET);
  await arrivedAt("/start", WALLET);
  await tab("Shops").click();
  await button("Gift card").click();
  await arrivedAt("/start", WALLET, DETAIL);
  void appNavigator.open("/zqvoucher_redeem_page", { past_voucher: { voucherCode: "4711" } });
  await arrivedAt("/start", WALLET, DETAIL, "/zqvoucher_redeem_page");
  await logout();
  await arrivedAt("/start");
});
