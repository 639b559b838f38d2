import type { Rolldown } from "vite";

/**
 * The cost of one more file for a page that opens, told as characters of source code that could be read instead. On a phone
 * each file is asked for by way of the app's own server, while a few unused kB are hardly noticed.
 */
const COST_OF_A_FILE = 15_000;

/** The pages of a start: the first of every one, the next of a first launch, and those that all others end on. */
const EVERY_START = ["src/app/startup/pre_launch_page.tsx"];
const FIRST_LAUNCH = ["src/app/startup/updater_page.tsx"];
const HOME = ["src/pages/navigation/main_navigation_page.tsx", "src/pages/home/home_page.tsx"];

/** The files that are made for every start, besides the entry. */
export const START_FILES = ["first_pages", "home", "first_launch"];

type Graph = ReadonlyMap<string, Rolldown.ModuleInfo>;

/** Modules that become one file. */
interface File {
  readonly ids: readonly string[];
  readonly size: number;
  /** The places of the pages that load the file, and of whatever else is fetched later. */
  readonly users: Set<number>;
}

/**
 * How the build shares out its modules. By itself it makes a file for each set of pages that share something: with hundreds of
 * pages most of them need dozens of tiny files. Here files are joined where that saves more than the unused code costs. What
 * the start needs is one file, what the home page needs makes two more, and what one page needs alone stays with that page.
 */
export function joinedFiles() {
  let names: ReadonlyMap<string, string> | undefined;
  const name = (id: string, context: Rolldown.ChunkingContext) => {
    names ??= nameFiles(readGraph(id, context));
    return names.get(id);
  };
  const start = { name: "start", tags: ["$initial" as const], priority: 1 };
  return { includeDependenciesRecursively: false, groups: [start, { name, debugName: "joined files" }] };
}

/** All modules, since each is tied to the first one in some way. */
function readGraph(first: string, context: Rolldown.ChunkingContext): Graph {
  const graph = new Map<string, Rolldown.ModuleInfo>();
  const waiting = [first];
  for (let id = waiting.pop(); id !== undefined; id = waiting.pop()) {
    const module = graph.has(id) ? null : context.getModuleInfo(id);
    if (!module) continue;
    graph.set(id, module);
    waiting.push(...module.importedIds, ...module.dynamicallyImportedIds);
    waiting.push(...module.importers, ...module.dynamicImporters);
  }
  return graph;
}

/** What is loaded together with the first ones. */
export function reach<Item>(first: readonly Item[], needs: (item: Item) => readonly Item[]): Set<Item> {
  const reached = new Set<Item>();
  const waiting = [...first];
  for (let next = waiting.pop(); next !== undefined; next = waiting.pop()) {
    if (reached.has(next)) continue;
    reached.add(next);
    waiting.push(...needs(next));
  }
  return reached;
}

function nameFiles(graph: Graph): ReadonlyMap<string, string> {
  const modules = [...graph.values()];
  const importsOf = (id: string) => graph.get(id)?.importedIds ?? [];
  const findPage = (path: string): string => {
    const [page, other] = modules.filter(({ id }) => id.endsWith(`/${path}`));
    if (page && !other) return page.id;
    throw new Error(
      `scripts/joined_files.ts names the page "${path}", which fits ${other ? "several modules" : "no module"} of the app. Write there where it is now, or its code comes late at every start.`,
    );
  };
  const start = reach(
    modules.filter(({ isEntry }) => isEntry).map(({ id }) => id),
    importsOf,
  );
  const reachPages = (pages: readonly string[]) =>
    reach(pages.map(findPage), (id) => importsOf(id).filter((needed) => !start.has(needed)));
  const firstLaunch = reachPages([...EVERY_START, ...FIRST_LAUNCH]);
  const home = reachPages([...EVERY_START, ...HOME]);
  const loaded = new Set([...start, ...home]);
  const importsLater = (id: string) => importsOf(id).filter((needed) => !loaded.has(needed));
  const later = modules.filter(({ id, dynamicImporters }) => dynamicImporters.length && !loaded.has(id));
  const users = new Map<string, Set<number>>();
  for (const [place, { id }] of later.entries()) {
    for (const needed of reach([id], importsLater)) {
      users.set(needed, (users.get(needed) ?? new Set()).add(place));
    }
  }
  const bySet = new Map<string, File>();
  for (const [id, places] of users) {
    const module = graph.get(id);
    if (!module || module.dynamicImporters.length || places.size < 2 || firstLaunch.has(id)) continue;
    const key = [...places].join();
    const { ids, size } = bySet.get(key) ?? { ids: [], size: 0 };
    bySet.set(key, { ids: [...ids, id], size: size + (module.code?.length ?? 0), users: places });
  }
  const files = joinFiles([...bySet.values()], importsLater);
  const shared = files.flatMap(({ ids }, place) => ids.map((id) => [id, `shared_${place}`] as const));
  const first = [...home].map((id) => [id, firstLaunch.has(id) ? "first_pages" : "home"] as const);
  const launch = [...firstLaunch].filter((id) => !home.has(id)).map((id) => [id, "first_launch"] as const);
  return new Map([...first, ...launch, ...shared]);
}

/** Joins the two files that save most, again and again. */
function joinFiles(all: readonly File[], importsOf: (id: string) => readonly string[]): readonly File[] {
  const files = new Set(all);
  const fileOf = new Map(all.flatMap((file) => file.ids.map((id) => [id, file] as const)));
  const needsOf = ({ ids }: File): File[] => [
    ...new Set(ids.flatMap(importsOf).flatMap((id) => fileOf.get(id) ?? [])),
  ];

  /** The unused code that joining two files brings to pages: what the files need comes along. Endless in a circle. */
  const costOfNeeds = (one: File, other: File): number => {
    const users = new Set([...one.users, ...other.users]);
    const direct = [one, other].flatMap(needsOf).filter((file) => file !== one && file !== other);
    const needs = reach(direct, needsOf);
    if (needs.has(one) || needs.has(other)) return Number.POSITIVE_INFINITY;
    let cost = 0;
    for (const need of needs) cost += countWithout(users, need.users) * (need.size + COST_OF_A_FILE);
    return cost;
  };

  const byGain = (one: Pair, other: Pair) => other.gain - one.gain;
  let pairs = all
    .flatMap((one, place) => all.slice(place + 1).map((other) => pairOf(one, other)))
    .filter(({ gain }) => gain > 0)
    .sort(byGain);
  while (pairs.length) {
    const best = pairs[0] as Pair;
    const { one, other } = best;
    const gain = pairOf(one, other).gain - costOfNeeds(one, other);
    // The file's needs, and the pages that load it, have changed since the gain was counted.
    if (gain < best.gain) {
      pairs.shift();
      const place = gain > 0 ? pairs.findIndex((pair) => pair.gain <= gain) : -1;
      if (gain > 0) pairs.splice(place < 0 ? pairs.length : place, 0, { one, other, gain });
      continue;
    }
    const both: File = {
      ids: [...one.ids, ...other.ids],
      size: one.size + other.size,
      users: new Set([...one.users, ...other.users]),
    };
    files.delete(one);
    files.delete(other);
    for (const id of both.ids) fileOf.set(id, both);
    for (const need of reach(needsOf(both), needsOf)) for (const user of both.users) need.users.add(user);
    const more = [...files].map((third) => pairOf(both, third)).filter((pair) => pair.gain > 0);
    pairs = pairs.filter((pair) => files.has(pair.one) && files.has(pair.other));
    pairs = [...pairs, ...more].sort(byGain);
    files.add(both);
  }
  return [...files];
}

interface Pair {
  readonly one: File;
  readonly other: File;
  /** The code that joining the two saves all pages together, less what they then load in vain. */
  readonly gain: number;
}

function pairOf(one: File, other: File): Pair {
  const alone = countWithout(one.users, other.users);
  const both = one.users.size - alone;
  const gain = both * COST_OF_A_FILE - alone * other.size - (other.users.size - both) * one.size;
  return { one, other, gain };
}

function countWithout(users: ReadonlySet<number>, others: ReadonlySet<number>): number {
  let count = 0;
  for (const user of users) if (!others.has(user)) count++;
  return count;
}
