import { beforeAll, expect, test } from "vitest";
import ownTexts from "#/checkin/journeys/journeys_built_in_texts";
import { CheckInJourney } from "#/checkin/service/records/journeys";
import { parseRecord } from "#/core/http/decoding";
import { addBuiltInTexts, setTranslations } from "#/toolkit/translations";
import {
  formatJourneyDuration,
  formatJourneyFlightNumbers,
  formatJourneyStops,
} from "#/travel/flights/flight_texts";
import journeyTexts from "#standin/checkin/journeys/journeys.en_GB.json";
import { flightStatusText } from "./flight_facts";
import { buildJourneyItems } from "./journey_items";
import { buildJourneyMessages, messageInputs } from "./journey_messages";
import { displayName, infantOf } from "./journey_people";
import { checkInWindowText, windowState } from "./journey_window";
import { manageJourneyOptions } from "./manage_options";

const now = Date.parse("2027-03-01T12:00:00Z");
const MINUTE = 60_000;
const after = (minutes: number) => new Date(now + minutes * MINUTE).toISOString();
const journeyOf = (facts: object): CheckInJourney => parseRecord(CheckInJourney, facts);
const windowOf = (open: number, close: number, more = {}) =>
  journeyOf({
    acceptanceEligibility: { checkInTimeWindow: { open: after(open), close: after(close) }, ...more },
  });

beforeAll(() => setTranslations("app", { en_GB: { ...journeyTexts, ordinal_1: "First" } }));

test.each([
  ["opens in days", windowOf(1445, 3000), "secondary2.light", "Check-in opens in 1 d 0 h 5 min"],
  ["opens within a minute", windowOf(0.5, 3000), "secondary2.light", ""],
  ["closes in more than two hours", windowOf(-1, 121), "semantic3.base", "Check-in closes in 2 h 1 min"],
  ["closes soon", windowOf(-1, 119), "semantic4.base", "Check-in closes in 1 h 59 min"],
  ["has closed", windowOf(-2, -1), "semantic4.base", "Check-in has closed"],
  ["has no times", journeyOf({}), "semantic4.base", "Check-in has closed"],
])("check-in that %s", (_, journey, colour, text) =>
  expect(checkInWindowText(windowState(journey, now), now)).toEqual({ colour, text }),
);

const element = (checkInStatus: string, more = {}) => ({ travelerId: "A", checkInStatus, ...more });
const configured = (close: number, limit: number, ...statuses: string[]) =>
  journeyOf({
    acceptanceEligibility: { checkInTimeWindow: { close: after(close) } },
    journeyConfigurations: { manageBookingBefore: after(limit), enableAncillaryService: true },
    journeyElements: statuses.map((status) => element(status)),
  });

test.each([
  ["all is open", configured(60, 30, "accepted"), ["itinerary", "booking", "extraServices", "cancel"]],
  ["the booking can't be changed any more", configured(60, -1, "standBy"), ["itinerary", "cancel"]],
  ["nobody is checked in", configured(60, 30, "notAccepted"), ["itinerary", "booking"]],
  ["check-in has closed", configured(-1, 30, "accepted"), ["itinerary"]],
  [
    "a rule is in the way",
    { ...configured(60, 30, "accepted"), isCheckInRuleBlocked: true },
    ["itinerary", "booking"],
  ],
])("what people can do when %s", (_, journey, options) =>
  expect(manageJourneyOptions(journey, now)).toEqual(options),
);

const traveler = (id: string, passengerTypeCode = "ADT", more = {}) => ({ id, passengerTypeCode, ...more });
const rowsOf = (before: string[], flightIds: string[]) =>
  buildJourneyItems([
    journeyOf({
      flights: flightIds.map((id) => ({ id, duration: 1 })),
      journeyConfigurations: { previousFlightIncompleteCheckIns: before },
    }),
    journeyOf({
      travelers: [traveler("A"), traveler("B", "C15"), traveler("C", "INF"), traveler("D", "CHD")],
      journeyConfigurations: { previousFlightIncompleteCheckIns: ["A"] },
    }),
  ])[1]?.pending.map(({ traveller, selectable }) => [traveller.id, selectable]);

test("whoever lacks the flight before comes last, unless only a train is lacking", () => {
  const blocked = [["B", true], ["D", true], ["A", false]]; // biome-ignore format: one line
  const free = [["A", true], ["B", true], ["D", true]]; // biome-ignore format: one line
  expect(rowsOf([], ["ZQ1", "ZQ2"])).toEqual(blocked);
  expect(rowsOf([], ["ZQ1", "9B2"])).toEqual(free);
  expect(rowsOf(["A"], ["9B1", "ZQ2"])).toEqual(blocked);
});

function messagesOf(facts: object, unpaid = false, confirmation = false) {
  const journey = journeyOf({ travelers: [traveler("A")], ...facts });
  const [item] = buildJourneyItems([journey]);
  if (!item) throw new Error("There is no journey");
  const flights = [{ items: [{ traveler: { id: "A" } }] }];
  const unpaidState = { value: unpaid ? { seats: { flights }, services: undefined } : undefined };
  const inputs = messageInputs(item, unpaidState as never, {
    value: confirmation ? "confirmation" : "boardingPass",
  });
  const reasons = journey.acceptanceEligibility?.ineligibleReasons ?? [];
  return buildJourneyMessages(inputs, reasons, () => "Velmora Air").map(
    ({ type, title, linkedTitle, tracked = {} }) => [type, title ?? linkedTitle, ...Object.keys(tracked)],
  );
}

const blockedBy = (code: number, more = {}) => ({
  acceptanceEligibility: { ineligibleReasons: [{ code, showNotification: true, ...more }] },
});
const train = { id: "9B1", duration: 1 };

test("a reason that is newer than the texts has a general sentence", () => {
  addBuiltInTexts(ownTexts);
  const [item] = buildJourneyItems([journeyOf(blockedBy(600517))]);
  if (!item) throw new Error("There is no journey");
  const reasons = item.journey.acceptanceEligibility?.ineligibleReasons ?? [];
  const [message] = buildJourneyMessages(messageInputs(item, undefined, undefined), reasons, String);
  expect(message?.text).toContain("Please come to our check-in desk at the airport.");
});

test.each([
  ["nothing", {}, []],
  [
    "a rule, whatever else",
    { isCheckInRuleBlocked: true, journeyElements: [element("standBy")] },
    [["error", undefined, "CheckInRuleBlocked"]],
  ],
  ["standby", { journeyElements: [element("standBy")] }, [["error", "On standby", "StandBy"]]],
  [
    "one flight to go",
    { journeyElements: [element("accepted"), element("notAccepted")] },
    [["error", "Not checked in for all flights", "PartialCheckIn"]],
  ],
  [
    "a partner",
    { flights: [{ id: "0V1", duration: 1 }], ...blockedBy(600006) },
    [["info", "This flight is operated by Velmora Air"]],
  ],
  ["a train", { flights: [train] }, [["info", "For the train, check in @here."]]],
  [
    "a train after a flight that is checked in",
    {
      flights: [{ id: "ZQ1", duration: 1 }, train],
      journeyElements: [element("accepted"), element("notAccepted")],
    },
    [["warning", "A part of this journey is by train"]],
  ],
  [
    "a reason with its severity",
    blockedBy(600030, { severity: "WARNING" }),
    [["warning", "Documents to show"]],
  ],
  ["a reason without a title", blockedBy(1), [["error", undefined]]],
  ["a reason that isn't told", blockedBy(1, { showNotification: false }), []],
])("messages tell of %s", (_, facts, messages) => expect(messagesOf(facts)).toEqual(messages));

test.each([
  ["Delayed", "Delayed"],
  ["on-time", "On time"],
  ["cancelledWithReplacement", "Cancelled, with another flight"],
  ["Boarding", "Boarding"],
])("the status %s reads as %s", (status, text) => expect(flightStatusText(status)).toBe(text));

test("airports stand for cities that the airline leaves out", () => {
  const flight = {
    id: "ZQ1",
    duration: 1,
    departure: { airportCode: "QVZ" },
    arrival: { cityName: "London" },
  };
  const journey = journeyOf({ travelers: [traveler("A")], flights: [flight, train] });
  const [item] = buildJourneyItems([journey]);
  expect(item && messageInputs(item, undefined, undefined).railSegments?.flight).toEqual({
    from: "QVZ",
    to: "London",
  });
});

test("what is unpaid and what isn't a boarding pass share a message", () =>
  expect(messagesOf({ journeyElements: [element("accepted")] }, true, true)).toEqual([
    ["warning", "Important points: 2", "HasUnpaidItem", "UnableToDeliverBP"],
  ]));

test("a journey of two flights reads as one", () => {
  const marketing = { airlineCode: "ZQ", flightNumber: "52" };
  const { flights } = journeyOf({
    flights: [{ duration: 3600, layover: 1800, flightDesignator: { marketing } }, { duration: 5400 }],
  });
  expect(formatJourneyDuration(flights) + formatJourneyStops(2)).toBe("03h 00min . 1 stop");
  expect(formatJourneyDuration([{ duration: 2700 }])).toBe("45min");
  expect(formatJourneyFlightNumbers(flights.slice(0, 1))).toBe("ZQ52");
});

test("an infant belongs to its adult whichever of them names the other", () => {
  const infant = traveler("I", "INF", { accompanyingTravelerId: "A" });
  expect(infantOf({ id: "A" }, { travelers: [{ id: "A" }, infant] })).toBe(infant);
  const silent = traveler("I", "INF");
  expect(infantOf({ id: "A", accompanyingTravelerId: "I" }, { travelers: [silent] })).toBe(silent);
  expect(displayName({ name: { lastName: "MARLOW" } })).toBe("Marlow");
});
