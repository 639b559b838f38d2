import type { Page } from "playwright-core";
import type { Journey } from "#scripts/journey";
import { timeTap } from "#scripts/time_tap";

/** More flights than any city has on a day. */
const FLIGHTS = 40;

/** Answers like a day on which everybody flies. */
const arrangeFlights = (page: Page) =>
  page.evaluate((count) => {
    const results = Array.from({ length: count }, (_, place) => ({
      flightNumber: `ZQ${100 + place}`,
      origin: "QVZ",
      originCity: "Kelvara",
      destination: "LHR",
      destinationCity: "London",
      overallStatus: place % 5 ? "ON-TIME" : "DELAYED",
      totalFlightDuration: "04:10",
      flightStdLocal: "2027-03-01T09:40:00",
      flightEtdLocal: "2027-03-01T10:05:00",
      flightStaLocal: "2027-03-01T11:50:00",
      flightEtaLocal: "2027-03-01T12:15:00",
      lastModified: "2027-03-01T07:42:00Z",
    }));
    const response = ["1", "2", "3", "4", "5"].map((id) => ({ id, results }));
    const answer = { path: "*/gate-and-baggage/details", body: { response } };
    return fetch("/airline/desk/answers", { method: "POST", body: JSON.stringify(answer) });
  }, FLIGHTS);

/** Looks up a flight by its number, and another day. */
const flightStatus: Journey = async ({ page, address }) => {
  await page.goto(`${address}#gallery`);
  const entry = page.getByRole("button", { name: "status", exact: true });
  await entry.waitFor();
  const atStart = await page.evaluate(() =>
    performance
      .getEntriesByType("resource")
      .filter(({ name }) => /\/(flight_status|flight_result|manage_|upgrade_offer|web_order)/.test(name))
      .reduce((sum, entry) => sum + (entry as PerformanceResourceTiming).decodedBodySize / 1000, 0),
  );
  await entry.tap();
  await arrangeFlights(page);
  const open = page.getByRole("button", { name: "Flight status" });
  const form = "main:last-of-type form";
  const card = "main:last-of-type article";
  // The code of the page comes with the first tap.
  await open.tap();
  await page.locator(form).first().waitFor();
  await page
    .getByRole("button", { name: /^go back/ })
    .last()
    .tap();
  await page.locator(form).first().waitFor({ state: "detached" });
  const search = await timeTap(open, form);

  await page.getByRole("tab", { name: "Flight number" }).tap();
  // The forms have come to rest.
  await page.waitForTimeout(1000);
  await page.getByLabel("Flight number", { exact: true }).last().fill("ZQ100");
  await page.getByRole("button", { name: "Travel date" }).last().tap();
  await page.locator("dialog [data-state=none]").nth(1).tap();
  await page.locator("dialog button").last().tap();
  await page.locator("dialog").waitFor({ state: "detached" });
  const view = page.getByRole("button", { name: "View flight status" }).last();
  await view.tap();
  await page.locator(card).first().waitFor();
  await page
    .getByRole("button", { name: /^go back/ })
    .last()
    .tap();
  await page.locator(card).first().waitFor({ state: "detached" });
  const results = await timeTap(view, card, 3);
  await page.waitForTimeout(1000);
  const day = page.getByRole("tab").last();
  return [
    { name: "code of trips at the start", value: atStart, unit: "kB", limit: 0 },
    { name: "the search for a flight's status", value: search, unit: "ms", limit: 100 },
    { name: "40 flights of a day", value: results, unit: "ms", limit: 100 },
    {
      name: "another day",
      value: await timeTap(day, "[role=tab]:last-of-type[aria-selected=true]"),
      unit: "ms",
      limit: 100,
    },
  ];
};

export default flightStatus;
