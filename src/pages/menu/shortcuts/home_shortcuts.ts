import * as v from "valibot";
import { followedEntry } from "#/core/store/followed_entry";
import { localEntry } from "#/core/store/local_entry";
import {
  buildQuickMenuModules,
  type QuickMenuModule,
  type QuickMenuShortcut,
} from "#/member/features/menu_modules";

/** The ids of the shortcuts that people have chosen for the home page, in their order. */
export const shortcutOrder = followedEntry(localEntry("phone", "device_quick_menu", v.array(v.string())));

/** How many shortcuts there are, though a configuration may offer fewer. */
const SHORTCUTS = 3;

const isQuick = ({ key }: QuickMenuModule): boolean => key === "quick";

/** The groups of the home page's menu. The one named "quick" holds the shortcuts that the page shows. */
export function homeMenuModules(): readonly QuickMenuModule[] {
  const modules = buildQuickMenuModules("quickGroups", "home");
  const quick = resolveQuickMenuShortcuts(modules);
  return modules.map((module) => (quick && isQuick(module) ? quick : module));
}

/**
 * The shortcuts that people have chosen, else those of the configuration. One that is no longer offered gives way to another.
 */
export function resolveQuickMenuShortcuts(modules: readonly QuickMenuModule[]): QuickMenuModule | undefined {
  const quick = modules.find(isQuick);
  if (!quick) return undefined;
  const others = collectOtherShortcuts(modules);
  const ids = shortcutOrder.read()?.slice() ?? quick.modules.map(({ id = "" }) => id);
  while (ids.length < SHORTCUTS) ids.push("");
  const isNew = ({ id = "" }: QuickMenuShortcut) => !ids.includes(id);
  const chosen = ids.flatMap((id, place) => {
    const wanted = id && (others.find((other) => other.id === id) ?? quick.modules.find(isNew));
    const shortcut = wanted || others.find(isNew);
    if (!shortcut) return [];
    ids[place] = shortcut.id ?? "";
    return [shortcut];
  });
  return { ...quick, modules: withoutRepeated(chosen) };
}

/** All shortcuts that people can choose from. */
export const collectOtherShortcuts = (modules: readonly QuickMenuModule[]): readonly QuickMenuShortcut[] =>
  withoutRepeated(modules.filter((module) => !isQuick(module)).flatMap((module) => module.modules));

const withoutRepeated = (shortcuts: readonly QuickMenuShortcut[]): readonly QuickMenuShortcut[] =>
  shortcuts.filter(({ id }, place) => shortcuts.findIndex((other) => other.id === id) === place);
