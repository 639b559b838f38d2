import { boardingDocumentStatusOf } from "#/checkin/service/boarding_documents";
import { getBoardingPasses } from "#/checkin/service/boarding_pass_calls";
import { lookAtJourney, retrieveJourneysAfterReset } from "#/checkin/service/journey_calls";
import type { JourneyNews } from "#/checkin/service/journey_news";
import type { CheckInJourney, CheckInJourneyElement } from "#/checkin/service/records/journeys";
import { isApiErrorMap, reportFailure } from "#/core/http/api_error";
import { onForegroundChange } from "#/platform/phone_app";
import { appNavigator } from "#/toolkit/navigator";
import { CHECK_IN_OPENS } from "#/travel/flights/check_in_opens";
import { departureMoment, isLongPastGroup } from "./departure_times";
import { keepPasses, noteEndedPasses, storeKeptPasses } from "./keep_passes";
import { identitiesIn } from "./merge_passes";
import { capitals, type PassIdentity } from "./pass_identity";
import { endOf, isCancelled } from "./passes_by_check_in";
import { noteStandby } from "./standby";
import { type WantedPasses, wantedPasses } from "./wanted_passes_entry";

const FIRST_PAUSE = 2000;
/** People who have a network again don't wait for longer. */
const OFFLINE_PAUSE = 30_000;
const LONGEST_PAUSE = 5 * 60_000;

/** The newest run for each journey. */
const runs = new Map<string, object>();

/**
 * Notes that somebody is being checked in, or sits elsewhere: the phone will have their passes, whatever becomes of the page,
 * and should the app end, after the next start. Resolves once that is noted. For as long as `mayTake` milliseconds, the airline
 * may not know of them yet.
 */
export async function wantPasses(
  { id, journeyElements, travelers, flights }: CheckInJourney,
  mayTake = 0,
  lostSeats?: string[],
): Promise<void> {
  const orderLocator = journeyElements.find(({ orderId }) => orderId)?.orderId;
  const { firstName, lastName } =
    travelers.find(({ passengerTypeCode }) => passengerTypeCode !== "INF")?.name ?? {};
  const departure = flights.at(-1)?.departure?.dateTime;
  if (!id || !orderLocator || !lastName || !departure) return;
  const mayTakeUntil = mayTake ? Date.now() + mayTake : undefined;
  const wanted = { journeyId: id, orderLocator, lastName, firstName, departure, mayTakeUntil };
  await wantedPasses
    .update(({ journeys } = { journeys: [] }) => {
      const before = journeys.find(({ journeyId }) => journeyId === id);
      const entry = { ...wanted, lostSeats: lostSeats ?? before?.lostSeats };
      return { journeys: [...journeys.filter((one) => one !== before), entry] };
    })
    .catch(reportFailure);
}

/** Whether somebody is checked in for a flight that goes. There are no passes for others. */
const hasSeat = ({ flights }: CheckInJourney, { checkInStatus, flightId }: CheckInJourneyElement): boolean =>
  checkInStatus === "accepted" && !isCancelled(flights.find(({ id }) => id === flightId)?.flightStatus);

const hasAccepted = (journey: CheckInJourney): boolean =>
  journey.journeyElements.some((element) => hasSeat(journey, element));

/**
 * Whether check-in for a journey is open by now. The airline checks nobody in before that, and for later flights, people do it themselves.
 */
const leavesSoon = ({ flights: [first] }: CheckInJourney): boolean =>
  (departureMoment(first?.departure?.dateTime)?.getTime() ?? Infinity) - Date.now() < CHECK_IN_OPENS;

/**
 * The ids of travellers who had such passes, and have been put on standby or on flights of this journey, or whose flight is cancelled: it
 * may go all the same, or the airline sends them another way.
 */
function lostSeatsIn(journey: CheckInJourney, held: readonly PassIdentity[], news: JourneyNews): string[] {
  const movedHere = held.filter(
    (pass) =>
      leavesSoon(journey) &&
      [news, { ...news, journeys: [journey] }].every((told) => endOf(pass, told, held) === "moved"),
  );
  return journey.journeyElements.flatMap((element) => {
    const { name } = journey.travelers.find(({ id }) => id === element.travelerId) ?? {};
    const isMoved = movedHere.some(
      ({ traveller }) => traveller === capitals(name?.firstName, name?.lastName),
    );
    const own = { journeys: [{ ...journey, journeyElements: [element] }], isWhole: false };
    const hasLost =
      (isMoved && element.checkInStatus !== "accepted") ||
      held.some((pass) => ["on_standby", "flight_cancelled"].includes(endOf(pass, own) ?? ""));
    return hasLost && element.travelerId ? [element.travelerId] : [];
  });
}

/**
 * Heeds news that come by themselves. When passes go, since flights have moved, those of the new flights take their place. Whoever has
 * lost the seat, or isn't checked in for the new flight yet, gets a pass as soon as there is one.
 */
export async function heedNews(news: JourneyNews, askedAt: number): Promise<void> {
  void noteStandby(news);
  try {
    const before = await noteEndedPasses(news, askedAt);
    if (!before) return;
    const held = identitiesIn(before);
    const wanted = news.journeys
      .map((journey) => ({ journey, lostSeats: lostSeatsIn(journey, held, news) }))
      .filter(({ journey, lostSeats }) => hasAccepted(journey) || lostSeats.length);
    for (const { journey, lostSeats } of wanted)
      await wantPasses(journey, 0, lostSeats.length ? lostSeats : undefined);
    if (wanted.length) await fetchWantedPasses();
  } catch (failure) {
    reportFailure(failure);
  }
}

/** Asks until the phone has all passes that are wanted, or nobody is checked in any more. */
export async function fetchWantedPasses(): Promise<void> {
  const { journeys = [] } = (await wantedPasses.read()) ?? {};
  await Promise.all(journeys.map(fetchUntilThere));
}

async function fetchUntilThere(wanted: WantedPasses): Promise<void> {
  const { journeyId } = wanted;
  const run = {};
  runs.set(journeyId, run);
  for (let pause = FIRST_PAUSE; runs.get(journeyId) === run; pause = Math.min(2 * pause, LONGEST_PAUSE)) {
    let isOffline = false;
    try {
      if (await fetchPasses(wanted)) {
        if (runs.get(journeyId) !== run) return;
        await wantedPasses.update(({ journeys } = { journeys: [] }) => ({
          journeys: journeys.filter((one) => one.journeyId !== journeyId),
        }));
        return;
      }
    } catch (failure) {
      reportFailure(failure);
      isOffline = isApiErrorMap(failure) && ["no_internet", "timeout"].includes(failure.tag);
    }
    await rest(
      isOffline ? Math.min(pause, OFFLINE_PAUSE) : pause,
      pause === LONGEST_PAUSE || hasLostSeats(wanted),
    );
    if (!(await isStillWanted(wanted))) return;
  }
}

/** Whoever comes back has passes asked for at once. With `waitsForPeople`, nobody asks while the app is in the background. */
const rest = (pause: number, waitsForPeople: boolean): Promise<void> =>
  new Promise((resolve) => {
    const goOn = () => {
      clearTimeout(timer);
      stopListening();
      resolve();
    };
    const timer = setTimeout(() => {
      if (!waitsForPeople || document.visibilityState === "visible") goOn();
    }, pause);
    const stopListening = onForegroundChange((isBack) => isBack && goOn());
  });

async function isStillWanted({ journeyId }: WantedPasses): Promise<boolean> {
  try {
    const { journeys = [] } = (await wantedPasses.readToChange()) ?? {};
    return journeys.some((one) => one.journeyId === journeyId);
  } catch {
    return true; // The phone may be able to tell later.
  }
}

/** Fetches the passes of a journey that the phone lacks. Answers whether nothing is left to be done. */
async function fetchPasses(wanted: WantedPasses): Promise<boolean> {
  if (isLongPastGroup([departureMoment(wanted.departure)])) return true;
  if (hasLostSeats(wanted) && isCheckingIn()) return false;
  const all = await journeysOf(wanted);
  const journeys = all.filter(hasAccepted);
  const answers = await Promise.all(journeys.map(({ id = "" }) => getBoardingPasses(id)));
  const passes = answers.flatMap(({ data }) => (boardingDocumentStatusOf(data) ? [data] : []));
  for (const some of passes) keepPasses(some);
  await storeKeptPasses();
  const isUnderWay = Date.now() < (wanted.mayTakeUntil ?? 0);
  const lostSeats = wanted.lostSeats ?? (journeys.length ? [] : await noteWaiting(wanted, all));
  const mayCome = all.some((journey) =>
    journey.journeyElements.some(
      (element) =>
        (element.checkInStatus === "notAccepted" && isUnderWay) ||
        (lostSeats.includes(element.travelerId ?? "") && !hasSeat(journey, element) && leavesSoon(journey)),
    ),
  );
  return passes.length === journeys.length && !mayCome;
}

/**
 * Notes that all who have checked in wait for a seat, as staff do. Where one of them has a pass already, check-in is asked about that, and
 * tells of the others.
 */
async function noteWaiting({ journeyId }: WantedPasses, all: readonly CheckInJourney[]): Promise<string[]> {
  const lostSeats = all
    .flatMap(({ journeyElements }) => journeyElements)
    .flatMap(({ checkInStatus, travelerId }) =>
      checkInStatus === "standBy" && travelerId ? [travelerId] : [],
    );
  if (lostSeats.length)
    await wantedPasses.update(({ journeys } = { journeys: [] }) => ({
      journeys: journeys.map((one) => (one.journeyId === journeyId ? { ...one, lostSeats } : one)),
    }));
  return lostSeats;
}

/** Whether people are checking in. A retrieval begins that anew. So what nobody waits for has to wait until nobody is at it. */
export const isCheckingIn = (): boolean =>
  appNavigator.stack.pages.some(({ name }) => name.startsWith("/check_in"));

/** Whether people may fly another way by now. Their journey would tell of the old flights for ever, so they are looked up anew. */
const hasLostSeats = ({ lostSeats }: WantedPasses): boolean => Boolean(lostSeats?.length);

async function journeysOf(wanted: WantedPasses): Promise<readonly CheckInJourney[]> {
  const { journeyId, orderLocator, lastName, firstName } = wanted;
  if (!hasLostSeats(wanted))
    try {
      return [(await lookAtJourney(journeyId)).data];
    } catch (failure) {
      // The ids of journeys don't last.
      if (isCheckingIn() || !isApiErrorMap(failure) || failure.tag !== "error_response") throw failure;
    }
  return (await retrieveJourneysAfterReset({ orderLocator, lastName, firstName })).data;
}
