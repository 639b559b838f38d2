import { beforeEach, expect, test, vi } from "vitest";
import { setTranslations } from "#/toolkit/translations";
import { nextFlightOf, tripState } from "#/trips/rules/trip_now";
import { readTrip } from "#/trips/store/trip";
import { checkInAnnouncementText } from "./check_in_announcement";

const now = Date.parse("2027-03-01T12:00:00Z");

beforeEach(() => {
  vi.useFakeTimers({ now, toFake: ["Date"] });
  const forms = ["days_hours_minutes", "hours_minutes", "minutes"];
  const text = (event: string, form: string) =>
    `${event} ${form
      .split("_")
      .map((part) => `@${part}`)
      .join(" ")}`;
  const keys = ["open", "close"].flatMap((event) =>
    forms.map((form) => [`announce_check_in_${event}_${form}`, text(event, form)]),
  );
  setTranslations("app", { en_GB: Object.fromEntries(keys) });
});

/** A trip of flights that leave in so many hours, each a direction of its own, with what has become of them. */
const tripOf = (...flights: (readonly [hours: number, status?: string, airline?: string])[]) =>
  readTrip({
    bounds: flights.map(([hours, flightStatus, airlineCode = "ZQ"]) => ({
      segments: [
        {
          departure: { dateTime: new Date(now + hours * 3_600_000).toISOString() },
          flightDesignator: { marketing: { airlineCode }, operating: { airlineCode } },
          flightStatus,
        },
      ],
    })),
  });

test.each([
  ["five days ahead", tripOf([120]), "", false],
  ["three days ahead", tripOf([72]), "open 1 0 0", false],
  ["two days ahead, to the minute", tripOf([48]), "", false],
  ["in ten hours", tripOf([10]), "close 8 30", true],
  ["in eighty minutes", tripOf([4 / 3]), "", false],
  ["on the way back", tripOf([-200], [60]), "open 12 0", false],
  ["on the way back, soon", tripOf([-200, "departed"], [24]), "close 22 30", true],
  ["cancelled", tripOf([10, "cancelled"], [60]), "", false],
  ["with another flight to choose", tripOf([10, "cancelledWithReplacement"]), "", false],
  ["rescheduled", tripOf([10, "rescheduled"]), "", false],
  ["of another airline", tripOf([10, undefined, "XX"]), "", false],
  ["of another airline, soon", tripOf([72, undefined, "XX"]), "", false],
])("check-in for a flight %s", (_, trip, announcement, isOffered) => {
  const next = nextFlightOf(trip);
  const state = next && tripState({ reference: "ABC123", trip, ...next });
  expect(state && checkInAnnouncementText(state)).toBe(announcement);
  expect(state?.isCheckInOpen).toBe(isOffered);
});
