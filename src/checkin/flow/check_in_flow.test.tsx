import axe from "axe-core";
import { beforeAll, beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { getRegulatoryDetails, updateRegulatoryDetails } from "#/checkin/forms/calls/regulatory_calls";
import { acceptCheckIn, getJourneyDetails, retrieveJourneys } from "#/checkin/service/journey_calls";
import type { CheckInJourney } from "#/checkin/service/records/journeys";
import { accessControl, saveAccessControl } from "#/core/config/access_control";
import { layoutFaults } from "#/toolkit/layout_faults";
import { appNavigator } from "#/toolkit/navigator";
import { type ArgumentsOf, routes } from "#/toolkit/routes";
import { arrivedAt, button, emptyPages, startAt } from "#/toolkit/testing";
import { currentToast } from "#/toolkit/toaster";
import { setTranslations } from "#/toolkit/translations";
import confirmationTexts from "#standin/checkin/confirmation/confirmation.en_GB.json";
import extrasTexts from "#standin/checkin/extras/extras.en_GB.json";
import flowTexts from "#standin/checkin/flow/flow.en_GB.json";
import formTexts from "#standin/checkin/forms/forms.en_GB.json";
import sharedTexts from "#standin/checkin/journeys/journey.en_GB.json";
import journeyTexts from "#standin/checkin/journeys/journeys.en_GB.json";
import { desk } from "#standin/core/desk_client";
import alertTexts from "#standin/design/alerts.en_GB.json";
import ownTexts from "./flow_built_in_texts";
import { flowRoutes } from "./flow_routes";

const JOURNEYS = "/check_in_journey_selection";
const FLOW = "/check_in_flow";
const CONFIRMATION = "/check_in_confirmation";
const ERROR = "/check_in_acceptance_error";

const opened = vi.fn();
const plain = async () => ({ default: () => null, provide: (_: unknown, args: object) => opened(args) });
const others = routes({
  [JOURNEYS]: plain,
  [CONFIRMATION]: plain,
  "/check_in_payment": plain,
  "/webview": plain,
} as never);

const save = button("Save");
const checkIn = button(flowTexts.check_in_pax_info_submit);
const next = button(/^Next: /);
/** Quick taps in the same place would count as one. */
async function press(control: typeof next): Promise<void> {
  await expect.element(control).toBeEnabled();
  (control.element() as HTMLElement).click();
}
const header = (section: string) => page.getByRole("button", { name: `${section} section` });
const passenger = (name: string) => expect.element(page.getByRole("heading", { name })).toBeVisible();

const calls = async (part: string, method?: string) =>
  (await desk.log()).filter(
    (call) => call.path.includes(`/${part}`) && (method === undefined || call.method === method),
  );

async function open(
  lastName: string,
  orderLocator = "GN6H5C",
  prepare?: (journey: CheckInJourney) => Promise<void>,
): Promise<string> {
  await startAt("/home", [...emptyPages("/home"), ...flowRoutes, ...others]);
  void appNavigator.open(JOURNEYS, { orderLocator, lastName });
  const [journey] = (await retrieveJourneys({ orderLocator, lastName })).body.data;
  if (!journey?.id) throw new Error("There is no journey");
  await prepare?.(journey);
  void appNavigator.open(FLOW, { journeyId: journey.id, checkInData: journey });
  // The check-in may lead on at once.
  await vi.waitFor(() => expect(appNavigator.stack.pages).toHaveLength(3));
  return journey.id;
}

/** What the authorities want to know, but for the visa. */
async function fillForms({ id = "", travelers }: CheckInJourney): Promise<void> {
  const document = { number: "533018812", expiryDate: "2035-01-01", issuanceCountryCode: "GB" };
  for (const { id: traveler = "" } of travelers)
    await updateRegulatoryDetails(id, traveler, {
      nationalityInformation: { nationalityCode: "GB" },
      personalDetails: { gender: "female", birthDate: "1985-05-17" },
      travelDocument: { ...document, nationalityCode: "GB" },
      additionalInformation: { travelledBefore: "no" },
    });
}

const declineVisa =
  (...places: readonly number[]) =>
  async (journey: CheckInJourney) => {
    await fillForms(journey);
    for (const place of places) {
      const { id = "" } = journey.travelers[place] ?? {};
      await updateRegulatoryDetails(journey.id ?? "", id, { detailsToDecline: ["visaInformation"] });
    }
  };

beforeAll(async () => {
  setTranslations("app", {
    en_GB: {
      ...alertTexts,
      ...sharedTexts,
      ...journeyTexts,
      ...formTexts,
      ...flowTexts,
      ...extrasTexts,
      ...confirmationTexts,
    },
  });
});
beforeEach(() => opened.mockClear());

test("whoever is checked in and changes something continues, and doesn't check in", async () => {
  await desk.switch({ formsNeeded: false });
  await open("Marlow", "PB6L2D");
  await expect.element(button(formTexts.check_in_pax_info_card_continue)).toBeVisible();
});

test("a family checks in once, one of them with a visa on arrival, whatever is tapped meanwhile", async () => {
  const id = await open("Marlow", "GV3D7F", declineVisa(0, 2));
  await press(next);
  await passenger("Robin Marlow");
  await page.getByRole("radio", { name: "No", exact: true }).click();
  await save.click();
  await expect
    .element(
      page.getByText(`${flowTexts.check_in_pax_info_visaInformation_visaCondition}: please fill this in`),
    )
    .toBeVisible();
  await page.getByRole("combobox").click();
  await button(flowTexts.check_in_pax_info_visaInformation_requestVisaOnArrival).click();
  await desk.clearLog();
  await save.click();
  await press(next);
  await passenger("Kit Marlow");
  const release = await desk.hold({ path: "/check-in/journey/*/acceptance", once: true });
  await checkIn.dblClick();
  appNavigator.back();
  await release();
  await expect.element(page.getByRole("heading", { name: "Extras" })).toHaveFocus();
  // Nobody hears of a visa that isn't there yet.
  expect(await calls("regulatory-details", "PUT")).toEqual([]);
  expect(await calls("acceptance")).toHaveLength(1);
  const { journeyElements = [] } = (await getJourneyDetails(id)).data ?? {};
  expect(new Set(journeyElements.map(({ checkInStatus }) => checkInStatus))).toEqual(new Set(["accepted"]));
  // Taps that follow each other at once are still meant for the button before.
  await new Promise((rested) => setTimeout(rested, 500));
  await button("Continue").dblClick();
  await arrivedAt("/home", JOURNEYS, CONFIRMATION);
  expect(opened.mock.lastCall?.[0]).toMatchObject({ journeyId: id });
});

test("whoever is checked in hears so when the network goes before the extras are there", async () => {
  await open("Marlow", "GV3D7F", declineVisa(0, 1, 2));
  await press(next);
  await press(next);
  await desk.arrange({ path: "/check-in/journey/*/unpaid-items", noAnswer: "broken" });
  await press(checkIn);
  await expect.element(page.getByText(confirmationTexts.check_in_confirmation_success_msg)).toBeVisible();
  await expect.element(page.getByText(ownTexts.en_GB.check_in_pax_info_passes_follow)).toBeVisible();
});

test("whoever has typed nothing goes back from the first passenger without a question", async () => {
  await open("Marlow", "GV3D7F");
  await passenger("Ada Marlow");
  await expect.element(header("Visa")).toBeVisible();
  appNavigator.back();
  await arrivedAt("/home", JOURNEYS);
});

test("whoever has typed something is asked on the way back from the first passenger", async () => {
  await open("Marlow", "GV3D7F", declineVisa(1));
  await passenger("Ada Marlow");
  await page.getByRole("radio", { name: "Yes", exact: true }).click();
  appNavigator.back();
  await button(alertTexts.alert_negative).click();
  await passenger("Ada Marlow");
  appNavigator.back();
  await button(alertTexts.alert_positive).click();
  await arrivedAt("/home", JOURNEYS);
});

test("whoever goes back finds what was typed, and nothing is asked for anew", async () => {
  await open("Marlow", "GV3D7F", declineVisa(0, 1));
  await press(next);
  await press(next);
  await passenger("Kit Marlow");
  await page.getByRole("radio", { name: "Yes", exact: true }).click();
  await page.getByRole("textbox", { name: "Visa number*" }).fill("VISA12");
  await desk.clearLog();
  appNavigator.back();
  await passenger("Robin Marlow");
  appNavigator.back();
  await passenger("Ada Marlow");
  await press(next);
  await press(next);
  await expect.element(page.getByRole("textbox", { name: "Visa number*" })).toHaveValue("VISA12");
  await expect.element(checkIn).toBeDisabled();
  expect(await calls("check-in")).toEqual([]);
});

test("whoever touches a finished section reads what is to be saved, and a mere look at a question changes nothing", async () => {
  await open("Marlow", "GV3D7F", fillForms);
  const card = (name: string) => page.getByRole("heading", { level: 3, name });
  const complete = formTexts.check_in_pax_info_card_status_completed;
  await expect.element(page.getByText("Still missing: Visa")).toBeVisible();
  await page.getByRole("radio", { name: "No", exact: true }).click();
  await page.getByRole("combobox").click();
  await button(flowTexts.check_in_pax_info_visaInformation_requestVisaOnArrival).click();
  await save.click();
  await expect.element(next).toBeEnabled();

  await header("Visa").click();
  await page.getByRole("radio", { name: "Yes", exact: true }).click();
  await expect.element(page.getByText("Still to be saved: Visa")).toBeVisible();
  await header("Visa").click();
  await expect.element(card("Visa")).toHaveTextContent(complete);
  await expect.element(next).toBeEnabled();

  await header("Travel document").click();
  const number = page.getByRole("textbox", { name: "Passport number*" });
  await number.fill("533018813");
  await header("Travel document").click();
  await expect.element(card("Travel document")).not.toHaveTextContent(complete);
  await expect.element(page.getByText("Still to be saved: Travel document")).toBeVisible();
  await expect.element(next).toBeDisabled();
  await header("Travel document").click();
  await number.fill("533018812");
  await expect.element(card("Travel document")).toHaveTextContent(complete);
  await press(next);
});

test("whoever has saved a section sees where the next one begins", async () => {
  await page.viewport(390, 400);
  onTestFinished(() => page.viewport(390, 844));
  await open("Marlow");
  await page.getByRole("combobox", { name: "Nationality*" }).click();
  await page.getByRole("dialog").getByRole("button", { name: "United Kingdom" }).click();
  await expect.element(save).toBeEnabled();
  page.getByRole("heading", { name: flowTexts.check_in_pax_info_title }).element().scrollIntoView();
  await press(save);
  await expect.element(header("Personal details")).toBeInViewport({ ratio: 1 });
});

test("whoever has told their nationality finds it beside their passport", async () => {
  await open("Marlow");
  const nationality = page.getByRole("combobox", { name: "Nationality*" });
  // Somebody has mistyped it, and corrects that.
  for (const country of ["Nauru", "Norway"]) {
    if (country === "Norway") await header("Nationality").click();
    await nationality.click();
    await page.getByRole("dialog").getByRole("textbox").fill(country);
    await page.getByRole("dialog").getByRole("button", { name: country }).click();
    await save.first().click();
    await expect.element(page.getByText("Still missing: Personal details")).toBeVisible();
  }
  await page.getByRole("radio", { name: "Female" }).click();
  await page.getByRole("combobox", { name: "Date of birth*" }).click();
  await button("OK").click();
  await save.first().click();
  await expect.element(nationality.last()).toHaveValue("Norway");
  // The rest of the passport is still to be entered.
  await expect.element(page.getByText("Still missing: Travel document")).toBeVisible();
});

test.each([
  ["Nobodytaken", ERROR, flowTexts.check_in_acceptance_error_desc],
  ["Acceptrefused", ERROR, flowTexts.dsp_error_desc_600034],
  ["Noextras", CONFIRMATION, undefined],
])("with %s, checking in ends at %s", async (lastName, route, errorDesc) => {
  await open(lastName);
  await press(next);
  await press(checkIn);
  await arrivedAt("/home", JOURNEYS, route);
  if (!errorDesc) return;
  await expect.element(page.getByText(errorDesc)).toBeVisible();
  await button(flowTexts.check_in_unable_to_complete_exit).click();
  await arrivedAt("/home", JOURNEYS);
});

test("whoever comes too late reads that check-in has closed, and needn't try again", async () => {
  let closes = "";
  await open("Onetaken", undefined, async ({ acceptanceEligibility }) => {
    closes = acceptanceEligibility?.checkInTimeWindow?.close ?? "";
  });
  await press(next);
  const body = { code: "600020", message: "Check-in isn't open for this journey" };
  await desk.arrange({ path: "/check-in/journey/*/acceptance", status: 400, body });
  vi.spyOn(Date, "now").mockReturnValue(Date.parse(closes) + 60_000);
  await press(checkIn);
  await arrivedAt("/home", JOURNEYS, ERROR);
  await expect.element(page.getByText(ownTexts.en_GB.check_in_acceptance_closed)).toBeVisible();
  await expect.element(page.getByText(journeyTexts.check_in_journey_selection_check_in_closed)).toBeVisible();
});

test("when an answer gets lost, people are led on if check-in has worked", async () => {
  await open("Onetaken");
  await press(next);
  await desk.arrange({ path: "/check-in/journey/*/acceptance", noAnswer: "lost", once: true });
  await press(checkIn);
  await expect.element(page.getByRole("heading", { name: "Extras" })).toBeVisible();
  expect(await calls("acceptance")).toHaveLength(1);
});

test("whoever has been checked in on another phone meanwhile is led on, although the airline refuses", async () => {
  const id = await open("Marlow", "GV3D7F", declineVisa(0, 1, 2));
  await press(next);
  await press(next);
  await expect.element(checkIn).toBeEnabled();
  await acceptCheckIn(id);
  const body = { code: "600034", message: "They are checked in" };
  await desk.arrange({ path: "/check-in/journey/*/acceptance", status: 400, body });
  await press(checkIn);
  await expect.element(page.getByRole("heading", { name: "Extras" })).toBeVisible();
});

test("when a server fails, people aren't sent to the desk at the airport, and can try again", async () => {
  await open("Onetaken");
  await press(next);
  await desk.arrange({ path: "/check-in/journey/*/acceptance", status: 504, once: true });
  await press(checkIn);
  await expect
    .element(page.getByRole("alert"))
    .toHaveTextContent(ownTexts.en_GB.check_in_pax_info_submit_again);
  await press(checkIn);
  await expect.element(page.getByRole("heading", { name: "Extras" })).toBeVisible();
});

test("when neither the answer nor the journey can be had, the next tap leads on without another acceptance", async () => {
  const { setTimeout: wait } = window;
  // The app gives up after half a minute.
  vi.spyOn(window, "setTimeout").mockImplementation(((run: () => void, time?: number) =>
    wait(run, time === 30_000 ? 1000 : time)) as typeof setTimeout);
  await open("Acceptsilent");
  await press(next);
  await desk.arrange({ path: "/check-in/journey/*/details", noAnswer: "broken" });
  await press(checkIn);
  await expect
    .element(page.getByRole("alert"))
    .toHaveTextContent(ownTexts.en_GB.check_in_pax_info_submit_again);
  await desk.clearAnswers();
  await press(checkIn);
  await expect.element(page.getByRole("heading", { name: "Extras" })).toBeVisible();
  expect(await calls("acceptance")).toHaveLength(1);
});

test("when only the journey can't be read afterwards, only that is repeated", async () => {
  await open("Onetaken");
  await press(next);
  await desk.arrange({ path: "/check-in/journey/*/details", noAnswer: "broken" });
  await press(checkIn);
  await expect
    .element(page.getByRole("alert"))
    .toHaveTextContent(`${confirmationTexts.check_in_confirmation_success_msg}`);
  await desk.clearAnswers();
  await press(button("Continue"));
  await expect.element(page.getByRole("heading", { name: "Extras" })).toBeVisible();
  expect(await calls("acceptance")).toHaveLength(1);
});

test("forms that nobody could complete lead to the web check-in, with the booking filled in", async () => {
  await open("Nolist");
  await arrivedAt("/home", JOURNEYS, ERROR);
  await button(flowTexts.check_in_unable_to_complete_continue).click();
  await arrivedAt("/home", JOURNEYS, "/webview");
  const { url } = (opened.mock.lastCall?.[0] ?? {}) as { url: string };
  expect(Object.fromEntries(new URL(url).searchParams)).toMatchObject({
    identifier: "GN6H5C",
    lastName: "Nolist",
  });
});

test("whoever is asked for nothing can go on, also when the airline doesn't say that all is clear", async () => {
  await desk.arrange({
    path: "/check-in/journey/*/regulatory-details/TRV-1",
    body: { data: { sections: [] } },
  });
  await open("Marlow");
  await expect
    .element(page.getByText(ownTexts.en_GB.check_in_pax_info_nothing_asked.replace("@name", "Ada Marlow")))
    .toBeVisible();
  await press(next);
  await passenger("Robin Marlow");
});

test("forms that can't be loaded can be asked for again", async () => {
  await desk.arrange({ path: "/check-in/journey/*/regulatory-details-config/*", status: 500, once: true });
  await open("Marlow");
  await button(flowTexts.check_in_error_page_button).click();
  await expect.element(header("Nationality")).toBeVisible();
});

test.each([
  ["Saverefused", formTexts.dsp_error_desc_600031],
  ["Savebroken", undefined],
])("with %s, a failed save leaves everything as it was", async (lastName, notice) => {
  await open(lastName);
  await header("Personal details").click();
  await page.getByRole("radio", { name: "Female" }).click();
  await header("Security number").click();
  await page.getByRole("textbox", { name: "Redress number*" }).fill("1234567");
  await save.last().click();
  if (notice) await expect.element(page.getByRole("alert").getByText(notice)).toBeInViewport();
  else await vi.waitFor(() => expect(currentToast()?.message).toBeTruthy());
  await expect.element(page.getByRole("textbox", { name: "Redress number*" })).toHaveValue("1234567");
  await expect.element(page.getByRole("radio", { name: "Female" })).toBeChecked();
});

test("after a save without a word, the airline is asked what it has", async () => {
  await open("Savenothing");
  await header("Security number").click();
  await page.getByRole("textbox", { name: "Redress number*" }).fill("1234567");
  await save.last().click();
  await expect
    .element(header("Security number"))
    .toHaveTextContent(formTexts.check_in_pax_info_card_status_completed);
  expect(currentToast()).toBeUndefined();
});

test("what nobody knows to be saved doesn't count as saved, also when the old text is typed again", async () => {
  const id = await open("Marlow", "GV3D7F", declineVisa(0));
  await expect.element(next).toBeEnabled();
  const passport = async () =>
    JSON.stringify((await getRegulatoryDetails(id, "TRV-1")).body.data).match(/"(\d{9})"/)?.[1];
  await header("Travel document").click();
  const number = page.getByRole("textbox", { name: "Passport number*" });
  await number.fill("999999999");
  await desk.arrange({
    path: "/check-in/journey/*/regulatory-details/*",
    method: "PUT",
    noAnswer: "lost",
    once: true,
  });
  await desk.arrange({
    path: "/check-in/journey/*/regulatory-details/*",
    method: "GET",
    noAnswer: "broken",
    once: true,
  });
  await save.last().click();
  await vi.waitFor(() => expect(currentToast()?.message).toBeTruthy());
  await number.fill("533018812");
  await expect.element(next).toBeDisabled();
  expect(await passport()).toBe("999999999");
  await press(save.last());
  await expect.element(next).toBeEnabled();
  expect(await passport()).toBe("533018812");
});

test("after an answer that got lost, people see what the airline has, also if it is neither the old nor the new", async () => {
  const id = await open("Marlow", "GV3D7F", declineVisa(0));
  await expect.element(next).toBeEnabled();
  const { body } = await getRegulatoryDetails(id, "TRV-1");
  await header("Travel document").click();
  const number = page.getByRole("textbox", { name: "Passport number*" });
  await number.fill("999999999");
  const details = "/check-in/journey/*/regulatory-details/*";
  await desk.arrange({ path: details, method: "PUT", noAnswer: "lost", once: true });
  const told = JSON.parse(JSON.stringify(body).replaceAll("533018812", "099999999"));
  await desk.arrange({ path: details, method: "GET", body: told, once: true });
  await save.last().click();
  await vi.waitFor(() => expect(currentToast()?.message).toBeTruthy());
  await header("Travel document").click();
  await expect.element(number).toHaveValue("099999999");
});

test("after an online check, people see what it has brought, or what is still missing", async () => {
  const before = accessControl();
  onTestFinished(() => void saveAccessControl(before));
  const features = { checkin_trh: { label: "check_in_title" } };
  await saveAccessControl({ features, template: { guest: { featureIds: ["checkin_trh"] } } });
  let journey: CheckInJourney | undefined;
  await open("Marlow", "GV3D7F", async (retrieved) => {
    journey = retrieved;
  });
  const checkPassport = button(flowTexts.check_in_pax_info_trh_passport_btn_label);
  await checkPassport.click();
  await arrivedAt("/home", JOURNEYS, FLOW, "/webview");
  const check: ArgumentsOf<"/travel_ready"> = opened.mock.lastCall?.[0];
  check.onTrhSDKClosed?.(true);
  appNavigator.back();
  await expect.element(page.getByText("Document: please fill this in")).toBeVisible();

  await header(flowTexts.check_in_pax_info_trh_passport_header_title).click();
  await checkPassport.click();
  await arrivedAt("/home", JOURNEYS, FLOW, "/webview");
  if (journey) await fillForms(journey);
  // The check ends without a last word.
  appNavigator.back();
  await expect
    .element(header("Travel document"))
    .toHaveTextContent(formTexts.check_in_pax_info_card_status_completed);
});

test("people who want to leave are asked, and get back to their journeys", async () => {
  await open("Marlow");
  await button(`close ${journeyTexts.check_in_journey_selection_title}`).click();
  await button(alertTexts.alert_negative).click();
  await arrivedAt("/home", JOURNEYS, FLOW);
  await button(`close ${journeyTexts.check_in_journey_selection_title}`).click();
  await button(alertTexts.alert_positive).click();
  await arrivedAt("/home", JOURNEYS);
});

test("everybody can use all of it, also by keyboard and on a small phone with large type", async () => {
  await open("Marlow", "GV3D7F", fillForms);
  await page.getByRole("radio", { name: "Yes", exact: true }).click();
  const { violations } = await axe.run(document, { runOnly: ["wcag2a", "wcag2aa", "wcag21aa", "wcag22aa"] });
  expect(violations.flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html}`))).toEqual([]);
  await page.getByRole("switch").click();
  await button("Continue").click();
  await expect.element(next).toBeEnabled();
  (next.element() as HTMLElement).focus();
  await userEvent.keyboard("{Enter}");
  await passenger("Robin Marlow");
  await expect.poll(() => document.activeElement?.textContent).toBe("Robin Marlow");
  page.getByRole("heading", { level: 3 }).last().element().scrollIntoView();
  appNavigator.back();
  await passenger("Ada Marlow");
  await expect.poll(() => document.activeElement?.textContent).toBe("Ada Marlow");
  await expect.element(page.getByText(flowTexts.check_in_pax_info_desc).first()).toBeInViewport();
  await press(next);
  await passenger("Robin Marlow");
  await page.getByRole("radio", { name: "No", exact: true }).click();
  await page.viewport(360, 640);
  document.documentElement.style.fontSize = "200%";
  await expect.poll(layoutFaults).toEqual([]);
});
