import axe from "axe-core";
import { beforeAll, beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import analyticsStep from "#/analytics/analytics_step";
import { CheckInFlowStep } from "#/checkin/flow/check_in_flow_steps";
import { flowRoutes } from "#/checkin/flow/flow_routes";
import {
  cancelCheckIn,
  getJourneyDetails,
  getUnpaidItems,
  retrieveJourneys,
} from "#/checkin/service/journey_calls";
import { memberTokens } from "#/core/http/member_tokens";
import { layoutFaults } from "#/toolkit/layout_faults";
import { appNavigator } from "#/toolkit/navigator";
import { finishQuietWork } from "#/toolkit/quiet_work";
import { routes } from "#/toolkit/routes";
import { arrivedAt, button, emptyPages, startAt } from "#/toolkit/testing";
import { currentToast } from "#/toolkit/toaster";
import { setTranslations, translate } from "#/toolkit/translations";
import type { WebViewAnswer } from "#/web/view/web_view_routes";
import { trackedEvents } from "#standin/analytics/event_log_client";
import extrasTexts from "#standin/checkin/extras/extras.en_GB.json";
import loungeTexts from "#standin/checkin/extras/lounge.en_GB.json";
import { payOn } from "#standin/checkin/extras/pay_on";
import paymentTexts from "#standin/checkin/extras/payment.en_GB.json";
import seatTexts from "#standin/checkin/extras/seats.en_GB.json";
import flowTexts from "#standin/checkin/flow/flow.en_GB.json";
import sharedTexts from "#standin/checkin/journeys/journey.en_GB.json";
import journeyTexts from "#standin/checkin/journeys/journeys.en_GB.json";
import type { ArrangedAnswer } from "#standin/core/arranged_answers";
import { desk } from "#standin/core/desk_client";
import alertTexts from "#standin/design/alerts.en_GB.json";
import { extrasRoutes } from "./extras_routes";
import ownLoungeTexts from "./lounge_built_in_texts";
import ownTexts from "./payment/payment_built_in_texts";

const JOURNEYS = "/check_in_journey_selection";
const FLOW = "/check_in_flow";
const LOUNGE = "/lounge_access";
const PAYMENT = "/check_in_payment";
const CONFIRMATION = "/check_in_confirmation";

const opened = vi.fn();
const plain = async () => ({ default: () => null, provide: (_: unknown, args: object) => opened(args) });
const others = routes({ [JOURNEYS]: plain, [CONFIRMATION]: plain, "/webview": plain } as never);

beforeAll(async () => {
  await analyticsStep.run();
  const texts = [alertTexts, sharedTexts, journeyTexts, flowTexts, seatTexts, loungeTexts, paymentTexts];
  setTranslations("app", { en_GB: Object.assign({}, ...texts, extrasTexts) });
});
beforeEach(async () => {
  opened.mockClear();
});

const goOn = button("Continue");
const pay = button(paymentTexts.check_in_payment_continue_title);
const confirm = button("Confirm");
const box = (name: string | RegExp) => page.getByRole("checkbox", { name });
const toast = () => vi.waitFor(() => expect(currentToast()?.message).toBeTruthy());

/** The extras of somebody who is checked in, or counts as such. */
async function open(lastName = "Marlow", orderLocator = "GN6H5C"): Promise<string> {
  const [journey] = (await retrieveJourneys({ orderLocator, lastName })).body.data;
  if (!journey?.id) throw new Error("There is no journey");
  await startAt("/home", [...emptyPages("/home"), ...flowRoutes, ...extrasRoutes, ...others]);
  void appNavigator.open(JOURNEYS, {});
  void appNavigator.open(FLOW, {
    journeyId: journey.id,
    checkInData: journey,
    steps: [CheckInFlowStep.extra_services],
  });
  await expect.element(goOn).toBeVisible();
  await desk.clearLog();
  return journey.id;
}

async function openLounge(): Promise<void> {
  await button(/^(Add|Change): Lounge/).click();
  await arrivedAt("/home", JOURNEYS, FLOW, LOUNGE);
}

/** Adds a lounge on the first flight. */
async function addLounge(): Promise<void> {
  await openLounge();
  await box(/^Ada/).click();
  await button("Next").click();
  await confirm.click();
  await arrivedAt("/home", JOURNEYS, FLOW);
}

async function openPayment(): Promise<void> {
  await goOn.click();
  await arrivedAt("/home", JOURNEYS, FLOW, PAYMENT);
}

/** Ends a payment on the payment page that is open. */
const endPayment = (ending: "OK" | "REFUSED") => payOn(String(opened.mock.lastCall?.[0].url), ending);

/** Goes to the airline's payment page and comes back, with or without an answer. */
async function visitPaymentPage(
  ending?: "OK" | "REFUSED",
  answer?: Partial<Exclude<WebViewAnswer, boolean>>,
): Promise<void> {
  await pay.click();
  await arrivedAt("/home", JOURNEYS, FLOW, PAYMENT, "/webview");
  if (ending) await endPayment(ending);
  appNavigator.close(answer);
}

const calls = async (part: string, method?: string) =>
  (await desk.log()).filter(
    (call) =>
      call.path.includes(`/check-in/`) && call.path.includes(part) && (!method || call.method === method),
  );
const paymentsMade = async () => (await calls("/payments", "POST")).length;
const confirmed = () => arrivedAt("/home", JOURNEYS, CONFIRMATION);

test("when the check-in is taken back elsewhere, nobody goes on to read that they are checked in", async () => {
  const id = await open("Marlow", "GL2M7D");
  await openLounge();
  await cancelCheckIn(id, []);
  appNavigator.back();
  await arrivedAt("/home", JOURNEYS);
  expect(currentToast()?.message).toBe(translate("check_in_journey_changed_check_in_cancelled"));
});

test("a seat and a lounge are paid once, and are there afterwards", async () => {
  const id = await open("Marlow", "GL2M7D");
  await button(/^Change: Seats/).click();
  await button("Seat 41A").click();
  await button("Select this seat").click();
  await button("Next flight").click();
  await confirm.click();
  await arrivedAt("/home", JOURNEYS, FLOW);
  await expect.element(page.getByText("41A")).toBeVisible();
  await addLounge();
  await expect.element(page.getByText("GBP 63.00")).toBeVisible();
  await openPayment();
  await visitPaymentPage("OK", { status: true, mopId: "CARD" });
  await confirmed();
  expect(opened.mock.lastCall?.[0]).toMatchObject({
    journeyId: id,
    paymentStatusData: { status: "OK", mopId: "CARD", paymentRecords: { price: { amount: "63.00" } } },
    productItems: [
      { name: "seats", priceTotal: 15 },
      { name: "services", priceTotal: 48 },
    ],
  });
  expect(await paymentsMade()).toBe(1);
  const { journeyElements = [], services, flights = [] } = (await getJourneyDetails(id)).data ?? {};
  expect(journeyElements[0]?.seat?.seatNumber).toBe("41A");
  expect(services?.byFlights[flights[0]?.id ?? ""]).toMatchObject([{ travelerId: "TRV-1", type: "LOUG" }]);
  expect((await getUnpaidItems(id)).data?.total?.amount).toBe("0.00");
});

test.each([
  ["the status can be read", "Marlow"],
  ["it can't at first", "Latestatus"],
  ["it never can", "Nostatus"],
])("whoever pays and hears nothing has paid once, when %s", async (_, lastName) => {
  await open(lastName);
  await addLounge();
  await openPayment();
  await visitPaymentPage("OK");
  await confirmed();
  expect(await paymentsMade()).toBe(1);
});

test("a refused payment says so, and the next one works, whatever is tapped meanwhile", async () => {
  await open();
  await addLounge();
  await openPayment();
  await visitPaymentPage("REFUSED", { status: false, mopId: null });
  await expect.element(page.getByRole("alert")).toHaveTextContent(paymentTexts.check_in_payment_unsuccessful);
  const release = await desk.hold({ path: "/check-in/payments", once: true });
  for (let taps = 0; taps < 2; taps++) (pay.element() as HTMLElement).click();
  appNavigator.back();
  await release();
  await arrivedAt("/home", JOURNEYS, FLOW, PAYMENT, "/webview");
  await endPayment("OK");
  appNavigator.close();
  await confirmed();
  expect(await paymentsMade()).toBe(2);
});

test.each<[string, Omit<ArrangedAnswer, "path">]>([
  ["a connection", { noAnswer: "broken" }],
  ["the service behind the gateway", { status: 503 }],
])("without %s, people read that they may have paid, and pay no second time", async (_, answer) => {
  await open();
  await addLounge();
  await openPayment();
  for (const path of ["/check-in/payments/*/status", "*/unpaid-items"])
    await desk.arrange({ path, once: true, ...answer });
  await visitPaymentPage("OK");
  await expect.element(page.getByRole("alert")).toHaveTextContent(ownTexts.en_GB.check_in_payment_unknown);
  await pay.click();
  await confirmed();
  expect(await paymentsMade()).toBe(1);
});

test("a payment page that was closed isn't a payment, also when the bill says nothing", async () => {
  await open("Nostatus");
  await addLounge();
  await openPayment();
  await visitPaymentPage();
  await expect.element(page.getByRole("alert")).toBeVisible();
  await desk.arrange({ path: "*/unpaid-items", body: { data: null }, once: true });
  await pay.click();
  await expect
    .element(page.getByRole("dialog"))
    .toHaveTextContent(ownTexts.en_GB.check_in_payment_awaited_des);
  await button(ownTexts.en_GB.check_in_payment_again).click();
  await arrivedAt("/home", JOURNEYS, FLOW, PAYMENT, "/webview");
});

test("without an address, no payment page opens", async () => {
  await open("Noaddress");
  await addLounge();
  await openPayment();
  await pay.click();
  await toast();
  await arrivedAt("/home", JOURNEYS, FLOW, PAYMENT);
});

test("nobody leaves while something is taken back, or goes on with an old bill afterwards", async () => {
  await open("Marlow", "GL9F4T");
  await expect.element(page.getByText("GBP 73.00")).toBeVisible();
  await desk.arrange({ path: "*/unpaid-items", method: "GET", noAnswer: "broken", once: true });
  const remove = await desk.hold({ path: "*/unpaid-items", method: "DELETE", once: true });
  await button(/^Remove: Ada/).click();
  appNavigator.back();
  await remove();
  await expect.element(page.getByRole("alert")).toBeVisible();
  expect(goOn.elements()).toEqual([]);
  await button(flowTexts.check_in_error_page_button).click();
  await expect.element(goOn).toBeVisible();
  expect(page.getByText("GBP 73.00").elements()).toEqual([]);
  await openPayment();
  await expect.element(page.getByText("Total price").first()).toBeVisible();
  expect(document.querySelector('main[data-covered="false"] strong')?.textContent).toBe("GBP  25.00");
});

test("what has to be paid isn't called free of charge because its price is missing", async () => {
  const [journey] = (await retrieveJourneys({ orderLocator: "GL9F4T", lastName: "Marlow" })).body.data;
  const told = JSON.stringify(await getUnpaidItems(journey?.id ?? ""));
  await desk.arrange({ path: "*/unpaid-items", body: JSON.parse(told.replaceAll('"price"', '"other"')) });
  await open("Marlow", "GL9F4T");
  await expect.element(button(/^Remove: Ada/)).toBeVisible();
  expect(page.getByText(/free of charge|complimentary/i).elements()).toEqual([]);
});

test("a bill that says nothing costs what it did, and nobody goes on with it", async () => {
  await open("Marlow", "GL9F4T");
  await openLounge();
  await desk.arrange({ path: "*/unpaid-items", body: { data: null }, once: true });
  appNavigator.back();
  await expect.element(page.getByRole("alert")).toBeVisible();
  await expect.element(page.getByText("GBP 25.00")).toBeVisible();
  expect(goOn.elements()).toEqual([]);
  await button(flowTexts.check_in_error_page_button).click();
  await openPayment();
});

test("without what is for sale people can go on, and ask for it again", async () => {
  await desk.arrange({ path: "*/catalogues", status: 500, once: true });
  await open();
  await expect
    .element(page.getByText(ownLoungeTexts.en_GB.check_in_extra_services_lounge_missing))
    .toBeVisible();
  await button("check_in_journey_refresh").click();
  await expect.element(button(/^Add: Lounge/)).toBeVisible();
});

test.each([
  ["services", "POST", /^Change: Lounge/],
  ["unpaid-items", "DELETE", /^Add: Lounge/],
])("when the answer of %s gets lost, people see what they have", async (part, method, shown) => {
  await open();
  await desk.arrange({ path: `*/${part}`, method, noAnswer: "lost", once: true });
  await addLounge();
  if (method === "DELETE") await button(/^Remove: Ada/).click();
  await expect.element(button(shown)).toBeVisible();
  expect(
    (await desk.log()).filter((call) => call.method === method && call.path.endsWith(part)),
  ).toHaveLength(1);
  expect(currentToast()).toBeUndefined();
});

test("a lounge that people have stays in sight when none is for sale", async () => {
  await desk.arrange({ path: "*/catalogues", body: { data: null } });
  await open("Marlow", "GL9F4T");
  await expect.element(button(/^Remove: Ada/)).toBeVisible();
  expect(button(/^(Add|Change): Lounge/).elements()).toEqual([]);
});

test("when a removal fails after an addition, the next tap sends the removal alone", async () => {
  await open("Keeplounge");
  await addLounge();
  await openLounge();
  await box(/^Ada/).click();
  await box(/^Robin/).click();
  await button("Next").click();
  await desk.clearLog();
  await confirm.click();
  await toast();
  await confirm.click();
  await arrivedAt("/home", JOURNEYS, FLOW);
  expect(await calls("/services", "POST")).toHaveLength(1);
  expect(await calls("/unpaid-items", "DELETE")).toHaveLength(2);
  await expect.element(page.getByText(/^Robin Keeplounge$/)).toBeVisible();
});

test("a removal of what is gone has been done", async () => {
  await open("Gonelounge");
  await addLounge();
  await button(/^Remove: Ada/).click();
  await expect.element(button(/^Add: Lounge/)).toBeVisible();
  expect(page.getByRole("alert").elements()).toEqual([]);
});

test("a lounge that can't be bought any more has to be taken back first", async () => {
  await open("Marlow", "GL4B8K");
  await expect.element(goOn).toBeDisabled();
  await button(/^Remove: Lounge/).click();
  await expect.element(goOn).toBeEnabled();
});

test("an airport without a lounge says so, and a lounge that is paid stays", async () => {
  await open("Marlow", "GL6P3N");
  await openLounge();
  await expect.element(page.getByText(loungeTexts.check_in_lounge_service_unavailable)).toBeVisible();
  (button("Next").element() as HTMLElement).focus();
  await userEvent.keyboard("{Enter}");
  await expect.element(box(/^Ada/)).toBeDisabled();
  await expect.element(confirm).toBeDisabled();
  // The button can't hold the focus any more.
  await expect.element(page.getByRole("tabpanel")).toHaveFocus();
});

test("a member's token goes with the creation of a payment only, and reports hold nothing secret", async () => {
  const written = vi.spyOn(console, "debug").mockImplementation(() => {});
  await memberTokens.signIn(await desk.memberTokens({ member: "gold" }));
  try {
    await open("Marlow", "GL9F4T");
    await openPayment();
    await visitPaymentPage("OK", { status: true, mopId: "CARD" });
    await confirmed();
    const naming = (await calls("")).filter(({ headers }) => headers.includes("authorization"));
    expect(naming.map(({ method, path }) => [method, path.replace(/.*check-in/, "")])).toEqual([
      ["POST", "/payments"],
    ]);
    await expect.poll(async () => JSON.stringify(await trackedEvents())).toContain("commerce.checkout");
    finishQuietWork();
    const said = JSON.stringify([await trackedEvents(), written.mock.calls]);
    for (const secret of [memberTokens.auth?.access_token ?? "", "ada.marlow@example.com", "X4242"])
      expect(said).not.toContain(secret);
  } finally {
    await memberTokens.signOut();
  }
});

test("everybody can use all of it, also on a small phone with large type", async () => {
  const check = async () => {
    const { violations } = await axe.run(document, {
      runOnly: ["wcag2a", "wcag2aa", "wcag21aa", "wcag22aa"],
    });
    expect(violations.flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html}`))).toEqual([]);
    await page.viewport(360, 640);
    document.documentElement.style.fontSize = "200%";
    await expect.poll(layoutFaults).toEqual([]);
  };
  await open("Marlow", "GL9F4T");
  await check();
  await openLounge();
  await check();
  appNavigator.back();
  await arrivedAt("/home", JOURNEYS, FLOW);
  await openPayment();
  await check();
});
