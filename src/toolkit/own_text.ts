import { autorun, observableRef, runInAction } from "mobx";
import { currentLocale } from "./translations";

type Texts = Readonly<Record<string, string>>;

/** The files of the app's own words. Only that of people's language is ever loaded. */
const files = import.meta.glob<Texts>("./own_texts.*.json", { import: "default" });

class OwnTexts {
  @observableRef accessor table: Texts = {};
}

const own = new OwnTexts();

/**
 * A text that no airline sends, such as what a screen reader says: ownText`close ${title}`. It is written in English
 * where it is used. Other languages have it in a file of their own, with numbers in the place of values: "close {1}".
 */
export function ownText(words: TemplateStringsArray, ...values: readonly (string | number)[]): string {
  const english = words.reduce((text, next, place) => `${text}{${place}}${next}`);
  return (own.table[english] ?? english).replace(/\{(\d)\}/g, (_, place) => String(values[place - 1]));
}

autorun(async () => {
  const locale = currentLocale();
  const table = (await files[`./own_texts.${locale}.json`]?.()) ?? {};
  if (locale === currentLocale()) runInAction(() => (own.table = table));
});
