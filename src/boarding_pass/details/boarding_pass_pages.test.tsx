import { beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { boardingPassListRoutes } from "#/boarding_pass/list/boarding_pass_list_routes";
import { mergeStoredBoardingPasses, readStoredTabList } from "#/boarding_pass/stored/boarding_pass_store";
import missingPassTexts from "#/boarding_pass/stored/missing_passes_built_in_texts";
import { fetchWantedPasses, wantPasses } from "#/boarding_pass/stored/wanted_passes";
import { boardingDocumentStatusOf } from "#/checkin/service/boarding_documents";
import { getBoardingPasses } from "#/checkin/service/boarding_pass_calls";
import { retrieveJourneys } from "#/checkin/service/journey_calls";
import type { DspBoardingPassResponse } from "#/checkin/service/records/boarding_passes";
import { settings } from "#/core/settings";
import { appNavigator } from "#/toolkit/navigator";
import { playAnimations } from "#/toolkit/quick_motion";
import { arrivedAt, startAt } from "#/toolkit/testing";
import { currentToast } from "#/toolkit/toaster";
import { desk } from "#standin/core/desk_client";
import { boardingPassDetailsRoutes } from "./boarding_pass_details_routes";
import { exampleGroup } from "./passes_example";

const DETAILS = "/boarding_pass_details_page";
const LIST = "/boarding_pass";

const passOf = (name: string) => page.getByRole("article", { name });
const cards = page.getByRole("button", { name: /^\w{3} - \w{3}, / });

async function fetchPasses(orderLocator: string): Promise<DspBoardingPassResponse> {
  const { body } = await retrieveJourneys({ orderLocator, lastName: "Marlow" });
  const { data } = await getBoardingPasses(body.data[0]?.id ?? "");
  if (!data) throw new Error("Nobody is checked in");
  return data;
}

async function openFromCheckIn(data: DspBoardingPassResponse): Promise<void> {
  void appNavigator.open(DETAILS, {
    dspBoardingPassData: data,
    boardingStatus: boardingDocumentStatusOf(data),
  });
  await arrivedAt(LIST, DETAILS);
}

beforeEach(async () => {
  await startAt(LIST, [...boardingPassListRoutes, ...boardingPassDetailsRoutes]);
});

test("passes from check-in are kept, and a new seat takes the place of the one before", async () => {
  await expect.element(page.getByText("boarding_pass_list_empty_title").first()).toBeVisible();
  const data = await fetchPasses("PB4T7M");
  // Without a network, no newer passes come.
  await desk.switch({ offline: true });
  await openFromCheckIn(data);
  await expect.element(page.getByRole("heading", { name: "check_in_journey_flight_pass" })).toBeVisible();
  await expect.element(passOf("Ada Marlow").getByRole("img", { name: "e_boarding_pass" })).toBeVisible();
  await expect.element(passOf("Kit Marlow").getByText("INF", { exact: true })).toBeInTheDocument();
  await expect.element(passOf("Sasha Marlow").getByText("boarding_pass_inhibited_error")).toBeInTheDocument();
  appNavigator.back();
  await arrivedAt(LIST);
  await expect.poll(() => cards.elements().length).toBe(2);

  const changed = structuredClone(data);
  const [first] = changed.boardingPassesByFlight?.[0]?.boardingPasses ?? [];
  if (first) first.seatNumber = "1K";
  await openFromCheckIn(changed);
  appNavigator.back();
  await arrivedAt(LIST);
  await expect
    .poll(async () => {
      await cards.first().click();
      await arrivedAt(LIST, DETAILS);
      const seats = page.getByText("1K", { exact: true }).elements().length;
      if (!seats) appNavigator.back();
      return seats;
    })
    .toBe(1);
  await expect.poll(() => page.getByRole("article", { name: /Marlow$/ }).elements().length).toBe(3);
});

test("a pass that has ended doesn't lie in front of those that hold", async () => {
  const group = exampleGroup({ pnr: "K4TR7M", leavesIn: 5, travellers: 3 });
  const boardingPasses = group.boardingPasses?.map((pass, place) =>
    place ? pass : { ...pass, end: "check_in_cancelled" as const },
  );
  void appNavigator.open(DETAILS, { refxBoardingPassData: [{ ...group, boardingPasses }] });
  await expect.element(passOf("Ada II Marlow").getByRole("heading")).toBeInViewport({ ratio: 0.9 });
});

test("whoever turns the phone with a pass open still has the whole code in sight", async () => {
  void appNavigator.open(DETAILS, { refxBoardingPassData: [exampleGroup({ pnr: "K4TR7M", leavesIn: 5 })] });
  const code = page.getByRole("img", { name: "e_boarding_pass" }).first();
  await expect.element(code).toBeVisible();
  const edges = () => code.element().querySelector("path")?.getBoundingClientRect();
  // A phone below its status bar: a small one, and one with the largest type.
  for (const [width, height, type] of [
    [600, 312, "100%"],
    [640, 336, "200%"],
  ] as const) {
    document.documentElement.style.fontSize = type;
    await page.viewport(width, height);
    await expect.poll(() => edges()?.bottom).toBeLessThan(height);
    expect(edges()?.right).toBeLessThan(width);
  }
});

test("passes of two bookings for one flight can be told apart", async () => {
  const pass = { leavesIn: 30, destination: "SIN" } as const;
  const [one, other, later] = [
    exampleGroup({ ...pass, pnr: "ONE111" }),
    exampleGroup({ ...pass, pnr: "TWO222" }),
    exampleGroup({ ...pass, pnr: "ONE111", destination: "SYD" }),
  ];
  await mergeStoredBoardingPasses({ boardingPassesTabList: [one, other, later] });
  const names = () => cards.elements().map((card) => /[A-Z]{3}\d{3}$/.exec(card.ariaLabel ?? "")?.[0]);
  await expect.poll(names).toEqual(["ONE111", "TWO222", undefined]);
  await expect.element(page.getByText(/, TWO222$/)).toBeVisible();
});

test("whoever puts the app away at once finds the passes kept", async () => {
  const data = await fetchPasses("PB4T7M");
  await desk.switch({ offline: true });
  // The phone has other things to do.
  vi.spyOn(window, "requestIdleCallback").mockReturnValue(0);
  await openFromCheckIn(data);
  document.dispatchEvent(new Event("visibilitychange"));
  await expect.poll(async () => (await readStoredTabList()).length).toBe(2);
});

test("as long as the passes of a check-in are on their way, the empty list says so, but not that of past ones", async () => {
  const empty = page.getByText("boarding_pass_list_empty_title");
  await expect.poll(() => empty.elements().length).toBe(2);
  const [journey = expect.fail()] = (await retrieveJourneys({ orderLocator: "PB4T7M", lastName: "Marlow" }))
    .body.data;
  await wantPasses(journey);
  const title = page.getByText(missingPassTexts.en_GB.boarding_pass_list_on_their_way_title);
  await expect.element(title).toBeVisible();
  expect(empty.elements().length).toBe(1);
  await fetchWantedPasses();
  await expect.poll(() => cards.elements().length).toBe(2);
});

test("two quick taps turn a pass once, and the keyboard goes on where the pass has been turned", async () => {
  const group = exampleGroup({ pnr: "K4TR7M", leavesIn: 5 });
  void appNavigator.open(DETAILS, { refxBoardingPassData: [group] });
  await arrivedAt(LIST, DETAILS);
  const controls = () => document.querySelectorAll<HTMLElement>("[aria-label='Flip Button']");
  await expect.poll(() => controls().length).toBe(2);
  const [front, back] = controls();
  const reference = page.getByText("K4TR7M", { exact: true });
  front?.focus();
  await playAnimations(1);
  await userEvent.keyboard("{Enter}");
  back?.click();
  await playAnimations(10);
  await expect.poll(() => document.activeElement).toBe(back);
  await expect.element(reference).toBeVisible();
  await userEvent.keyboard("{Enter}");
  await expect.poll(() => document.activeElement).toBe(front);
  await expect.element(reference).not.toBeVisible();
});

test("a flight is drawn once it is chosen, and its passes stay as people left them", async () => {
  const groups = (["SIN", "SYD"] as const).map((destination) =>
    exampleGroup({ pnr: "GN6H5C", leavesIn: 5, destination, travellers: 3 }),
  );
  void appNavigator.open(DETAILS, { refxBoardingPassData: groups });
  await arrivedAt(LIST, DETAILS);
  const passes = () => document.querySelectorAll("article[aria-label]").length;
  await expect.poll(passes).toBe(3);
  await page.getByRole("button", { name: "Flip Button" }).first().click();
  const reference = passOf("Ada I Marlow").getByText("GN6H5C", { exact: true }).first();
  await expect.element(reference).toBeVisible();
  await page.getByRole("tab", { name: "LHR - SYD" }).click();
  await expect.poll(passes).toBe(6);
  await expect.element(reference).not.toBeVisible();
  await page.getByRole("tab", { name: "LHR - SIN" }).click();
  await expect.element(reference).toBeVisible();
});

test("the pass of the next flight is in sight at once, after a missed flight and on a connection", async () => {
  const left = exampleGroup({ pnr: "GN6H5C", leavesIn: -8, destination: "QVZ" });
  const next = exampleGroup({ pnr: "GN6H5C", leavesIn: 2 });
  const missed = { ...left.boardingPasses?.[0], footer: { passenger: { names: [{ firstName: "Missed" }] } } };
  next.boardingPasses?.unshift(missed);
  void appNavigator.open(DETAILS, { refxBoardingPassData: [left, next] });
  await arrivedAt(LIST, DETAILS);
  await expect.element(page.getByRole("tab", { name: "LHR - SIN" })).toHaveAttribute("aria-selected", "true");
  await expect.element(passOf("Missed")).toBeInTheDocument();
  await expect.element(passOf("Ada I Marlow").getByRole("heading")).toBeInViewport({ ratio: 0.9 });
});

test("a PDF that can't be had is told, and the button can be tapped again", async () => {
  const downloadUrl = `${settings.webSite}/documents/missing.pdf`;
  await mergeStoredBoardingPasses({
    boardingPassesTabList: [
      exampleGroup({ pnr: "PDF2NO", leavesIn: 5, downloadUrl }),
      exampleGroup({ pnr: "PAST22", leavesIn: -5, downloadUrl }),
    ],
  });
  await cards.first().click();
  await arrivedAt(LIST, DETAILS);
  const download = page.getByRole("button", { name: "check_in_boarding_pass_download" });
  await download.click();
  await expect.poll(() => currentToast()?.message).toBe("check_in_boarding_pass_delivery_error_pdf");
  await expect.element(download).not.toHaveAttribute("aria-disabled");
  appNavigator.back();
  await arrivedAt(LIST);
  await page.getByRole("tab", { name: "boarding_pass_list_past" }).click();
  await cards.last().click();
  await arrivedAt(LIST, DETAILS);
  await expect.element(passOf("Ada I Marlow")).toBeVisible();
  await expect.element(download).not.toBeInTheDocument();
});

test("without passes people read so", async () => {
  void appNavigator.open(DETAILS, { refxBoardingPassData: [{ originCode: "LHR", boardingPasses: [] }] });
  await arrivedAt(LIST, DETAILS);
  await expect.element(page.getByText("check_in_boarding_pass_unavailable_title")).toBeVisible();
});
