import { observable } from "mobx";
import { boardingDocumentStatusOf } from "#/checkin/service/boarding_documents";
import { whenAsked } from "#/checkin/service/boarding_pass_calls";
import type { JourneyNews } from "#/checkin/service/journey_news";
import { type DspBoardingPassResponse, lacksPasses } from "#/checkin/service/records/boarding_passes";
import { repeatedQuestion } from "#/core/ask_again";
import { reportFailure } from "#/core/http/api_error";
import { memoryEntry } from "#/core/store/memory_entry";
import type { BoardingPassGroup } from "./boarding_pass_records";
import { mergeStoredBoardingPasses, readStoredTabList, updateBoardingPasses } from "./boarding_pass_store";
import { toBoardingPassTabList } from "./check_in_passes";
import { boardingPassGroupKey, mergeGroups, withoutEnded, withoutPasses } from "./merge_passes";
import { confirmationsIn, isSamePass, type PassIdentity } from "./pass_identity";
import { holdsSince, isKnownSince, noteNews, notePasses, stillValid, tellPassNews } from "./pass_news";

type Links = ReadonlyMap<string, string>;

interface Unstored {
  readonly passes: DspBoardingPassResponse;
  readonly links: Links | undefined;
  /** The passes as the phone keeps them, once it has tried to. */
  groups?: readonly BoardingPassGroup[];
}

/** Passes that have come, but that the phone doesn't keep yet. */
const unstored: Unstored[] = [];

/**
 * Passes that went for a mere confirmation. Only journeys tell whether their travellers may get another one, and those may be heeded
 * later.
 */
const withdrawnPasses = memoryEntry<readonly BoardingPassGroup[]>("phone", "withdrawn_passes");

/** The passes of all about whom check-in has to be asked: those on the phone, and those that went for a mere confirmation. */
export const readPassesToAskAbout = async (): Promise<readonly BoardingPassGroup[]> => [
  ...(await readStoredTabList()),
  ...(withdrawnPasses.read() ?? []),
];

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
    await forgetWithdrawnPasses(taken);
    if (taken.length) lacksRoom.set(false);
  } catch (failure) {
    unstored.unshift(...taken);
    // Any other failure than a full phone may be over in a moment.
    if (isRetry || (failure as Error).name === "QuotaExceededError") lacksRoom.set(true);
    throw failure;
  }
}

/**
 * Takes passes away that the airline has withdrawn. Whoever has a mere confirmation now can't board with the pass of before.
 * After the flight, it may be all that is left to show.
 */
async function forgetWithdrawnPasses(taken: readonly Unstored[]): Promise<void> {
  const confirmed = taken.flatMap(({ passes }) =>
    confirmationsIn(passes).filter((one) => !isKnownSince(one, whenAsked(passes))),
  );
  if (!confirmed.length) return;
  const now = Date.now();
  const isWithdrawn = (pass: PassIdentity) =>
    (pass.leavesAt?.getTime() ?? 0) > now && confirmed.some((one) => isSamePass(one, pass));
  const stored = await readStoredTabList();
  const withdrawn = withoutPasses(stored, (pass) => !isWithdrawn(pass));
  withdrawnPasses.write(mergeGroups(withdrawnPasses.read() ?? [], withdrawn));
  await takeAway(stored, (groups) => withoutPasses(groups, isWithdrawn));
}

/**
 * Takes passes from the phone. Mostly nothing has changed, and nobody has to encrypt it all again. Answers whether something
 * has gone.
 */
async function takeAway(
  stored: readonly BoardingPassGroup[],
  withoutGone: (groups: readonly BoardingPassGroup[]) => BoardingPassGroup[],
): Promise<boolean> {
  const hasGone = hasLost(stored, withoutGone(stored));
  if (hasGone) await updateBoardingPasses(withoutGone);
  return hasGone;
}

/** Whether groups have lost passes. Those that haven't are the same still. */
const hasLost = (before: readonly BoardingPassGroup[], left: readonly BoardingPassGroup[]): boolean =>
  left.length < before.length || left.some((group) => !before.includes(group));

function groupsOf(one: Unstored): readonly BoardingPassGroup[] {
  if (!one.groups) {
    one.groups = toBoardingPassTabList(one.passes, one.links).boardingPassesTabList ?? [];
    notePasses(one.groups, whenAsked(one.passes));
  }
  return one.groups;
}

const storeInPassing = () => void storeKeptPasses().catch(reportFailure);

/**
 * Takes passes from the phone that don't hold any more, as journeys tell that were asked for at that time. If there were any,
 * also among those that have been withdrawn, answers what the phone had before. Rejects when it can't.
 */
export async function forgetEndedPasses(
  news: JourneyNews,
  askedAt: number,
): Promise<readonly BoardingPassGroup[] | undefined> {
  noteNews(news, askedAt);
  const withoutGone = (groups: readonly BoardingPassGroup[]) =>
    withoutEnded(groups, news, (pass) => holdsSince(pass, askedAt));
  const stored = await readStoredTabList().catch((failure) => {
    tellPassNews(news, askedAt, []);
    throw failure;
  });
  tellPassNews(news, askedAt, stored);
  const hasGone = await takeAway(stored, withoutGone);
  const withdrawn = withdrawnPasses.read() ?? [];
  const left = withoutGone(withdrawn);
  withdrawnPasses.write(left);
  return hasGone || hasLost(withdrawn, left) ? [...stored, ...withdrawn] : undefined;
}
