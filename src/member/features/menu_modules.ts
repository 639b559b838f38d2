import * as v from "valibot";
import { resolveImageSource } from "#/core/assets/resource_kit";
import { accessControl } from "#/core/config/access_control";
import { parseRecord } from "#/core/http/decoding";
import { isObject, JsonObject, optionalList, optionalText } from "#/core/records";
import { logDebug } from "#/core/report/app_log";
import { translate } from "#/toolkit/translations";
import { evaluateMemberConditions } from "./member_conditions";
import { currentViewer, findTemplate, getLoginStatusLabel } from "./member_feature";

/** An entry of a menu. */
export interface QuickMenuShortcut {
  /** The name by which labels, conditions and the order on the home page know the entry. Entries of the app's own have none. */
  readonly id?: string;
  readonly title?: string;
  /** The address of a picture. */
  readonly icon?: string;
  readonly navigate?: string | undefined;
  /** Where the side menu leads in place of `navigate`. */
  readonly navigateForemost?: string | undefined;
  /** What the app does by itself, such as "/logout", or a mark such as "VTX". */
  readonly tag?: string | undefined;
}

/** A group of entries under a title. */
export interface QuickMenuModule {
  readonly key: string;
  readonly title: string;
  readonly groupId: string;
  readonly modules: readonly QuickMenuShortcut[];
}

export type MenuGroups = "quickGroups" | "menuGroups" | "menuSocialGroups";

const GroupEntry = v.object({ label: optionalText, moduleIds: optionalList(v.string()) });

const ModuleEntry = v.object({
  label: optionalText,
  icons: v.nullish(v.union([v.string(), JsonObject])),
  navigate: optionalText,
  navigateForemost: optionalText,
  tag: optionalText,
});

/**
 * The menus that the current user has. Views that ask follow a new tier, configuration or language. What can't be read is left
 * out and logged.
 */
export function buildQuickMenuModules(
  groupsKey: MenuGroups,
  page: "home" | "side",
): readonly QuickMenuModule[] {
  const template = findTemplate(getLoginStatusLabel());
  const groups = isObject(template) && template[groupsKey];
  if (!isObject(groups)) return [];
  return Object.entries(groups).flatMap(([key, group]) =>
    readOrNothing(key, () => {
      const { label, moduleIds = [] } = parseRecord(GroupEntry, group);
      const modules = [...new Set(moduleIds)].flatMap((id) => readOrNothing(id, () => readModule(id, page)));
      return { key, title: label ? translate(label) : "", groupId: groupsKey, modules };
    }),
  );
}

function readModule(id: string, page: "home" | "side"): QuickMenuShortcut | undefined {
  const { modules, conditions } = accessControl();
  if (!isObject(modules) || !Object.hasOwn(modules, id)) return undefined;
  if (!evaluateMemberConditions(isObject(conditions) && conditions[id], currentViewer())) return undefined;
  const { label, icons, ...entry } = parseRecord(ModuleEntry, modules[id]);
  const icon = isObject(icons) ? icons[page] : icons;
  return {
    id,
    ...entry,
    ...(label && { title: translate(label) }),
    ...(typeof icon === "string" && icon && { icon: resolveImageSource(icon) }),
  };
}

function readOrNothing<Item>(name: string, read: () => Item | undefined): Item[] {
  try {
    const item = read();
    return item === undefined ? [] : [item];
  } catch (error) {
    logDebug(`"${name}" in the menus can't be read`, error);
    return [];
  }
}
