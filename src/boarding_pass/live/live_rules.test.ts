import { expect, test } from "vitest";
import { buildGroupsFromResponse, buildGroupsFromStored } from "#/boarding_pass/rules/flight_pass_groups";
import { toBoardingPassTabList } from "#/boarding_pass/stored/check_in_passes";
import type { DspBoardingPassResponse } from "#/checkin/service/records/boarding_passes";
import type { CheckInJourney, CheckInJourneyElement } from "#/checkin/service/records/journeys";
import { notAcceptedLines } from "./email/not_accepted_lines";
import {
  type FetchedJourney,
  neededJourneys,
  refreshedFlight,
  shownFlights,
} from "./rules/refreshed_flights";
import { ShownPasses } from "./shown_passes";
import { samsungCardDataOf, samsungCardIdOf } from "./wallet/samsung_wallet_cards";

interface Flight {
  readonly id: string;
  readonly day: string;
  readonly from?: string;
  readonly to?: string;
  readonly estimated?: string;
  readonly travellers?: readonly string[];
}

const passesOn = ({ id, day, from = "LHR", to = "QVZ", estimated, travellers = ["Ada"] }: Flight) => ({
  boardingPassesByFlight: [
    {
      flight: {
        id,
        departure: { airportCode: from, dateTime: `${day}T10:00:00Z`, estimatedDateTime: estimated },
        arrival: { airportCode: to },
      },
      boardingPasses: travellers.map((name) => ({
        journeyElementId: `${name} ${id}`,
        documentType: "boardingPass",
        boardingGate: id,
      })),
    },
  ],
});

const stored = (response: DspBoardingPassResponse) =>
  buildGroupsFromStored(toBoardingPassTabList(response).boardingPassesTabList ?? [])[0] ?? expect.fail();

const journeyOf = ({ id, day, from = "LHR", to = "QVZ" }: Flight) =>
  ({
    id: `journey ${id}`,
    journeyElements: [],
    flights: [
      { id, departure: { airportCode: from, dateTime: `${day}T10:00:00Z` }, arrival: { airportCode: to } },
    ],
  }) as unknown as CheckInJourney;

const fetched = (flight: Flight, elements: readonly CheckInJourneyElement[] = []): FetchedJourney => {
  const passes = passesOn(flight);
  return { id: `journey ${flight.id}`, passes, groups: buildGroupsFromResponse(passes, elements) };
};

const monday = { id: "ZQ1", day: "2027-03-01" };
const friday = { id: "ZQ5", day: "2027-03-05" };
const back = { id: "ZQ9", day: "2027-03-03", from: "QVZ", to: "LHR" };

test("a late flight finds its journey, and of two on the same way the nearer one is taken", () => {
  const late = stored(passesOn({ ...friday, estimated: "2027-03-05T15:30:00Z" }));
  const journeys = [monday, back, friday].map(journeyOf);
  const idsFor = (...groups: Parameters<typeof neededJourneys>[0]) =>
    neededJourneys(groups, { journeys, isWhole: true }).map(({ id }) => id);
  expect(idsFor(late)).toEqual(["journey ZQ5"]);
  expect(idsFor(stored(passesOn(monday)), stored(passesOn(back)))).toEqual(["journey ZQ1", "journey ZQ9"]);
  // Check-in knows the flight itself, whatever day it has been moved to.
  const [moved] = buildGroupsFromResponse(passesOn({ ...monday, day: "2027-03-06" }));
  expect(moved && idsFor(moved)).toEqual(["journey ZQ1"]);
});

test("a fresh pass takes the place of the old one, and nobody else moves", () => {
  const group = stored(passesOn({ ...monday, travellers: ["Ada", "Kit", "Robin", "Sasha"] }));
  const journeyElements = [
    ...["Noor", "Robin", "Ada"].map((name) => ({
      journeyElementId: `${name} ZQ1`,
      checkInStatus: "accepted",
    })),
    { journeyElementId: "Kit ZQ1", checkInStatus: "notAccepted" },
  ] as CheckInJourneyElement[];
  const journey = fetched({ ...monday, travellers: ["Noor", "Robin", "Ada"] }, journeyElements);
  const news = { journeys: [{ ...journeyOf(monday), travelers: [], journeyElements }], isWhole: false };
  const passes = new ShownPasses([group]);
  passes.beginRefresh();
  passes.take(fetched(back), 1, news);
  passes.take(journey, 1, news);
  passes.heed(news, 0, []);
  const [flight = expect.fail()] = passes.flights;
  expect(flight).toMatchObject({ flightKey: group.flightKey, journeys: [{ id: "journey ZQ1" }] });
  expect(flight.passengers.map((pass) => [pass.journeyElementId, passes.endOf(pass)])).toEqual([
    ["Ada ZQ1", undefined],
    ["Kit ZQ1", "check_in_cancelled"],
    ["Robin ZQ1", undefined],
    ["Sasha ZQ1", undefined],
    ["Noor ZQ1", undefined],
  ]);
  expect(refreshedFlight(group, [fetched(back)])).toBe(group);
});

test("whoever flies the same way twice sees the gate of the flight that the pass is for", () => {
  const again = { ...monday, id: "ZQ3", day: "2027-03-03" };
  const { passengers } = refreshedFlight(stored(passesOn(monday)), [fetched(again), fetched(monday)]);
  expect(passengers.map(({ card }) => card.gate)).toEqual(["ZQ1"]);
});

test("whoever is sent another way sees the passes of that way, and not the old one", () => {
  const day = "2999-03-01";
  const withTicket = (flight: Flight): FetchedJourney => {
    const [group = expect.fail()] = passesOn(flight).boardingPassesByFlight;
    const boardingPasses = group.boardingPasses.map((pass) => ({ ...pass, eTicketNumber: "700" }));
    const passes = { orderId: "ABC123", boardingPassesByFlight: [{ ...group, boardingPasses }] };
    return { id: `journey ${flight.id}`, passes, groups: buildGroupsFromResponse(passes) };
  };
  const [direct, first, second, home] = [
    { id: "ZQ1", day },
    { id: "ZQ2", day, to: "DXB" },
    { id: "ZQ3", day: "2999-03-02", from: "DXB" },
    { ...back, day: "2999-03-09" },
  ].map(withTicket) as [FetchedJourney, FetchedJourney, FetchedJourney, FetchedJourney];
  const flights = [
    { id: "ZQ2", day, to: "DXB" },
    { ...back, day: "2999-03-09" },
  ].map(journeyOf);
  const journeyElements = [{ orderId: "ABC123" }] as CheckInJourneyElement[];
  const journeys = flights.map((journey) => ({ ...journey, travelers: [], journeyElements }));
  const fetchedNow = [home, second, first];
  const held = [direct, home].map(({ passes }) => stored(passes));
  const refreshed = held.map((group) => refreshedFlight(group, fetchedNow, { journeys, isWhole: true }));
  const ways = shownFlights(refreshed, fetchedNow).map(
    ({ departureCode, arrivalCode }) => `${departureCode} - ${arrivalCode}`,
  );
  expect(ways).toEqual(["LHR - DXB", "DXB - QVZ", "QVZ - LHR"]);
});

test.each([
  ["https://wallet.test/a/b/X?cdata=Y&more=1", "X", "Y"],
  ["https://wallet.test/a/b/X#?cdata=Y&more=1", "X", "Y"],
  ["https://wallet.test/a/X?cdata=Y", undefined, "Y"],
  ["https://wallet.test/a/b/X", "X", undefined],
  ["", undefined, undefined],
])("the link %s holds the card %s with %s", (link, id, data) => {
  expect([samsungCardIdOf(link), samsungCardDataOf(link)]).toEqual([id, data]);
});

test("whoever isn't checked in for two flights stands in one line", () => {
  const element = (travelerId: string, flightId: string, checkInStatus = "notAccepted") => ({
    travelerId,
    flightId,
    checkInStatus,
  });
  const journey = {
    flights: [monday, back].map((flight) => journeyOf(flight).flights[0]),
    travelers: [
      { id: "T1", name: { firstName: "ADA", lastName: "MARLOW" } },
      { id: "T2", name: { firstName: "KIT", lastName: "MARLOW" } },
    ],
    journeyElements: [
      element("T2", "ZQ1"),
      element("T1", "ZQ1", "accepted"),
      element("T1", "ZQ9"),
      element("T2", "ZQ9"),
    ],
  } as unknown as CheckInJourney;
  expect(notAcceptedLines(journey)).toEqual(["Kit Marlow: LHR - QVZ, QVZ - LHR", "Ada Marlow: QVZ - LHR"]);
});
