import axe from "axe-core";
import { beforeAll, beforeEach, expect, test, vi } from "vitest";
import { type Locator, page, userEvent } from "vitest/browser";
import analyticsStep from "#/analytics/analytics_step";
import { boardingPassDetailsRoutes } from "#/boarding_pass/details/boarding_pass_details_routes";
import { livePassRoutes } from "#/boarding_pass/live/live_pass_routes";
import type { BoardingPassGroup } from "#/boarding_pass/stored/boarding_pass_records";
import { readStoredTabList, updateBoardingPasses } from "#/boarding_pass/stored/boarding_pass_store";
import { toBoardingPassTabList } from "#/boarding_pass/stored/check_in_passes";
import { confirmationRoutes } from "#/checkin/confirmation/confirmation_routes";
import { getBoardingPasses } from "#/checkin/service/boarding_pass_calls";
import { acceptCheckIn, removePassengers, retrieveJourneys } from "#/checkin/service/journey_calls";
import { playSamsungWallet } from "#/platform/samsung_wallet";
import { layoutFaults } from "#/toolkit/layout_faults";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, button, emptyPages, startAt } from "#/toolkit/testing";
import { currentToast } from "#/toolkit/toaster";
import { setTranslations, translate } from "#/toolkit/translations";
import { trackedEvents } from "#standin/analytics/event_log_client";
import passTexts from "#standin/checkin/passes/boarding_pass.en_GB.json";
import texts from "#standin/checkin/passes/email.en_GB.json";
import { desk } from "#standin/core/desk_client";
import refreshTexts from "#standin/design/refresh.en_GB.json";

const DETAILS = "/boarding_pass_details_page";
const EMAIL = "/check_in_resend_boarding_pass";
const PDF = "/check-in/journey/*/boarding-pass/pdf";

const ofAda = (name: string) =>
  page.getByRole("article", { name: "Ada Marlow" }).getByRole("button", { name });
const download = ofAda("check_in_boarding_pass_download");
const send = ofAda("check_in_boarding_pass_send");
const submit = button(texts.check_in_resend_boarding_pass_button);
const wallet = button("Add to Samsung Wallet");

/** Presses a control, also right after another tap in the same place. */
const press = (control: Locator) => (control.element() as HTMLElement).click();

/** The passes of a booking as they were stored a while ago. */
async function oldPasses(orderLocator: string): Promise<BoardingPassGroup[]> {
  const { body } = await retrieveJourneys({ orderLocator, lastName: "Marlow" });
  const answers = await Promise.all(body.data.map(({ id = "" }) => getBoardingPasses(id)));
  const groups = answers.flatMap(({ data }) => toBoardingPassTabList(data ?? {}).boardingPassesTabList ?? []);
  for (const pass of groups.flatMap(({ boardingPasses = [] }) => boardingPasses))
    pass.body = { ...pass.body, gate: "OLD" };
  return groups;
}

async function open(orderLocator: string): Promise<readonly BoardingPassGroup[]> {
  const refxBoardingPassData = await oldPasses(orderLocator);
  await updateBoardingPasses(() => refxBoardingPassData);
  await desk.clearLog();
  void appNavigator.open(DETAILS, { refxBoardingPassData });
  await arrivedAt("/home", DETAILS);
  return refxBoardingPassData;
}

const callsTo = async (end: string) => (await desk.log()).filter(({ path }) => path.endsWith(end));

beforeAll(async () => {
  await analyticsStep.run();
  setTranslations("app", { en_GB: texts });
});
beforeEach(async () => {
  playSamsungWallet("none");
  await startAt("/home", [
    ...emptyPages("/home"),
    ...boardingPassDetailsRoutes,
    ...livePassRoutes,
    ...confirmationRoutes,
  ]);
  // What the test before has left to be kept comes first.
  document.dispatchEvent(new Event("visibilitychange"));
});

test("the pass of a late flight shows the gate of now, on the side that people have turned it to", async () => {
  const refxBoardingPassData = await oldPasses("PB6L2D");
  const refreshed = await desk.hold({ path: "/check-in/journey/*/boarding-pass", once: true });
  void appNavigator.open(DETAILS, { refxBoardingPassData });
  await arrivedAt("/home", DETAILS);
  await expect.element(page.getByText("OLD", { exact: true })).toBeVisible();
  await button("Flip Button").first().click();
  const reference = page.getByText("PB6L2D", { exact: true });
  await expect.element(reference).toBeVisible();
  await refreshed();
  await expect.element(download).toBeVisible();
  await expect.element(page.getByText("OLD", { exact: true })).not.toBeInTheDocument();
  await expect.element(reference).toBeVisible();
  await expect
    .poll(async () => (await readStoredTabList())[0]?.boardingPasses?.[0]?.downloadUrl)
    .toMatch(/\.pdf\b/);
  expect((await readStoredTabList())[0]?.boardingPasses?.[0]?.body?.gate).toMatch(/^[ABC]\d+$/);
});

test("a pass that was opened in a taxi shows the new gate when people come back to it", async () => {
  await open("PB6L2D");
  await expect.element(download).toBeVisible();
  const gates = () =>
    page
      .getByText(/^[ABC]\d+$/)
      .elements()
      .map(({ textContent }) => textContent);
  const [before] = gates();
  const { now } = Date;
  vi.spyOn(Date, "now").mockImplementation(() => now() + 120_000);
  document.dispatchEvent(new Event("visibilitychange"));
  // The PDF can be had all the while.
  await expect.poll(() => download.elements().length && gates()[0] !== before).toBe(true);
  await send.click();
  await arrivedAt("/home", DETAILS, EMAIL);
});

test("when the journeys can't be had the passes stand, nothing is told, and fresh ones come with the network", async () => {
  const passes = await oldPasses("PB5R8K");
  await desk.arrange({ path: "/check-in/journey", noAnswer: "broken" });
  void appNavigator.open(DETAILS, { refxBoardingPassData: passes });
  await arrivedAt("/home", DETAILS);
  await expect.poll(async () => JSON.stringify(await trackedEvents())).toContain("analytics.error");
  await expect.element(page.getByText("OLD", { exact: true }).first()).toBeVisible();
  expect(document.querySelectorAll("article span[aria-hidden][style*=inline-size]")).toHaveLength(0);
  expect(currentToast()).toBeUndefined();
  await desk.clearAnswers();
  window.dispatchEvent(new Event("online"));
  await expect.element(page.getByText("OLD", { exact: true }).first()).not.toBeInTheDocument();
});

test.each([
  ["is told", undefined],
  ["isn't, when the phone knows how it was", {}],
  ["isn't, when the phone has that of the web check-in", { id: "web" }],
])("that the pass of one traveller can't be read %s", async (_, known) => {
  const [{ boardingPasses = [], ...flight } = {}] = await oldPasses("PB9N4F");
  const [first, second] = boardingPasses;
  const { body } = await retrieveJourneys({ orderLocator: "PB9N4F", lastName: "Marlow" });
  const answer = await getBoardingPasses(body.data[0]?.id ?? "");
  const [fresh] = answer.data.boardingPassesByFlight ?? [];
  const passes = fresh?.boardingPasses?.slice(0, 1) ?? [];
  const journey = { ...answer.data, boardingPassesByFlight: [{ ...fresh, boardingPasses: [...passes, 2] }] };
  // The other travellers of the booking aren't checked in.
  const elements = body.data[0]?.journeyElements.filter(({ journeyElementId }) =>
    [first?.id, second?.id].includes(journeyElementId),
  );
  const data = [{ ...body.data[0], journeyElements: elements }];
  await desk.arrange({ path: "/check-in/journey", body: { data } });
  await desk.arrange({ path: "/check-in/journey/*/boarding-pass", body: { data: journey } });
  const held = [first, known && { ...second, ...known }].filter((pass) => pass !== undefined);
  void appNavigator.open(DETAILS, { refxBoardingPassData: [{ ...flight, boardingPasses: held }] });
  await expect.element(download).toBeVisible();
  const notices = page.getByText("check_in_boarding_pass_dsp_fetch_error");
  expect(notices.elements()).toHaveLength(known ? 0 : 1);
  expect(currentToast()).toBeUndefined();
});

test("of a flight whose PDFs fail, only those are asked for again, and e-mail works meanwhile", async () => {
  await desk.arrange({ path: PDF, noAnswer: "broken", once: true });
  const flights = await open("PB5R8K");
  const refresh = ofAda("check_in_journey_refresh");
  const pdfCalls = () => callsTo("/pdf");
  await expect.poll(async () => (await pdfCalls()).filter(({ status }) => status === 200).length).toBe(1);
  const failed = (await pdfCalls()).find(({ status }) => status !== 200);
  const isFailed = ({ boardingPasses = [] }: BoardingPassGroup) =>
    boardingPasses.some(({ id = "" }) => JSON.stringify(failed?.body).includes(id));
  await page.getByRole("tab").nth(flights.findIndex(isFailed)).click();
  await expect.element(refresh).toBeVisible();
  await expect.element(send).toBeVisible();
  await expect.element(download).not.toBeInTheDocument();
  await desk.clearLog();
  (refresh.element() as HTMLElement).focus();
  await userEvent.keyboard("{Enter}");
  await expect.element(download).toBeVisible();
  await expect.element(refresh).not.toBeInTheDocument();
  const again = await pdfCalls();
  expect(again.map(({ path, body }) => [path, body])).toEqual([[failed?.path, failed?.body]]);
  await userEvent.keyboard("{Tab}");
  expect(document.activeElement?.textContent).toBe("check_in_boarding_pass_download");
});

test("each flight sends the passes of its own journey, and closing the confirmation leads back", async () => {
  await open("PB5R8K");
  const journeys: (string | undefined)[] = [];
  for (const tab of [0, 1]) {
    await page.getByRole("tab").nth(tab).click();
    await send.click();
    await arrivedAt("/home", DETAILS, EMAIL);
    const field = page.getByRole("textbox");
    await expect.element(field).toHaveValue("ada.marlow@example.com");
    await submit.click();
    await arrivedAt("/home", DETAILS, "/check_in_confirmation");
    await expect
      .element(page.getByText(texts.check_in_resend_boarding_pass_success_msg_boarding_pass))
      .toBeVisible();
    const [call] = await callsTo("/email");
    journeys.push(call?.path);
    expect(call?.body).toEqual({ email: "ada.marlow@example.com" });
    await button(/^close/).click();
    await arrivedAt("/home", DETAILS);
  }
  expect(new Set(journeys).size).toBe(2);
  expect(JSON.stringify(await trackedEvents())).not.toMatch(/marlow|example\.com|\.pdf/i);
});

test("whoever hasn't checked in is neither told to collect a pass nor checked in by the next page", async () => {
  await desk.switch({ formsNeeded: false });
  const request = { orderLocator: "GF6T2N", lastName: "Marlow" };
  const { id = "" } = (await retrieveJourneys(request)).body.data[0] ?? {};
  await removePassengers(id, ["TRV-1", "TRV-3", "TRV-4"]);
  await acceptCheckIn(id);
  await open(request.orderLocator);
  await page.getByRole("button", { name: "check_in_boarding_pass_send" }).click();
  await arrivedAt("/home", DETAILS, EMAIL);
  await expect.element(submit).toBeVisible();
  expect(page.getByRole("alert").elements()).toEqual([]);
  await page.getByRole("textbox").fill("robin@example.com");
  await submit.click();
  await arrivedAt("/home", DETAILS, "/check_in_confirmation");
  await expect.element(page.getByText("Robin Marlow", { exact: true }).last()).toBeVisible();
  expect(page.getByText("Ada Marlow", { exact: false }).elements()).toEqual([]);
});

test("an address that gets no mail, or not for everybody, is told, and people can try another one", async () => {
  await open("GK3F8M");
  await send.click();
  await arrivedAt("/home", DETAILS, EMAIL);
  for (const [name, told] of [
    ["nobody", translate("error_general")],
    ["refused", texts.dsp_error_desc_600038],
    ["empty", translate("error_general")],
  ] as const) {
    await page.getByRole("textbox").fill(`${name}@example.com`);
    await expect.element(submit).toBeEnabled();
    press(submit);
    await expect.element(page.getByRole("alert")).toHaveTextContent(told);
  }
  for (const address of ["ada@example", "jörg@example.com"]) {
    await page.getByRole("textbox").fill(address);
    await expect.element(submit).toBeDisabled();
    await expect.element(page.getByRole("textbox")).toHaveValue(address);
  }
  await page.getByRole("textbox").fill("some@example.com");
  press(page.getByRole("checkbox"));
  await expect.element(submit).toBeDisabled();
  press(page.getByRole("checkbox"));
  await expect.element(submit).toBeEnabled();
  press(submit);
  await arrivedAt("/home", DETAILS, "/check_in_confirmation");
  await expect.element(page.getByText(/^Some passengers' documents couldn't be sent/)).toBeVisible();
});

test("only those who are offered the wallet have its button, and a link that can't be had is told", async () => {
  playSamsungWallet("takes cards");
  await open("PB5R8K");
  await expect.element(wallet).toBeVisible();
  // The second traveller's pass may not be printed, and the third one's windows have closed.
  expect(wallet.elements()).toHaveLength(1);
  expect(button("check_in_boarding_pass_send").elements()).toHaveLength(1);
  await wallet.click();
  await expect.poll(async () => (await callsTo("/samsung-wallet")).length).toBe(1);
  await expect.element(wallet).toBeVisible();
  expect(currentToast()).toBeUndefined();
  await desk.arrange({ path: "/check-in/journey/*/boarding-pass/samsung-wallet", status: 500 });
  press(wallet);
  await expect.poll(() => currentToast()?.message).toBe(translate("error_general"));
});

test("whoever closes the page during a call hears nothing of it, and keeps what had arrived", async () => {
  const answer = await desk.hold({ path: PDF, status: 500 });
  await open("PB6L2D");
  await expect.element(send).toBeVisible();
  appNavigator.back();
  await arrivedAt("/home");
  await answer();
  await expect
    .poll(async () => (await readStoredTabList())[0]?.boardingPasses?.[0]?.body?.gate)
    .toMatch(/^[ABC]\d+$/);
  expect(currentToast()).toBeUndefined();
  expect(JSON.stringify(await trackedEvents())).not.toContain("delivery_error");
});

test("a link brings only texts, so people read that there is no pass", async () => {
  for (const [name, args] of [
    ["/boarding_pass_detail", {}],
    ["/boarding_pass_unified_details_page", { journeyId: "1", isDSP: true }],
    ["/check_in_boarding_pass", { journeyId: "1", boardingStatus: "mix" }],
    ["/check_in_boarding_pass", { journeyId: "1", boardingStatus: "toString" }],
  ] as const) {
    void appNavigator.open(name as "/boarding_pass_detail", args as object);
    await arrivedAt("/home", name);
    await expect.element(page.getByText("check_in_boarding_pass_unavailable_title")).toBeVisible();
    await expect.element(page.getByRole("heading", { level: 1 }).last()).toHaveTextContent(/boarding_pass/);
    appNavigator.back();
    await arrivedAt("/home");
  }
});

test("what check-in has just answered isn't asked for again: only its PDFs are", async () => {
  const [journey] = (await retrieveJourneys({ orderLocator: "PB6L2D", lastName: "Marlow" })).body.data;
  const { id = "", journeyElements = [] } = journey ?? {};
  const { data } = await getBoardingPasses(id);
  await desk.clearLog();
  void appNavigator.open("/check_in_boarding_pass", {
    journeyId: id,
    journeyElements,
    boardingStatus: "boardingPass",
    ...(data && { data }),
  });
  await expect.element(download).toBeVisible();
  await expect.element(send).toBeVisible();
  expect(
    (await desk.log()).filter(({ path }) => path.includes("/check-in/")).map(({ path }) => path),
  ).toEqual([expect.stringContaining(`${id}/boarding-pass/pdf`)]);
});

test("both pages suit screen readers and large type on a small phone", async () => {
  setTranslations("app", { en_GB: { ...passTexts, ...refreshTexts, ...texts } });
  playSamsungWallet("takes cards");
  await page.viewport(360, 640);
  document.documentElement.style.fontSize = "200%";
  const look = async () => {
    const { violations } = await axe.run(document, {
      runOnly: ["wcag2a", "wcag2aa", "wcag21aa", "wcag22aa"],
    });
    expect(violations.flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html}`))).toEqual([]);
  };
  try {
    await desk.arrange({ path: PDF, noAnswer: "broken" });
    await open("PB5R8K");
    await expect.element(ofAda(refreshTexts.check_in_journey_refresh)).toBeInTheDocument();
    await expect.element(wallet).toBeInTheDocument();
    await look();
    press(ofAda(passTexts.check_in_boarding_pass_send));
    await arrivedAt("/home", DETAILS, EMAIL);
    await expect.element(page.getByRole("textbox")).toBeVisible();
    await look();
    await expect.poll(layoutFaults).toEqual([]);
  } finally {
    document.documentElement.style.fontSize = "";
    await page.viewport(390, 844);
    setTranslations("app", { en_GB: texts });
  }
});
