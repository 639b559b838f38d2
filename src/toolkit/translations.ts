import { action, observableRef } from "mobx";
import { isProduction } from "#/platform/environment";
import { BuiltInTranslations, type TranslationTables } from "./built_in_translations";

/** The layers that texts come from; the first one wins. */
const LAYERS = ["booking", "app", "built_in"] as const;
export type TranslationLayer = (typeof LAYERS)[number];

const FALLBACK_LOCALE = "en_GB";

class Translations {
  @observableRef accessor locale = FALLBACK_LOCALE;
  /** All texts in one record, since each is looked up in all layers: every look into a map of MobX is noted. */
  @observableRef accessor layers: Readonly<Record<TranslationLayer, TranslationTables>> = {
    built_in: BuiltInTranslations,
    app: {},
    booking: {},
  };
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
    texts.layers = { ...texts.layers, [layer]: tables };
  },
);

/** Adds texts that the app has of its own, but not every start needs. They come with the code that does. */
export function addBuiltInTexts(tables: TranslationTables): void {
  const before = texts.layers.built_in;
  const added = Object.entries(tables).map(([locale, table]) => [locale, { ...before[locale], ...table }]);
  setTranslations("built_in", { ...before, ...Object.fromEntries(added) });
}

/**
 * The text of `key` in the app's language, else in English, else the key itself. "@name" or "{name}" in the text
 * stands for the parameter of that name.
 */
export function translate(key: string, params?: TextParameters): string {
  const text = findText(key);
  if (text === undefined) {
    reportMissing(key);
    return key;
  }
  return params ? fillIn(text, params) : text;
}

export type TextParameters = Readonly<Record<string, string | number>>;

/** The text of `key` in the app's language, else in English. */
export function findText(key: string): string | undefined {
  const [language = ""] = texts.locale.split("_");
  for (const locale of [texts.locale, language, FALLBACK_LOCALE]) {
    const text = findTextIn(locale, key);
    if (text !== undefined) return text;
  }
  return undefined;
}

/** The text of `key` in the tables of exactly this locale. */
export function findTextIn(locale: string, key: string): string | undefined {
  const { layers } = texts;
  for (const layer of LAYERS) {
    const table = layers[layer][locale];
    if (table && Object.hasOwn(table, key)) return table[key];
  }
  return undefined;
}

function fillIn(text: string, params: TextParameters): string {
  return text.replace(markersOf(Object.keys(params)), (_, marked, braced) =>
    String(params[marked ?? braced]),
  );
}

/** Finds "@name" and "{name}" in a text. The name is the first group or the second. */
export function markersOf(names: readonly string[]): RegExp {
  // The longest name first, or "@name" would take the beginning of "@names".
  const longestFirst = [...names].sort((one, other) => other.length - one.length);
  const anyName = longestFirst.map((name) => name.replace(/[^\w]/g, "\\$&")).join("|") || "(?!)";
  return new RegExp(`@(${anyName})|\\{(${anyName})\\}`, "g");
}

function reportMissing(key: string): void {
  if (isProduction || missed.has(key)) return;
  missed.add(key);
  console.warn(`No text for "${key}"`);
}
