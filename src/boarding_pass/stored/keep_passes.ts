import { observable } from "mobx";
import { boardingDocumentStatusOf } from "#/checkin/service/boarding_documents";
import { whenAsked } from "#/checkin/service/boarding_pass_calls";
import type { JourneyNews } from "#/checkin/service/journey_news";
import { type DspBoardingPassResponse, lacksPasses } from "#/checkin/service/records/boarding_passes";
import { repeatedQuestion } from "#/core/ask_again";
import { reportFailure } from "#/core/http/api_error";
import type { BoardingPassGroup } from "./boarding_pass_records";
import {
  mergeStoredBoardingPasses,
  readAllPasses,
  readStoredTabList,
  updateBoardingPasses,
} from "./boarding_pass_store";
import { toBoardingPassTabList } from "./check_in_passes";
import { boardingPassGroupKey, identitiesIn, withEnds, withoutPasses } from "./merge_passes";
import { confirmationsIn, isSamePass, type PassIdentity } from "./pass_identity";
import { holdsSince, isKnownSince, noteNews, notePasses, stillValid, tellPassNews } from "./pass_news";
import { endOf } from "./passes_by_check_in";

type Links = ReadonlyMap<string, string>;

interface Unstored {
  readonly passes: DspBoardingPassResponse;
  readonly links: Links | undefined;
  /** The passes as the phone keeps them, once it has tried to. */
  groups?: readonly BoardingPassGroup[];
}

/** Passes that have come, but that the phone doesn't keep yet. */
const unstored: Unstored[] = [];

/** How many answers wait to be stored. A full phone may stay so for days. */
const MOST_UNSTORED = 20;

const lacksRoom = observable.box(false);

/**
 * Whether the phone couldn't keep passes that have come: people should save them elsewhere. It is tried again. Views follow it.
 */
export const lacksRoomForPasses = (): boolean => lacksRoom.get();

let isPlanned = false;

/**
 * Keeps what check-in has answered. People have it before them, whether the phone can keep it or not. Encrypting takes it a
 * while, so that waits until nothing moves any more, and is done once for all that has come by then. Whoever puts the app away
 * may end it next. The links of PDFs are those of journey elements.
 */
export function keepPasses(passes: DspBoardingPassResponse, links?: Links): void {
  unstored.push({ passes, links });
  if (unstored.length > MOST_UNSTORED) unstored.shift();
  if (isPlanned) return;
  isPlanned = true;
  document.addEventListener("visibilitychange", storeInPassing);
  requestIdleCallback(storeInPassing, { timeout: 1000 });
}

/** What the page of passes opens with. Of a pass that can't be read any more, the phone may know how it was. */
export async function passesToShow(response: DspBoardingPassResponse): Promise<{
  readonly dspBoardingPassData?: DspBoardingPassResponse;
  readonly refxBoardingPassData?: readonly BoardingPassGroup[];
}> {
  // Only passes are stored, and no confirmations.
  if (lacksPasses(response) && boardingDocumentStatusOf(response) === "boardingPass") {
    try {
      const { boardingPassesTabList = [] } = toBoardingPassTabList(response);
      await mergeStoredBoardingPasses({ boardingPassesTabList });
      const keys = boardingPassesTabList.map(boardingPassGroupKey);
      const stored = await readStoredTabList();
      return { refxBoardingPassData: stored.filter((group) => keys.includes(boardingPassGroupKey(group))) };
    } catch (failure) {
      reportFailure(failure);
    }
  }
  return { dspBoardingPassData: response };
}

/** Stores the passes that have come. Rejects when the phone can't. Then it is tried again. */
export async function storeKeptPasses(): Promise<void> {
  try {
    await storeUnstored({ isRetry: false });
  } catch (failure) {
    tryLater();
    throw failure;
  }
}

const tryLater = repeatedQuestion(async () => {
  await storeUnstored({ isRetry: true });
  return false;
});

async function storeUnstored({ isRetry }: { isRetry: boolean }): Promise<void> {
  document.removeEventListener("visibilitychange", storeInPassing);
  isPlanned = false;
  const taken = unstored.splice(0);
  const boardingPassesTabList = taken.flatMap((one) => stillValid(groupsOf(one), whenAsked(one.passes)));
  try {
    if (boardingPassesTabList.length) await mergeStoredBoardingPasses({ boardingPassesTabList });
    await endWithdrawnPasses(taken);
    if (taken.length) lacksRoom.set(false);
  } catch (failure) {
    unstored.unshift(...taken);
    // Any other failure than a full phone may be over in a moment.
    if (isRetry || (failure as Error).name === "QuotaExceededError") lacksRoom.set(true);
    throw failure;
  }
}

/**
 * Ends passes that the airline has withdrawn. Whoever has a mere confirmation now can't board with the pass of before. After the flight,
 * it may be all that is left to show.
 */
async function endWithdrawnPasses(taken: readonly Unstored[]): Promise<void> {
  const confirmed = taken.flatMap(({ passes }) =>
    confirmationsIn(passes).filter((one) => !isKnownSince(one, whenAsked(passes))),
  );
  if (!confirmed.length) return;
  const now = Date.now();
  const isWithdrawn = (pass: PassIdentity) =>
    !pass.end && Number(pass.leavesAt) > now && confirmed.some((one) => isSamePass(one, pass));
  await endPasses((groups) => withEnds(groups, (pass) => (isWithdrawn(pass) ? "withdrawn" : undefined)));
}

/**
 * Notes which passes don't hold any more. Mostly nothing has changed, and nobody has to encrypt it all again. Answers what the phone had
 * before, and what it has now.
 */
async function endPasses(
  withNewEnds: (groups: readonly BoardingPassGroup[]) => BoardingPassGroup[],
): Promise<Record<"before" | "after", readonly BoardingPassGroup[]>> {
  const before = await readAllPasses();
  const after = withNewEnds(before);
  if (after.some((group, place) => group !== before[place])) await updateBoardingPasses(withNewEnds);
  return { before, after };
}

function groupsOf(one: Unstored): readonly BoardingPassGroup[] {
  if (!one.groups) {
    one.groups = toBoardingPassTabList(one.passes, one.links).boardingPassesTabList ?? [];
    notePasses(one.groups, whenAsked(one.passes));
  }
  return one.groups;
}

const storeInPassing = () => void storeKeptPasses().catch(reportFailure);

/**
 * Passes that people may still get on with, or get another one for: of those that went for a mere confirmation, only journeys tell whether
 * their travellers have lost the seat, and those may be heeded later.
 */
const inUse = (groups: readonly BoardingPassGroup[]): readonly BoardingPassGroup[] =>
  withoutPasses(groups, ({ end }) => end !== undefined && end !== "withdrawn");

/**
 * Ends the passes that don't hold any more, as journeys tell that were asked for at that time. If there were any, answers what people had
 * before. Rejects when the phone can't.
 */
export async function noteEndedPasses(
  news: JourneyNews,
  askedAt: number,
): Promise<readonly BoardingPassGroup[] | undefined> {
  noteNews(news, askedAt);
  const stored = await readStoredTabList().catch((failure) => {
    tellPassNews(news, askedAt, []);
    throw failure;
  });
  tellPassNews(news, askedAt, stored);
  const { before, after } = await endPasses((groups) => {
    const held = identitiesIn(inUse(groups));
    return withEnds(groups, (pass) => (holdsSince(pass, askedAt) ? undefined : endOf(pass, news, held)));
  });
  const had = inUse(before);
  return identitiesIn(inUse(after)).length < identitiesIn(had).length ? had : undefined;
}

/** Takes passes away whose check-in people have just cancelled here: they know, and need no word of it. */
export async function dropCancelledPasses(news: JourneyNews): Promise<void> {
  await noteEndedPasses(news, performance.now());
  await updateBoardingPasses((groups) =>
    withoutPasses(groups, (pass) => endOf(pass, news) === "check_in_cancelled"),
  );
}
