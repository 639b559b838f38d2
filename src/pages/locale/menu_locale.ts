import { AdobeLaunch } from "#/analytics/launch/adobe_launch";
import { storedLanguage } from "#/core/config/languages";
import { reloadForLanguage, saveChosenCountry, saveChosenLanguage } from "#/core/config/locale_choice";
import { reportFailure } from "#/core/http/api_error";
import { describeFailure } from "#/core/http/describe_failure";
import { tagOfLocale } from "#/core/locale_names";
import { type ChosenCountry, storedCountry } from "#/core/store/chosen_country";
import type { LocalEntry } from "#/core/store/local_entry";
import { storeChoice } from "#/core/store/store_choice";
import { showToaster, ToastType } from "#/toolkit/toaster";
import { currentLocale } from "#/toolkit/translations";

/**
 * For the side menu, once people have picked a language there: the app speaks it, and so do the countries and the choices of
 * forms. Rejects when the phone doesn't take the choice, and when the countries can't be fetched; then the language holds all the same.
 */
export async function changeMenuLanguage(locale: string): Promise<void> {
  await speak(locale);
  await reloadForLanguage();
}

export async function changeMenuCountry(country: ChosenCountry): Promise<void> {
  await requireStored(storedCountry, country);
  await saveChosenCountry(country);
  void AdobeLaunch.trackAction("targetProfile");
}

/** For those whom a link has led to the choice of a language. Their pages begin anew before the lists have come. */
export async function applyLinkedLanguage(locale: string, beginAnew: () => void): Promise<void> {
  if (locale === currentLocale()) return;
  await speak(locale);
  beginAnew();
  try {
    await reloadForLanguage();
  } catch (error) {
    reportFailure(error);
    showToaster({ message: describeFailure(error).line, type: ToastType.error });
  }
}

async function speak(locale: string): Promise<void> {
  if (locale === currentLocale()) return;
  await requireStored(storedLanguage, tagOfLocale(locale));
  await saveChosenLanguage(locale);
  void AdobeLaunch.trackAction("targetProfile");
}

async function requireStored<Choice>(entry: LocalEntry<Choice>, choice: Choice): Promise<void> {
  if (!(await storeChoice(entry, choice))) throw new Error(`The phone can't store "${entry.name}"`);
}
