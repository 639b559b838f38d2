import { expect, test } from "vitest";
import type { CheckInJourney } from "#/checkin/service/records/journeys";
import type { PassIdentity } from "./pass_identity";
import { endOf, joinPasses } from "./passes_by_check_in";

const clock = (day: number, minute = "00") => `2027-03-0${day}T10:${minute}:00+01:00`;
/** The flight of the first day has just left. */
const NOW = Date.parse(clock(1)) + 1;

interface Example {
  readonly traveller?: string;
  readonly day?: number;
  readonly way?: string;
  readonly booking?: string;
  readonly id?: string;
  readonly journeyWay?: string;
  readonly hasSeat?: boolean;
}

const elementId = (traveller: string, way: string, day: number) => `${traveller}*${way} ${day}`;

const pass = (
  name: string,
  {
    traveller = "ADA",
    day = 2,
    way = "LHR - SIN",
    booking = "ABC123",
    id,
    journeyWay,
    hasSeat = true,
  }: Example = {},
) => ({
  name,
  identity: {
    id: id ?? elementId(traveller, way, day),
    booking,
    ticket: `${booking} ${traveller}`,
    traveller: `${traveller} MARLOW`,
    way,
    journeyWay,
    numbers: ["ZQ5"],
    leavesAt: new Date(clock(day)),
    clock: Date.parse(`${clock(day).slice(0, 19)}Z`),
    hasSeat,
  } satisfies PassIdentity,
});

interface Flight {
  readonly day: number;
  readonly minute?: string;
  readonly way?: string;
  readonly accepted?: readonly string[];
  readonly standBy?: readonly string[];
  readonly flightStatus?: string;
}

/** What check-in says of Ada and Bo. */
const news = (flights: readonly Flight[], isWhole = true) => ({
  isWhole,
  journeys: flights.map(({ day, minute, way = "LHR - SIN", accepted = [], standBy = [], flightStatus }) => ({
    flights: [
      {
        id: `${way} ${day}`,
        flightStatus,
        flightDesignator: { operating: { airlineCode: "ZQ", flightNumber: "005" } },
        departure: { airportCode: way.slice(0, 3), dateTime: clock(day, minute) },
        arrival: { airportCode: way.slice(-3) },
      },
    ],
    travelers: ["ADA", "BO"].map((id) => ({ id, name: { firstName: id, lastName: "Marlow" } })),
    journeyElements: ["ADA", "BO"].map((travelerId) => ({
      journeyElementId: elementId(travelerId, way, day),
      flightId: `${way} ${day}`,
      travelerId,
      orderId: "ABC123",
      checkInStatus: accepted.includes(travelerId)
        ? "accepted"
        : standBy.includes(travelerId)
          ? "standBy"
          : "notAccepted",
    })),
  })) as unknown as readonly CheckInJourney[],
});

const ada = pass("Ada");
const bo = pass("Bo", { traveller: "BO" });
/** A pass of the web check-in, which gives its passes other ids. */
const adaOfWeb = pass("Ada of the web", { id: "web" });
/** A pass with times without an offset: a phone elsewhere takes them for its own. */
const adaOfPlainTimes = {
  name: "Ada of plain times",
  identity: { ...adaOfWeb.identity, leavesAt: new Date("2027-03-02T10:00:00-09:00") },
};
const adaWithoutSeat = pass("Ada without a seat", { hasSeat: false });
const newAda = pass("new Ada");
const newBo = pass("new Bo", { traveller: "BO" });
const adaNextDay = pass("Ada next day", { day: 3 });
const adaBack = pass("Ada back", { day: 5, way: "SIN - LHR" });
const adaByDubai = pass("Ada by Dubai", { way: "LHR - DXB" });
const adaFromDubai = pass("Ada from Dubai", { way: "DXB - SIN", day: 3 });
const adaByBoth = [adaByDubai, adaFromDubai];
/** A pass to where a partner flies on. */
const adaToPartner = pass("Ada to a partner", { way: "LHR - DXB", journeyWay: "LHR - SIN" });
const adaBackToDubai = pass("Ada back to Dubai", { way: "SIN - DXB", day: 4 });
const flownAda = pass("flown Ada", { day: 1 });
const other = pass("another booking", { booking: "XYZ789" });
const both = ["ADA", "BO"];
/** A journey of several flights. */
const connection = (...flights: readonly Flight[]) => {
  const said = news(flights);
  const [first] = said.journeys as [CheckInJourney];
  const parts = said.journeys.flatMap((journey) => journey.flights);
  return { ...said, journeys: [{ ...first, flights: parts }] };
};
const byDubai = connection({ day: 3, way: "LHR - DXB" }, { day: 3, way: "DXB - SIN" });
const byPerth = connection({ day: 2, way: "LHR - PER" }, { day: 3, way: "PER - SIN" });
const onByPerth = connection(
  { day: 2, way: "LHR - DXB", accepted: ["ADA"] },
  { day: 3, way: "DXB - PER" },
  { day: 4, way: "PER - SIN" },
);
const [booked, bookedNextDay] = [
  { day: 2, accepted: both },
  { day: 3, accepted: both },
];

test.each([
  ["everybody keeps their place", [ada, bo], [newBo, newAda], undefined, [newAda, newBo]],
  ["what isn't sent again stays, and others come last", [ada], [newBo], undefined, [ada, newBo]],
  ["a pass of the web check-in is known by its ticket", [bo, adaOfWeb], [newAda], undefined, [bo, newAda]],
  ["its time has no offset", [adaOfPlainTimes], [], news([booked]), [adaOfPlainTimes]],
  ["it leaves ten minutes later", [adaOfWeb], [], news([{ ...booked, minute: "10" }]), [adaOfWeb]],
  ["a flight has moved", [ada, bo], [adaNextDay], news([{ day: 3, accepted: ["ADA"] }]), [adaNextDay]],
  ["a flight has moved, and nobody has checked in since", [ada, adaOfWeb], [], news([{ day: 3 }]), []],
  ["it goes another way now", [ada], [adaByDubai], news([{ day: 2, way: "LHR - DXB" }]), [adaByDubai]],
  ["it does, and nobody has checked in since", [ada], [], byDubai, []],
  ["a connection has become direct", adaByBoth, [], news([{ day: 2 }]), []],
  ["it has, and a partner was to fly its second part", [adaToPartner], [], news([{ day: 2 }]), []],
  ["it leads over another hub", adaByBoth, [], byPerth, []],
  ["only what follows the hub has changed", adaByBoth, [], onByPerth, [adaByDubai]],
  ["other journeys than the direct one aren't known", adaByBoth, [], news([{ day: 2 }], false), adaByBoth],
  ["nobody knows where the connection led to", [adaByDubai], [], news([{ day: 2 }]), [adaByDubai]],
  ["only the way back is spoken of", adaByBoth, [], news([{ day: 5, way: "SIN - LHR" }]), adaByBoth],
  [
    "there and back lead over the same hub, and only the way there has changed",
    [...adaByBoth, adaBackToDubai],
    [],
    news([{ day: 2 }]),
    [adaBackToDubai],
  ],
  ["the whole way isn't spoken of", [ada], [], news([{ day: 2, way: "LHR - DXB" }]), [ada]],
  ["the way there isn't spoken of", [ada], [], news([{ day: 5, way: "SIN - LHR" }]), [ada]],
  ["other journeys aren't known", [ada], [], news([bookedNextDay], false), [ada]],
  ["twice the same way", [ada], [adaNextDay], news([booked, bookedNextDay]), [ada, adaNextDay]],
  ["there and back", [ada], [adaBack], news([booked, { day: 5, way: "SIN - LHR" }]), [ada, adaBack]],
  ["one check-in is cancelled", [ada, bo, adaOfWeb], [], news([{ day: 2, accepted: ["BO"] }]), [bo]],
  [
    "one has lost the seat, and is on standby",
    [ada, bo],
    [],
    news([{ day: 2, accepted: ["BO"], standBy: ["ADA"] }]),
    [bo],
  ],
  [
    "they are for people on standby",
    [adaWithoutSeat],
    [],
    news([{ day: 2, standBy: ["ADA"] }]),
    [adaWithoutSeat],
  ],
  ["the flight is cancelled", [ada, adaOfWeb], [], news([{ ...booked, flightStatus: "cancelled" }]), []],
  ["a flight has been flown", [flownAda], [adaNextDay], news([bookedNextDay]), [flownAda, adaNextDay]],
  ["another booking has the same ids", [other], [], news([{ day: 2 }]), [other]],
])("passes when %s", (_, held, fresh, said, expected) => {
  const identities = held.map(({ identity }) => identity);
  const hasEnded = ({ identity }: (typeof held)[number]) => said && endOf(identity, said, identities, NOW);
  const joined = joinPasses(held, fresh, said, NOW).filter((one) => fresh.includes(one) || !hasEnded(one));
  expect(joined.map(({ name }) => name)).toEqual(expected.map(({ name }) => name));
});
