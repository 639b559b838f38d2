import { expect, test } from "vitest";
import { getBookingApiService } from "#/booking/engine/booking_service";
import { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { initialiseBookingSessionForEntry } from "#/booking/engine/open_session";
import { dayAhead } from "#/booking/engine/testing";
import { buildEntryAirportIndex } from "#/travel/airports/airports";
import { buildCalendarMatrixRequest, fetchCalendarMatrix } from "./calendar_matrix_calls";
import { buildFlightSearchRequest, searchBookingFlights } from "./flight_search_calls";

const leg = (originLocationCode: string, destinationLocationCode: string, days: number) => ({
  originLocationCode,
  destinationLocationCode,
  departureDate: dayAhead(days),
});

/** Begins to search flights from London and back, for one adult. */
async function beginSearch(daysBetween: number, flowCode = "app", destination = "SIN") {
  const search = {
    travelers: [{ passengerTypeCode: "ADT" }],
    commercialFareFamilies: ["CFFECO"],
    itineraries: [leg("LHR", destination, 20), leg(destination, "LHR", 20 + daysBetween)],
  };
  const entryRequest = { search, flowInfo: { flowCode } };
  const { sessionToken, data } = await initialiseBookingSessionForEntry(entryRequest);
  const state = new BookingStateDataProvider({
    entryPage: "/home",
    appTraceId: "trace",
    trace: false,
    sessionToken,
    entryRequest,
    initialisationData: data,
    fareAttributes: undefined,
    entryAirports: buildEntryAirportIndex(undefined),
    rulesetDictionary: undefined,
  });
  const service = getBookingApiService(() => state);
  const flightsOf = async (bound: number, chosen?: string) => {
    const { data, dictionaries } = await searchBookingFlights(
      service,
      buildFlightSearchRequest(search, bound, chosen),
    );
    return (data?.airBoundGroups ?? []).map(({ airBounds, boundDetails }) => {
      const ends = [boundDetails?.segments.at(0), boundDetails?.segments.at(-1)];
      const [first, last] = ends.map((segment) => dictionaries?.flight?.[segment?.flightId ?? ""]);
      const at = (dateTime = "") => Date.parse(dateTime);
      return {
        id: airBounds[0]?.airBoundId,
        price: airBounds[0]?.prices?.unitPrice,
        leaves: at(first?.departure?.dateTime),
        lands: at(last?.arrival?.dateTime),
      };
    });
  };
  return { service, search, flightsOf };
}

test("nobody is offered a flight back before the flight there has landed", async () => {
  const { flightsOf } = await beginSearch(1);
  const there = (await flightsOf(0)).at(-1);
  const back = await flightsOf(1, there?.id);
  expect((await flightsOf(1)).length).toBeGreaterThan(back.length);
  for (const { leaves } of back) expect(leaves).toBeGreaterThan(there?.lands ?? Number.NaN);
});

test("the calendar has no price for days between which nobody can go there and back", async () => {
  const { service, search } = await beginSearch(0);
  const dates = { departure: dayAhead(20), return: dayAhead(20) };
  const { data } = await fetchCalendarMatrix(service, buildCalendarMatrixRequest(dates, 1, search));
  const priced = (data?.calendar ?? []).filter(({ prices }) => prices);
  expect(priced.length).toBeGreaterThan(0);
  for (const { departureDate, returnDate } of priced) expect(returnDate).not.toBe(departureDate);
});

test("members pay less where they have been promised to, and elsewhere what offers say", async () => {
  const priceOf = async (flow: string, destination: string) =>
    (await (await beginSearch(7, flow, destination)).flightsOf(0))[0]?.price;
  const [guest, member] = [await priceOf("app", "CDG"), await priceOf("qvt app", "CDG")];
  expect(member?.original?.amount).toBe(guest?.original?.amount);
  expect(member?.discount?.amount).toBeLessThan(guest?.original?.amount ?? 0);
  expect(await priceOf("qvt app", "SIN")).toEqual(await priceOf("app", "SIN"));
});
