import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { parseApiDateTime } from "#/core/dates/date_texts";
import { isCheckInOpen, nextSegment } from "./check_in_open";
import { readTrip } from "./trip";

beforeEach(() => {
  vi.useFakeTimers({ now: new Date("2025-03-07T12:00:00Z") });
});
afterEach(() => vi.useRealTimers());

const flownBy = (marketing: string, operating?: string) => ({
  marketing: { airlineCode: marketing },
  operating: { airlineCode: operating },
});

test.each([
  ["two days ahead, to the minute", "2025-03-09T12:00:00Z", flownBy("ZQ", "ZQ"), false],
  ["a little less", "2025-03-09T11:59:59Z", flownBy("ZQ", "ZQ"), true],
  ["a clock elsewhere", "2025-03-09T19:59:00+08:00", flownBy("ZQ", "ZQ"), true],
  ["91 minutes ahead", "2025-03-07T13:31:00Z", flownBy("ZQ", "ZQ"), true],
  ["90 minutes ahead", "2025-03-07T13:30:00Z", flownBy("ZQ", "ZQ"), false],
  ["flown by a partner", "2025-03-08T12:00:00Z", flownBy("ZQ", "0V"), true],
  ["flown by somebody else", "2025-03-08T12:00:00Z", flownBy("ZQ", "XX"), false],
  ["sold by somebody else", "2025-03-08T12:00:00Z", flownBy("XX", "ZQ"), false],
  ["flown by nobody knows whom", "2025-03-08T12:00:00Z", flownBy("ZQ"), false],
  ["no time at all", undefined, undefined, true],
])("check-in with %s", (_, departure, flight, isOpen) => {
  expect(isCheckInOpen(parseApiDateTime(departure), ["0V", "ZQ"], flight)).toBe(isOpen);
});

test("a trip goes on with the first flight that hasn't left", () => {
  const flight = (flightId: string, dateTime?: string) => ({ flightId, departure: { dateTime } });
  const trip = readTrip({
    bounds: [
      { segments: [flight("gone", "2025-03-07T11:00:00Z"), flight("without a time")] },
      {},
      { segments: [flight("next", "2025-03-07T12:00:00-01:00"), flight("later", "2025-03-09T12:00:00Z")] },
    ],
  });
  expect(nextSegment(trip)?.flightId).toBe("next");
  expect(nextSegment(readTrip({}))).toBeUndefined();
});
