import { afterEach, beforeAll, expect, test, vi } from "vitest";
import { cdp, page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { boundTitle } from "#/booking/fare/rules/bound_names";
import type { AirBoundGroup, AirBoundOffer } from "#/booking/model/flight_search_response";
import { startAt } from "#/toolkit/testing";
import { setTranslations } from "#/toolkit/translations";
import pageTexts from "#standin/booking/texts/fare_selection.en_GB.json";
import texts from "#standin/booking/texts/fare_views.en_GB.json";
import { FareDateStrip } from "./fare_date_strip";
import { FareFamilyCard } from "./fare_family_card";
import FareGallery from "./fare_gallery";
import { exampleDays, exampleFareFamilies, exampleFlights } from "./fares_example";
import { flightCardModel } from "./flight_card_model";
import { buildSearchHeaderData } from "./search_header_data";
import { SelectedFlightCard } from "./selected_flight_card";

beforeAll(() => setTranslations("app", { en_GB: { ...pageTexts, ...texts } }));

const livingIn = (timezoneId: string) => cdp().send("Emulation.setTimezoneOverride", { timezoneId });
afterEach(() => livingIn(""));

const { data, dictionaries } = exampleFlights();
const [ordinary, discounted, mixed, , unpriced, overnight] = data.airBoundGroups;

test("days shown stay in place while others join them on either side", async () => {
  const strip = (first: number, last: number) => (
    <FareDateStrip
      state={{ kind: "loaded", cells: exampleDays(first, last), dictionaries }}
      selectedDate="2027-03-10"
      dateLimits={{ earliest: "2027-03-03", latest: undefined }}
      sessionLocale={{}}
      onChooseDate={() => {}}
      onLoadMore={onLoadMore}
    />
  );
  const onLoadMore = vi.fn();
  const placeOf = (day: string) =>
    Math.round(
      page
        .getByRole("button", { name: `select ${day}` })
        .element()
        .getBoundingClientRect().left,
    );
  const previous = page.getByRole("button", { name: /^previous/ });

  const { rerender } = await render(strip(7, 13));
  await expect
    .element(page.getByRole("button", { name: "select 2027-03-10" }))
    .toBeInViewport({ ratio: 0.9 });
  for (const day of ["2027-03-08", "2027-03-07"]) {
    await previous.click();
    await expect.element(page.getByRole("button", { name: `select ${day}` })).toBeInViewport({ ratio: 0.9 });
  }
  await vi.waitFor(async () => {
    await previous.click();
    expect(onLoadMore).toHaveBeenCalledWith("2027-03-07", false);
  });
  const standStill = () => new Promise((still) => setTimeout(still, 300));
  await standStill();
  const place = placeOf("2027-03-07");
  await rerender(strip(3, 17));
  expect(placeOf("2027-03-07")).toBe(place);
  await standStill();
  expect(placeOf("2027-03-07")).toBe(place);
});

test("a fare is found and chosen with the keyboard alone", async () => {
  await startAt("/home", [{ name: "/home", load: async () => ({ default: FareGallery }) }]);
  const first = page.getByRole("button", { name: "Select fare family with price GBP 249.00" }).first();
  (first.element() as HTMLElement).focus();
  await userEvent.keyboard("{Enter}");
  const fare = (name: string) => page.getByRole("button", { name, exact: true });
  await expect.element(fare("Value")).toBeInTheDocument();
  await userEvent.tab();
  await expect.element(fare("Light")).toHaveFocus();
  await userEvent.tab();
  await expect.element(page.getByRole("link", { name: "how they count" }).first()).toHaveFocus();
  await userEvent.tab();
  await userEvent.keyboard("{Enter}");
  await expect.element(fare("Value")).toHaveAttribute("aria-pressed", "true");
  await expect.element(fare("Value")).toBeInViewport();
  await expect.element(fare("Light")).toHaveAttribute("aria-pressed", "false");
});

test.each<[what: string, airBound: AirBoundOffer | undefined, price: string]>([
  ["an ordinary price", ordinary?.airBounds[0], "GBP 249.00"],
  ["the price before a discount, and the one to pay", discounted?.airBounds[0], "GBP 249.00GBP 199.20"],
  ["the difference to another fare", mixed?.airBounds[1], "+GBP 45.00"],
  ["no price", unpriced?.airBounds[0], "-"],
])("the card of a fare shows %s", async (_, airBound, price) => {
  const { container } = await render(
    <FareFamilyCard
      airBound={airBound as AirBoundOffer}
      fareFamilies={exampleFareFamilies}
      dictionaries={dictionaries}
      isSelected={false}
      selectedCabin="eco"
      onChoose={() => {}}
      onLinkTap={() => {}}
    />,
  );
  const id = container.querySelector("button")?.getAttribute("aria-describedby") ?? "";
  expect(document.getElementById(id)?.textContent).toBe(price);
});

test.each([
  ["OVERNIGHT", "OVERNIGHT"],
  ["NEWEST", undefined],
])("a flight that is tagged %s is called %s", (tag, shown) => {
  const boundDetails = { ...overnight?.boundDetails, extraProperties: { amenities: [], tag } };
  const group = { airBounds: [], boundDetails } as unknown as AirBoundGroup;
  expect(flightCardModel(group, dictionaries).tag).toBe(shown);
});

test("on a journey to several cities, people read which flight they choose", () => {
  const leg = (origin: string, destination: string, day: number) => ({
    originLocationCode: origin,
    destinationLocationCode: destination,
    departureDate: `2027-03-0${day}`,
  });
  const cities = { itineraries: [leg("QVZ", "LHR", 1), leg("LHR", "HND", 3), leg("HND", "QVZ", 5)] };
  expect(boundTitle(cities, 1)).toBe("LHR – HND");
  expect(buildSearchHeaderData(cities, 1)).toMatchObject({
    origin: "LHR",
    destination: "HND",
    returnDate: undefined,
  });
  const backFromElsewhere = { itineraries: [leg("QVZ", "LHR", 1), leg("CDG", "QVZ", 3)] };
  expect(boundTitle(backFromElsewhere, 1)).toBe("CDG – QVZ");
  const thereAndBack = { itineraries: [leg("QVZ", "LHR", 1), leg("LHR", "QVZ", 3)] };
  expect(boundTitle(thereAndBack, 1)).toBe("Choose your return flight");
  expect(buildSearchHeaderData(thereAndBack, 1)).toMatchObject({ origin: "QVZ", returnDate: "2027-03-03" });
});

test.each(["Pacific/Auckland", "America/Los_Angeles"])(
  "flights have the airports' times in %s",
  async (zone) => {
    await livingIn(zone);
    await render(
      <SelectedFlightCard
        selection={{
          airBound: overnight?.airBounds[0] as AirBoundOffer,
          details: overnight?.boundDetails ?? { segments: [] },
          dictionaries,
        }}
        fareFamilies={exampleFareFamilies}
        sessionLocale={{}}
        onFlightDetails={() => {}}
        onEdit={() => {}}
      />,
    );
    await expect
      .element(page.getByRole("heading"))
      .toHaveTextContent("Your outbound flight: Mon, 1 Mar 2027");
    await expect.element(page.getByText("22:40")).toBeVisible();
    await expect.element(page.getByText("01:55 (+1)")).toBeVisible();
  },
);
