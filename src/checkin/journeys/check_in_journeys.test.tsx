import { beforeAll, beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { readStoredTabList, updateBoardingPasses } from "#/boarding_pass/stored/boarding_pass_store";
import { storeKeptPasses } from "#/boarding_pass/stored/keep_passes";
import { cancelCheckIn, retrieveJourneys } from "#/checkin/service/journey_calls";
import changeTexts from "#/checkin/service/journey_changed_built_in_texts";
import type { CheckInJourney } from "#/checkin/service/records/journeys";
import { formatDateWithPattern } from "#/core/dates/date_texts";
import { appNavigator } from "#/toolkit/navigator";
import { routes } from "#/toolkit/routes";
import { arrivedAt, button, emptyPages, startAt } from "#/toolkit/testing";
import { setTranslations } from "#/toolkit/translations";
import { clockOf } from "#/trips/rules/flight_now";
import contactTexts from "#standin/checkin/forms/contacts.en_GB.json";
import sharedTexts from "#standin/checkin/journeys/journey.en_GB.json";
import journeyTexts from "#standin/checkin/journeys/journeys.en_GB.json";
import { desk } from "#standin/core/desk_client";
import { changeBooking } from "#standin/trips/change_booking";
import tripTexts from "#standin/trips/my_trips.en_GB.json";
import { journeysRoutes } from "./journeys_routes";

const opened = vi.fn();
const further = routes({
  "/check_in_flow": async () => ({
    default: () => null,
    provide: (_: unknown, args: object) => opened(args),
  }),
  "/boarding_pass_details_page": async () => ({
    default: () => null,
    provide: (_: unknown, args: object) => opened(args),
  }),
} as never);

const SELECTION = "/check_in_journey_selection";
const card = (place: number) => page.getByRole("region").nth(place);
const box = (name: string, place = 0) => card(place).getByRole("checkbox", { name, exact: true });
const field = (key: "email" | "phone") =>
  page.getByRole("textbox", { name: contactTexts[`check_in_journey_contact_${key}`], exact: true });
const next = button("Continue");
const openedJourney = () => opened.mock.lastCall?.[0] as { journeyId: string; checkInData: CheckInJourney };

const calls = async (part: string) =>
  (await desk.log()).filter(({ path }) => path.includes("/check-in/journey") && path.endsWith(part));

/** Refreshes the page by the button that is there for screen readers and keys, beside the pull. */
async function refresh(): Promise<void> {
  await desk.clearLog();
  (page.getByRole("button", { name: "check_in_journey_refresh" }).element() as HTMLElement).click();
  const isThere = async () =>
    (await desk.log()).some(({ path, status }) => /check-in.journey$/.test(path) && status);
  await expect.poll(isThere).toBe(true);
  await expect.poll(() => document.querySelector("[aria-busy=true]")).toBeNull();
}

async function open(orderLocator: string, lastName = "Marlow"): Promise<void> {
  await startAt("/home", [...emptyPages("/home"), ...journeysRoutes, ...further]);
  void appNavigator.open(SELECTION, { orderLocator, lastName });
  await arrivedAt("/home", SELECTION);
  await expect.element(card(0)).toBeVisible();
}

beforeAll(async () => {
  setTranslations("app", { en_GB: { ...tripTexts, ...sharedTexts, ...contactTexts, ...journeyTexts } });
});
beforeEach(() => opened.mockClear());

test("who isn't ticked is left out of the tapped journey, also when journeys have changed places", async () => {
  await open("GR8S3W");
  const departure = card(0).getByText(/\d\d:\d\d \|/);
  const time = /\d\d:\d\d/.exec(departure.element().textContent)?.[0];
  await box("Ada Marlow").click();
  await next.dblClick();
  await arrivedAt("/home", SELECTION, "/check_in_flow");
  const { journeyId, checkInData } = openedJourney();
  expect(checkInData.flights[0]?.departure?.dateTime).toContain(`T${time}`);
  expect(checkInData.travelers.map(({ id }) => id)).toEqual(["TRV-1"]);
  const [removal, ...others] = await calls("/passengers");
  expect(others).toEqual([]);
  expect(removal?.path).toContain(journeyId);
  expect(removal?.query).toEqual({ travelerIds: "TRV-2" });
});

test("a late flight leaves when the airline says now, also for guests", async () => {
  await desk.switch({ nextFlightsDelay: 5 });
  await open("K4TR7M", "Ashworth");
  const [journey] = (await retrieveJourneys({ orderLocator: "K4TR7M", lastName: "Ashworth" })).body.data;
  const planned = clockOf(journey?.flights[0]?.departure?.dateTime);
  const newest = planned && new Date(planned.getTime() + 5 * 3_600_000);
  await expect.element(card(0)).toHaveTextContent(formatDateWithPattern(newest, "EEE, dd MMM | HH:mm"));
});

test("nobody is sent to the airport for a flight that has been cancelled", async () => {
  await desk.switch({ nextFlights: "CANCELLED" });
  await open("K4TR7M", "Ashworth");
  await expect.element(page.getByText("Your flight LHR - QVZ has been cancelled.")).toBeVisible();
  await expect.element(page.getByText(/desk at the airport|Check-in closes/)).not.toBeInTheDocument();
  // An hour before the flight was to leave, check-in has closed.
  await open("GJ4W7N");
  await expect.element(card(0)).toHaveTextContent("Your flight LHR - QVZ has been cancelled.");
  await expect.element(card(0).getByRole("button", { name: "my_trips_manage_booking_title" })).toBeVisible();
});

test("after check-in, nothing looks like a way to add contacts that leads nowhere", async () => {
  await open("PB2H9G");
  await expect.element(card(0).getByText("Robin Marlow")).toBeVisible();
  await expect.element(card(0).getByText(journeyTexts.check_in_journey_add_contact)).not.toBeInTheDocument();
});

test("an infant goes along with its adult, and a teenager has a row", async () => {
  await open("GF6T2N");
  await box("Ada Marlow with infant Sasha Marlow").click();
  await box("Robin Marlow").click();
  await next.click();
  await arrivedAt("/home", SELECTION, "/check_in_flow");
  expect((await calls("/passengers"))[0]?.query).toEqual({ travelerIds: "TRV-3" });
});

test("whoever lacks contacts is asked for them before going along, and one set can do for all", async () => {
  await open("GR8S3W");
  await box("Robin Marlow").click();
  await field("email").fill("robin@example.com");
  await field("phone").fill("+447700900555");
  await button("Save").click();
  await expect.element(box("Robin Marlow")).toBeChecked();
  // Nobody has sent these contacts yet, so newer journeys don't bring them along.
  await refresh();
  await expect.element(page.getByText("robin@example.com")).toBeVisible();
  await refresh();
  const forEverybody = box("Use these contact details for everybody");
  await forEverybody.click();
  await expect.element(card(0).getByText("robin@example.com")).not.toBeInTheDocument();
  await forEverybody.click();
  await expect.element(card(0).getByText("robin@example.com")).toBeVisible();
  await forEverybody.click();
  await next.click();
  await arrivedAt("/home", SELECTION, "/check_in_flow");
  expect((await calls("/contacts"))[0]?.body).toMatchObject([
    { travelerId: "TRV-2", email: "ada.marlow@example.com" },
  ]);
});

test("a failure stands on its card, the ticks stay, and the next try works", async () => {
  await open("GF6T2N");
  await box("Select all").click();
  await desk.switch({ offline: true });
  await next.click();
  await expect.element(card(0).getByRole("alert")).toBeVisible();
  await expect.element(box("Robin Marlow")).toBeChecked();
  await desk.switch({ offline: false });
  await next.click();
  await arrivedAt("/home", SELECTION, "/check_in_flow");
  expect(await calls("/passengers")).toEqual([]);
});

test("the list that is on its way comes first, or it would bring back who is left out", async () => {
  await open("GF6T2N");
  await box("Ada Marlow with infant Sasha Marlow").click();
  await desk.clearLog();
  await desk.arrange({ path: "*/check-in/journey", delay: 1000, once: true });
  (page.getByRole("button", { name: "check_in_journey_refresh" }).element() as HTMLElement).click();
  await next.click();
  await arrivedAt("/home", SELECTION, "/check_in_flow");
  const [late] = (await calls("/journey")).slice(-1);
  const [contacts] = await calls("/contacts");
  expect(Date.parse(contacts?.at ?? "") - Date.parse(late?.at ?? "")).toBeGreaterThanOrEqual(1000);
});

test("a journey that has gone isn't mistaken for another one, and goes from the list", async () => {
  await open("GR2G5H");
  await expect.poll(() => page.getByRole("region").elements().length).toBe(2);
  await box("Ada Marlow").click();
  await next.click();
  await expect
    .element(page.getByRole("alert"))
    .toHaveTextContent(changeTexts.en_GB.check_in_journey_changed_journey_gone);
  expect(page.getByRole("region").elements()).toHaveLength(1);
  expect(await calls("/passengers")).toEqual([]);
  expect(opened).not.toHaveBeenCalled();
});

test("a journey that can't be read any more stays in its place, and people are told", async () => {
  await open("GF4N8B");
  const { bodyText } = await retrieveJourneys({ orderLocator: "GF4N8B", lastName: "Marlow" });
  const { data } = JSON.parse(bodyText);
  const route = card(0).element().getAttribute("aria-label");
  await desk.arrange({ path: "/check-in/journey", body: { data: [7, data[1]] }, once: true });
  await refresh();
  await expect.element(page.getByText(journeyTexts.check_in_journey_err_title)).toBeVisible();
  expect(page.getByRole("region").elements()).toHaveLength(2);
  expect(card(0).element().getAttribute("aria-label")).toBe(route);
  await button(journeyTexts.check_in_journey_err_try_again_btn).click();
  await expect.element(page.getByText(journeyTexts.check_in_journey_err_title)).not.toBeInTheDocument();
});

test("people get at their passes although their journey can't be read any more", async () => {
  await open("PB5R8K");
  const passes = card(0).getByRole("button", { name: sharedTexts.check_in_journey_flight_pass });
  await expect.element(passes).toBeVisible();
  const { bodyText } = await retrieveJourneys({ orderLocator: "PB5R8K", lastName: "Marlow" });
  const data = [7, JSON.parse(bodyText).data[1]];
  await desk.arrange({ path: "/check-in/journey", body: { data } });
  await passes.click();
  await arrivedAt("/home", SELECTION, "/boarding_pass_details_page");
});

test("whoever goes back while an answer is slow stays there", async () => {
  await open("GF6T2N");
  await box("Ada Marlow with infant Sasha Marlow").click();
  await desk.switch({ removals: "takes five seconds" });
  await next.click();
  await vi.waitFor(async () => expect(await calls("/passengers")).toHaveLength(1));
  appNavigator.back();
  await arrivedAt("/home");
  await vi.waitFor(async () => expect((await calls("/passengers"))[0]?.status).toBe(204));
  await arrivedAt("/home");
});

test("what is unpaid can fail alone, and is asked for again alone", async () => {
  await desk.switch({ unpaidItems: "fails" });
  await open("GC3H8D");
  await expect.element(button("Boarding passes")).toBeVisible();
  await expect
    .element(page.getByText(journeyTexts.check_in_journey_error_load_unpaid, { exact: false }))
    .toBeVisible();
  await desk.switch({ unpaidItems: "works" });
  await desk.clearLog();
  await page.getByRole("button", { name: /^refresh / }).click();
  await button("Pay for extras").click();
  await arrivedAt("/home", SELECTION, "/check_in_flow");
  expect(await calls("/boarding-pass")).toEqual([]);
  // Those who aren't checked in have no part in the payment.
  expect((await calls("/passengers"))[0]?.query).toEqual({ travelerIds: "TRV-3,TRV-4" });
});

test("nine people who are all checked in come to what they have to pay at once", async () => {
  const opened = vi.spyOn(appNavigator, "open");
  await open("GL9F4T");
  await button("Pay for extras").click();
  await arrivedAt("/home", SELECTION, "/check_in_flow");
  expect(opened.mock.lastCall).toMatchObject(["/check_in_flow", { steps: ["extra_services"] }]);
});

test("people read that their check-in was cancelled elsewhere, and can check in again", async () => {
  await open("GC3H8D");
  const passes = button("Boarding passes");
  await expect.element(passes).toBeVisible();
  const [journey] = (await retrieveJourneys({ orderLocator: "GC3H8D", lastName: "Marlow" })).body.data;
  await cancelCheckIn(journey?.id ?? "", []);
  await passes.click();
  await expect
    .element(card(0).getByRole("alert"))
    .toHaveTextContent(changeTexts.en_GB.check_in_journey_changed_check_in_cancelled);
  await expect.element(passes).not.toBeInTheDocument();
  await expect.element(box("Ada Marlow")).toBeEnabled();
});

test("whoever was checked in elsewhere has the passes on this phone, too", async () => {
  await updateBoardingPasses(() => []);
  await open("GC3H8D");
  await expect.element(button("Boarding passes")).toBeVisible();
  await expect.poll(async () => (await readStoredTabList()).length).toBeGreaterThan(0);
});

test("whoever has checked in with the partner who flies has the passes on this phone, whatever page comes next", async () => {
  const replace = vi.fn<(address: string) => void>();
  vi.spyOn(window, "open").mockReturnValue({ location: { replace } } as never);
  await open("GV6T9C");
  await button(journeyTexts.check_in_journey_continue_button).click();
  await expect.poll(() => replace.mock.lastCall).toBeDefined();
  await fetch(String(replace.mock.lastCall?.[0]), { method: "POST", mode: "no-cors" });
  document.dispatchEvent(new Event("visibilitychange"));
  appNavigator.back();
  await arrivedAt("/home");
  await expect.poll(async () => (await readStoredTabList()).length).toBe(1);
});

test("whoever comes back from the partner's check-in reads that it is done", async () => {
  const replace = vi.fn<(address: string) => void>();
  vi.spyOn(window, "open").mockReturnValue({ location: { replace } } as never);
  await open("GV6T9C");
  const wayOn = button(journeyTexts.check_in_journey_continue_button);
  await wayOn.click();
  await expect.poll(() => replace.mock.lastCall).toBeDefined();
  await fetch(String(replace.mock.lastCall?.[0]), { method: "POST", mode: "no-cors" });
  document.dispatchEvent(new Event("visibilitychange"));
  await expect.element(button("Boarding passes")).toBeVisible();
  await expect.element(wayOn).not.toBeInTheDocument();
});

test("when a server fails for a moment, people can try again", async () => {
  await open("GF6T2N");
  await desk.arrange({ path: "/check-in/journey", status: 503, once: true });
  await refresh();
  await button(journeyTexts.check_in_journey_err_try_again_btn).click();
  await expect.element(page.getByText(journeyTexts.check_in_journey_err_title)).not.toBeInTheDocument();
});

test("contacts are saved although the journey has been moved while people typed", async () => {
  await open("GL2M7D");
  await changeBooking("GL2M7D", "move");
  const release = await desk.hold({ path: "/check-in/journey", once: true });
  (page.getByRole("button", { name: "check_in_journey_refresh" }).element() as HTMLElement).click();
  await page
    .getByRole("button", { name: /contact details/ })
    .first()
    .click();
  await field("email").fill("robin@example.com");
  await field("phone").fill("+447700900555");
  await release();
  await button("Save").click();
  await expect.element(field("email")).not.toBeInTheDocument();
  const [journey] = (await retrieveJourneys({ orderLocator: "GL2M7D", lastName: "Marlow" })).body.data;
  expect(journey?.travelers[1]?.contacts?.email).toBe("robin@example.com");
});

test.each([
  ["breaks off", { noAnswer: "broken" }],
  ["brings no answer", { noAnswer: "silent" }],
] as const)("when the network %s, the passes open that the phone has", async (_, answer) => {
  await open("GL2M7D");
  await expect.element(button("Boarding passes")).toBeVisible();
  await storeKeptPasses();
  await desk.arrange({ path: "/check-in/*", ...answer });
  await button("Boarding passes").click();
  await arrivedAt("/home", SELECTION, "/boarding_pass_details_page");
  expect(opened.mock.lastCall?.[0]).toMatchObject({
    refxBoardingPassData: [
      { originCode: "LHR", destinationCode: "QVZ", boardingPasses: { length: 3 } },
      { originCode: "QVZ", destinationCode: "SIN", boardingPasses: { length: 3 } },
    ],
  });
});

test("coming back shows who has been cancelled meanwhile", async () => {
  await open("GC3H8D");
  await button("Boarding passes").click();
  await arrivedAt("/home", SELECTION, "/boarding_pass_details_page");
  const [passes] = await calls("/boarding-pass");
  await cancelCheckIn(passes?.path.split("/").at(-2) ?? "", []);
  appNavigator.back();
  await arrivedAt("/home", SELECTION);
  await expect.element(box("Ada Marlow")).toBeEnabled();
  await expect.element(button("Boarding passes")).not.toBeInTheDocument();
});
