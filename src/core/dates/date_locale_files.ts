import type { Locale } from "date-fns";
import { tagOfLocale } from "#/core/locale_names";

// The languages' names of months and days, one small file each. Their list is loaded only once somebody reads the app in
// another language than English.
const folder = "/node_modules/date-fns/locale/";
const files = import.meta.glob<Locale>(
  ["/node_modules/date-fns/locale/*.js", "!/node_modules/date-fns/locale/cdn*.js"],
  { import: "default" },
);

/** "pt_BR" has a file of its own, "fr_FR" that of its language, and "zh" that of the country most of its readers live in. */
export function findDateLocaleFile(locale: string): (() => Promise<Locale>) | undefined {
  const { language, region } = new Intl.Locale(tagOfLocale(locale)).maximize();
  return files[`${folder}${language}-${region}.js`] ?? files[`${folder}${language}.js`];
}
