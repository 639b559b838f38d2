import { expect, test } from "vitest";
import { getBookingApiService } from "#/booking/engine/booking_service";
import { silentAnswersTaken } from "#standin/core/silent_answers";
import { fetchCalendarMatrix } from "./calendar_matrix_calls";
import { searchBookingFlightCalendar, searchBookingFlights } from "./flight_search_calls";

const service = getBookingApiService();

test.each([
  ["flights", () => searchBookingFlights(service, {})],
  ["calendar", () => searchBookingFlightCalendar(service, {})],
  ["calendar-matrix", () => fetchCalendarMatrix(service, {})],
])("%s: an answer that says nothing doesn't mean that nobody flies", async (path, ask) => {
  expect(await silentAnswersTaken(`*/flight-search/${path}`, ask)).toEqual([]);
});
