import type { JourneyNews } from "#/checkin/service/journey_news";
import type { BoardingPassCard, BoardingPassGroup, PassEnd } from "./boarding_pass_records";
import { identityOfStored, type PassIdentity } from "./pass_identity";
import { endOf, isOfSameTraveller, replaces } from "./passes_by_check_in";

export const boardingPassGroupKey = ({ pnr, originCode, destinationCode }: BoardingPassGroup): string =>
  [pnr, originCode, destinationCode].join("|");

/** Joins the passes of a group. Newer ones replace the older ones with their ids. Passes without an id are left out. */
function mergeBoardingPassCards(
  older: readonly BoardingPassCard[] = [],
  newer: readonly BoardingPassCard[] = [],
): BoardingPassCard[] {
  const byId = new Map<string, BoardingPassCard>();
  for (const pass of [...older, ...newer]) {
    if (pass.id === undefined) continue;
    // Links come later than passes, if at all.
    const downloadUrl = pass.downloadUrl || byId.get(pass.id)?.downloadUrl;
    byId.set(pass.id, { ...pass, downloadUrl });
  }
  return [...byId.values()].sort(comparePasses);
}

function comparePasses(one: BoardingPassCard, other: BoardingPassCard): number {
  const [time, otherTime] = [one.body?.departureDateTime, other.body?.departureDateTime];
  return time && otherTime ? compareTexts(time, otherTime) : compareTexts(one.id, other.id);
}

const compareTexts = (one = "", other = ""): number => (one === other ? 0 : one < other ? -1 : 1);

/** The groups with only some passes. Those that stay as they are keep their group; one that loses all its passes goes. */
export const groupsWith = (
  groups: readonly BoardingPassGroup[],
  isWanted: (pass: BoardingPassCard, group: BoardingPassGroup) => boolean,
): BoardingPassGroup[] =>
  groups.flatMap((group) => {
    const { boardingPasses = [] } = group;
    const left = boardingPasses.filter((pass) => isWanted(pass, group));
    if (left.length === boardingPasses.length) return [group];
    return left.length ? [{ ...group, boardingPasses: left }] : [];
  });

/** The same by whose passes they are. */
export const withoutPasses = (
  groups: readonly BoardingPassGroup[],
  isLeftOut: (pass: PassIdentity) => boolean,
): BoardingPassGroup[] => groupsWith(groups, (pass, group) => !isLeftOut(identityOfStored(group, pass)));

/** The groups, with why passes don't hold any more. Those in which nothing changes are the same still. */
export const withEnds = (
  groups: readonly BoardingPassGroup[],
  endOfPass: (pass: PassIdentity) => PassEnd | undefined,
): BoardingPassGroup[] =>
  groups.map((group) => {
    const before = group.boardingPasses ?? [];
    const boardingPasses = before.map((pass) => {
      const end = endOfPass(identityOfStored(group, pass)) ?? pass.end;
      return end === pass.end ? pass : { ...pass, end };
    });
    return boardingPasses.some((pass, place) => pass !== before[place])
      ? { ...group, boardingPasses }
      : group;
  });

export const identitiesIn = (groups: readonly BoardingPassGroup[]): readonly PassIdentity[] =>
  groups.flatMap((group) => (group.boardingPasses ?? []).map((pass) => identityOfStored(group, pass)));

/** The groups without passes that don't hold any more, unless somebody knows better. */
export function withoutEnded(
  groups: readonly BoardingPassGroup[],
  news: JourneyNews,
  isKnownToHold: (pass: PassIdentity) => boolean = () => false,
): BoardingPassGroup[] {
  const held = identitiesIn(groups);
  return withoutPasses(groups, (pass) => endOf(pass, news, held) !== undefined && !isKnownToHold(pass));
}

/**
 * The stored groups with the passes of the incoming ones, which take the place of those that their travellers had before.
 * `newsOf` tells what flights a booking has now, if that is known.
 */
export function mergeGroups(
  stored: readonly BoardingPassGroup[],
  incoming: readonly BoardingPassGroup[],
  newsOf: (booking: string) => JourneyNews | undefined = () => undefined,
): BoardingPassGroup[] {
  const fresh = identitiesIn(incoming);
  // A held pass with the id of a fresh one hands its link down.
  const isReplaced = (held: PassIdentity) =>
    fresh
      .filter((pass) => pass.id !== held.id && isOfSameTraveller(pass, held))
      .some((pass) => replaces(pass, held, newsOf(held.booking)));
  return joinAllGroups(withoutPasses(stored, isReplaced), incoming);
}

function joinAllGroups(
  stored: readonly BoardingPassGroup[],
  incoming: readonly BoardingPassGroup[],
): BoardingPassGroup[] {
  const left = new Map<string, BoardingPassGroup>();
  for (const group of incoming) {
    const key = boardingPassGroupKey(group);
    left.set(key, joinGroups(left.get(key), group));
  }
  const found = new Set<string>();
  const merged = stored.map((group) => {
    const key = boardingPassGroupKey(group);
    const newer = left.get(key);
    if (newer) found.add(key);
    return newer ? joinGroups(group, newer) : group;
  });
  return [...merged, ...[...left].filter(([key]) => !found.has(key)).map(([, group]) => group)];
}

const joinGroups = (older: BoardingPassGroup | undefined, newer: BoardingPassGroup): BoardingPassGroup => ({
  originCode: older?.originCode ?? newer.originCode,
  destinationCode: older?.destinationCode ?? newer.destinationCode,
  operatedBy: older?.operatedBy ?? newer.operatedBy,
  pnr: older?.pnr ?? newer.pnr,
  boardingPasses: mergeBoardingPassCards(older?.boardingPasses, newer.boardingPasses),
});

/** Makes one group of those with the same booking and route. Each pass stays as it was first. */
export function compactGroups(groups: readonly BoardingPassGroup[]): BoardingPassGroup[] {
  const kept = new Map<string, BoardingPassGroup>();
  for (const { boardingPasses = [], ...group } of groups) {
    const pnr = boardingPasses.map((pass) => pass.bodyAdditional?.recloc).find(Boolean) ?? group.pnr;
    const key = boardingPassGroupKey({ ...group, pnr });
    const first = kept.get(key);
    const older = first?.boardingPasses ?? [];
    const isNew = ({ id }: BoardingPassCard) => id !== undefined && !older.some((pass) => pass.id === id);
    kept.set(key, {
      ...(first ?? { ...group, pnr }),
      boardingPasses: first ? [...older, ...boardingPasses.filter(isNew)] : boardingPasses,
    });
  }
  return [...kept.values()];
}
