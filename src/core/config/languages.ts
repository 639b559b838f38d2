import { observable } from "mobx";
import * as v from "valibot";
import { loadDateLocale } from "#/core/dates/date_locales";
import { localeOfTag, splitLocale, tagOfLocale } from "#/core/locale_names";
import { isObject, type JsonObject } from "#/core/records";
import { logDebug } from "#/core/report/app_log";
import { readChosenCountry } from "#/core/store/chosen_country";
import { localEntry } from "#/core/store/local_entry";
import { BuiltInTranslations } from "#/toolkit/built_in_translations";
import { currentLocale, setLocale, setTranslations } from "#/toolkit/translations";

/** The language that somebody has chosen: "en-GB". */
export const storedLanguage = localEntry("phone", "app_language", v.string());

/** The locales that people can choose: those with texts ("en_GB"). */
export const supportedLocales = observable.array<string>([], { deep: false });

const country = observable.box("");

/** The chosen country, else that of the language. Empty when neither is known. */
export const savedCountryCode = (): string => country.get() || splitLocale(currentLocale()).country;

export const setSavedCountryCode = (code: string): void => country.set(code);

/** Changes the language of everything that is shown, dates included. */
export async function changeLocale(locale: string): Promise<void> {
  await loadDateLocale(locale);
  setLocale(locale);
}

/**
 * The phone's language and country. Codes that have been replaced by others come as those. Older web views may add what no tag
 * holds: "en-US@posix".
 */
export const deviceLocale = (): Intl.Locale =>
  new Intl.Locale(tagOfLocale(navigator.language).replace(/@.*/, ""));

/** Goes on in the language chosen before. The very first start greets people in the phone's, if the app brings texts in it. */
export async function restoreSavedLanguage(): Promise<void> {
  const tag = storedLanguage.read() ?? tagOfLocale(packagedLocale() ?? "");
  logDebug(`Loading language ${tag}`);
  const { language, country: region } = splitLocale(tag);
  if (tag.length > 3 && language && region) await changeLocale(localeOfTag(tag));
}

function packagedLocale(): string | undefined {
  const { language } = deviceLocale();
  return Object.keys(BuiltInTranslations).find((locale) => splitLocale(locale).language === language);
}

export const restoreSavedCountry = (): void => setSavedCountryCode(readChosenCountry().Code ?? "");

/** Makes the fetched texts those of the app. */
export function installTranslations(answer: JsonObject): void {
  const tables = Object.entries(answer).flatMap(([locale, table]) =>
    isObject(table) ? [[locale, textsOf(table)] as const] : [],
  );
  setTranslations("app", Object.fromEntries(tables));
  supportedLocales.replace(tables.map(([locale]) => locale).filter((locale) => splitLocale(locale).country));
}

/** A text without content gives way to that of another language. */
export function textsOf(table: JsonObject): Record<string, string> {
  const isText = Object.values(table).every((text) => typeof text === "string");
  if (isText) return table as Record<string, string>;
  const texts = Object.entries(table).filter(([, text]) => text !== null);
  return Object.fromEntries(texts.map(([key, text]) => [key, String(text)]));
}
