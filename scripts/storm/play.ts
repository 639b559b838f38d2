import { setTimeout as sleep } from "node:timers/promises";
import type { Browser } from "playwright-core";
import type { Route } from "#/toolkit/routes";
import { BrokenOff, type Surroundings, Traveller } from "./traveller";
import type { Rules, Walk, WalkClass } from "./walk";

const modules = import.meta.glob<{ readonly default: WalkClass }>("../../src/**/*_walk.ts", { eager: true });

/** The kind of a walk, by the name of its file, such as "booking". */
const kindOf = (file: string): string => /(\w+)_walk\.ts$/.exec(file)?.[1] ?? "";

const walks: Readonly<Record<string, WalkClass>> = Object.fromEntries(
  Object.entries(modules).map(([file, module]) => [kindOf(file), module.default]),
);

const routes = import.meta.glob<Readonly<Record<string, readonly Route[]>>>("../../src/**/*_routes.ts", {
  eager: true,
});

/** The names of all pages that lie beside these kinds of walks, or below. */
export function pagesBeside(kinds: readonly string[]): readonly string[] {
  const folders = Object.keys(modules)
    .filter((file) => kinds.includes(kindOf(file)))
    .map((file) => file.slice(0, file.lastIndexOf("/") + 1));
  return Object.entries(routes)
    .filter(([file]) => folders.some((folder) => file.startsWith(folder)))
    .flatMap(([, tables]) => Object.values(tables).flat())
    .map(({ name }) => name);
}

export interface Played {
  /** The rules that didn't hold, each with what broke it. */
  readonly complaints: readonly string[];
  /** Whether they got what they had come for. */
  readonly isContent: boolean;
  /** The names of the pages that they have seen. */
  readonly pages: readonly string[];
  readonly trace: readonly string[];
  /** A picture of the moment of the first complaint. */
  readonly picture: Uint8Array | undefined;
}

/**
 * How long it is calm in the end, in milliseconds: longer than the app goes on asking by itself what has become of something.
 */
const CALM = 40_000;

/** Plays one walk. Its kind and its seed decide all that people do. */
export async function play(
  browser: Browser,
  kind: string,
  seed: number,
  surroundings: Surroundings,
): Promise<Played> {
  const me = new Traveller(`${kind} ${seed}`, surroundings);
  const walk = new (walks[kind] as WalkClass)(me);
  let isContent = false;
  try {
    await me.arrive(browser);
    await walk.begin?.();
    await takeUpTasks(me, walk);
    await getCalm(me, walk);
    // Some people read only now that their money has arrived.
    isContent = (await walk.isContent?.()) ?? true;
  } catch (error) {
    await me.complain("the walk itself goes on", `${(error as Error).stack}`);
  }
  await me.leave();
  const { complaints, pages, trace, picture } = me;
  return { complaints: [...complaints], pages: [...pages], isContent, trace, picture };
}

async function takeUpTasks(me: Traveller, walk: Walk): Promise<void> {
  me.network.worsen(walk.isAbout);
  const names = Object.keys(walk.tasks);
  for (let place = 0; place < walk.length; place++) {
    me.throwAnew(`task ${place}`);
    const isContent = await walk.isContent?.();
    if (isContent && me.chance(0.5)) return;
    const isFirst = !place || (isContent === false && me.chance(0.4));
    const name = isFirst ? (names[0] ?? "") : me.pick(names);
    try {
      await me.goHome();
      me.note(`--- ${name}`);
      me.isImpatient = true;
      await walk.tasks[name]?.();
    } catch (error) {
      if (!(error instanceof BrokenOff)) throw error;
      me.note(`  (${error.message})`);
    }
    me.isImpatient = false;
    await hold(me, walk.always);
  }
}

/**
 * Ends all faults, and has people look at their lists; if need be, after a new start of the app. Then all rules have to hold.
 */
async function getCalm(me: Traveller, walk: Walk): Promise<void> {
  await me.meanwhileIsOver();
  me.network.mend();
  me.note("--- calm");
  const start = Date.now();
  let isNewStart = false;
  while (Date.now() < start + CALM) {
    await hold(me, walk.always);
    const broken = await brokenOf(me, walk.afterwards);
    if (!broken.length) return;
    for (const [rule, what] of broken) me.note(`  not yet: ${rule}: ${what}`);
    await sleep(4000);
    if (!isNewStart && Date.now() > start + CALM / 2) {
      me.note("starts the app again");
      await me.open();
      isNewStart = true;
    }
  }
  await hold(me, walk.afterwards);
}

async function hold(me: Traveller, rules?: Rules): Promise<void> {
  for (const [rule, what] of await brokenOf(me, rules)) await me.complain(rule, what);
}

async function brokenOf(
  me: Traveller,
  rules: Rules = {},
): Promise<readonly (readonly [rule: string, what: string])[]> {
  const broken: [string, string][] = [];
  for (const [rule, judge] of Object.entries(rules)) {
    await me.goHome();
    const found = await Promise.resolve(judge()).catch((error) => {
      if (error instanceof BrokenOff) return [`nobody can tell, since ${error.message}`];
      throw error;
    });
    for (const what of found) broken.push([rule, what]);
  }
  return broken;
}
