import { afterEach, beforeAll, expect, test } from "vitest";
import { cdp, page } from "vitest/browser";
import { appNavigator } from "#/toolkit/navigator";
import type { RouteArguments } from "#/toolkit/routes";
import { arrivedAt, emptyPages, startAt } from "#/toolkit/testing";
import { setTranslations } from "#/toolkit/translations";
import texts from "#standin/booking/texts/flight_details.en_GB.json";
import { exampleDetails } from "./details_example";
import { flightDetailsRoutes } from "./flight_details_routes";
// The page is loaded here, so that it takes no time of the first test that opens it.
import "./booking_flight_detail_page";

const DETAILS = "/booking_flight_detail";

beforeAll(() => setTranslations("app", { en_GB: texts }));
afterEach(() => cdp().send("Emulation.setTimezoneOverride", { timezoneId: "" }));

async function open(args: RouteArguments[typeof DETAILS]): Promise<void> {
  await startAt("/home", [...emptyPages("/home"), ...flightDetailsRoutes]);
  void appNavigator.open(DETAILS, args);
  await arrivedAt("/home", DETAILS);
}

const flights = () =>
  page
    .getByRole("listitem")
    .elements()
    .map((item) => item.textContent);

test.each(["Pacific/Auckland", "America/Los_Angeles"])(
  "on a phone in %s, people read the clocks of the airports",
  async (timezoneId) => {
    await cdp().send("Emulation.setTimezoneOverride", { timezoneId });
    await open(exampleDetails);
    await expect.element(page.getByText("Departure: Mon, 1 Mar 2027")).toBeVisible();
    await expect.element(page.getByText("Arrival: Tue, 2 Mar 2027")).toBeVisible();
    const [night, onward, train] = flights();
    expect(night).toMatch(
      /^22:40 - Kelvara.*4h 35m.*01:15 - London \+1.*another airport.*London Gatwick Airport \(LGW\)6h 50m$/,
    );
    expect(onward).toMatch(
      /^08:05 - London \+1.*leaves from another airport.*09:05 - Manchester \+1.*to the train station1h 25m$/,
    );
    expect(train).toMatch(/^10:30 - Manchester \+1.*Corridor Rail.*10:55 - Manchester \+1/);
  },
);

test("the way back has a tab of its own, and ends on the same day", async () => {
  await open(exampleDetails);
  await page.getByRole("tab", { name: "Manchester to Kelvara" }).click();
  await expect.element(page.getByText("Departure: Tue, 9 Mar 2027")).toBeVisible();
  await expect.element(page.getByText("Arrival:")).not.toBeInTheDocument();
  await expect
    .element(page.getByText("Connection: London Heathrow Airport · another terminal"))
    .toBeVisible();
  await page.getByRole("button", { name: "back from Flight details" }).click();
  await arrivedAt("/home");
});

test.each([
  ["the data of the flights", exampleDetails.data.bounds.slice(0, 1), "Duration: 14h 15m"],
  ["the flights", [], "There are no flights to show."],
])("people read what is left without %s", async (_, bounds, text) => {
  await open({ title: "Flight details", data: { bounds, dictionaries: undefined } });
  await expect.element(page.getByText(text)).toBeVisible();
  await expect.element(page.getByRole("tab")).not.toBeInTheDocument();
});
