import { beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { saveAccessControl } from "#/core/config/access_control";
import { announceSignedOut } from "#/member/session/session_events";
import { deepLinks } from "#/pages/navigation/deep_links";
import { navigationInFront } from "#/pages/navigation/navigation_in_front";
import { navigationRoutes } from "#/pages/navigation/navigation_routes";
import { CHECK_IN_TAB, HOME_TAB } from "#/pages/navigation/tab_page";
import { followBrowserLink } from "#/platform/deep_links";
import { routes } from "#/toolkit/routes";
import { appScope } from "#/toolkit/scope";
import { arrivedAt, startAt } from "#/toolkit/testing";
import { setTranslations } from "#/toolkit/translations";
import { readTrip, writeTrip } from "#/trips/store/trip";
import { updateTrips } from "#/trips/store/trips_store";
import { desk } from "#standin/core/desk_client";
import { CheckInFormCtrl } from "./check_in_form_ctrl";
import { CheckInRetrievalCtrl } from "./check_in_retrieval_ctrl";
import { checkInForm, checkInRetrieval } from "./current_check_in";

const journeys = vi.fn();
const further = routes({
  "/check_in_journey_selection": async () => ({
    default: () => null,
    provide: (_: unknown, args: object) => journeys(args),
  }),
} as never);

const bookingOption = page.getByRole("tab", { name: "check_in_pnr_booking_ref_label" });
const ticketOption = page.getByRole("tab", { name: "check_in_pnr_eticket_label" });
const booking = page.getByRole("textbox", { name: "check_in_pnr_booking_ref_label" });
const ticket = page.getByRole("textbox", { name: "check_in_pnr_eticket_label" });
const picker = page.getByRole("combobox", { name: "check_in_pnr_booking_ref_label" });
const lastName = page.getByRole("textbox", { name: "check_in_lastname_label" });
const firstName = page.getByRole("textbox", { name: "check_in_firstname_label" });
const send = page.getByRole("button", { name: "check_in_title", exact: true });
const another = page.getByRole("button", { name: "Check in with another booking" });

const show = (tab: number) => navigationInFront()?.tabs.select(tab);

/** A trip that leaves in so many hours. */
const storeTrip = (reference: string, hours: number, more: object = {}) =>
  updateTrips((trips) => {
    const designator = { airlineCode: "ZQ", flightNumber: "52" };
    const segment = {
      departure: {
        // The airline has a flight of this number from elsewhere.
        airportCode: "LHR",
        dateTime: new Date(Date.now() + hours * 3_600_000).toISOString(),
      },
      flightDesignator: { marketing: designator, operating: designator },
    };
    const trip = { bookingReference: reference, lastName: "Ashworth", bounds: [{ segments: [segment] }] };
    trips.set(reference, writeTrip(readTrip({ ...trip, ...more })));
  });

async function openTab(): Promise<void> {
  await startAt("/home", [...navigationRoutes, ...further]);
  show(CHECK_IN_TAB);
  await expect.element(send).toBeVisible();
}

beforeEach(async () => {
  journeys.mockClear();
  setTranslations("app", { en_GB: { dsp_error_code: "@code" } });
  await saveAccessControl({
    features: { checkin_native_alt: { label: "x" } },
    template: { guest: { featureIds: ["checkin_native_alt"] } },
  });
  deepLinks.clearPendingDeepLink();
  // Form and retrieval keep what was typed and what has failed for the whole run.
  for (const ctrl of [CheckInRetrievalCtrl, CheckInFormCtrl]) appScope.remove(ctrl);
});

test.each([
  ["booking", "", "check_in_pnr_booking_ref_label form_empty_error"],
  ["booking", "K4TR7", "check_in_pnr_error"],
  ["ticket", "", "check_in_pnr_eticket_label form_empty_error"],
  ["ticket", "700436832940", "check_in_eticket_error"],
  ["ticket", "A004368329401", "check_in_eticket_error"],
])("what is wrong with the %s %j is told once people go on", async (kind, typed, error) => {
  await openTab();
  if (kind === "ticket") await ticketOption.click();
  await (kind === "ticket" ? ticket : booking).fill(typed);
  await expect.element(page.getByText(error)).not.toBeInTheDocument();
  await send.click();
  await expect.element(page.getByText(error)).toBeVisible();
  await expect.element(page.getByText("check_in_lastname_label form_empty_error")).toBeVisible();
  await (kind === "ticket" ? bookingOption : ticketOption).click();
  await expect.element(page.getByText(/error$/)).not.toBeInTheDocument();
  expect((await desk.log()).filter(({ path }) => path.includes("/check-in/"))).toEqual([]);
});

test("each option takes its own length, and names are letters", async () => {
  await openTab();
  await booking.fill("k4-tr7m99");
  await lastName.fill("O'Neill-Ash worth 3");
  await expect.element(booking).toHaveValue("K4TR7M");
  await expect.element(lastName).toHaveValue("ONeillAsh worth ");
  await lastName.fill("o".repeat(50));
  await expect.element(lastName).toHaveValue("o".repeat(40));
  await ticketOption.click();
  await expect.element(ticket).toHaveValue("");
  await ticket.fill("70043683294012");
  await expect.element(ticket).toHaveValue("7004368329401");
  await bookingOption.click();
  await expect.element(booking).toHaveValue("K4TR7M");
});

test.each([
  ["GB5N3R", "O'Brien", ["OBrien"]],
  ["GJ8S4M", "Smith-Jones", ["SmithJones", "Smith Jones"]],
  ["GU5E8T", "Smith-Jones", ["SmithJones", "Smith Jones"]],
])("%s is looked up for %s as tickets write it", async (reference, name, names) => {
  await openTab();
  await booking.fill(reference);
  await lastName.click();
  await userEvent.keyboard(`${name}{Enter}`);
  const asked = async () =>
    (await desk.log())
      .filter(({ path }) => path.endsWith("/check-in/journey"))
      .map(({ body }) => (body as { lastName: string }).lastName)
      .reverse();
  await expect.poll(asked).toEqual(names);
  if (reference === "GU5E8T") {
    await expect.element(page.getByRole("alert")).toHaveTextContent("400012");
    await expect.element(lastName).toHaveValue("SmithJones");
  } else {
    await arrivedAt("/home", "/check_in_journey_selection");
    expect(journeys.mock.lastCall?.[0]).toMatchObject({ lastName: names.at(-1) });
  }
});

test("a first name is asked for beside what was typed, and so it stays after another failure", async () => {
  await openTab();
  await booking.fill("GU5E8T");
  await lastName.fill("Namesake");
  await userEvent.keyboard("{Enter}");
  await expect.element(firstName).toBeVisible();
  await expect.element(booking).toHaveValue("GU5E8T");
  await lastName.fill("Wrongfirst");
  await send.click();
  await expect.element(page.getByRole("alert")).toHaveTextContent("400011");
  await expect.element(booking).toHaveValue("GU5E8T");
  await expect.element(lastName).toHaveValue("Wrongfirst");
  await lastName.fill("Namesake");
  await firstName.fill("Ann");
  await desk.arrange({ path: "/check-in/journey", delay: 1000, once: true });
  await send.click();
  await expect.element(page.getByRole("status")).toBeVisible();
  await expect.element(firstName).toHaveValue("Ann");
  await arrivedAt("/home", "/check_in_journey_selection");
  expect(journeys.mock.lastCall?.[0]).toMatchObject({ orderLocator: "GU5E8T", firstName: "Ann" });
});

test("people pick a trip that can be checked in now", async () => {
  await storeTrip("K4TR7M", 20);
  await storeTrip("SOONER", 1);
  await storeTrip("LATERR", 50);
  await storeTrip("PARTNR", 20, { stateType: "account-delete" });
  await openTab();
  await picker.click();
  const rows = page.getByRole("dialog").getByRole("listitem");
  await expect
    .poll(() => rows.elements().map((row) => row.textContent))
    .toEqual(["K4TR7M", "check_in_new_label"]);
  await rows.first().getByRole("button").click();
  await expect.element(picker).toHaveValue("K4TR7M");
  await expect.element(lastName).toHaveValue("Ashworth");
  await expect.element(lastName).toBeDisabled();
  await send.click();
  await arrivedAt("/home", "/check_in_journey_selection");
  expect(journeys.mock.lastCall?.[0]).toMatchObject({ orderLocator: "K4TR7M", lastName: "Ashworth" });
});

test("guests, too, can pick a trip whose flight the airline has moved to tomorrow", async () => {
  await storeTrip("K4TR7M", 200);
  await openTab();
  await expect.element(picker).toBeVisible();
});

test.each([
  ["the network is back", () => window.dispatchEvent(new Event("online"))],
  ["people come back", () => show(navigationInFront()?.tabs.currentIndex ? HOME_TAB : CHECK_IN_TAB)],
])("what the airline couldn't tell at first is asked for once %s", async (_, comeBack) => {
  const asked = async () => (await desk.log()).some(({ path, status }) => status && /K4TR7M/.test(path));
  // The home page asks for the next trip alone.
  await storeTrip("SOONER", 100, { flightType: "ONEWAY" });
  await storeTrip("K4TR7M", 200, { flightType: "ONEWAY" });
  await desk.arrange({ path: "*/booking/trips/*", status: 503 });
  await openTab();
  await expect.poll(asked).toBe(true);
  await desk.reset();
  await expect
    .poll(() => {
      comeBack();
      return picker.elements().length;
    })
    .toBe(1);
});

test("a booking beside the trips has a sheet, and its failure is told on the tab", async () => {
  await storeTrip("K4TR7M", 20);
  await openTab();
  await another.click();
  const sheet = page.getByRole("dialog", { name: "check_in_new_label" });
  const reference = sheet.getByRole("textbox", { name: "check_in_pnr_booking_ref_label" });
  await reference.fill("GU5E8T");
  await userEvent.keyboard("{Escape}");
  await expect.element(sheet).not.toBeInTheDocument();
  await another.click();
  await expect.element(reference).toHaveValue("GU5E8T");
  await sheet.getByRole("textbox", { name: "check_in_lastname_label" }).fill("Namesake");
  await sheet.getByRole("button", { name: "check_in_title" }).click();
  await expect.element(page.getByRole("alert")).toHaveTextContent("700015");
  await expect.element(sheet).not.toBeInTheDocument();
  await expect.element(picker).toHaveValue("GU5E8T");
  await lastName.fill("Marlow");
  await send.click();
  await arrivedAt("/home", "/check_in_journey_selection");
});

test("what was wrong with the booking before isn't held against the next one", async () => {
  await storeTrip("K4TR7M", 20);
  await openTab();
  await expect.element(picker).toBeVisible();
  const frame = () =>
    lastName.element().closest<HTMLElement>("[style*='--border']")?.style.getPropertyValue("--border");
  const usual = frame();
  await checkInRetrieval().startCheckIn("GU5E8T", "Misspelt");
  await expect.poll(frame).not.toBe(usual);
  await checkInRetrieval().startCheckIn("GU5E8T", "Namesake");
  await expect.poll(frame).toBe(usual);
  await firstName.fill("Ann");
  await picker.click();
  await page.getByRole("dialog").getByRole("button", { name: "K4TR7M" }).click();
  await expect.element(firstName).toHaveValue("");
});

test("a trip that comes while people are typing waits until they are done", async () => {
  await openTab();
  await booking.fill("GU5");
  await storeTrip("K4TR7M", 20);
  await lastName.fill("Marlow");
  await expect.element(booking).toHaveValue("GU5");
  checkInForm().clear();
  show(HOME_TAB);
  await expect.element(lastName).not.toBeInTheDocument();
  show(CHECK_IN_TAB);
  await expect.element(picker).toBeVisible();
});

test("a marketing link fills the form, and signing out empties it", async () => {
  await openTab();
  await deepLinks.listen();
  const follow = (data: object) =>
    followBrowserLink({
      "+clicked_branch_link": true,
      $deeplink_path: "check_in",
      data: JSON.stringify(data),
    });
  follow({ pnrOrEticket: "GU5E8T" });
  await expect.element(booking).toHaveValue("");
  follow({ pnrOrEticket: "7004368329401", lastName: "O'Neill" });
  await expect.element(ticket).toHaveValue("7004368329401");
  await expect.element(lastName).toHaveValue("O'Neill");
  await send.click();
  await expect.element(page.getByRole("alert")).toHaveTextContent("400012");
  const [call] = (await desk.log()).filter(({ path }) => path.endsWith("/check-in/journey"));
  expect(call?.body).toMatchObject({ orderLocator: "7004368329401", lastName: "O'Neill" });
  follow({ pnrOrEticket: "GU5E8T", lastName: "Marlow" });
  await expect.element(booking).toHaveValue("GU5E8T");
  announceSignedOut({});
  await expect.element(booking).toHaveValue("");
});
