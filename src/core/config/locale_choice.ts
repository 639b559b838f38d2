import { splitLocale, tagOfLocale } from "#/core/locale_names";
import { logDebug } from "#/core/report/app_log";
import { type ChosenCountry, storedCountry } from "#/core/store/chosen_country";
import type { LocalEntry } from "#/core/store/local_entry";
import { storeChoice } from "#/core/store/store_choice";
import { currentLocale } from "#/toolkit/translations";
import { storedCountries } from "./countries";
import {
  changeLocale,
  deviceLocale,
  setSavedCountryCode,
  storedLanguage,
  supportedLocales,
} from "./languages";
import { markOutdated } from "./refresh_rules";
import { loadFormDataConfig, localisedSections, reloadAccessControl, reloadCountries } from "./sections";

interface Keeping {
  /** On a full phone, the choice before holds, and a strict one rejects. Any other holds until the app ends. */
  readonly isStrict?: boolean;
}

/**
 * Has the app speak a language from now on. Lists with names in the language before are due until they have come in the new
 * one.
 */
export async function saveChosenLanguage(locale: string, keeping?: Keeping): Promise<void> {
  // The lists are marked first, since the app may end in between.
  if (locale !== currentLocale()) await Promise.all(localisedSections.map(markOutdated));
  await keep(storedLanguage, tagOfLocale(locale), keeping);
  logDebug(`saved language: ${tagOfLocale(locale)}`);
  await changeLocale(locale);
}

/** Changes to a language that has texts, when the app's own has none any more. */
export async function ensureSupportedLanguage(): Promise<void> {
  const { language } = splitLocale(currentLocale());
  const [first] = supportedLocales;
  const hasTexts = supportedLocales.some((locale) => splitLocale(locale).language === language);
  if (first && !hasTexts) await saveChosenLanguage(first);
}

export async function saveChosenCountry(country: ChosenCountry, keeping?: Keeping): Promise<void> {
  await keep(storedCountry, country, keeping);
  setSavedCountryCode(country.Code ?? "");
  logDebug(`saved country: ${country.Code}`);
}

async function keep<Choice>(
  entry: LocalEntry<Choice>,
  choice: Choice,
  { isStrict = false }: Keeping = {},
): Promise<void> {
  const isStored = await (isStrict ? storeChoice(entry, choice) : entry.write(choice));
  if (isStrict && !isStored) throw new Error(`The phone can't store "${entry.name}"`);
}

/** The countries as they were fetched last; none when there are none. */
export const readCountries = (): readonly ChosenCountry[] => storedCountries.read()?.Countries ?? [];

const findCountry = (code: string): ChosenCountry | undefined =>
  readCountries().find((country) => country.Code?.toLowerCase() === code.toLowerCase() && country.Name);

/**
 * Chooses the phone's language, when the app speaks it. Answers whether the language has changed: then the lists aren't in it
 * yet.
 */
export async function applyDeviceLanguage(): Promise<boolean> {
  const { language } = deviceLocale();
  const locale = supportedLocales.find((supported) => splitLocale(supported).language === language);
  if (!locale) return false;
  const isNew = locale !== currentLocale();
  await saveChosenLanguage(locale);
  return isNew;
}

/** Chooses the phone's country, at once or after fetching the countries when there are none. */
export async function applyDeviceCountry(): Promise<void> {
  const { region } = deviceLocale();
  if (!region) return;
  if (!storedCountries.isStored()) await reloadCountries();
  const country = findCountry(region);
  if (country) await saveChosenCountry(country);
}

/** Fetches the lists whose names are in the app's language. Rejects when the countries can't be fetched; then the old list stays. */
export async function reloadForLanguage(): Promise<void> {
  const locale = currentLocale();
  void loadFormDataConfig().catch((error) => logDebug("The form data isn't renewed", error));
  // The access control holds the small labels of the menu.
  void reloadAccessControl().catch((error) => logDebug("The access control isn't renewed", error));
  await reloadCountries();
  // Meanwhile people may have chosen another language, whose lists have just been replaced.
  if (locale !== currentLocale()) return reloadForLanguage();
}
