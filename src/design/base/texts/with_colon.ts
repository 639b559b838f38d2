import { currentLocale } from "#/toolkit/translations";

/** A label before its value: "Dates:", and in French "Dates :". */
export const withColon = (label: string): string =>
  currentLocale().startsWith("fr") ? `${label}\u00a0:` : `${label}:`;
