import type { Locale } from "date-fns";
import { action, observable } from "mobx";
import { logDebug } from "#/core/report/app_log";

const loaded = observable.map<string, Locale>({}, { deep: false });
const loadings = new Map<string, Promise<void>>();

/** The names of months and days in this language. Until they have come they are English, then pages follow. */
export function dateLocale(locale: string): Locale | undefined {
  void loadDateLocale(locale);
  return loaded.get(locale);
}

/**
 * Fetches the names of a language. Whoever waits for them before a change of language spares people the English names in
 * between.
 */
export function loadDateLocale(locale: string): Promise<void> {
  const loading = loadings.get(locale) ?? load(locale);
  loadings.set(locale, loading);
  return loading;
}

async function load(locale: string): Promise<void> {
  if (/^en\b|^en_/i.test(locale)) return;
  try {
    const { findDateLocaleFile } = await import("./date_locale_files");
    const names = await findDateLocaleFile(locale)?.();
    if (names) action("loadDateLocale", () => loaded.set(locale, names))();
  } catch (error) {
    logDebug(`No date names for ${locale}:`, error);
  }
}
