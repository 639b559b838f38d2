import * as v from "valibot";
import { isObject, JsonObject } from "#/core/records";
import { logDebug } from "#/core/report/app_log";
import { localEntry } from "#/core/store/local_entry";
import { restoreAccessControl } from "./access_control";
import { AppConfigProvider, AppConfigProviderState, prepareConfigState } from "./app_config_provider";
import { installTranslations } from "./languages";
import { configUpdateHooks } from "./update_hooks";

// Each stored section holds at least one entry of its kind. "The service is busy" can come as a success, too, and would leave
// the app white and wordless.

const holdsColor = (level: unknown): boolean =>
  typeof level === "string"
    ? /^#([\da-f]{6}|[\da-f]{8})$/i.test(level)
    : typeof level === "object" && level !== null && Object.values(level).some(holdsColor);

const isTypeStyle = (entry: unknown): boolean => isObject(entry) && typeof entry.size === "number";

const isTextTable = ([locale, table]: [string, unknown]): boolean =>
  /^[a-z]{2,3}(_|$)/.test(locale) &&
  isObject(table) &&
  Object.values(table).some((text) => typeof text === "string");

export const storedColors = localEntry(
  "phone",
  "system_design",
  v.pipe(
    JsonObject,
    v.check((colors) => holdsColor(colors)),
  ),
);

export const storedTypography = localEntry(
  "phone",
  "typography",
  v.pipe(
    JsonObject,
    v.check((entries) => Object.values(entries).some(isTypeStyle)),
  ),
);

export const storedTexts = localEntry(
  "phone",
  "translation",
  v.pipe(
    JsonObject,
    v.check((tables) => Object.entries(tables).some(isTextTable)),
  ),
);

/**
 * Brings back the configuration of earlier runs: colours, type, texts, access control, main configuration. Without one,
 * the app goes on with what it ships. Once a run is enough, since later updates apply what they fetch.
 */
export function loadStoredStylingAndTexts(): void {
  if (AppConfigProvider.state !== AppConfigProviderState.idle) return;
  const start = performance.now();
  const colors = storedColors.read();
  if (colors) configUpdateHooks.applySystemDesign(colors);
  const typography = storedTypography.read();
  if (typography) configUpdateHooks.applyTypography(typography);
  const texts = storedTexts.read();
  if (texts) installTranslations(texts);
  restoreAccessControl();
  prepareConfigState();
  logDebug(`Updater loaded defaults/stored ${Math.round(performance.now() - start)} ms`);
}
