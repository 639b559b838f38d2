import { AppConfigProvider, saveConfigLastUpdate, saveConfigLastVersion } from "./app_config_provider";
import { addDuration } from "./durations";
import { versionConditionsApply } from "./version_conditions";

/** The place of a section's refresh rule; -1 when the configuration in force has none. */
export function findRefreshItemIndex(id: string): number {
  return AppConfigProvider.currentMainConfig?.refreshApiConfig?.findIndex((item) => item.id === id) ?? -1;
}

interface DueOptions {
  /** Notes now as the time of the last refresh when the answer depends on time. */
  readonly recordTime?: boolean;
  /** The answer for a section without a rule. */
  readonly whenUnknown?: boolean;
}

/**
 * Whether a section has to be fetched again now. A new version is noted as seen and due once: see
 * `refreshWhenDue` for what happens when its fetch fails.
 */
export function isConfigRefreshDue(
  id: string,
  { recordTime = false, whenUnknown = false }: DueOptions = {},
): boolean {
  const item = AppConfigProvider.currentMainConfig?.refreshApiConfig?.[findRefreshItemIndex(id)];
  if (!item) return whenUnknown;
  if (!versionConditionsApply(item.conditions)) return false;
  const version = item.currentVersion ?? "0";
  if (version !== (AppConfigProvider.lastVersions[id] ?? "0")) {
    void saveConfigLastVersion(id, version);
    return true;
  }
  if (!item.duration) return false;
  const last = AppConfigProvider.lastUpdate[id];
  const now = new Date();
  const isDue = last === undefined || now > addDuration(new Date(last), item.duration);
  if (isDue && recordTime) void saveConfigLastUpdate(id, now);
  return isDue;
}

/**
 * Runs `refresh` when a section is due, or when its caller knows that it is needed. When that fails, or answers false
 * because nothing came, a new version isn't seen yet: the section stays due.
 */
export async function refreshWhenDue(
  id: string,
  isNeeded: boolean,
  refresh: () => Promise<unknown>,
): Promise<void> {
  const seen = AppConfigProvider.lastVersions[id];
  if (!isConfigRefreshDue(id) && !isNeeded) return;
  let came = false;
  try {
    came = (await refresh()) !== false;
  } finally {
    if (!came) await saveConfigLastVersion(id, seen);
  }
}
