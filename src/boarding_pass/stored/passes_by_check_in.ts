import type { JourneyNews } from "#/checkin/service/journey_news";
import { isLate } from "#/checkin/service/late_news";
import type {
  CheckInFlight,
  CheckInJourney,
  CheckInJourneyElement,
  CheckInTraveler,
} from "#/checkin/service/records/journeys";
import type { PassEnd } from "./boarding_pass_records";
import { hasFlight, isLedThere } from "./connections";
import {
  capitals,
  flightOf,
  isSameBooking,
  isSameFlight,
  isSamePass,
  type PassIdentity,
} from "./pass_identity";

// Which passes hold, by what check-in says of people: the others say why not. `trips/rules/passes_by_trip.ts` tells the same by the
// flights of a stored trip, of which the phone may hear earlier: pages lead nobody there, but the phone keeps the passes.

interface JourneyPass {
  readonly element: CheckInJourneyElement;
  readonly flight: CheckInFlight | undefined;
  readonly traveller: CheckInTraveler | undefined;
}

/** Whether a flight is cancelled. Passes of such a one are still sent, and open no gate. */
export const isCancelled = (flightStatus: string | undefined): boolean =>
  flightStatus?.toLowerCase().startsWith("cancelled") === true;

/** Why a pass for this doesn't hold, if so. */
function endFor({ hasSeat }: PassIdentity, { element, flight }: JourneyPass): PassEnd | undefined {
  if (isCancelled(flight?.flightStatus)) return "flight_cancelled";
  if (element.checkInStatus === "notAccepted" && !isLate(element)) return "check_in_cancelled";
  // Somebody else may sit in the seat by now.
  return element.checkInStatus === "standBy" && hasSeat ? "on_standby" : undefined;
}

/** The references of the bookings that news are about. Each stored pass asks for them. */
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

/** Whether news of check-in are about journeys of a booking. */
export const speaksOf = (news: JourneyNews, booking: string): boolean =>
  booking !== "" && bookingsIn(news).has(booking);

/** Whether the booking of a pass has other flights than the pass. */
const isOutOfBooking = (pass: PassIdentity, news: JourneyNews): boolean =>
  pass.leavesAt !== undefined && !hasFlight(news, pass) && news.isWhole && speaksOf(news, pass.booking);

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

/** Whether the traveller of a pass is checked in for its flight, by what these news tell. */
export const isAcceptedFor = (pass: PassIdentity, news: JourneyNews): boolean =>
  partsOf(pass, news.journeys.flatMap(passesIn).filter(isOfBooking(pass))).some(
    ({ element, flight }) => element.checkInStatus === "accepted" && !isCancelled(flight?.flightStatus),
  );

/** Whether somebody is checked in for whom none of these passes is. */
export function lacksPassFor(journey: CheckInJourney, passes: readonly PassIdentity[]): boolean {
  const known = passesIn(journey);
  const served = new Set(passes.flatMap((pass) => partsOf(pass, known.filter(isOfBooking(pass)))));
  return known.some((one) => one.element.checkInStatus === "accepted" && !served.has(one));
}

/**
 * Why a pass doesn't hold any more, if check-in says so. What an answer merely doesn't speak of may hold all the same. `held` are the
 * passes that people have, this one among them: they tell which connection it belongs to.
 */
export function endOf(
  pass: PassIdentity,
  news: JourneyNews,
  held: readonly PassIdentity[] = [],
  now = Date.now(),
): PassEnd | undefined {
  const isNamed = pass.booking !== "" && !bookingsIn(news).has("");
  if (isNamed && !speaksOf(news, pass.booking)) return undefined;
  const own = partsOf(pass, news.journeys.flatMap(passesIn).filter(isOfBooking(pass)));
  if (own.length) {
    const ends = own.map((one) => endFor(pass, one));
    if (ends.includes(undefined)) return undefined;
    return ends.find((end) => end !== "flight_cancelled") ?? "flight_cancelled";
  }
  return isOutOfBooking(pass, news) && isLedThere(pass, news, held, now) ? "moved" : undefined;
}

/** Whether one flight leads on from where the other arrives, as in a connection or on the way back. */
function areJoined(one: PassIdentity, other: PassIdentity): boolean {
  const [[from, to], [otherFrom, otherTo]] = [one.way.split(" - "), other.way.split(" - ")];
  return from === otherTo || to === otherFrom;
}

/** Whether two passes of a booking are one person's. Whoever was put on other flights may have a new ticket. */
export const isOfSameTraveller = (fresh: PassIdentity, held: PassIdentity): boolean =>
  isSameBooking(fresh.booking, held.booking) &&
  ((held.ticket !== "" && held.ticket === fresh.ticket) ||
    (held.end === "moved" && held.traveller === fresh.traveller));

/**
 * Whether a fresh pass takes the place of a held one: the traveller's for the same flight, or for any other when the booking doesn't
 * have the old flight any more, and people can't have taken it. A flight before or after the old one is none in its place: the answer has
 * merely left one out.
 */
export function replaces(
  fresh: PassIdentity,
  held: PassIdentity,
  news: JourneyNews | undefined,
  now = Date.now(),
): boolean {
  if (isSamePass(fresh, held)) return true;
  if (!isOfSameTraveller(fresh, held) || !news || !isOutOfBooking(held, news) || areJoined(fresh, held))
    return false;
  return Number(held.leavesAt) > now || isLedThere(held, news, [held], now);
}

/** The passes of a way as they are now. Everybody keeps their place, and what check-in hasn't sent again stays. */
export function joinPasses<Pass extends { readonly identity: PassIdentity }>(
  held: readonly Pass[],
  fresh: readonly Pass[],
  news: JourneyNews | undefined,
  now = Date.now(),
): Pass[] {
  const joined = held.map(
    (pass) =>
      fresh.find(({ identity }) => isSamePass(identity, pass.identity)) ??
      fresh.find(({ identity }) => replaces(identity, pass.identity, news, now)) ??
      pass,
  );
  return [...new Set([...joined, ...fresh])];
}
