import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { emptyPhone, fillPhone } from "#/core/store/full_phone_example";
import { completeLogin } from "#/member/session/complete_login";
import { logout } from "#/member/session/logout";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, button, emptyPages, startAt } from "#/toolkit/testing";
import { setTranslations } from "#/toolkit/translations";
import { endHostedPage, latePayments } from "#/travel/payments/late_payments_example";
import fullPhoneTexts from "#/travel/payments/unnoted_payment_built_in_texts";
import type { ArrangedAnswer } from "#standin/core/arranged_answers";
import { desk } from "#standin/core/desk_client";
import texts from "#standin/loyalty/point_services.en_GB.json";
import { createPayableOrder } from "./calls/pay_order";
import { PointPayments } from "./calls/point_payments";
import { fetchPointsTransactions } from "./calls/point_service_calls";
import ownTexts from "./point_payment_built_in_texts";
import { pointsRoutes } from "./points_routes";
import type { PointPayment } from "./records/point_payment";
import { settlePointPayments } from "./tell_payments";
import { leavePaymentPage } from "./testing";

const SERVICES = "/points_services";

const pay = button(texts.point_services_button);
const dialog = page.getByRole("dialog");
const terms = page.getByRole("checkbox");

/** Where the payment pages that people have been on would take their money. */
let addresses: string[] = [];
const paymentPage = {
  name: "/webview",
  load: async () => ({
    default: () => null,
    provide: (_: unknown, args: object) => void addresses.push("url" in args ? String(args.url) : ""),
  }),
};

beforeEach(async () => {
  setTranslations("app", { en_GB: texts });
  addresses = [];
  await startAt("/member", [...emptyPages("/member", "/login"), ...pointsRoutes, paymentPage]);
  await completeLogin(await desk.memberTokens({ member: "gold" }));
});
afterEach(async () => {
  emptyPhone();
  await leavePaymentPage();
});

/** Lets the money of a payment arrive, whatever the app hears of it. */
const moneyArrives = (address = addresses.at(-1) ?? "") =>
  fetch(address.replace(/payment$/, "paid?by=Pay"), {
    method: "POST",
    mode: "no-cors",
    credentials: "include",
  });

/** Lets time pass: the next start, the network's return, or one of the pauses is over. */
const timePasses = settlePointPayments;

/**
 * Waits until people see a text, and closes it. A tap right after another one, in its place, counts as the second half of that.
 */
async function read(text: string): Promise<void> {
  const message = page.getByText(text);
  await expect.element(message.last()).toBeVisible();
  await vi.waitFor(
    () => {
      const [close] = page
        .getByRole("button", { name: /^(Close|Done)$/ })
        .elements()
        .reverse();
      if (message.elements().length) (close as HTMLElement | undefined)?.click();
      expect(message.elements()).toEqual([]);
    },
    { interval: 300 },
  );
}

async function openServices(): Promise<void> {
  void appNavigator.open(SERVICES);
  await arrivedAt("/member", SERVICES);
  await expect.element(page.getByRole("slider")).toBeVisible();
}

async function tapPay(): Promise<void> {
  await expect.element(terms).toBeVisible();
  if (!(terms.element() as HTMLInputElement).checked) await terms.click();
  await pay.click();
}

const onPaymentPage = () => arrivedAt("/member", SERVICES, "/webview");

/** The newest orders at the airline. */
async function orders(): Promise<readonly (string | undefined)[]> {
  const { data } = await fetchPointsTransactions("");
  return data.items.filter(({ id = "" }) => id > "PO-100070").map(({ status }) => status);
}

/** An order of the gold member, as the form has it at first. */
const orderOfGold = () =>
  createPayableOrder(
    "buy-tier-points",
    { code: "TIER-GOLD", quantity: 5, sku: "SKU-TIER-GOLD" },
    new AbortController().signal,
  );

const missing = ownTexts.en_GB.point_services_payment_missing_header;
const unknown = ownTexts.en_GB.point_services_payment_unknown;
const thanks = texts.point_services_confirmation_order_successful_header;
const arrived = ownTexts.en_GB.point_services_payment_arrived;

test.each(latePayments)(
  "a payment page closes $end, the money arrives $arrival, and people want $wish",
  async ({ end, arrival, wish }) => {
    const isEarly = arrival === "before that";
    if (end === "by the app's end") {
      const order = await orderOfGold();
      await new PointPayments().begin(order);
      addresses.push(order.paymentUrl);
      if (isEarly) await moneyArrives();
      await timePasses();
      if (isEarly) await read(arrived);
      await openServices();
    } else {
      await openServices();
      await tapPay();
      await onPaymentPage();
      if (isEarly) await moneyArrives();
      const isLost = end !== "by hand";
      if (isLost) await desk.arrange({ path: "*/confirmation", noAnswer: "lost", once: true });
      appNavigator.close();
      await read(isLost ? unknown : isEarly ? thanks : missing);
      if (isLost && isEarly) {
        await timePasses();
        await read(arrived);
      }
    }
    if (arrival === "before they do anything") await moneyArrives();

    if (wish === "nothing more") {
      if (arrival === "while they are asked") await moneyArrives();
      await timePasses();
      if (!isEarly && arrival !== "never") await read(arrived);
    } else {
      await expect.element(page.getByRole("slider")).toBeVisible();
      if (wish === "something else") {
        (page.getByRole("slider").element() as HTMLElement).focus();
        await userEvent.keyboard("{ArrowRight}");
      }
      await tapPay();
      if (arrival === "before they do anything" && wish === "something else") {
        await expect.element(dialog).toBeVisible();
        await timePasses();
        await new Promise((goOn) => setTimeout(goOn, 300));
        // People aren't told a second time beside the dialog.
        expect(dialog.elements()).toHaveLength(1);
      }
      if (arrival === "before they do anything")
        await read(wish === "something else" ? ownTexts.en_GB.point_services_earlier_payment : thanks);
      else if (!isEarly) {
        await expect.element(dialog).toHaveTextContent(ownTexts.en_GB.point_services_payment_awaited);
        if (arrival === "never") await button(ownTexts.en_GB.point_services_pay_again).click();
        else {
          await moneyArrives();
          await timePasses();
          await read(arrived);
          await expect.element(dialog).not.toBeInTheDocument();
        }
      }
      // Whoever wants to pay for more, having read all that, can.
      if (isEarly || arrival === "never") await onPaymentPage();
    }
    const isPayingAgain = appNavigator.currentRouteName === "/webview";
    expect(await orders()).toHaveLength(isPayingAgain ? 2 : 1);
    expect((await orders()).filter((status) => status === "completed")).toHaveLength(
      arrival === "never" ? 0 : 1,
    );
    // No news of the payment comes up a second time.
    await timePasses();
    expect(dialog.elements()).toEqual([]);
    if (!isPayingAgain) return;
    await moneyArrives();
    appNavigator.close();
    await read(thanks);
  },
);

test('whoever taps "Pay" while the airline answers slowly, just as the news comes, reads it once', async () => {
  await openServices();
  await tapPay();
  await onPaymentPage();
  appNavigator.close();
  await read(missing);
  await moneyArrives();
  await desk.arrange({ path: "*/confirmation", delay: 1500, once: true });
  const news = timePasses();
  await tapPay();
  await news;
  const told = () => [...page.getByText(thanks).elements(), ...page.getByText(arrived).elements()];
  await expect.poll(told).toHaveLength(1);
  await new Promise((goOn) => setTimeout(goOn, 500));
  expect(told()).toHaveLength(1);
  await read(told()[0]?.textContent ?? "");
  await timePasses();
  expect([dialog.elements(), appNavigator.currentRouteName]).toEqual([[], SERVICES]);
  expect(await orders()).toHaveLength(1);
});

test("on a phone too full to note a payment, people read so once before they pay, and can free up some room first", async () => {
  vi.spyOn(window, "reportError").mockImplementation(() => {});
  await openServices();
  fillPhone();
  await tapPay();
  await read(fullPhoneTexts.en_GB.payment_unnoted);
  expect(appNavigator.currentRouteName).toBe(SERVICES);
  await tapPay();
  await button(fullPhoneTexts.en_GB.payment_unnoted_yes).click();
  await onPaymentPage();
  appNavigator.close({ status: false, mopId: null, error: null, errorCode: null });
  await read(texts.point_services_confirmation_order_error_header);
  await tapPay();
  await onPaymentPage();
});

test.each<[string, Omit<ArrangedAnswer, "path">]>([
  ["refuses to cancel it", { status: 403 }],
  ["fails", { status: 503 }],
  ["says nothing of it", { body: { data: {} } }],
  ["puts people off", { body: { message: "Later" } }],
  ["can't be reached", { noAnswer: "broken" }],
])("nobody is locked out by a payment page that was closed, when the airline %s", async (_, answer) => {
  await desk.arrange({ path: "*/confirmation", ...answer });
  await openServices();
  for (const isFirst of [true, false]) {
    await tapPay();
    if (!isFirst) await button(ownTexts.en_GB.point_services_pay_again).click();
    await onPaymentPage();
    appNavigator.close();
    await read(JSON.stringify(answer).includes("data") ? missing : unknown);
  }
});

test.each(["/login", "/webview"] as const)(
  "news of a payment that comes above %s isn't lost when that closes by itself, and is read once",
  async (route) => {
    const order = await orderOfGold();
    await new PointPayments().begin(order);
    await moneyArrives(order.paymentUrl);
    void appNavigator.open(route, {} as never);
    await arrivedAt("/member", route);
    await timePasses();
    const news = page.getByText(arrived);
    await expect.element(news).toBeVisible();
    endHostedPage(route);
    await arrivedAt("/member");
    await expect.element(news).not.toBeInTheDocument();
    await expect.element(news).toBeVisible();
    // The app may end before people have answered.
    expect(await new PointPayments().takeNews()).toHaveLength(1);
    // People's session may end before that, too.
    await logout();
    await read(arrived);
    await completeLogin(await desk.memberTokens({ member: "gold" }));
    await timePasses();
    expect(dialog.elements()).toEqual([]);
    expect(await new PointPayments().takeNews()).toEqual([]);
  },
);

test("whoever has looked at their orders meanwhile doesn't come back to a page that still awaits the money", async () => {
  await openServices();
  await tapPay();
  await onPaymentPage();
  appNavigator.close();
  await expect.element(page.getByText(missing)).toBeVisible();
  await moneyArrives();
  void appNavigator.open("/points_services_history");
  await expect.element(page.getByText(texts.point_service_history_completed).first()).toBeVisible();
  appNavigator.close();
  await expect.element(page.getByText(thanks)).toBeVisible();
});

test("whoever is signed out just as the money arrives reads so after the next sign-in", async () => {
  await openServices();
  await tapPay();
  await onPaymentPage();
  appNavigator.close();
  await expect.element(page.getByText(missing)).toBeVisible();
  await moneyArrives();
  await timePasses();
  await logout();
  await arrivedAt("/member");
  await completeLogin(await desk.memberTokens({ member: "gold" }));
  await timePasses();
  await read(arrived);
});

test("what has been paid outlives a sign-out and the app, for its member alone", async () => {
  const order = await orderOfGold();
  const thisRun = new PointPayments();
  const payment = (await thisRun.begin(order)) as PointPayment;
  await logout();
  await moneyArrives(order.paymentUrl);
  await thisRun.noteClosed(payment, { status: true, mopId: "CARD", error: null, errorCode: null });
  await desk.clearLog();
  const told = async () => (await desk.log()).filter(({ path }) => path.endsWith("/confirmation"));
  await completeLogin(await desk.memberTokens({ member: "silver" }));
  expect(await new PointPayments().settle()).toBe(false);
  expect(await new PointPayments().findEarlier()).toBeUndefined();
  expect(await told()).toEqual([]);
  await logout();
  await completeLogin(await desk.memberTokens({ member: "gold" }));
  const nextRun = new PointPayments();
  expect(await nextRun.settle()).toBe(false);
  expect(await told()).toMatchObject([{ body: { orderStatus: "completed", mopId: "CARD" } }]);
  expect(await new PointPayments().takeNews()).toMatchObject([{ orderId: order.orderId }]);
});

test("a payment that never arrives is asked about once more after a week, and then forgotten", async () => {
  await new PointPayments().begin(await orderOfGold());
  expect(await new PointPayments().settle()).toBe(true);
  const now = Date.now() + 8 * 86_400_000;
  vi.spyOn(Date, "now").mockReturnValue(now);
  expect(await new PointPayments().settle()).toBe(false);
});
