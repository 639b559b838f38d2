import { beforeAll, beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import {
  loadBoardingPassTabs,
  mergeStoredBoardingPasses,
  readStoredTabList,
} from "#/boarding_pass/stored/boarding_pass_store";
import { toBoardingPassTabList } from "#/boarding_pass/stored/check_in_passes";
import { storeKeptPasses } from "#/boarding_pass/stored/keep_passes";
import { heedNews } from "#/boarding_pass/stored/wanted_passes";
import { confirmationRoutes } from "#/checkin/confirmation/confirmation_routes";
import { getBoardingPasses } from "#/checkin/service/boarding_pass_calls";
import { acceptCheckIn, getJourneyDetails, retrieveJourneys } from "#/checkin/service/journey_calls";
import { onJourneyNews } from "#/checkin/service/journey_news";
import type { CheckInJourney } from "#/checkin/service/records/journeys";
import { layoutFaults } from "#/toolkit/layout_faults";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, emptyPages, startAt } from "#/toolkit/testing";
import { setTranslations } from "#/toolkit/translations";
import texts from "#standin/checkin/confirmation/cancel.en_GB.json";
import confirmationTexts from "#standin/checkin/confirmation/confirmation.en_GB.json";
import contactTexts from "#standin/checkin/forms/contacts.en_GB.json";
import journeyTexts from "#standin/checkin/journeys/journey.en_GB.json";
import listTexts from "#standin/checkin/journeys/journeys.en_GB.json";
import { desk } from "#standin/core/desk_client";

const JOURNEYS = "/check_in_journey_selection";
const CONFIRMATION = "/check_in_confirmation";
const CANCEL = "/check_in_cancel";

const home = emptyPages("/home");
const others = emptyPages(JOURNEYS);

const box = (name: string) => page.getByRole("checkbox", { name, exact: true });
const cancel = page.getByRole("button", { name: texts.check_in_cancel, exact: true });
const done = page.getByRole("button", { name: texts.check_in_cancel_exit });
const failure = page.getByRole("alert");

const cancellations = async () =>
  (await desk.log()).filter(({ path }) => path.endsWith("/cancel")).map(({ body }) => body);

/** Who is checked in now, whatever the page says. */
async function checkedIn({ id = "" }: CheckInJourney): Promise<unknown[]> {
  const { journeyElements = [] } = (await getJourneyDetails(id)).data ?? {};
  const accepted = journeyElements.filter(({ checkInStatus }) => checkInStatus === "accepted");
  return [...new Set(accepted.map(({ travelerId }) => travelerId))];
}

async function open(lastName = "Marlow", orderLocator = "GK3F8M"): Promise<CheckInJourney> {
  const [found] = (await retrieveJourneys({ orderLocator, lastName })).body.data;
  const { id = "" } = found ?? {};
  if (lastName !== "Marlow") await acceptCheckIn(id);
  const journeyData = (await getJourneyDetails(id)).data;
  if (!journeyData) throw new Error("There is no journey");
  void appNavigator.open(JOURNEYS, {});
  void appNavigator.open(CONFIRMATION, { journeyId: id });
  void appNavigator.open(CANCEL, { journeyData });
  await arrivedAt("/home", JOURNEYS, CONFIRMATION, CANCEL);
  return journeyData;
}

beforeAll(async () => {
  setTranslations("app", {
    en_GB: { ...contactTexts, ...confirmationTexts, ...journeyTexts, ...listTexts, ...texts },
  });
});
beforeEach(async () => {
  await startAt("/home", [...home, ...confirmationRoutes, ...others]);
  storeKeptPasses();
});

test("an adult goes with the infant, also from the phone, and the other adult's pass stays", async () => {
  const journey = await open();
  const { data = {} } = await getBoardingPasses(journey.id ?? "");
  await mergeStoredBoardingPasses(toBoardingPassTabList(data));
  await expect.element(cancel).toBeDisabled();
  await box("Ada Marlow with infant Kit Marlow").click();
  await cancel.click();
  await expect.element(page.getByText(texts.check_in_cancel_info)).toBeInViewport();
  await desk.switch({ offline: true });
  const { upcoming } = await loadBoardingPassTabs();
  const left = upcoming.flatMap(({ boardingPasses = [] }) => boardingPasses);
  expect(left.map(({ footer }) => footer?.passenger?.id)).toEqual(["TRV-2"]);
  await desk.switch({ offline: false });
  expect(await checkedIn(journey)).toEqual(["TRV-2"]);
  // The confirmation below is of people who aren't checked in any more.
  appNavigator.back();
  await arrivedAt("/home", JOURNEYS);
});

test("whoever checks in meanwhile stays checked in", async () => {
  const journey = await open("Joinslater");
  await vi.waitFor(async () => expect(await checkedIn(journey)).toHaveLength(2));
  await expect.element(page.getByRole("checkbox")).toBeVisible();
  await page.getByRole("checkbox").click();
  await cancel.click();
  await expect.element(done).toBeVisible();
  expect(await checkedIn(journey)).toEqual(["TRV-2"]);
});

test("when the answer gets lost, people read that it has worked all the same", async () => {
  await open();
  await desk.arrange({ path: "/check-in/journey/*/cancel", noAnswer: "lost", once: true });
  await page.getByRole("checkbox").first().click();
  await cancel.click();
  await expect.element(done).toBeVisible();
  expect(await cancellations()).toHaveLength(1);
});

test("when nobody knows how it ended, the passes go as soon as the airline can tell, whatever people do", async () => {
  const { id = "" } = await open();
  await mergeStoredBoardingPasses(toBoardingPassTabList((await getBoardingPasses(id)).data));
  onJourneyNews(heedNews);
  await page.getByRole("checkbox").first().click();
  await desk.arrange({ path: "/check-in/journey/*/cancel", noAnswer: "lost", once: true });
  // The first answer tells who is checked in.
  const details = "/check-in/journey/*/details";
  await desk.arrange({ path: details, delay: 1, once: true });
  await desk.arrange({ path: details, noAnswer: "broken", once: true });
  await cancel.click();
  await expect.element(failure).toBeVisible();
  await startAt("/home", home);
  const left = async () =>
    (await readStoredTabList()).flatMap(({ boardingPasses = [] }) =>
      boardingPasses.map(({ footer }) => footer?.passenger?.id),
    );
  await expect.poll(left).toEqual(["TRV-2"]);
});

test("when nobody knows how it ended, the next try ends well without cancelling again", async () => {
  const { setTimeout: wait } = window;
  // The app gives up after half a minute; here as soon as the airline has cancelled.
  const giveUps: (() => void)[] = [];
  vi.spyOn(window, "setTimeout").mockImplementation(((run: () => void, time?: number) => {
    if (time !== 30_000) return wait(run, time);
    giveUps.push(run);
    return 0;
  }) as typeof setTimeout);
  await open("Cancelsilent");
  await page.getByRole("checkbox").first().click();
  await cancel.click();
  appNavigator.back();
  await expect.poll(cancellations).toHaveLength(1);
  await desk.arrange({ path: "/check-in/journey/*/details", noAnswer: "broken", once: true });
  for (const giveUp of giveUps) giveUp();
  await expect.element(failure).toBeVisible();
  await arrivedAt("/home", JOURNEYS, CONFIRMATION, CANCEL);
  await cancel.click();
  await expect.element(done).toBeVisible();
  await expect.element(failure).not.toBeInTheDocument();
  expect(await cancellations()).toEqual([{ checkInTravelerIds: ["TRV-2"] }]);
  await done.click();
  await arrivedAt("/home", JOURNEYS);
});

test("a refusal is told, and people keep their check-in and their choice", async () => {
  const journey = await open("Cancelrefused");
  await page.getByRole("checkbox").first().click();
  await cancel.click();
  await expect.element(failure.getByText(texts.dsp_error_desc_600036)).toBeInViewport();
  await expect.element(page.getByRole("checkbox").first()).toBeChecked();
  expect(await checkedIn(journey)).toHaveLength(2);
  appNavigator.back();
  await arrivedAt("/home", JOURNEYS, CONFIRMATION);
});

test("nine passengers can be taken out by keyboard, on a small phone with large type", async () => {
  await open("Marlow", "GK9N4T");
  await page.viewport(360, 640);
  document.documentElement.style.fontSize = "200%";
  await expect.poll(layoutFaults).toEqual([]);
  (box("Ada Marlow").element() as HTMLElement).focus();
  for (let place = 0; place < 9; place += 1) await userEvent.keyboard(" {Tab}");
  await expect.element(cancel).toHaveFocus();
  await userEvent.keyboard("{Enter}");
  await expect.element(page.getByText(texts.check_in_cancel_info)).toBeInViewport();
  expect(await cancellations()).toEqual([{ checkInTravelerIds: [] }]);
  await expect.poll(layoutFaults).toEqual([]);
});
