import { splitLocale } from "#/core/locale_names";
import { findText, findTextIn, translate } from "#/toolkit/translations";

/** The English text of a key, whatever the app's language: for what analytics is told. */
export const translateKeyInEnglish = (key: string): string => findTextIn("en_GB", key) ?? key;

/** Whether people would read a text for this key, and not the key itself. */
export function hasTranslation(key: string): boolean {
  const text = findText(key);
  return Boolean(text) && text !== key;
}

/** The text of a key, or a fallback. `onMissing` hears of each key for which the fallback had to do. */
export function translateOrFallback(
  key: string,
  fallback?: string,
  onMissing?: (key: string) => void,
): string {
  const text = findText(key);
  if (text !== undefined && text !== key) return text;
  if (!fallback) return translate(key);
  onMissing?.(key);
  return fallback;
}

/**
 * A text that an answer names, by its key or as it stands, else `fallback`. The airline sells and says new things before their texts are
 * on the phone: people never read a key.
 */
export function sentText(keyOrText: string | undefined, fallback = ""): string {
  if (!keyOrText) return fallback;
  if (hasTranslation(keyOrText)) return translate(keyOrText);
  return LOOKS_LIKE_KEY.test(keyOrText) ? fallback : keyOrText;
}

/** One word with dots or underscores in it: "booking_seat", but neither "2.5 kg" nor "Wi-Fi". */
const LOOKS_LIKE_KEY = /^[a-z][\w-]*([._][\w-]+)+$/i;

/** Where and in which language people book. It can differ from the app's own settings. */
export interface BookingSessionLocale {
  readonly country?: string;
  /** The locale of the session: "en_GB". */
  readonly language?: string;
}

/** The key that fits the session's locale: "booking_date_format" becomes "booking_date_format.gb" where the texts have that. */
export function resolveTranslationKeyVariant(session: BookingSessionLocale, key: string): string {
  if (!session.country || !session.language) return key;
  const { language, country } = currentCodes(splitLocale(session.language).language, session.country);
  const variant = `${key}.${session.country.toLowerCase()}`;
  return findTextIn(`${language}_${country}`, variant) === undefined ? key : variant;
}

/** What the booking requests call a language. */
export function localeToApiLanguageCode(locale: string): string {
  const { language, country } = readLocale(locale);
  if (language !== "zh") return language;
  return country === "Hant" ? "zh_hk" : "zh_CN";
}

/** What the airline's web pages call a language. */
export function webLanguageTagForLocale(locale: string): string {
  const { language, country } = readLocale(locale);
  if (language !== "zh") return `${language}-${country}`;
  return country === "CN" ? "zh-Hans" : "zh-Hant";
}

function readLocale(locale: string): { language: string; country: string } {
  const { language, country } = splitLocale(locale);
  return currentCodes(language, country);
}

/** A language and a country by the codes in use. Outdated ones are replaced: "iw_IL" is Hebrew, too. */
function currentCodes(language: string, country: string): { language: string; country: string } {
  const codes = new Intl.Locale(country ? `${language}-${country}` : language || "und");
  // "zh_Hant" names a script where others name a country.
  return { language: codes.language, country: codes.region ?? codes.script ?? "" };
}
