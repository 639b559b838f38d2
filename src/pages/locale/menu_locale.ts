import { AdobeLaunch } from "#/analytics/launch/adobe_launch";
import { reloadForLanguage, saveChosenCountry, saveChosenLanguage } from "#/core/config/locale_choice";
import { reportFailure } from "#/core/http/api_error";
import { describeFailure } from "#/core/http/describe_failure";
import type { ChosenCountry } from "#/core/store/chosen_country";
import { showToaster, ToastType } from "#/toolkit/toaster";
import { currentLocale } from "#/toolkit/translations";

/**
 * Has the app speak a language that people have picked in the side menu, and with it the countries and the choices of forms.
 * Rejects when the phone doesn't take the choice, and when the countries can't be fetched; then the language holds all the
 * same.
 */
export async function changeMenuLanguage(locale: string): Promise<void> {
  await speak(locale);
  await reloadForLanguage();
}

export async function changeMenuCountry(country: ChosenCountry): Promise<void> {
  await saveChosenCountry(country, { isStrict: true });
  void AdobeLaunch.trackAction("targetProfile");
}

/**
 * Has the app speak a language that people have picked after a link has led them to the choice. Their pages begin anew before
 * the lists have come.
 */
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
  await saveChosenLanguage(locale, { isStrict: true });
  void AdobeLaunch.trackAction("targetProfile");
}
