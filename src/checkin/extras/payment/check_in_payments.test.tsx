import { afterEach, beforeAll, beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { extrasRoutes } from "#/checkin/extras/extras_routes";
import { CheckInFlowStep } from "#/checkin/flow/check_in_flow_steps";
import { flowRoutes } from "#/checkin/flow/flow_routes";
import {
  addServices,
  cancelCheckIn,
  deleteUnpaidItems,
  getUnpaidItems,
  retrieveJourneys,
} from "#/checkin/service/journey_calls";
import { createCheckInPayment } from "#/checkin/service/payment_calls";
import { emptyPhone, fillPhone } from "#/core/store/full_phone_example";
import { appNavigator } from "#/toolkit/navigator";
import { routes } from "#/toolkit/routes";
import { arrivedAt, button, emptyPages, startAt } from "#/toolkit/testing";
import { setTranslations } from "#/toolkit/translations";
import { endHostedPage, latePayments } from "#/travel/payments/late_payments_example";
import fullPhoneTexts from "#/travel/payments/unnoted_payment_built_in_texts";
import extrasTexts from "#standin/checkin/extras/extras.en_GB.json";
import { payOn } from "#standin/checkin/extras/pay_on";
import texts from "#standin/checkin/extras/payment.en_GB.json";
import { desk } from "#standin/core/desk_client";
import { CheckInPayments } from "./check_in_payments";
import ownTexts from "./payment_built_in_texts";
import { settleCheckInPayments } from "./tell_check_in_payments";

const JOURNEYS = "/check_in_journey_selection";
const FLOW = "/check_in_flow";
const PAYMENT = "/check_in_payment";
const CONFIRMATION = "/check_in_confirmation";

/** Where the payment pages that people have been on take their money. */
let addresses: string[] = [];
const plain = async () => ({ default: () => null });
const paymentPage = async () => ({
  default: () => null,
  provide: (_: unknown, args: object) => void addresses.push("url" in args ? String(args.url) : ""),
});
const others = routes({ [JOURNEYS]: plain, [CONFIRMATION]: plain, "/webview": paymentPage } as never);

beforeAll(() => setTranslations("app", { en_GB: { ...texts, ...extrasTexts } }));
beforeEach(async () => {
  addresses = [];
  await startAt("/home", [...emptyPages("/home", "/login"), ...flowRoutes, ...extrasRoutes, ...others]);
});

afterEach(emptyPhone);

const pay = button(texts.check_in_payment_continue_title);
const dialog = page.getByRole("dialog");
const moneyArrives = (address = addresses.at(-1)) => payOn(address ?? "");
/** Does what happens at the next start, when the network is back, or when one of the pauses is over. */
const timePasses = settleCheckInPayments;
const onPaymentPage = () => arrivedAt("/home", JOURNEYS, FLOW, PAYMENT, "/webview");
const confirmed = () => arrivedAt("/home", JOURNEYS, CONFIRMATION);
const paymentsMade = async () =>
  (await desk.log()).filter(({ method, path }) => method === "POST" && path.endsWith("/payments")).length;

/** Retrieves the booking. Each time, its journey is called something else. */
async function retrieve(orderLocator = "GL9F4T") {
  const [journey] = (await retrieveJourneys({ orderLocator, lastName: "Marlow" })).body.data;
  if (!journey?.id) throw new Error("There is no journey");
  return { ...journey, id: journey.id };
}

/** Somebody who is checked in, with a seat and a lounge to pay for. */
async function openExtras(reference?: string): Promise<void> {
  const journey = await retrieve(reference);
  void appNavigator.openAbove("/home", JOURNEYS, {});
  void appNavigator.open(FLOW, {
    journeyId: journey.id,
    checkInData: journey,
    steps: [CheckInFlowStep.extra_services],
  });
  await button(extrasTexts.check_in_extra_services_footer_submit).click();
}

async function openSummary(reference?: string): Promise<void> {
  await openExtras(reference);
  await arrivedAt("/home", JOURNEYS, FLOW, PAYMENT);
}

/** Waits until people see a dialog, and closes it. */
async function readDialog(title: string): Promise<void> {
  await expect.element(dialog).toHaveTextContent(title);
  await dialog.getByRole("button", { name: "Close" }).click();
  await expect.element(dialog).not.toBeInTheDocument();
}

test.each(latePayments)(
  "a payment page closes $end, the money arrives $arrival, and people want $wish",
  async ({ end, arrival, wish }) => {
    const isEarly = arrival === "before that";
    const isNewRun = end === "by the app's end";
    if (isNewRun) {
      const journey = await retrieve();
      const { ppId = "", paymentUrl = "" } = (await createCheckInPayment(journey.id, {})).data;
      const { data: unpaidItems } = await getUnpaidItems(journey.id);
      await new CheckInPayments().begin(ppId, journey.id, journey, unpaidItems);
      addresses.push(paymentUrl);
      if (isEarly) await moneyArrives();
      await timePasses();
      if (isEarly) await readDialog(ownTexts.en_GB.check_in_payment_arrived);
    } else {
      await openSummary();
      await pay.click();
      await onPaymentPage();
      if (isEarly) await moneyArrives();
      const isLost = end !== "by hand";
      if (isLost)
        for (const path of ["/check-in/payments/*/status", "*/unpaid-items"])
          await desk.arrange({ path, noAnswer: "lost", once: true });
      appNavigator.close();
      if (!isEarly || isLost)
        await expect
          .element(page.getByRole("alert"))
          .toHaveTextContent(
            isLost ? ownTexts.en_GB.check_in_payment_unknown : ownTexts.en_GB.check_in_payment_missing,
          );
      if (isEarly && isLost) await timePasses();
      if (isEarly) await confirmed();
    }
    if (arrival === "before they do anything") await moneyArrives();

    if (wish === "nothing more") {
      if (arrival === "while they are asked") await moneyArrives();
      await timePasses();
      if (isEarly || arrival === "never") expect(dialog.elements()).toEqual([]);
      else if (isNewRun) await readDialog(ownTexts.en_GB.check_in_payment_arrived);
      else await confirmed();
    } else if (wish === "something else") {
      await openSummary("GC3H8D");
      await pay.click();
      await onPaymentPage();
      if (arrival === "while they are asked") await moneyArrives(addresses[0]);
      await timePasses();
      if (!isEarly && arrival !== "never") await readDialog(ownTexts.en_GB.check_in_payment_arrived);
      await onPaymentPage();
    } else if (isEarly) {
      // There is nothing left to pay.
      await openExtras();
      await confirmed();
    } else {
      if (isNewRun && arrival !== "before they do anything") await openSummary();
      else if (isNewRun) await openExtras();
      if (appNavigator.currentRouteName === PAYMENT) await pay.click();
      if (arrival !== "before they do anything") {
        await expect.element(dialog).toHaveTextContent(ownTexts.en_GB.check_in_payment_awaited);
        if (arrival === "never") {
          await button(ownTexts.en_GB.check_in_payment_again).click();
          await onPaymentPage();
        } else {
          await moneyArrives();
          await timePasses();
        }
      }
      if (arrival !== "never") await confirmed();
    }
    const isPayingAgain = appNavigator.currentRouteName === "/webview";
    expect(await paymentsMade()).toBe(isPayingAgain ? 2 : 1);
  },
);

test.each([
  ["OK", ownTexts.en_GB.check_in_payment_arrived],
  ["REFUSED", ownTexts.en_GB.check_in_payment_refused],
] as const)(
  "news of a payment (%s) that comes while people sign in isn't lost when that page closes, and is read once",
  async (ending, text) => {
    const journey = await retrieve();
    const { ppId = "", paymentUrl = "" } = (await createCheckInPayment(journey.id, {})).data;
    await new CheckInPayments().begin(ppId, journey.id, journey, {});
    await payOn(paymentUrl, ending);
    void appNavigator.open("/login");
    await arrivedAt("/home", "/login");
    await timePasses();
    await expect.element(dialog).toHaveTextContent(text);
    endHostedPage("/login");
    await arrivedAt("/home");
    await expect.element(dialog).not.toBeInTheDocument();
    await expect.element(dialog).toHaveTextContent(text);
    // The app may end before people have answered.
    expect(await new CheckInPayments().own()).toHaveLength(1);
    // The airline is being asked once more while people answer.
    await desk.arrange({ path: "/check-in/payments/*/status", delay: 1000, once: true });
    const asked = timePasses();
    await readDialog(text);
    await asked;
    await new Promise((goOn) => setTimeout(goOn, 300));
    expect(dialog.elements()).toEqual([]);
    expect(await new CheckInPayments().own()).toEqual([]);
  },
);

test("on a phone too full to note a payment, people read so once before they pay, and can free up some room first", async () => {
  vi.spyOn(window, "reportError").mockImplementation(() => {});
  await openSummary();
  fillPhone();
  await pay.click();
  await readDialog(fullPhoneTexts.en_GB.payment_unnoted);
  expect(await new CheckInPayments().own()).toEqual([]);
  await pay.click();
  await dialog.getByRole("button", { name: fullPhoneTexts.en_GB.payment_unnoted_yes }).click();
  await onPaymentPage();
  appNavigator.close({ status: false, mopId: null, error: null, errorCode: null });
  await expect.element(page.getByRole("alert")).toHaveTextContent(texts.check_in_payment_unsuccessful);
  await pay.click();
  await onPaymentPage();
});

test("whoever has paid on another phone meanwhile goes on", async () => {
  await openSummary();
  const { paymentUrl = "" } = (await createCheckInPayment((await retrieve()).id, {})).data;
  await payOn(paymentUrl);
  await pay.click();
  await confirmed();
});

test("an airline whose bill still lists what has just been paid has nobody pay for it twice", async () => {
  await openSummary();
  const journey = await retrieve();
  const bill = await getUnpaidItems(journey.id);
  await desk.arrange({ path: "*/unpaid-items", body: bill });
  await pay.click();
  await onPaymentPage();
  await moneyArrives();
  appNavigator.close();
  await confirmed();
  await openExtras();
  await confirmed();
  const nextRun = new CheckInPayments();
  expect(await nextRun.dueOf(bill.data, journey)).toEqual({});
  // An airline may count the items of each bill from 1.
  const forOthers = JSON.parse(JSON.stringify(bill.data).replaceAll(journey.travelers[0]?.id ?? "", "OTHER"));
  expect(await nextRun.dueOf(forOthers, journey)).toEqual(forOthers);
  // The bill may have become due anew.
  vi.spyOn(Date, "now").mockReturnValue(Date.now() + 3_600_000);
  expect(await nextRun.dueOf(bill.data, journey)).toEqual(bill.data);
  await openSummary();
});

test("a card that is refused on the payment page isn't the end: people may try another one there", async () => {
  await openSummary();
  await pay.click();
  await onPaymentPage();
  await payOn(addresses.at(-1) ?? "", "REFUSED");
  await timePasses();
  expect(await new CheckInPayments().own()).toHaveLength(1);
});

test("whoever has paid by the word of the payment page doesn't read that nothing has come", async () => {
  await openSummary();
  await pay.click();
  await onPaymentPage();
  appNavigator.close({ status: true, mopId: "CARD", error: null, errorCode: null });
  await expect.element(page.getByRole("alert")).toHaveTextContent(ownTexts.en_GB.check_in_payment_unknown);
});

test("whoever cancels on the payment page can pay anew without a question", async () => {
  await openSummary();
  await pay.click();
  await onPaymentPage();
  appNavigator.close({ status: false, mopId: null, error: null, errorCode: null });
  await expect.element(page.getByRole("alert")).toHaveTextContent(texts.check_in_payment_unsuccessful);
  await pay.click();
  await onPaymentPage();
});

test("whoever pays again although the first payment may still arrive reads when both have", async () => {
  await openSummary();
  await pay.click();
  await onPaymentPage();
  appNavigator.close();
  await pay.click();
  await button(ownTexts.en_GB.check_in_payment_again).click();
  await onPaymentPage();
  await moneyArrives(addresses[0]);
  await timePasses();
  await readDialog(ownTexts.en_GB.check_in_payment_arrived_too);
  await onPaymentPage();
});

test("whoever has left both payment pages reads of the second payment, whichever it is, that it went through, too", async () => {
  await openSummary();
  await pay.click();
  await onPaymentPage();
  appNavigator.close();
  await pay.click();
  await button(ownTexts.en_GB.check_in_payment_again).click();
  await onPaymentPage();
  appNavigator.close();
  await expect.element(page.getByRole("alert")).toBeVisible();
  await moneyArrives(addresses[0]);
  await timePasses();
  await confirmed();
  await moneyArrives(addresses[1]);
  await timePasses();
  await readDialog(ownTexts.en_GB.check_in_payment_arrived_too);
});

test("whoever has added something since pays for that, and reads that the rest has been paid", async () => {
  const { id } = await retrieve();
  const { services } = (await getUnpaidItems(id)).data;
  const [item] = services?.flights[0]?.items ?? [];
  await deleteUnpaidItems(id, [item?.itemId ?? ""]);
  await openSummary();
  await pay.click();
  await onPaymentPage();
  appNavigator.close();
  await expect.element(page.getByRole("alert")).toBeVisible();
  const flightId = services?.flights[0]?.flightId;
  await addServices(id, [
    { serviceId: `LOUG:${flightId}`, travelerId: item?.traveler?.id ?? "", quantity: 1 },
  ]);
  await openSummary();
  await expect.element(page.getByText("73.00").last()).toBeVisible();
  await moneyArrives();
  await pay.click();
  await readDialog(ownTexts.en_GB.check_in_payment_arrived);
  await expect.element(page.getByText("48.00").last()).toBeVisible();
  expect(page.getByText("73.00").elements()).toEqual([]);
  await pay.click();
  await onPaymentPage();
});

test("whoever has been checked out while a payment is awaited doesn't read that it went through", async () => {
  await openSummary();
  await pay.click();
  await onPaymentPage();
  await cancelCheckIn((await retrieve()).id, []);
  // With the seats, what was to be paid for them has gone.
  await desk.arrange({ path: "*/unpaid-items", body: { data: { total: { amount: "0", currency: "GBP" } } } });
  await desk.arrange({ path: "/check-in/payments/*/status", noAnswer: "broken" });
  appNavigator.close();
  await expect.element(page.getByRole("alert")).toHaveTextContent(ownTexts.en_GB.check_in_payment_unknown);
});
