import { arrangedAnswers } from "./arranged_answers";
import type { Browser } from "./browsers";
import { fail } from "./failure";
import type { SwitchGroup, SwitchValue } from "./switches";

/** All groups of switches that features declare. */
export const switchGroups: readonly SwitchGroup[] = Object.values(
  import.meta.glob<Record<string, SwitchGroup>>("../**/*_switches.ts", { eager: true }),
).flatMap((module) => Object.values(module));

const groupByName = new Map<string, SwitchGroup>();
for (const group of switchGroups) {
  for (const name of Object.keys(group.switches)) {
    if (groupByName.has(name)) throw new Error(`Two switches are called "${name}"`);
    groupByName.set(name, group);
  }
}

export const switchesOf = (browser: Browser): Record<string, SwitchValue> =>
  Object.assign({}, ...switchGroups.map((group) => browser.memory(group)));

/** Changes all the given switches, or none when one of them can't be so. */
export function setSwitches(browser: Browser, wanted: Record<string, unknown>): void {
  const changes = Object.entries(wanted).map(([name, value]) => {
    const group = groupByName.get(name);
    const found = group?.switches[name];
    if (!group || !found) fail(400, "400", `There is no switch "${name}"`);
    const fits = found.choices
      ? found.choices.includes(value as string)
      : typeof value === typeof found.initial;
    if (!fits) fail(400, "400", `"${name}" can't be ${JSON.stringify(value)}`);
    return () => Object.assign(browser.memory(group), { [name]: value });
  });
  for (const change of changes) change();
}

export const resetSwitches = (browser: Browser): void => browser.forget(arrangedAnswers, ...switchGroups);
