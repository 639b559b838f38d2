import { beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { onWalletChange } from "#/loyalty/vouchers/wallet_changes";
import { walletRoutes } from "#/loyalty/wallet/wallet_routes";
import { completeLogin } from "#/member/session/complete_login";
import { logout } from "#/member/session/logout";
import * as memberCheck from "#/member/session/member_check";
import { appNavigator } from "#/toolkit/navigator";
import { RootOverlay } from "#/toolkit/root_overlay";
import { StackView } from "#/toolkit/stack_view";
import { arrivedAt, button, emptyPages, startAt } from "#/toolkit/testing";
import { currentToast } from "#/toolkit/toaster";
import { setTranslations } from "#/toolkit/translations";
import { desk } from "#standin/core/desk_client";
import texts from "#standin/vouchers/orders_and_wallet.en_GB.json";
import { orderRoutes } from "./order_routes";
import { VoucherAddToCartCtrl } from "./sheet/voucher_add_to_cart_ctrl";

const DETAILS = "/zqvoucher_details_page";
const CART = "/zqvoucher_cart_page";
const SUCCESS = "/zqvoucher_cart_success_page";

vi.mock("#/member/session/member_check", { spy: true });

const start = emptyPages("/start", "/zqvoucher_new");
const confirm = button(texts.zq_voucher_revamp_confirm_label);
const orders = async () => (await desk.log()).filter((call) => call.path.endsWith("/catalogue/orders"));

async function openCart(id: string, points = 100, ...below: string[]): Promise<void> {
  const voucher = {
    id,
    name: "A voucher",
    price: { value: String(points), currency: "PTS", fullDisplay: `${points} pts` },
    tags: [],
    categories: [id === "SHOP-1" ? "shops" : "testers"],
  };
  void appNavigator.open(CART, { voucher, quantity: 1, total_price: points });
  await arrivedAt("/start", ...below, CART);
  await expect.element(confirm).toBeVisible();
}

/** What the code of the page of thanks waits for. */
let thanks: Promise<void>;
const ordering = orderRoutes.map((route) =>
  route.name === SUCCESS ? { ...route, load: () => thanks.then(route.load) } : route,
);

beforeEach(async () => {
  await desk.switch({ failingVouchers: true });
  setTranslations("app", { en_GB: texts });
  vi.spyOn(memberCheck, "openMemberCheck").mockResolvedValue(true);
  thanks = Promise.resolve();
  await startAt(
    "/start",
    [...start, ...ordering, ...walletRoutes],
    <>
      <StackView />
      <RootOverlay />
    </>,
  );
  await completeLogin(await desk.memberTokens({ member: "gold" }));
});

test("the chosen option is ordered in the chosen quantity, at the price shown", async () => {
  const item = { id: "HOTEL-1", name: "Night in a hotel", tags: [], categories: [] };
  void appNavigator.open(DETAILS, { voucher: item });
  await arrivedAt("/start", DETAILS);
  await page.getByRole("radio", { name: /Deluxe/ }).click();
  await expect.element(page.getByText("With a view of the lake")).toBeVisible();
  await button(texts.zq_voucher_revamp_redeem_label).click();
  const sheet = page.getByRole("dialog");
  await sheet.getByRole("button", { name: "update" }).click();
  await expect.element(sheet).toHaveTextContent("25,000 pts");
  await sheet.getByRole("button", { name: texts.zq_voucher_revamp_proceed_title }).click();
  await arrivedAt("/start", DETAILS, CART);
  await confirm.click();
  await arrivedAt("/start", DETAILS, SUCCESS);
  const line = { id: "HOTEL-1-D", quantity: 2, price: { value: 25_000, currency: "PTS" } };
  expect((await orders()).map(({ body }) => body)).toEqual([{ data: { orders: [line] } }]);
});

test("nobody orders a voucher before its options are known", async () => {
  const release = await desk.hold({ path: "*/catalogue/items/HOTEL-1" });
  void appNavigator.open(DETAILS, { voucher: { id: "HOTEL-1", tags: [], categories: [] } });
  await arrivedAt("/start", DETAILS);
  const redeem = button(texts.zq_voucher_revamp_redeem_label);
  expect(redeem.elements()).toEqual([]);
  await release();
  await expect.element(redeem).toBeVisible();
});

test.each([
  [0, 1],
  [undefined, 1],
  [2, 2],
])("with a limit of %s, people can order %i at most, and never less than one", (quantityLimit, most) => {
  const cart = new VoucherAddToCartCtrl({ item: { quantityLimit, tags: [], categories: [] } }, () => {});
  const quantityAfter = (by: 1 | -1) => {
    for (let taps = 0; taps < 3; taps++) cart.changeQuantity(by);
    return cart.quantity;
  };
  expect([quantityAfter(1), quantityAfter(-1)]).toEqual([most, 1]);
});

test.each(["9000", "9000.00", "9,000"])("a voucher for %s points isn't ordered for nothing", (value) => {
  const item = { price: { value, fullDisplay: "9,000 pts" }, tags: [], categories: [] };
  expect(new VoucherAddToCartCtrl({ item }, () => {}).totalPoints).toBe(9000);
});

test("one costs in the cart what its page has told, whatever the list before said", () => {
  const price = (points: string) => ({ value: points, fullDisplay: `${points} pts` });
  const item = { price: price("2500"), tags: [], categories: [] };
  const cart = new VoucherAddToCartCtrl({ item, programme: { price: price("3000") } }, () => {});
  expect([cart.totalPoints, cart.ordered.price?.fullDisplay]).toEqual([3000, "3000 pts"]);
});

test("whoever comes back from the cart reads what the voucher costs by now", async () => {
  void appNavigator.open(DETAILS, { voucher: { id: "SHOP-1", tags: [], categories: [] } });
  await expect.element(page.getByText("2,500 pts")).toBeVisible();
  await openCart("SHOP-1", 2500, DETAILS);
  const catalogueItem = { id: "SHOP-1", price: { value: "3000", fullDisplay: "3,000 pts" } };
  await desk.arrange({ path: "*/catalogue/items/SHOP-1", body: { data: { catalogueItem } } });
  appNavigator.back();
  await expect.element(page.getByText("3,000 pts")).toBeVisible();
});

test("a voucher that comes without data can be asked for again", async () => {
  const path = "*/catalogue/items/SHOP-1";
  await desk.arrange({ path, body: { message: "The service is busy" }, once: true });
  void appNavigator.open(DETAILS, { voucher: { id: "SHOP-1", tags: [], categories: [] } });
  await expect.element(button("Try again")).toBeVisible();
  await expect.element(page.getByRole("heading", { level: 1 })).not.toBeEmptyDOMElement();
  await button("Try again").click();
  await expect.element(page.getByText("2,500 pts")).toBeVisible();
});

test("who signs in on a voucher's page is told what it costs a member", async () => {
  await logout();
  const item = { id: "HOTEL-1", name: "Night in a hotel", tags: [], categories: [] };
  void appNavigator.open(DETAILS, { voucher: item });
  await arrivedAt("/start", DETAILS);
  await expect.element(button(texts.zq_voucher_revamp_log_in_redeem_label)).toBeVisible();
  await completeLogin(await desk.memberTokens({ member: "gold" }));
  await vi.waitFor(async () => {
    const [newest] = (await desk.log()).filter((call) => call.path.endsWith("/catalogue/items/HOTEL-1"));
    expect(newest?.query).toEqual({ tags: "GOLD" });
  });
});

test("terms that are still on their way are shown once they have come", async () => {
  const release = await desk.hold({ path: "*/catalogue/items/SHOP-1" });
  await openCart("SHOP-1", 2500);
  const opening = vi.spyOn(appNavigator, "open").mockResolvedValue(undefined);
  await button("Terms & Conditions").click();
  await release();
  const data = expect.stringContaining("One voucher for each visit");
  await vi.waitFor(() =>
    expect(opening.mock.lastCall).toEqual(["/general_text", expect.objectContaining({ data })]),
  );
});

test("terms that couldn't be read aren't empty: the next tap asks for them again", async () => {
  const path = "*/catalogue/items/SHOP-1";
  await desk.arrange({ path, body: { message: "Later" } });
  await openCart("SHOP-1", 2500);
  await button("Terms & Conditions").click();
  await vi.waitFor(() => expect(currentToast()?.message).toMatch(/went wrong/));
  await arrivedAt("/start", CART);
  await desk.arrange({ path });
  const opening = vi.spyOn(appNavigator, "open").mockResolvedValue(undefined);
  await button("Terms & Conditions").click();
  const data = expect.stringContaining("One voucher for each visit");
  await vi.waitFor(() =>
    expect(opening.mock.lastCall).toEqual(["/general_text", expect.objectContaining({ data })]),
  );
});

test("however often people tap and press back, there is one order", async () => {
  await openCart("SHOP-1", 2500);
  const release = await desk.hold({ path: "*/catalogue/orders", method: "POST" });
  const element = confirm.element() as HTMLElement;
  for (let taps = 0; taps < 3; taps++) element.click();
  await vi.waitFor(async () => expect(await orders()).toHaveLength(1));
  appNavigator.back();
  await release();
  await arrivedAt("/start", SUCCESS);
  expect(await orders()).toHaveLength(1);
});

test.each([
  ["REFUSED-5011", texts.zq_voucher_revamp_error_message_5011],
  ["UNKNOWN", texts.zq_voucher_revamp_error_message_general],
])("%s is refused with a reason, and the cart can be used again", async (id, reason) => {
  await openCart(id);
  await confirm.click();
  await vi.waitFor(() => expect(currentToast()?.message).toBe(reason));
  await expect.element(confirm).toBeVisible();
});

test("whoever has gone to another page meanwhile reads the thanks on the way back", async () => {
  await openCart("SHOP-1", 2500);
  const release = await desk.hold({ path: "*/catalogue/orders", method: "POST" });
  const isOrdered = new Promise((answer) => onWalletChange(answer));
  await confirm.click();
  await vi.waitFor(async () => expect(await orders()).toHaveLength(1));
  void appNavigator.open("/zqvoucher_my_page");
  await arrivedAt("/start", CART, "/zqvoucher_my_page");
  await release();
  await isOrdered;
  appNavigator.back();
  await arrivedAt("/start", SUCCESS);
});

test("nobody orders twice while the thanks are on their way", async () => {
  let bringThanks = () => {};
  thanks = new Promise((answer) => {
    bringThanks = answer;
  });
  await openCart("SHOP-1", 2500);
  const isOrdered = new Promise((answer) => onWalletChange(answer));
  await confirm.click();
  await isOrdered;
  await new Promise(requestAnimationFrame);
  expect(confirm.elements()).toEqual([]);
  bringThanks();
  await arrivedAt("/start", SUCCESS);
});

test("whoever has come past the shop's first page finds it after an order", async () => {
  await openCart("SHOP-1", 2500);
  await confirm.click();
  await arrivedAt("/start", SUCCESS);
  await expect.element(page.getByText("2,500", { exact: true })).toBeVisible();
  await button(texts.zq_voucher_revamp_continue_shop_label).click();
  await arrivedAt("/start", "/zqvoucher_new");
});

test("when the session ends with the order, people can answer what they are asked", async () => {
  await openCart("SHOP-1", 2500);
  await desk.switch({ memberRefresh: "refused" });
  await desk.arrange({ path: "*/catalogue/orders", method: "POST", status: 401 });
  await confirm.click();
  await page.getByRole("dialog").getByRole("button", { name: "Close" }).click();
  await expect.element(confirm).toBeVisible();
});

const ORDERS = "*/catalogue/orders";
const MEMBERSHIP = "*/membership";
const dialog = page.getByRole("dialog");
const answer = (name: string) => dialog.getByRole("button", { name }).click();

test("an order whose answer gets lost is thanked for, since the points tell, and its voucher is in sight in the wallet", async () => {
  await openCart("SILENT-1");
  await confirm.click();
  await arrivedAt("/start", SUCCESS);
  await button(texts.zq_voucher_revamp_view_my_voucher_label).click();
  await arrivedAt("/start", "/zqvoucher_my_page");
  await expect.element(button("Ordered without an answer")).toBeVisible();
  appNavigator.back();
  await arrivedAt("/start");
  await openCart("SHOP-1", 2500);
  await confirm.click();
  await arrivedAt("/start", SUCCESS);
});

test("nobody orders twice after a silence, unless they want to", async () => {
  await openCart("SHOP-1", 2500);
  await desk.arrange({ path: ORDERS, method: "POST", noAnswer: "lost", once: true });
  await desk.arrange({ path: MEMBERSHIP, method: "POST", status: 503 });
  await confirm.click();
  await expect.element(dialog).toHaveTextContent("We don't know how it ended");
  await answer("My vouchers");
  await arrivedAt("/start", "/zqvoucher_my_page");
  await expect.element(page.getByRole("tab", { name: "Shops" })).toHaveAttribute("aria-selected", "true");
  appNavigator.back();
  await arrivedAt("/start");
  await openCart("SHOP-1", 2500);
  await confirm.click();
  await expect.element(dialog).toHaveTextContent("We don't know how it ended");
  await answer("Close");
  await desk.arrange({ path: MEMBERSHIP, method: "POST" });
  await confirm.click();
  await expect.element(dialog).toHaveTextContent("Your last order has come through");
  await answer("Close");
  expect(await orders()).toHaveLength(1);
  await confirm.click();
  await arrivedAt("/start", SUCCESS);
  expect(await orders()).toHaveLength(2);
});

test("an order that never got there is sent by the next try", async () => {
  await openCart("SHOP-1", 2500);
  await desk.arrange({ path: ORDERS, method: "POST", noAnswer: "broken", once: true });
  await confirm.click();
  await answer("Close");
  await arrivedAt("/start");
  await openCart("SHOP-1", 2500);
  await confirm.click();
  await arrivedAt("/start", SUCCESS);
});

test.each([
  ["a gateway that has waited in vain", undefined],
  ["a server without a code of its own", { error: { message: "Endpoint request timed out" } }],
])("after the answer of %s, nobody knows whether there is an order", async (_, body) => {
  await desk.arrange({ path: "*/catalogue/orders", method: "POST", status: 504, body });
  await openCart("SHOP-1", 2500);
  await confirm.click();
  await expect.element(page.getByRole("dialog")).toHaveTextContent("We don't know how it ended");
});
