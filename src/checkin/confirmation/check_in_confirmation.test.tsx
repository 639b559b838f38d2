import axe from "axe-core";
import { beforeAll, beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import analyticsStep from "#/analytics/analytics_step";
import { readStoredTabList } from "#/boarding_pass/stored/boarding_pass_store";
import { CheckInAcceptance } from "#/checkin/flow/acceptance/check_in_acceptance";
import { cancelCheckIn, retrieveJourneys } from "#/checkin/service/journey_calls";
import changeTexts from "#/checkin/service/journey_changed_built_in_texts";
import { formatDateWithPattern } from "#/core/dates/date_texts";
import { layoutFaults } from "#/toolkit/layout_faults";
import { appNavigator } from "#/toolkit/navigator";
import { type RouteArguments, routes } from "#/toolkit/routes";
import { spokenText } from "#/toolkit/spoken";
import { arrivedAt, button, emptyPages, startAt } from "#/toolkit/testing";
import { currentToast } from "#/toolkit/toaster";
import { setTranslations } from "#/toolkit/translations";
import { clockOf } from "#/trips/rules/flight_now";
import { trackedEvents } from "#standin/analytics/event_log_client";
import cancelTexts from "#standin/checkin/confirmation/cancel.en_GB.json";
import texts from "#standin/checkin/confirmation/confirmation.en_GB.json";
import contactTexts from "#standin/checkin/forms/contacts.en_GB.json";
import journeyTexts from "#standin/checkin/journeys/journey.en_GB.json";
import listTexts from "#standin/checkin/journeys/journeys.en_GB.json";
import { desk } from "#standin/core/desk_client";
import refreshTexts from "#standin/design/refresh.en_GB.json";
import tripTexts from "#standin/trips/my_trips.en_GB.json";
import { bannersCame } from "./check_in_confirmation_ctrl";
import ownTexts from "./confirmation_built_in_texts";
import { confirmationRoutes } from "./confirmation_routes";

const JOURNEYS = "/check_in_journey_selection";
const CONFIRMATION = "/check_in_confirmation";
const SEATS = "/check_in_seat_selection";
const FLOW = "/check_in_flow";
const PASSES = "/boarding_pass_details_page";

const opened = vi.fn();
const plain = async () => ({ default: () => null, provide: (_: unknown, args: object) => opened(args) });
const others = routes({
  [JOURNEYS]: plain,
  [SEATS]: plain,
  [FLOW]: plain,
  [PASSES]: plain,
  "/boarding_pass": plain,
} as never);

const text = (words: string | RegExp) => page.getByText(words, { exact: true });
const close = button(`close ${texts.check_in_confirmation_header}`);
const passes = button(journeyTexts.check_in_journey_flight_pass);
const entry = (key: "update_info" | "change_seat" | "extra_services" | "cancel_check_in") =>
  page.getByRole("button", { name: texts[`check_in_confirmation_${key}_heading`] });
const shimmers = () => document.querySelectorAll("main:last-of-type span[aria-hidden][style*=inline-size]");

type Arguments = Partial<RouteArguments[typeof CONFIRMATION]>;

async function open(args: Arguments = {}, orderLocator = "GK3F8M"): Promise<void> {
  const [journey] = (await retrieveJourneys({ orderLocator, lastName: "Marlow" })).body.data;
  void appNavigator.open(JOURNEYS, {});
  void appNavigator.open(CONFIRMATION, {
    journeyId: journey?.id ?? "",
    successMsgShort: texts.check_in_confirmation_success_msg,
    ...args,
  });
  await arrivedAt("/home", JOURNEYS, CONFIRMATION);
}

const payment: Arguments = {
  paymentStatusData: { mopId: "card", paymentRecords: { price: { amount: "45.50", currency: "GBP" } } },
  productItems: [{ name: "services", priceTotal: 45.5 }],
};
/** A payment that was paid in another way than in the other tests, whose reports may come late. */
const reportedPayment: Arguments = {
  ...payment,
  paymentStatusData: { ...payment.paymentStatusData, mopId: "wallet" },
};
const purchases = async () =>
  (await trackedEvents())
    .map((event) => JSON.stringify(event))
    .filter((event) => event.includes('"commerce.purchases"') && event.includes('"paymentType":"wallet"'));

beforeAll(async () => {
  await analyticsStep.run();
  const others = { ...cancelTexts, ...contactTexts, ...journeyTexts, ...listTexts, ...refreshTexts };
  setTranslations("app", { en_GB: { ...others, ...tripTexts, ...texts } });
});
beforeEach(async () => {
  opened.mockClear();
  await bannersCame.remove();
  await startAt("/home", [...emptyPages("/home"), ...confirmationRoutes, ...others]);
});

test("people read at once that they are checked in, and the rest as it comes", async () => {
  await desk.switch({ confirmationBanners: true });
  const answer = await desk.hold({ path: "/check-in/journey/*/*" });
  await open(payment);
  await expect.element(text(texts.check_in_confirmation_success_msg)).toBeInViewport();
  await expect.element(text(/^GBP 45.50 was charged/)).toBeVisible();
  await expect.poll(spokenText).toMatch(/^You're checked in\. GBP 45.50 was charged/);
  await expect.element(entry("update_info")).not.toBeInTheDocument();
  await answer();
  await expect.element(text(/Boarding starts at \d\d:\d\d/)).toBeVisible();
  await expect.element(text("Ada Marlow with infant Kit Marlow")).toBeVisible();
  await expect.element(text("Your allowance 1x 10 kg")).toBeVisible();
  for (const key of ["update_info", "change_seat", "extra_services", "cancel_check_in"] as const)
    await expect.element(entry(key)).toBeVisible();
  await expect.element(page.getByText("See our lounges")).toBeVisible();
});

test("a late flight leaves at its new time, which fits the boarding time, in the itinerary, too", async () => {
  await desk.switch({ nextFlightsDelay: 6 });
  const [journey] = (await retrieveJourneys({ orderLocator: "GK3F8M", lastName: "Marlow" })).body.data;
  const planned = clockOf(journey?.flights[0]?.departure?.dateTime);
  const newest = formatDateWithPattern(planned && new Date(planned.getTime() + 6 * 3_600_000), "HH:mm");
  await open();
  await expect.element(text(newest)).toBeVisible();
  await button(journeyTexts.check_in_itinerary_details).click();
  await expect.element(page.getByRole("dialog").getByText(newest, { exact: true })).toBeVisible();
});

test("whoever has paid for a flight that is cancelled reads what they have paid, and no wishes for it", async () => {
  await desk.switch({ nextFlights: "CANCELLED" });
  const wishes = texts.check_in_confirmation_success_msg_two;
  await open({ ...payment, successMsgFull: wishes });
  await expect.element(text(tripTexts.my_trips_cancelled_revamp_single)).toBeVisible();
  await expect.element(button("my_trips_manage_booking_title")).toBeVisible();
  await expect.element(page.getByText(/45\.50/)).toBeVisible();
  await expect.element(text(wishes)).not.toBeInTheDocument();
});

test("what people read stays in its place whether advertisements come or not, by what came the last time", async () => {
  const success = text(texts.check_in_confirmation_success_msg);
  const place = () => success.element().getBoundingClientRect().top;
  await open();
  await expect.poll(() => bannersCame.read()).toBe(false);
  for (const hasCome of [false, true]) {
    await close.click();
    await arrivedAt("/home", JOURNEYS);
    await desk.switch({ confirmationBanners: true });
    const answer = await desk.hold({ path: "/banners/check-in/confirmation", once: true });
    await open();
    await expect.element(entry("cancel_check_in")).toBeVisible();
    await expect.element(text(/Boarding starts at \d\d:\d\d/)).toBeVisible();
    const before = place();
    await answer();
    await expect.poll(() => bannersCame.read()).toBe(true);
    if (hasCome) await expect.element(page.getByText("See our lounges")).toBeVisible();
    expect(place()).toBe(before);
  }
});

test("the passes are kept for the gate, also when nobody looks at them now", async () => {
  // A booking of no other test, since the passes of those may come late.
  const orderLocator = "GL2M7D";
  await open({}, orderLocator);
  await expect
    .poll(async () =>
      (await readStoredTabList())
        .filter(({ pnr }) => pnr === orderLocator)
        .map(({ boardingPasses }) => boardingPasses?.length),
    )
    .toEqual([3, 3]);
});

test("of an arrival on the next day, people read that it is", async () => {
  await open({}, "GL9F4T");
  await expect.element(text(/^\d\d:\d\d \+[12]$/)).toBeVisible();
});

test.each([
  ["boarding-pass", 2],
  ["baggage-policies", 1],
])("when %s fails, that is named and all else stands", async (part, gaps) => {
  await desk.arrange({ path: `/check-in/journey/*/${part}`, status: 500 });
  await open();
  await expect.element(text("Robin Marlow").first()).toBeVisible();
  await expect
    .poll(() => page.getByText(journeyTexts.check_in_boarding_info_unavailable).all())
    .toHaveLength(gaps);
  await expect.element(text(texts.check_in_confirmation_complete_alert_inhibited)).not.toBeInTheDocument();
  await expect.element(entry("cancel_check_in")).toBeVisible();
});

test("nobody reads that there is no pass because an answer says nothing", async () => {
  await desk.arrange({ path: "/check-in/journey/*/boarding-pass", body: { data: null } });
  await open();
  await expect.element(entry("cancel_check_in")).toBeVisible();
  await expect.element(text(texts.check_in_confirmation_complete_alert_inhibited)).not.toBeInTheDocument();
  await passes.click();
  await vi.waitFor(() => expect(currentToast()?.type).toBe("error"));
  await desk.arrange({ path: "/check-in/journey/*/boarding-pass" });
  await passes.click();
  await arrivedAt("/home", JOURNEYS, CONFIRMATION, PASSES);
});

test("without a journey, an entry of the menu reads it first, and says when that fails", async () => {
  await desk.switch({ offline: true });
  // The journeys are there, and then the network goes.
  void appNavigator.open(JOURNEYS, {});
  void appNavigator.open(CONFIRMATION, { journeyId: "later", successMsgShort: "Done" });
  await expect.element(text("Done")).toBeVisible();
  await expect.element(page.getByRole("alert")).toBeVisible();
  const extras = entry("extra_services");
  await extras.click();
  await vi.waitFor(() => expect(currentToast()?.type).toBe("error"));
  expect(opened).toHaveBeenCalledOnce();
  await desk.switch({ offline: false });
  await close.click();
  await arrivedAt("/home", JOURNEYS);

  await desk.arrange({ path: "/check-in/journey/*/details", status: 500, once: true });
  await open();
  await expect.element(page.getByRole("alert")).toBeVisible();
  await extras.click();
  await arrivedAt("/home", JOURNEYS, CONFIRMATION, FLOW);
  expect(opened.mock.lastCall?.[0]).toMatchObject({
    steps: ["extra_services"],
    checkInData: { travelers: { length: 3 } },
  });
});

test("after new seats, what they cost can be paid, and the passes are read again", async () => {
  await open();
  const seats = entry("change_seat");
  await seats.click();
  await arrivedAt("/home", JOURNEYS, CONFIRMATION, SEATS);
  appNavigator.close();
  await arrivedAt("/home", JOURNEYS, CONFIRMATION);
  await seats.click();
  await arrivedAt("/home", JOURNEYS, CONFIRMATION, SEATS);
  await desk.clearLog();
  appNavigator.close(true);
  await arrivedAt("/home", JOURNEYS, CONFIRMATION, FLOW);
  expect(opened.mock.lastCall?.[0]).toMatchObject({ steps: ["extra_services"] });
  const asked = async () => (await desk.log()).map(({ path }) => path.split("/").at(-1));
  await expect.poll(asked).toEqual(expect.arrayContaining(["details", "boarding-pass"]));
  appNavigator.close();
  await arrivedAt("/home", JOURNEYS, CONFIRMATION);
  await passes.click();
  await arrivedAt("/home", JOURNEYS, CONFIRMATION, PASSES);
  expect(opened.mock.lastCall?.[0]).toMatchObject({ boardingStatus: "boardingPass" });
});

test("nobody goes on reading that they are checked in after another phone has cancelled it", async () => {
  await open();
  await expect.element(entry("cancel_check_in")).toBeVisible();
  await passes.click();
  await arrivedAt("/home", JOURNEYS, CONFIRMATION, PASSES);
  const { body } = await retrieveJourneys({ orderLocator: "GK3F8M", lastName: "Marlow" });
  await cancelCheckIn(body.data[0]?.id ?? "", []);
  appNavigator.back();
  await arrivedAt("/home", JOURNEYS);
  expect(currentToast()?.message).toBe(changeTexts.en_GB.check_in_journey_changed_check_in_cancelled);
});

test("whoever comes here after another phone has cancelled it doesn't read it either, but what was paid", async () => {
  const [journey] = (await retrieveJourneys({ orderLocator: "GK3F8M", lastName: "Marlow" })).body.data;
  const { id: journeyId = "" } = journey ?? {};
  await cancelCheckIn(journeyId, []);
  void appNavigator.open(JOURNEYS, {});
  void appNavigator.open(CONFIRMATION, { journeyId, successMsgShort: "Done" });
  await vi.waitFor(() =>
    expect(currentToast()?.message).toBe(changeTexts.en_GB.check_in_journey_changed_check_in_cancelled),
  );
  await arrivedAt("/home", JOURNEYS);
  await open(payment);
  await expect.element(page.getByRole("alert")).toHaveTextContent(/cancelled\.\s*GBP 45.50 was charged/);
  await expect.element(text(texts.check_in_confirmation_success_msg)).not.toBeInTheDocument();
});

test("whoever has just checked in isn't told that it was cancelled by an answer that doesn't know of it yet", async () => {
  const orderLocator = "GF6T2N";
  await desk.switch({ formsNeeded: false });
  const [journey = expect.fail()] = (await retrieveJourneys({ orderLocator, lastName: "Marlow" })).body.data;
  const { id: journeyId = "" } = journey;
  const details = "/check-in/journey/*/details";
  await desk.arrange({ path: details, body: { data: journey } });
  await new CheckInAcceptance().run(journey, async () => journey);
  const { setTimeout: wait } = window;
  vi.spyOn(window, "setTimeout").mockImplementation(((run: () => void, time = 0) =>
    wait(run, time === 3000 ? 100 : time)) as typeof setTimeout);
  await desk.clearLog();
  void appNavigator.open(JOURNEYS, {});
  void appNavigator.open(CONFIRMATION, { journeyId, successMsgShort: "Done" });
  const asked = async () => (await desk.log()).filter(({ path }) => path.endsWith("/details")).length;
  await expect.poll(asked).toBeGreaterThan(3);
  await expect.element(text("Done")).toBeVisible();
  await desk.clearAnswers();
  await expect.element(text(texts.check_in_confirmation_checked_in).first()).toBeVisible();
});

test("as long as nobody knows whether the check-in was cancelled, people read so, until somebody hears it", async () => {
  await open({}, "GK9N4T");
  await entry("cancel_check_in").click();
  await arrivedAt("/home", JOURNEYS, CONFIRMATION, "/check_in_cancel");
  await page.getByRole("checkbox").first().click();
  await desk.arrange({ path: "/check-in/journey/*/cancel", noAnswer: "lost", once: true });
  const details = "/check-in/journey/*/details";
  await desk.arrange({ path: details, delay: 1, once: true });
  await desk.arrange({ path: details, noAnswer: "broken" });
  await button(cancelTexts.check_in_cancel).click();
  await expect.element(page.getByRole("alert")).toBeVisible();
  appNavigator.back();
  await arrivedAt("/home", JOURNEYS, CONFIRMATION);
  await expect.element(text(ownTexts.en_GB.check_in_confirmation_unsure_title)).toBeVisible();
  const checkedIn = text(texts.check_in_confirmation_checked_in);
  expect(checkedIn.elements()).toHaveLength(0);
  await button(refreshTexts.check_in_journey_refresh).click();
  await expect.element(text(ownTexts.en_GB.check_in_confirmation_unsure_title)).toBeVisible();
  await desk.clearAnswers();
  await retrieveJourneys({ orderLocator: "GK9N4T", lastName: "Marlow" });
  await expect.poll(() => checkedIn.elements().length).toBe(8);
});

test("a new phone number is saved at once, and stands there for the next one who asks", async () => {
  await open();
  await button(`${texts.check_in_confirmation_edit_pax_label}: Robin Marlow`).click();
  await page
    .getByRole("textbox", { name: contactTexts.check_in_journey_contact_email })
    .fill("robin@example.com");
  await page
    .getByRole("textbox", { name: contactTexts.check_in_journey_contact_phone })
    .fill("+447700900555");
  await button("Save").click();
  await vi.waitFor(() => expect(appNavigator.stack.drawn).toHaveLength(3));
  const { body } = await retrieveJourneys({ orderLocator: "GK3F8M", lastName: "Marlow" });
  expect(body.data[0]?.travelers[1]?.contacts?.phoneNumber).toBe("7700900555");
});

test("one payment is reported once, without names, also when people leave before the journey is there", async () => {
  await open(reportedPayment);
  await expect.poll(purchases).toHaveLength(1);
  await passes.click();
  await arrivedAt("/home", JOURNEYS, CONFIRMATION, PASSES);
  appNavigator.close();
  await arrivedAt("/home", JOURNEYS, CONFIRMATION);
  appNavigator.back();
  await arrivedAt("/home", JOURNEYS);
  expect(await purchases()).toHaveLength(1);
  expect(JSON.stringify(await trackedEvents())).not.toContain("Marlow");

  const answer = await desk.hold({ path: "/check-in/journey/*/details" });
  await open(reportedPayment);
  await close.click();
  await expect.poll(purchases).toHaveLength(2);
  await answer();
});

test("leaving leads back to the journeys, or to the page that people came from", async () => {
  void appNavigator.open(JOURNEYS, {});
  void appNavigator.open("/boarding_pass", {});
  for (const [originRoute, ...below] of [
    ["/boarding_pass", JOURNEYS, "/boarding_pass"],
    ["", JOURNEYS],
  ]) {
    void appNavigator.open(CONFIRMATION, { journeyId: "1", originRoute });
    await arrivedAt("/home", JOURNEYS, "/boarding_pass", CONFIRMATION);
    appNavigator.back();
    await arrivedAt("/home", ...below);
  }
});

test("everybody can use all of it, also on a small phone with large type", async () => {
  await open(payment, "GC3H8D");
  await expect.element(entry("cancel_check_in")).toBeVisible();
  await expect.poll(shimmers).toHaveLength(0);
  const { violations } = await axe.run(document, { runOnly: ["wcag2a", "wcag2aa", "wcag21aa", "wcag22aa"] });
  expect(violations.flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html}`))).toEqual([]);
  await page.viewport(360, 640);
  document.documentElement.style.fontSize = "200%";
  await expect.poll(layoutFaults).toEqual([]);
});
