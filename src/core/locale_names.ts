/** "en_GB" names a translation table, "en-GB" a language in settings, headers and documents. */
export const localeOfTag = (tag: string): string => tag.replace("-", "_");

export const tagOfLocale = (locale: string): string => locale.replace("_", "-");

/** The language and the country of a locale, written "en_GB" or "en-GB"; the country is empty when there is none. */
export function splitLocale(name: string): { readonly language: string; readonly country: string } {
  const [language = "", country = ""] = name.split(/[-_]/);
  return { language, country };
}
