import { observe } from "mobx";
import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import { saveAccessControl } from "#/core/config/access_control";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, emptyPages, startAt } from "#/toolkit/testing";
import { currentToast } from "#/toolkit/toaster";
import { storeTripByReference } from "#/trips/store/store_trip_by_reference";
import { latestTripsChange } from "#/trips/store/trips_change";
import { readTrips } from "#/trips/store/trips_store";
import { webViewRoutes } from "#/web/view/web_view_routes";
import { desk } from "#standin/core/desk_client";
import { addTripDraft } from "./add_trip_draft";
import { showAddTripSheet } from "./add_trip_sheet";
import { manageRoutes } from "./manage_routes";

const hosted = () => page.frameLocator(page.elementLocator(document.querySelector("iframe") as HTMLElement));
const hostedPageIsThere = () => vi.waitFor(() => expect(document.querySelector("iframe")).not.toBeNull());
const withFeature = (id: string) =>
  saveAccessControl({ features: { [id]: { label: "x" } }, template: { guest: { featureIds: [id] } } });

beforeEach(async () => {
  addTripDraft.clear();
  await startAt("/first", [...emptyPages("/first"), ...manageRoutes, ...webViewRoutes]);
});

test.each(["mmb_refx", "mmb_dx_aem", ""])(
  "the booking of somebody with a blank in the name opens by %s",
  async (feature) => {
    await withFeature(feature);
    const ended = appNavigator.open("/manage_booking", { lastName: "Smith Jones", pnrOrEticket: "GJ8S4M" });
    await arrivedAt("/first", "/webview");
    // Whoever has opened the page doesn't wait for the web view.
    await ended;
    await hostedPageIsThere();
    await hosted().getByRole("heading", { name: "Booking GJ8S4M" }).click();
    // The hosted page has named the booking, which may be stored at any time.
    const heard: string[] = [];
    onTestFinished(observe(latestTripsChange, ({ newValue }) => heard.push(newValue.from)));
    appNavigator.close();
    await vi.waitFor(() => expect(heard).toContain("/manage_booking"));
  },
);

test("an e-ticket is sent in its two parts", async () => {
  await withFeature("mmb_dx_aem");
  void appNavigator.open("/manage_booking", { lastName: "Marlow", pnrOrEticket: "7001234567890" });
  await arrivedAt("/first", "/webview");
  const [call] = (await desk.log()).filter(({ path }) => path.endsWith("/proxy/manage-booking"));
  expect(call?.body).toMatchObject({
    E_TICKET_NUMBER: "700-1234567890",
    DIRECT_RETRIEVE_LASTNAME: "Marlow",
    ACTION: "MODIFY",
  });
  expect(call?.body).not.toHaveProperty("REC_LOC");
});

test.each([
  ["mmb_refx", "*/updatemobileibe", {}],
  ["mmb_dx_aem", "*/manage-booking", { url: "https://www.talvora.example", payload: {} }],
  ["mmb_dx_aem", "*/manage-booking", { url: "javascript:alert(1)", payload: { a: 1 } }],
])("an answer of %s without a page to go to can be tried again", async (feature, path, body) => {
  await withFeature(feature);
  await desk.arrange({ path, body, once: true });
  void appNavigator.open("/manage_booking", { lastName: "Marlow", pnrOrEticket: "GU5E8T" });
  await page.getByRole("button", { name: "Try again" }).click();
  await arrivedAt("/first", "/webview");
});

test("without a network, people read so", async () => {
  await withFeature("mmb_refx");
  await desk.switch({ offline: true });
  void appNavigator.open("/manage_booking", { lastName: "Marlow", pnrOrEticket: "GU5E8T" });
  await expect.element(page.getByRole("dialog")).toHaveTextContent("No internet");
  await desk.switch({ offline: false });
  await page.getByRole("button", { name: "Try again" }).click();
  await arrivedAt("/first", "/webview");
});

test("when people leave during the call, nothing opens", async () => {
  await withFeature("mmb_refx");
  const answer = await desk.hold({ path: "*/updatemobileibe" });
  void appNavigator.open("/manage_booking", { lastName: "Marlow", pnrOrEticket: "GU5E8T" });
  const call = async () => (await desk.log()).find(({ path }) => path.endsWith("/updatemobileibe"));
  await expect.poll(call).toBeDefined();
  appNavigator.back();
  await arrivedAt("/first");
  await answer();
  await expect.poll(async () => (await call())?.status).toBe(200);
  expect(appNavigator.currentRouteName).toBe("/first");
});

test("what was typed outlives the sheet, until the web page has handed the trip over", async () => {
  void showAddTripSheet();
  void showAddTripSheet();
  await page.getByLabelText("check_in_pnr_label").fill("GU5E8T");
  await page.getByRole("button", { name: "my_trip_button_add_label" }).click();
  await expect.element(page.getByText("check_in_lastname_label form_empty_error")).toBeVisible();
  await page.getByLabelText("check_in_lastname_label").fill("M");
  await expect.element(page.getByText(/at least two letters/)).toBeVisible();
  appNavigator.back();
  await vi.waitFor(() => expect(document.querySelector("dialog")).toBeNull());
  void showAddTripSheet();
  await expect.element(page.getByLabelText("check_in_pnr_label")).toHaveValue("GU5E8T");
  await page.getByLabelText("check_in_lastname_label").fill("Marlow");
  await page.getByRole("button", { name: "my_trip_button_add_label" }).click();
  await arrivedAt("/first", "/webview");
  expect(addTripDraft).toMatchObject({ reference: "GU5E8T", lastName: "Marlow" });
  await vi.waitFor(async () => expect([...(await readTrips()).keys()]).toContain("GU5E8T"));
  await vi.waitFor(() => expect(currentToast()?.message).toBe("my_trips_add_trip_added"));
  expect(addTripDraft).toMatchObject({ reference: "", lastName: "" });
});

test("what people type for the next trip stays while the one before is still coming", async () => {
  const trip = await desk.hold({ path: "*/trips/GU5E8T", once: true });
  void showAddTripSheet();
  await page.getByLabelText("check_in_pnr_label").fill("GU5E8T");
  await page.getByLabelText("check_in_lastname_label").fill("Marlow");
  await page.getByRole("button", { name: "my_trip_button_add_label" }).click();
  await vi.waitFor(async () => expect((await desk.log())[0]?.path).toMatch(/trips\/GU5E8T$/));
  appNavigator.closeUntil("/first" as never);
  await arrivedAt("/first");
  void showAddTripSheet();
  await page.getByLabelText("check_in_pnr_label").fill("GJ8S4M");
  await trip();
  await vi.waitFor(() => expect(currentToast()?.message).toBe("my_trips_add_trip_added"));
  await expect.element(page.getByLabelText("check_in_pnr_label")).toHaveValue("GJ8S4M");
});

test("a trip is added for somebody whose ticket has a blank in the place of a sign", async () => {
  void showAddTripSheet();
  await page.getByLabelText("check_in_pnr_label").fill("GJ8S4M");
  await page.getByLabelText("check_in_lastname_label").fill("Smith-Jones");
  await page.getByRole("button", { name: "my_trip_button_add_label" }).click();
  // The trip of the test before may arrive late.
  await vi.waitFor(async () => expect([...(await readTrips()).keys()]).toContain("GJ8S4M"));
  await vi.waitFor(() => expect(currentToast()?.message).toBe("my_trips_add_trip_added"));
});

test("whoever manages a trip that is there hears nothing of an added one", async () => {
  await storeTripByReference({ bookingReference: "GU5E8T", lastName: "Marlow" });
  await desk.clearLog();
  void appNavigator.open("/manage_booking", { lastName: "Marlow", pnrOrEticket: "GU5E8T" });
  // The page has named the booking.
  await vi.waitFor(async () => expect((await desk.log())[0]?.path).toMatch(/trips\/GU5E8T$/));
  expect(currentToast()).toBeUndefined();
});
