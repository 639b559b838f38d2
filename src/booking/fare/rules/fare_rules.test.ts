import { describe, expect, test } from "vitest";
import { dayAhead } from "#/booking/engine/testing";
import { buildCalendarMatrixRequest } from "#/booking/fare/calls/calendar_matrix_calls";
import { FareBoundListCtrl } from "#/booking/fare/fare_bound_list_ctrl";
import type { CalendarMatrixCell } from "#/booking/fare/records/calendar_matrix";
import type { FareFilterSelection } from "#/booking/fare/records/fare_filter_selection";
import type { AirBoundGroup, FlightSearchResponse } from "#/booking/model/flight_search_response";
import {
  appendLaterDates,
  dateStripLimits,
  nextStripCentreDate,
  prependEarlierDates,
} from "./date_strip_days";

const price = (amount: number | undefined) => ({
  unitPrice: amount === undefined ? undefined : { original: { currencyCode: "GBP", amount } },
});

/** A flight named after its departure, with a fare in economy and one in business. */
function group(id: string, amount: number | undefined, duration: number, segments = 1): AirBoundGroup {
  const flights = Array.from({ length: segments }, (_, leg) => ({ flightId: leg ? `${id}-${leg}` : id }));
  return {
    boundDetails: { duration, segments: flights },
    airBounds: [
      { fareFamilyCode: "ECO", availabilityDetails: [], prices: price(amount) },
      { fareFamilyCode: "BUS", availabilityDetails: [], prices: price(900) },
    ],
  };
}

const flight = (time: string, zone: string) => ({
  departure: { dateTime: `2027-03-01T${time}:00${zone}` },
  arrival: { dateTime: `2027-03-01T${time}:00${zone}` },
});

const response: FlightSearchResponse = {
  errors: [],
  warnings: [],
  data: {
    airBoundGroups: [
      group("noon", 300, 90, 2),
      group("unknown", undefined, 80),
      group("early", 500, 70),
      group("late", 300, 60),
    ],
  },
  dictionaries: {
    flight: { noon: flight("12:00", "+01:00"), early: flight("11:59", "-09:00"), late: flight("18:00", "Z") },
    fareFamilyWithServices: { BUS: { hierarchy: 1, cabin: "business" }, ECO: { hierarchy: 2, cabin: "eco" } },
  },
  meta: { filters: { priceRange: { minimum: 300, maximum: 900 } } },
};

const morning = { from: "00:00", to: "11:59" };

const choice = (
  sortBy: FareFilterSelection["sort"]["sortBy"],
  criteria: Partial<FareFilterSelection["criteria"]> = {},
): FareFilterSelection => ({
  sort: { sortBy },
  criteria: { stopCounts: [], departureSlots: [], arrivalSlots: [], ...criteria },
});

describe("the list", () => {
  const listWith = (filter?: FareFilterSelection) => {
    const list = new FareBoundListCtrl();
    list.setResponse(response);
    list.applySortAndFilter(filter);
    return list;
  };
  const namesIn = ({ visibleGroups }: FareBoundListCtrl) =>
    visibleGroups.map(({ boundDetails }) => boundDetails?.segments[0]?.flightId).join(" ");

  test.each([
    ["as answered", undefined, "noon unknown early late"],
    ["earliest", choice("earliest"), "early noon late unknown"],
    ["latest", choice("latest"), "late noon early unknown"],
    ["cheapest, equal ones as answered", choice("cheapest"), "noon late early unknown"],
    ["shortest", choice("duration"), "late early unknown noon"],
    ["by stops", choice("mostRelevant", { stopCounts: [1] }), "noon"],
    ["by the minute of departure", choice("mostRelevant", { departureSlots: [morning] }), "early"],
    ["below the highest price", choice("mostRelevant", { budget: 300 }), "unknown"],
    [
      "at the highest price, where the budget begins",
      choice("cheapest", { budget: 900 }),
      "noon late early unknown",
    ],
  ])("%s", (_, filter, expected) => {
    expect(namesIn(listWith(filter))).toBe(expected);
  });

  test("the budget with which the filter begins hides nothing on a dearer day", () => {
    const list = listWith(choice("mostRelevant", { budget: 900 }));
    const dearer = { ...group("noon", 1000, 90), airBounds: group("noon", 1000, 90).airBounds.slice(0, 1) };
    list.setResponse({ ...response, data: { airBoundGroups: [dearer] } });
    expect(namesIn(list)).toBe("noon");
  });

  test("in each cabin, the cheapest flight is the one with the lowest price there", () => {
    const withBusiness = (id: string, economy: number, business: number): AirBoundGroup => {
      const [eco, bus] = group(id, economy, 90).airBounds;
      const airBounds = eco && bus ? [eco, { ...bus, prices: price(business) }] : [];
      return { ...group(id, economy, 90), airBounds };
    };
    const list = listWith(choice("cheapest"));
    const airBoundGroups = [withBusiness("noon", 300, 900), withBusiness("late", 500, 700)];
    list.setResponse({ ...response, data: { airBoundGroups } });
    list.selectCabin("eco");
    expect(namesIn(list)).toBe("noon late");
    list.selectCabin("business");
    expect(namesIn(list)).toBe("late noon");
  });

  test("a flight without a fare in the cabin stays, and a choice that the filter hides is gone", () => {
    const list = listWith();
    const economyOnly = {
      ...group("noon", 300, 90),
      airBounds: group("noon", 300, 90).airBounds.slice(0, 1),
    };
    list.setResponse({ ...response, data: { airBoundGroups: [economyOnly] } });
    list.selectCabin("business");
    expect(list.visibleGroups.map(({ airBounds }) => airBounds)).toEqual([[]]);

    list.setResponse(response);
    list.selectCabin("eco");
    list.applySortAndFilter(choice("mostRelevant", { budget: 600 }));
    const [noon] = list.visibleGroups;
    if (!noon?.airBounds[0]) throw new Error("There is no fare");
    list.toggle(noon);
    list.chooseFare(noon, noon.airBounds[0]);
    list.selectCabin("business");
    expect([list.visibleGroups, list.selection]).toEqual([[], undefined]);
    list.selectCabin("eco");
    list.chooseFare(noon, noon.airBounds[0]);
    list.applySortAndFilter(choice("mostRelevant", { departureSlots: [morning] }));
    expect([list.selection, list.expandedFlightIds]).toEqual([undefined, undefined]);
  });
});

test("a fare is chosen in advance for the only flight, unless the filter hides it", () => {
  const preselected = (filter?: FareFilterSelection) => {
    const list = new FareBoundListCtrl();
    list.applySortAndFilter(filter);
    const only = group("noon", 300, 90);
    const airBounds = only.airBounds.map((fare) => ({ ...fare, extraProperties: { isPreSelect: true } }));
    list.setResponse({ ...response, data: { airBoundGroups: [{ ...only, airBounds }] } });
    list.autoPreselect();
    return list.selection?.airBound.fareFamilyCode;
  };
  expect([preselected(), preselected(choice("earliest", { departureSlots: [morning] }))]).toEqual([
    "ECO",
    undefined,
  ]);
});

test("a matrix is asked for with what the search holds", () => {
  const leg = { originLocationCode: "QVZ", destinationLocationCode: "LHR" };
  const travelers = ["ADT", "CHD", "ADT", "INF"].map((passengerTypeCode) => ({ passengerTypeCode }));
  const search = { itineraries: [leg], travelers, promotionCode: "" };
  expect(buildCalendarMatrixRequest({ departure: "2027-03-05" }, 3, search)).toEqual({
    departureDate: "2027-03-05",
    ...leg,
    flexibility: "3",
    travelers: "2ADT,1CHD,1INF",
  });
});

describe("the date strip", () => {
  const bound = (index: number, days: readonly number[], requested = days[index] ?? 0) => ({
    itineraries: days.map((day) => ({ departureDate: dayAhead(day) })),
    itineraryIndex: index,
    requestedDate: dayAhead(requested),
  });
  const cells = (from: number, to: number): CalendarMatrixCell[] =>
    Array.from({ length: to - from + 1 }, (_, day) => ({ departureDate: dayAhead(from + day) }));

  test.each([
    ["later, far from the end", bound(0, [10, 40]), 13, true, 17],
    ["later, five days before the way back", bound(0, [10, 18]), 13, true, 15],
    ["later, on the day of the way back", bound(0, [10, 13]), 13, true, undefined],
    ["later, 30 days after the day searched for", bound(0, [50]), 80, true, undefined],
    ["earlier, far from the start", bound(0, [50]), 47, false, 43],
    ["earlier, two days after the way there", bound(1, [10, 15]), 12, false, 13],
    ["earlier than today", bound(0, [1]), 0, false, undefined],
  ])("asks for days %s", (_, strip, edge, later, expected) => {
    const wanted = expected === undefined ? undefined : dayAhead(expected);
    expect(nextStripCentreDate(strip, dayAhead(edge), later)).toBe(wanted);
  });

  test("no return before the outbound flight is offered, from the first answer on, and no day twice", () => {
    const limits = dateStripLimits(bound(1, [10, 12]));
    const first = appendLaterDates([], cells(9, 15), limits);
    expect(first).toEqual(cells(10, 15));
    expect(appendLaterDates(first, cells(13, 19), limits)).toEqual(cells(10, 19));
    expect(prependEarlierDates(cells(12, 15), cells(8, 14), limits)).toEqual(cells(10, 15));
  });
});
