import { afterEach, beforeAll, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { memberTokens } from "#/core/http/member_tokens";
import { completeLogin } from "#/member/session/complete_login";
import { logout } from "#/member/session/logout";
import { pointsBalance, tierCode } from "#/member/session/profile_readers";
import { SessionManager } from "#/member/session/session_manager";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, button, emptyPages, startAt } from "#/toolkit/testing";
import { currentToast } from "#/toolkit/toaster";
import { setLocale, setTranslations } from "#/toolkit/translations";
import { hostedPage } from "#/web/view/testing";
import { webViewRoutes } from "#/web/view/web_view_routes";
import { desk } from "#standin/core/desk_client";
import texts from "#standin/loyalty/point_services.en_GB.json";
import ownTexts from "./point_payment_built_in_texts";
import pointPayments from "./point_payments_step";
import { pointsRoutes } from "./points_routes";
import { settlePointPayments } from "./tell_payments";
import { leavePaymentPage } from "./testing";

const SERVICES = "/points_services";
const CONFIRMATION = "/points_services_confirmation_order";
const HISTORY = "/points_services_history";

const label = {
  tierPurchase: texts.point_services_tier_purchase,
  buyPeloraPoints: texts.point_services_buy_pelora_points,
  giftPeloraPoints: texts.point_services_gift_pelora_points,
  extendPoints: texts.point_services_extend_pelora_points,
  transferPoints: texts.point_services_pelora_transfer_points,
};

const pay = button(texts.point_services_button);
const dialog = page.getByRole("dialog");
const slider = page.getByRole("slider");
const terms = page.getByRole("checkbox");
const total = page.getByRole("status").filter({ hasText: "GBP" });
const ERROR = "Oops! Something went wrong";
const toasted = (text: string) => vi.waitFor(() => expect(currentToast()?.message).toBe(text));

async function openAs(member: string): Promise<void> {
  await startAt("/member", [...emptyPages("/member"), ...pointsRoutes, ...webViewRoutes]);
  await completeLogin(await desk.memberTokens({ member }));
  void appNavigator.open(SERVICES);
  await arrivedAt("/member", SERVICES);
}

async function choose(service: keyof typeof label): Promise<void> {
  await page.getByRole("button", { name: texts.point_services_select_your_point_services }).click();
  await page.getByRole("dialog").getByRole("button", { name: label[service], exact: true }).click();
  await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
}

/** Fills in an order to buy so many thousand points from 10,000 on. */
async function fillIn(thousands: number): Promise<void> {
  await choose("buyPeloraPoints");
  const products = page.getByRole("button", {
    name: texts.point_services_buy_pelora_points_drop_down_empty_title,
  });
  await products.click();
  await page.getByRole("dialog").getByRole("listitem").nth(1).getByRole("button").click();
  await expect.element(products).toHaveFocus();
  await userEvent.keyboard("{Tab}");
  for (let count = 0; count < thousands; count++) await userEvent.keyboard("{ArrowRight}");
  await terms.click();
}

async function letPay(how: string): Promise<void> {
  await pay.click();
  await arrivedAt("/member", SERVICES, "/webview");
  await (await hostedPage()).getByRole("button", { name: how, exact: true }).click();
}

/** Leaves the payment page. A payment that a test leaves open would end in the next one. */
async function leavePayment(): Promise<void> {
  await arrivedAt("/member", SERVICES, "/webview");
  appNavigator.close();
  await arrivedAt("/member", SERVICES, CONFIRMATION);
}

const calls = async (path: string) => (await desk.log()).filter((call) => call.path.endsWith(path));
/** The confirmations of this test, without those of an earlier one, whose airline is gone. */
const confirmed = async () =>
  (await calls("/confirmation")).filter(({ status }) => status !== 404).map(({ body }) => body);

beforeAll(() => setTranslations("app", { en_GB: texts }));
afterEach(leavePaymentPage);

test("a member buys points by slider and keyboard, and finds them and the order", async () => {
  const sent = vi.spyOn(window, "fetch");
  await openAs("gold");
  const before = Number(pointsBalance(SessionManager.profile));
  await fillIn(2);
  await expect.element(slider).toHaveAttribute("aria-valuetext", "12,000");
  await expect.element(total).toHaveTextContent("GBP 360.00");
  await letPay("Pay");
  await arrivedAt("/member", SERVICES, CONFIRMATION);
  await expect.element(page.getByText("GBP 360.00")).toBeVisible();
  const bodies = sent.mock.calls.map(([, options]) => String(options?.body));
  expect(bodies).toContainEqual(expect.stringContaining('"quantity":12000.0,'));
  await vi.waitFor(() => expect(Number(pointsBalance(SessionManager.profile))).toBe(before + 12_000));
  await button("point service history").click();
  await arrivedAt("/member", SERVICES, CONFIRMATION, HISTORY);
  const newest = page.getByRole("article").first();
  await expect.element(newest).toHaveTextContent(/Completed.*GBP 360\.00/);
  appNavigator.closeUntil(SERVICES);
  await arrivedAt("/member", SERVICES);
  await expect.element(slider).not.toBeInTheDocument();
  await expect.element(terms).not.toBeChecked();
});

test.each([
  ["Cancel", texts.point_services_confirmation_order_error_header],
  ["The card is refused for good", texts.point_services_confirmation_order_error_header],
  ["The countdown ends", ownTexts.en_GB.point_services_payment_missing_header],
  ["The page itself fails", ownTexts.en_GB.point_services_payment_missing_header],
])("after %j people read %j, and the form stays", async (how, text) => {
  await openAs("gold");
  await fillIn(1);
  await letPay(how);
  await arrivedAt("/member", SERVICES, CONFIRMATION);
  await expect.element(page.getByText(text)).toBeVisible();
  await button(texts.point_services_confirmation_order_done_button).click();
  await arrivedAt("/member", SERVICES);
  expect(await confirmed()).toEqual([expect.objectContaining({ orderStatus: "cancelled" })]);
  await expect.element(total).toHaveTextContent("GBP 330.00");
  await expect.element(pay).toBeEnabled();
});

test("who leaves the payment page after paying is thanked, and gets the points", async () => {
  await openAs("gold");
  const before = Number(pointsBalance(SessionManager.profile));
  await fillIn(1);
  await payInSilence();
  await arrivedAt("/member", SERVICES, CONFIRMATION);
  const [confirmation] = await confirmed();
  expect(confirmation).toMatchObject({ orderStatus: "cancelled" });
  expect(confirmation).not.toHaveProperty("mopId");
  await expect
    .element(page.getByText(texts.point_services_confirmation_order_successful_header))
    .toBeVisible();
  await vi.waitFor(() => expect(Number(pointsBalance(SessionManager.profile))).toBe(before + 11_000));
});

test("people without an e-mail address read no half a sentence, and a new way to pay by its name", async () => {
  await openAs("gold");
  const { perEmailAddress: _, ...profile } = SessionManager.profile;
  SessionManager.profile = profile;
  void appNavigator.open(CONFIRMATION, { status: "success", data: { paymentMethod: "WALLET" } });
  await arrivedAt("/member", SERVICES, CONFIRMATION);
  await expect.element(page.getByText(ownTexts.en_GB.point_services_order_complete)).toBeVisible();
  await expect.element(page.getByText("WALLET", { exact: true })).toBeVisible();
});

/** Pays and closes the payment page by its cross. */
async function payInSilence(): Promise<void> {
  await letPay("Pay, and tell the app nothing");
  await vi.waitFor(async () => expect(await calls("/paid")).toHaveLength(1));
  appNavigator.close();
}

/** Waits of these lengths, in milliseconds, are over at once. Answers which there were. */
function skipWaits(...lengths: readonly number[]): number[] {
  const { setTimeout } = window;
  const waits: number[] = [];
  vi.spyOn(window, "setTimeout").mockImplementation(((run: () => void, wait = 0, ...more: unknown[]) => {
    const isSkipped = lengths.includes(wait);
    if (isSkipped) waits.push(wait);
    return setTimeout(run, isSkipped ? 0 : wait, ...more);
  }) as typeof window.setTimeout);
  return waits;
}

test("who has paid isn't asked to pay again when the airline can't be reached any more", async () => {
  await openAs("gold");
  await fillIn(1);
  await desk.arrange({ path: "*/confirmation", noAnswer: "broken" });
  const waits = skipWaits(2000, 5000);
  await letPay("Pay");
  await expect.element(dialog).toHaveTextContent(ownTexts.en_GB.point_services_paid_unconfirmed);
  expect(waits.slice(0, 2)).toEqual([2000, 5000]);
  await dialog.getByRole("button", { name: texts.point_service_history }).click();
  await arrivedAt("/member", SERVICES, HISTORY);
  await expect
    .element(page.getByRole("article").first())
    .toHaveTextContent(texts.point_service_history_pending);
  appNavigator.back();
  await arrivedAt("/member", SERVICES);
  await expect.element(slider).not.toBeInTheDocument();
  await expect.element(pay).toBeDisabled();
  await desk.arrange({ path: "*/confirmation" });
  await button("point service history").click();
  await expect
    .element(page.getByRole("article").first())
    .toHaveTextContent(texts.point_service_history_completed);
});

test.each([
  ["lost", "while they pay"],
  ["lost", "before the airline has heard of it"],
  ["ended by the airline", "while they pay"],
  ["ended by the airline", "before the airline has heard of it"],
])("what has been paid is confirmed when a member is back whose session was %s %s", async (end, moment) => {
  pointPayments.run();
  await openAs("gold");
  const before = Number(pointsBalance(SessionManager.profile));
  await fillIn(1);
  await pay.click();
  await arrivedAt("/member", SERVICES, "/webview");
  const loseSession = async () => {
    if (end === "lost") {
      await desk.arrange({ path: "*/accessToken", noAnswer: "lost", once: true });
      await memberTokens.refresh().catch(() => {});
    } else await desk.arrange({ path: "*/accessToken", status: 400, once: true });
    await memberTokens.refresh().catch(() => {});
    await logout();
  };
  if (moment === "while they pay") await loseSession();
  else await desk.arrange({ path: "*/confirmation", noAnswer: "broken" });
  skipWaits(2000, 5000);
  await (await hostedPage()).getByRole("button", { name: "Pay", exact: true }).click();
  await expect.element(dialog).toHaveTextContent(ownTexts.en_GB.point_services_paid_unconfirmed);
  await dialog.getByRole("button", { name: "Close" }).click();
  if (moment !== "while they pay") await loseSession();
  await desk.arrange({ path: "*/confirmation" });
  await desk.clearLog();
  if (end !== "lost") {
    await completeLogin(await desk.memberTokens({ member: "silver" }));
    await settlePointPayments();
    expect(await confirmed()).toEqual([]);
  }
  await completeLogin(await desk.memberTokens({ member: "gold" }));
  await vi.waitFor(() => expect(Number(pointsBalance(SessionManager.profile))).toBe(before + 11_000));
  expect((await confirmed())[0]).toMatchObject({ orderStatus: "completed" });
  await desk.clearLog();
  await settlePointPayments();
  expect(await confirmed()).toEqual([]);
});

test("what has been paid is confirmed once people come back to the app", async () => {
  pointPayments.run();
  await openAs("gold");
  const before = Number(pointsBalance(SessionManager.profile));
  await fillIn(1);
  await pay.click();
  await arrivedAt("/member", SERVICES, "/webview");
  await desk.arrange({ path: "*/confirmation", noAnswer: "broken" });
  skipWaits(2000, 5000);
  await (await hostedPage()).getByRole("button", { name: "Pay", exact: true }).click();
  await expect.element(dialog).toHaveTextContent(ownTexts.en_GB.point_services_paid_unconfirmed);
  await dialog.getByRole("button", { name: "Close" }).click();
  await desk.arrange({ path: "*/confirmation" });
  document.dispatchEvent(new Event("visibilitychange"));
  await vi.waitFor(() => expect(Number(pointsBalance(SessionManager.profile))).toBe(before + 11_000));
});

test("while the airline takes its time, people read that their payment has arrived, and the points follow", async () => {
  await openAs("gold");
  const before = Number(pointsBalance(SessionManager.profile));
  await fillIn(1);
  const release = await desk.hold({ path: "*/confirmation" });
  await pay.click();
  await arrivedAt("/member", SERVICES, "/webview");
  skipWaits(10_000);
  await (await hostedPage()).getByRole("button", { name: "Pay", exact: true }).click();
  await expect.element(dialog).toHaveTextContent(ownTexts.en_GB.point_services_paid_unconfirmed);
  await dialog.getByRole("button", { name: "Close" }).click();
  await release();
  await vi.waitFor(() => expect(Number(pointsBalance(SessionManager.profile))).toBe(before + 11_000));
});

test("a confirmation that the airline refuses isn't sent again", async () => {
  await openAs("gold");
  await fillIn(1);
  const body = { errors: [{ code: "400020" }] };
  await desk.arrange({ path: "*/confirmation", status: 400, body });
  await letPay("Pay");
  await expect.element(dialog).toHaveTextContent(ownTexts.en_GB.point_services_paid_unconfirmed);
  expect(await confirmed()).toHaveLength(1);
});

test("a confirmation that is heard at the second try counts as any other", async () => {
  await openAs("gold");
  await fillIn(1);
  await desk.arrange({ path: "*/confirmation", status: 503, once: true });
  skipWaits(2000, 5000);
  await letPay("Pay");
  await arrivedAt("/member", SERVICES, CONFIRMATION);
  expect(await confirmed()).toHaveLength(2);
});

test("impatient people get one order and one payment page", async () => {
  await openAs("gold");
  await fillIn(1);
  const release = await desk.hold({ path: "*/order" });
  const element = pay.element() as HTMLElement;
  for (let taps = 0; taps < 3; taps++) element.click();
  appNavigator.back();
  await vi.waitFor(async () => expect(await calls("/order")).toHaveLength(1));
  appNavigator.back();
  await release();
  await leavePayment();
  expect(await calls("/order")).toHaveLength(1);
});

test("an order whose answer gets lost costs nothing, and the next one is paid once", async () => {
  await openAs("gold");
  const before = Number(pointsBalance(SessionManager.profile));
  await fillIn(1);
  await desk.arrange({ path: "*/order", noAnswer: "lost", once: true });
  await pay.click();
  await toasted("No internet");
  await letPay("Pay");
  await arrivedAt("/member", SERVICES, CONFIRMATION);
  await vi.waitFor(() => expect(Number(pointsBalance(SessionManager.profile))).toBe(before + 11_000));
  expect(await calls("/paid")).toHaveLength(1);
});

test("who has been led to another page meanwhile isn't taken to the payment", async () => {
  await openAs("gold");
  await fillIn(1);
  const release = await desk.hold({ path: "*/order" });
  (pay.element() as HTMLElement).click();
  await appNavigator.fetchAhead(HISTORY);
  void appNavigator.open(HISTORY);
  await arrivedAt("/member", SERVICES, HISTORY);
  await release();
  await vi.waitFor(async () => expect((await calls("/order"))[0]?.status).toBe(200));
  await expect.element(page.getByRole("article").first()).toBeVisible();
  await arrivedAt("/member", SERVICES, HISTORY);
});

const order = {
  authCode: "A",
  invoiceNumber: "I",
  orderId: "O",
  ppId: "P",
  paymentUrl: "http://pay.talvora.localhost/booking/O/payment",
};

test.each([
  ["nothing", undefined],
  ["no payment code", { ...order, ppId: null }],
  ["no authorisation", { ...order, authCode: "" }],
  ["no payment page", { ...order, paymentUrl: undefined }],
  ["a stranger's payment page", { ...order, paymentUrl: "https://pay.talvora.example.com/" }],
])("nobody pays for an order with %s", async (_, data) => {
  await openAs("gold");
  await fillIn(1);
  await desk.arrange({ path: "*/order", body: { data } });
  await pay.click();
  await toasted(ERROR);
  await arrivedAt("/member", SERVICES);
  expect(await confirmed()).toEqual([]);
  await expect.element(pay).toBeEnabled();
});

test("a gift goes to another member's number only", async () => {
  await openAs("gold");
  await choose("giftPeloraPoints");
  const number = page.getByRole("textbox", { name: texts.point_services_gift_points_text_input_hint });
  await terms.click();
  for (const [typed, error] of [
    ["", texts.point_services_gift_alert_input_invalid_id],
    ["80037712", texts.point_services_gift_alert_input_invalid_id],
    ["800214776", texts.point_services_gift_alert_input_self_id],
  ] as const) {
    await number.fill(typed);
    await pay.click();
    await expect.element(page.getByText(error)).toBeVisible();
  }
  expect(await calls("/order")).toEqual([]);
  await number.fill("80-99 99 99 99 9");
  await pay.click();
  await toasted(texts.point_services_gift_pelora_points_toast_invalid_pelora_id);
  await expect.element(number).toHaveValue("8099999999");
  await number.fill("800377120");
  await letPay("Pay");
  await arrivedAt("/member", SERVICES, CONFIRMATION);
  appNavigator.back();
  await arrivedAt("/member", SERVICES);
  await expect.element(number).toHaveValue("");
  await expect.element(slider).toBeVisible();
  expect(await calls("/gift-points")).toHaveLength(1);
});

test("a catalogue that fails is tried again in its place, while another service can be used", async () => {
  await openAs("gold");
  await expect.element(slider).toBeVisible();
  await desk.arrange({ path: "*/extend-points", status: 500, once: true });
  await desk.arrange({ path: "*/buy-points", body: { data: { items: [] } }, once: true });
  await choose("extendPoints");
  await expect.element(page.getByRole("alert").filter({ hasText: ERROR }).first()).toBeVisible();
  await choose("giftPeloraPoints");
  await expect.element(slider).toBeVisible();
  await choose("extendPoints");
  await button("Try again").click();
  await expect.element(slider).toBeVisible();
  await choose("buyPeloraPoints");
  await button("Try again").click();
  await expect.element(button(texts.point_services_buy_pelora_points_drop_down_empty_title)).toBeVisible();
});

test("a service that people have left fails in silence", async () => {
  await openAs("gold");
  await desk.arrange({ path: "*/extend-points", status: 500, delay: 3000, once: true });
  await choose("extendPoints");
  await choose("giftPeloraPoints");
  const failed = async () => expect((await calls("/extend-points"))[0]?.status).toBe(500);
  await vi.waitFor(failed);
  await expect.element(slider).toBeVisible();
  expect(currentToast()).toBeUndefined();
});

test("what was entered for a service stays while people look at another, and a typed number isn't lost without a question", async () => {
  await openAs("gold");
  await fillIn(1);
  await choose("giftPeloraPoints");
  await expect.element(slider).not.toHaveAttribute("aria-valuetext", "11,000");
  const number = page.getByRole("textbox", { name: texts.point_services_gift_points_text_input_hint });
  await number.fill("800600011");
  await choose("buyPeloraPoints");
  appNavigator.back();
  await button("alert_negative").click();
  await expect.element(slider).toHaveAttribute("aria-valuetext", "11,000");
  await expect.element(terms).toBeChecked();
  await choose("giftPeloraPoints");
  await number.fill("");
  appNavigator.back();
  await arrivedAt("/member");
});

test("points that somebody gives to a nominee are theirs no longer", async () => {
  await openAs("gold");
  const before = Number(pointsBalance(SessionManager.profile));
  await choose("transferPoints");
  await terms.click();
  const reason = page.getByText(/^Still missing: /);
  await expect.element(reason).toHaveTextContent("add_nominee_form_header");
  await button(texts.point_services_pelora_transfer_drop_down_hint).click();
  await page.getByRole("dialog").getByRole("button", { name: "Clémence Vidal" }).click();
  await expect.element(reason).not.toBeInTheDocument();
  await letPay("Pay");
  await arrivedAt("/member", SERVICES, CONFIRMATION);
  await vi.waitFor(() => expect(Number(pointsBalance(SessionManager.profile))).toBe(before - 1000));
});

test("who isn't admitted reads so and can't pay", async () => {
  await openAs("no-tier");
  await choose("extendPoints");
  await expect.element(page.getByText(texts.point_services_extend_points_alert)).toBeVisible();
  await terms.click();
  await expect.element(pay).toBeDisabled();
});

test("bought tier points bring another tier together with those carried forward, and its offer follows", async () => {
  await openAs("gold");
  await expect.element(slider).toBeVisible();
  (slider.element() as HTMLElement).focus();
  await userEvent.keyboard("{End}{ArrowLeft}{ArrowLeft}{ArrowLeft}{ArrowLeft}");
  await expect.element(slider).toHaveAttribute("aria-valuetext", "25");
  await terms.click();
  await letPay("Pay");
  await arrivedAt("/member", SERVICES, CONFIRMATION);
  await vi.waitFor(() => expect(tierCode(SessionManager.profile)).toBe("PLAT"));
  const { expireDateOnCard, upgradeTargetDate } = SessionManager.profile;
  expect(Number(expireDateOnCard)).toBeGreaterThan(Number(upgradeTargetDate));
  await vi.waitFor(async () =>
    expect((await calls("/buy-tier-points")).map(({ query }) => query)).toEqual([
      { tier: "PLAT" },
      { tier: "GOLD" },
    ]),
  );
});

test("an amount typed in French is the one that is ordered", async () => {
  setLocale("fr_FR");
  await openAs("gold");
  await fillIn(1);
  await button("11\u202f000").click();
  const field = page.getByRole("dialog").getByRole("textbox");
  await userEvent.keyboard("24000");
  await expect.element(field).toHaveValue("24\u202f000");
  await userEvent.keyboard("0");
  await expect.element(field).toHaveValue("24\u202f000");
  await userEvent.keyboard("{Backspace}");
  await expect.element(button("continue")).toBeDisabled();
  await userEvent.keyboard("{Control>}a{/Control}{Backspace}");
  await expect.element(field).toHaveValue("0");
  await userEvent.keyboard("24000{Enter}");
  await expect.element(slider).toHaveAttribute("aria-valuetext", "24\u202f000");
  await pay.click();
  await vi.waitFor(async () => expect((await calls("/order"))[0]?.body).toMatchObject({ quantity: 24_000 }));
  await leavePayment();
});

test("the history has all orders, whatever their status", async () => {
  await openAs("cases");
  await button("point service history").click();
  const cards = page.getByRole("article");
  await expect.poll(() => cards.elements().length).toBeGreaterThan(0);
  await vi.waitFor(() => {
    cards.elements().at(-1)?.scrollIntoView();
    expect(cards.elements()).toHaveLength(70);
  });
  const tokens = (await calls("/transactions")).map(({ query }) => query.paginationToken);
  expect(new Set(tokens).size).toBe(3);
  expect(tokens.at(-1)).toBe("");
});

test("an empty token ends the history, and so does having none", async () => {
  await openAs("blue");
  await desk.arrange({
    path: "*/transactions",
    body: { data: { items: [{ id: "1", status: "Completed", date: "soon" }], paginationToken: "" } },
    once: true,
  });
  await button("point service history").click();
  await expect.element(page.getByRole("article")).not.toHaveTextContent("Completed");
  appNavigator.back();
  await arrivedAt("/member", SERVICES);
  await button("point service history").click();
  await expect.element(page.getByText(texts.point_service_history_empty)).toBeVisible();
  expect(await calls("/transactions")).toHaveLength(2);
});

test("nobody else sees a member's orders and forms", async () => {
  await openAs("gold");
  void appNavigator.open(CONFIRMATION, { status: "success", data: { invoiceNumber: "INV-1" }, sku: "" });
  await arrivedAt("/member", SERVICES, CONFIRMATION);
  void appNavigator.open(HISTORY);
  await arrivedAt("/member", SERVICES, CONFIRMATION, HISTORY);
  await logout();
  await arrivedAt("/member");
});
