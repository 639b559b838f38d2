import { currentLocale } from "#/toolkit/translations";
import { AppConfigProvider, saveConfigLastUpdate, saveConfigLastVersion } from "./app_config_provider";
import { isRecent } from "./durations";
import { versionConditionsApply } from "./version_conditions";

/** The place of a section's refresh rule; -1 when the configuration in force has none. */
export function findRefreshItemIndex(id: string): number {
  return AppConfigProvider.currentMainConfig?.refreshApiConfig?.findIndex((item) => item.id === id) ?? -1;
}

const ruleOf = (id: string) =>
  AppConfigProvider.currentMainConfig?.refreshApiConfig?.[findRefreshItemIndex(id)];

const versionOf = (id: string): string => ruleOf(id)?.currentVersion ?? "0";

interface DueOptions {
  /** Notes the refresh at once, for sections that are loaded, but not stored. */
  readonly recordTime?: boolean;
  /** The answer for a section that the configuration has no rule for. */
  readonly whenUnknown?: boolean;
}

/** Whether a section has to be fetched again now: its stored copy is of another version or too old. */
export function isConfigRefreshDue(
  id: string,
  { recordTime, whenUnknown = false }: DueOptions = {},
): boolean {
  if (isOutdated(id)) return true;
  const rule = ruleOf(id);
  if (!rule) return whenUnknown;
  const isDue =
    versionConditionsApply(rule.conditions) && (isOtherVersion(id) || isTooOld(id, rule.duration));
  if (isDue && recordTime) {
    void saveConfigLastUpdate(id, new Date());
    void saveConfigLastVersion(id, versionOf(id));
  }
  return isDue;
}

const OUTDATED = "outdated";

export const isOutdated = (id: string): boolean => AppConfigProvider.lastVersions[id] === OUTDATED;

/** Makes a section due from now on, whatever the rules say, until it has been fetched. */
export const markOutdated = (id: string): Promise<void> => saveConfigLastVersion(id, OUTDATED);

const isOtherVersion = (id: string): boolean => versionOf(id) !== (AppConfigProvider.lastVersions[id] ?? "0");

function isTooOld(id: string, duration: string | undefined): boolean {
  if (!duration) return false;
  const last = AppConfigProvider.lastUpdate[id];
  return last === undefined || !isRecent(new Date(last), duration);
}

/**
 * Runs `refresh`, which answers whether the phone has stored what came, and answers the same. Only then is the section
 * noted as refreshed: one that failed, or during which the app was closed, stays due.
 */
export async function refreshNow(
  id: string,
  refresh: () => Promise<boolean>,
  time = new Date(),
): Promise<boolean> {
  const rule = ruleOf(id);
  const version = versionOf(id);
  const wasOutdated = isOutdated(id);
  const locale = currentLocale();
  if (!(await refresh())) return false;
  await saveConfigLastUpdate(id, time);
  // A section that was marked meanwhile has to be fetched once more.
  const isMarkedAnew = isOutdated(id) && (!wasOutdated || locale !== currentLocale());
  // Without a rule, nobody knows which version the section is.
  if (!isMarkedAnew && (rule || wasOutdated)) await saveConfigLastVersion(id, version);
  return true;
}

/**
 * Runs `refresh` for a section that is due, or that its caller knows to be needed. Answers whether the section is up to date.
 */
export async function refreshWhenDue(
  id: string,
  isNeeded: boolean,
  refresh: () => Promise<boolean>,
  time?: Date,
): Promise<boolean> {
  return isNeeded || isConfigRefreshDue(id) ? refreshNow(id, refresh, time) : true;
}
