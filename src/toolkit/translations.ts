import { action, observable, observableRef } from "mobx";
import { isProduction } from "../platform/environment";
import { BuiltInTranslations, type TranslationTables } from "./built_in_translations";

/** Where texts come from; the later one wins. */
export type TranslationLayer = "built_in" | "app" | "booking";

const FALLBACK_LOCALE = "en_GB";

class Translations {
  @observableRef accessor locale = FALLBACK_LOCALE;
  readonly layers = observable.map<TranslationLayer, TranslationTables>(
    { built_in: BuiltInTranslations, app: {}, booking: {} },
    { deep: false },
  );
}

const texts = new Translations();
const missed = new Set<string>();

/** The app's locale in the form of the translation tables ("en_GB"). */
export const currentLocale = (): string => texts.locale;

export const setLocale = action("setLocale", (locale: string): void => {
  texts.locale = locale;
  document.documentElement.lang = locale.replace("_", "-");
});

/** Replaces all texts of a layer. Open pages follow. */
export const setTranslations = action(
  "setTranslations",
  (layer: TranslationLayer, tables: TranslationTables): void => {
    texts.layers.set(layer, tables);
  },
);

/**
 * The text of `key` in the app's language, else in English, else the key itself. "@name" in the text stands
 * for the parameter of that name.
 */
export function translate(key: string, params?: Readonly<Record<string, string | number>>): string {
  const text = findText(key);
  if (text === undefined) {
    reportMissing(key);
    return key;
  }
  return params ? fillIn(text, params) : text;
}

function findText(key: string): string | undefined {
  const [language = ""] = texts.locale.split("_");
  const layers = [...texts.layers.values()].reverse();
  for (const locale of [texts.locale, language, FALLBACK_LOCALE]) {
    for (const tables of layers) {
      const table = tables[locale];
      if (table && Object.hasOwn(table, key)) return table[key];
    }
  }
  return undefined;
}

function fillIn(text: string, params: Readonly<Record<string, string | number>>): string {
  // The longest name first, or "@name" would take the beginning of "@names".
  const names = Object.keys(params).sort((one, other) => other.length - one.length);
  const markers = names.map((name) => `@${name.replace(/[^\w]/g, "\\$&")}`);
  if (!markers.length) return text;
  return text.replace(new RegExp(markers.join("|"), "g"), (marker) => String(params[marker.slice(1)]));
}

function reportMissing(key: string): void {
  if (isProduction || missed.has(key)) return;
  missed.add(key);
  console.warn(`No text for "${key}"`);
}
