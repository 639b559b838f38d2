import type { JourneyNews } from "#/checkin/service/journey_news";
import type {
  DspBoardingPass,
  DspBoardingPassFlight,
  DspBoardingPassResponse,
} from "#/checkin/service/records/boarding_passes";
import type {
  CheckInFlight,
  CheckInJourney,
  CheckInJourneyElement,
  CheckInTraveler,
} from "#/checkin/service/records/journeys";
import { parseApiDateTime } from "#/core/dates/date_texts";
import type { BoardingPassCard, BoardingPassGroup } from "./boarding_pass_records";
import { departureMoment } from "./departure_times";

/** Whose pass it is, and for which flight. The web check-in gives passes other ids than the app's, so an id alone doesn't tell. */
export interface PassIdentity {
  /** Of a journey element. It may be the same in another booking. */
  readonly id: string;
  /** The booking reference. */
  readonly booking: string;
  readonly ticket: string;
  readonly traveller: string;
  /** "LHR - SIN" */
  readonly way: string;
  /** As planned. Read only when it is asked for: a phone may keep hundreds of passes. */
  readonly leavesAt: Date | undefined;
  /** What the clock at the airport shows by then, whatever zone the phone is in. Some times come without an offset. */
  readonly clock: number | undefined;
}

const capitals = (...words: readonly (string | undefined)[]): string =>
  words.filter(Boolean).join(" ").trim().toUpperCase();

const clockOf = (dateTime: string | undefined): number | undefined =>
  parseApiDateTime(dateTime, { stripZone: true })?.getTime();

const wayOf = (from = "", to = ""): string => `${from} - ${to}`;

export const identityOfStored = (
  { pnr, originCode, destinationCode }: BoardingPassGroup,
  { id = "", body, bodyAdditional, footer }: BoardingPassCard,
): PassIdentity => {
  const { firstName, lastName } = footer?.passenger?.names?.[0] ?? {};
  const { dateTimeConsideringTimezone } = bodyAdditional?.legs?.[0]?.departure ?? {};
  return {
    id,
    booking: capitals(pnr || bodyAdditional?.recloc),
    ticket: bodyAdditional?.eticket ?? "",
    traveller: capitals(firstName, lastName),
    way: wayOf(originCode, destinationCode),
    get leavesAt() {
      return departureMoment(dateTimeConsideringTimezone, body?.departureDateTime);
    },
    get clock() {
      return clockOf(dateTimeConsideringTimezone || body?.departureDateTime);
    },
  };
};

export const identityOfAnswered = (
  { orderId, travellers }: DspBoardingPassResponse,
  { departure, arrival }: DspBoardingPassFlight,
  { journeyElementId = "", eTicketNumber = "", travelerId = "" }: DspBoardingPass,
): PassIdentity => {
  const { firstName, lastName } = travellers?.[travelerId]?.name ?? {};
  return {
    id: journeyElementId,
    booking: capitals(orderId),
    ticket: eTicketNumber,
    traveller: capitals(firstName, lastName),
    way: wayOf(departure?.airportCode, arrival?.airportCode),
    leavesAt: departureMoment(departure?.dateTime),
    clock: clockOf(departure?.dateTime),
  };
};

interface JourneyPass {
  readonly element: CheckInJourneyElement;
  readonly flight: CheckInFlight | undefined;
  readonly traveller: CheckInTraveler | undefined;
}

type Flight = Pick<PassIdentity, "way" | "leavesAt" | "clock">;

export const flightOf = ({ departure, arrival }: CheckInFlight): Flight => ({
  way: wayOf(departure?.airportCode, arrival?.airportCode),
  leavesAt: departureMoment(departure?.dateTime),
  clock: clockOf(departure?.dateTime),
});

export const isSameFlight = (one: Flight, other: Flight): boolean =>
  one.way === other.way &&
  ((one.clock !== undefined && one.clock === other.clock) ||
    (one.leavesAt !== undefined && one.leavesAt.getTime() === other.leavesAt?.getTime()));

const isSameBooking = (one: string, other: string): boolean => !one || !other || one === other;

/** Whether two passes are for the same traveller on the same flight. */
export const isSamePass = (one: PassIdentity, other: PassIdentity): boolean =>
  isSameBooking(one.booking, other.booking) &&
  ((one.id !== "" && one.id === other.id) ||
    (one.ticket !== "" && one.ticket === other.ticket && isSameFlight(one, other)));

/** Passes of such a flight are still sent, and open no gate. */
export const isCancelled = (flightStatus: string | undefined): boolean =>
  flightStatus?.toLowerCase().startsWith("cancelled") === true;

/** Somebody who isn't checked in for a flight, or a flight that isn't flown. */
const isOver = ({ element, flight }: JourneyPass): boolean =>
  element.checkInStatus === "notAccepted" || isCancelled(flight?.flightStatus);

/** The references of the bookings that they are about. Each stored pass asks for them. */
const bookings = new WeakMap<JourneyNews, ReadonlySet<string>>();

function bookingsIn(news: JourneyNews): ReadonlySet<string> {
  const known =
    bookings.get(news) ??
    new Set(
      news.journeys.flatMap(({ journeyElements }) => journeyElements.map(({ orderId }) => capitals(orderId))),
    );
  bookings.set(news, known);
  return known;
}

/** Whether these are journeys of that booking. */
export const speaksOf = (news: JourneyNews, booking: string): boolean =>
  booking !== "" && bookingsIn(news).has(booking);

/** The booking has other flights than this one, which should still leave. */
function isOutOfBooking(pass: PassIdentity, news: JourneyNews, now: number): boolean {
  const flights = news.journeys.flatMap((journey) => journey.flights);
  const leavesLater = pass.leavesAt !== undefined && pass.leavesAt.getTime() > now;
  const isKnown = flights.some((flight) => isSameFlight(flightOf(flight), pass));
  return leavesLater && !isKnown && news.isWhole && speaksOf(news, pass.booking);
}

const passesIn = ({ flights, travelers, journeyElements }: CheckInJourney): readonly JourneyPass[] =>
  journeyElements.map((element) => ({
    element,
    flight: flights.find(({ id }) => id !== undefined && id === element.flightId),
    traveller: travelers.find(({ id }) => id !== undefined && id === element.travelerId),
  }));

const isOfBooking =
  ({ booking }: PassIdentity) =>
  ({ element }: JourneyPass): boolean =>
    isSameBooking(capitals(element.orderId), booking);

/** What a pass is for. Of one with an id that check-in doesn't know, namesakes on the same flight can't be told apart. */
function partsOf(pass: PassIdentity, known: readonly JourneyPass[]): readonly JourneyPass[] {
  const own = known.filter(({ element }) => pass.id !== "" && element.journeyElementId === pass.id);
  if (own.length) return own;
  return known.filter(
    ({ flight, traveller }) =>
      flight &&
      isSameFlight(flightOf(flight), pass) &&
      capitals(traveller?.name?.firstName, traveller?.name?.lastName) === pass.traveller,
  );
}

/** Whether somebody is checked in for whom none of these passes is. */
export function lacksPassFor(journey: CheckInJourney, passes: readonly PassIdentity[]): boolean {
  const known = passesIn(journey);
  const served = new Set(passes.flatMap((pass) => partsOf(pass, known.filter(isOfBooking(pass)))));
  return known.some((one) => one.element.checkInStatus === "accepted" && !served.has(one));
}

/**
 * Whether a pass doesn't hold any more, since check-in was cancelled or the flight moved or cancelled. What an answer merely
 * doesn't speak of may hold all the same.
 */
export function hasEnded(pass: PassIdentity, news: JourneyNews, now = Date.now()): boolean {
  const isNamed = pass.booking !== "" && !bookingsIn(news).has("");
  if (isNamed && !speaksOf(news, pass.booking)) return false;
  const known = news.journeys.flatMap(passesIn).filter(isOfBooking(pass));
  const own = partsOf(pass, known);
  if (own.length) return own.every(isOver);
  const hasOtherFlight = known.some(({ flight }) => flight && flightOf(flight).way === pass.way);
  return (hasOtherFlight || news.journeys.some(mayReplace(pass))) && isOutOfBooking(pass, news, now);
}

/** A flight may have become a journey by way of elsewhere. */
const mayReplace =
  ({ way }: PassIdentity) =>
  ({ flights }: CheckInJourney): boolean =>
    way === wayOf(flights[0]?.departure?.airportCode, flights.at(-1)?.arrival?.airportCode);

/**
 * Whether a fresh pass takes the place of a held one: the traveller's for the same flight, or for any other when the booking doesn't
 * have the old flight any more.
 */
export function replaces(
  fresh: PassIdentity,
  held: PassIdentity,
  news: JourneyNews | undefined,
  now = Date.now(),
): boolean {
  if (isSamePass(fresh, held)) return true;
  const isOwn =
    held.ticket !== "" && held.ticket === fresh.ticket && isSameBooking(fresh.booking, held.booking);
  return isOwn && news !== undefined && isOutOfBooking(held, news, now);
}

/**
 * The passes of a way as they are now. Everybody keeps their place. What check-in hasn't sent again stays, unless it says that it
 * doesn't hold any more.
 */
export function joinPasses<Pass extends { readonly identity: PassIdentity }>(
  held: readonly Pass[],
  fresh: readonly Pass[],
  news: JourneyNews | undefined,
  now = Date.now(),
): Pass[] {
  const joined = held.flatMap((pass) => {
    const newer =
      fresh.find(({ identity }) => isSamePass(identity, pass.identity)) ??
      fresh.find(({ identity }) => replaces(identity, pass.identity, news, now));
    if (newer) return [newer];
    return news && hasEnded(pass.identity, news, now) ? [] : [pass];
  });
  return [...new Set([...joined, ...fresh])];
}
