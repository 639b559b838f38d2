import { beforeAll, beforeEach, expect, test } from "vitest";
import { getBookingApiService } from "#/booking/engine/booking_service";
import { loadLocalSettings } from "#/core/store/local_settings";
import { desk } from "#standin/core/desk_client";
import { silentAnswersTaken } from "#standin/core/silent_answers";
import { fetchCalendarMatrix } from "./calendar_matrix_calls";
import { searchBookingFlightCalendar, searchBookingFlights } from "./flight_search_calls";

const service = getBookingApiService();

beforeAll(loadLocalSettings);
beforeEach(() => desk.reset());

test.each([
  ["flights", () => searchBookingFlights(service, {})],
  ["calendar", () => searchBookingFlightCalendar(service, {})],
  ["calendar-matrix", () => fetchCalendarMatrix(service, {})],
])("%s: an answer that says nothing doesn't mean that nobody flies", async (path, ask) => {
  expect(await silentAnswersTaken(`*/flight-search/${path}`, ask)).toEqual([]);
});
