import { secureEntry } from "#/core/store/secure_entry";
import { sharedEntry } from "#/core/store/shared_entry";
import { latestTripsChange, TripsChange } from "#/trips/store/trips_change";
import { type BoardingPassCard, type BoardingPassGroup, BoardingPassTabList } from "./boarding_pass_records";
import { departuresOf, isDayOver, isPastGroup, sortGroupsByDeparture } from "./departure_times";
import { compactGroups, groupsWith, mergeGroups } from "./merge_passes";
import { lastWholeNews } from "./pass_news";

/** The stored passes. They are the phone's: people keep the passes of everybody they travel with, also after a logout. */
const storedPasses = sharedEntry(
  secureEntry("phone", "trips", "boarding_pass", BoardingPassTabList),
  ({ boardingPassesTabList = [] }) => !boardingPassesTabList.length,
);

/**
 * The only way to write boarding passes. Fetch what you need first: `change` gets the groups as they are now, leaves them
 * alone and answers the new ones. When it throws, everything stays as it was.
 */
export function updateBoardingPasses(
  change: (groups: readonly BoardingPassGroup[]) => BoardingPassGroup[],
): Promise<void> {
  // Whoever reads from now on gets what this change leaves.
  lastRead = undefined;
  known = undefined;
  return storedPasses.update((before) => ({
    boardingPassesTabList: change(before?.boardingPassesTabList ?? []),
  }));
}

const hasEnded = ({ end }: BoardingPassCard): boolean => end !== undefined;

/** Slow phones take a while to decrypt the passes of some years. Until they change, they are read once. */
let lastRead: Promise<readonly BoardingPassGroup[]> | undefined;

/** The passes that the last reading has brought. */
let known: readonly BoardingPassGroup[] | undefined;

/** Tells each time that other passes are stored than before. The function returned ends the listening. */
export const onBoardingPassesStored = storedPasses.onStored;

/** Keeps passes, and has the tabs read anew what they show of them. */
export async function mergeStoredBoardingPasses({
  boardingPassesTabList = [],
}: BoardingPassTabList): Promise<void> {
  await updateBoardingPasses((groups) => mergeGroups(groups, boardingPassesTabList, lastWholeNews));
  latestTripsChange.set(new TripsChange("boarding_pass_bridge"));
}

/**
 * Joins stored groups, and drops the oldest. Several check-ins for the same flight may have left a group each, and there is an
 * end to what people can see of the past.
 */
export async function compactStoredBoardingPasses(): Promise<void> {
  const groups = await readAllPasses();
  if (seenGroups(groups).length < groups.length) await updateBoardingPasses(seenGroups);
}

function seenGroups(groups: readonly BoardingPassGroup[]): BoardingPassGroup[] {
  const now = Date.now();
  const compact = inSightOf(compactGroups(groups), now);
  const { upcoming, past } = tabsOf(sortGroupsByDeparture(compact), now);
  const seen = new Set([...upcoming, ...past]);
  return compact.filter((group) => seen.has(group));
}

/** The passes that hold, the earliest departure first. Rejects when the phone can't read them now. */
export const readStoredTabList = async (): Promise<readonly BoardingPassGroup[]> =>
  groupsWith(await readAllPasses(), (pass) => !hasEnded(pass));

/** The same with those that have ended. */
export function readAllPasses(): Promise<readonly BoardingPassGroup[]> {
  if (lastRead) return lastRead;
  const run = storedPasses
    .readToChange()
    .then(({ boardingPassesTabList = [] } = {}) =>
      sortGroupsByDeparture(boardingPassesTabList.filter(({ boardingPasses }) => boardingPasses?.length)),
    );
  lastRead = run;
  run.then(
    (groups) => {
      if (lastRead !== run) return;
      known = groups;
      // The departures are read now, since the list of passes is to open at once.
      groups.forEach(departuresOf);
    },
    () => {
      if (lastRead === run) lastRead = undefined;
    },
  );
  return run;
}

export interface BoardingPassTabs {
  readonly upcoming: readonly BoardingPassGroup[];
  /** The last past groups, the newest first. */
  readonly past: readonly BoardingPassGroup[];
}

const MOST_PAST = 10;

/**
 * The stored passes, as people look for them. Those that have ended are in sight until their day is over: somebody may be on the way to
 * the airport.
 */
export const loadBoardingPassTabs = async (): Promise<BoardingPassTabs> => tabsOf(await readAllPasses());

/** The stored passes, if they are known without waiting: then a page that opens is drawn once, with its list. */
export const knownBoardingPassTabs = (): BoardingPassTabs | undefined => known && tabsOf(known);

/** Whether none of these passes holds any more. */
export const isEnded = ({ boardingPasses = [] }: BoardingPassGroup): boolean =>
  boardingPasses.length > 0 && boardingPasses.every(hasEnded);

const inSightOf = (groups: readonly BoardingPassGroup[], now: number): readonly BoardingPassGroup[] =>
  groupsWith(groups, (pass) => !hasEnded(pass) || !isDayOver(pass, now));

function tabsOf(groups: readonly BoardingPassGroup[], now = Date.now()): BoardingPassTabs {
  const inSight = inSightOf(groups, now);
  const past = new Set(inSight.filter((group) => !isEnded(group) && isPastGroup(departuresOf(group), now)));
  return {
    upcoming: inSight.filter((group) => !past.has(group)),
    past: [...past].slice(-MOST_PAST).reverse(),
  };
}
