import { AdobeLaunch } from "#/analytics/launch/adobe_launch";
import { reloadForLanguage, saveChosenCountry, saveChosenLanguage } from "#/core/config/locale_choice";
import type { ChosenCountry } from "#/core/store/chosen_country";
import { currentLocale } from "#/toolkit/translations";

/**
 * For the side menu, once people have picked a language there: the app speaks it, and so do the countries and the choices of
 * forms. Rejects when the countries can't be fetched; the language holds all the same.
 */
export async function changeMenuLanguage(locale: string): Promise<void> {
  if (locale !== currentLocale()) {
    await saveChosenLanguage(locale);
    void AdobeLaunch.trackAction("targetProfile");
  }
  await reloadForLanguage();
}

export async function changeMenuCountry(country: ChosenCountry): Promise<void> {
  await saveChosenCountry(country);
  void AdobeLaunch.trackAction("targetProfile");
}
