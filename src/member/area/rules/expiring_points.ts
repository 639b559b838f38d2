import { formatDateWithPattern } from "#/core/dates/date_texts";
import type { PointsExpiry } from "#/member/session/member_profile";
import { enumeration, type ValueOf } from "#/toolkit/enumeration";

/** How far people look ahead. */
export const ExpiringPointsOption = enumeration(
  "ExpiringPointsOption",
  "current",
  "sixMonths",
  "elevenMonths",
);
export type ExpiringPointsOption = ValueOf<typeof ExpiringPointsOption>;

export const expiringPointsLabels: Readonly<Record<ExpiringPointsOption, string>> = {
  current: "pelora_expiring_option_current",
  sixMonths: "pelora_expiring_option_six_months",
  elevenMonths: "pelora_expiring_option_eleven_months",
};

const months = { current: 0, sixMonths: 6, elevenMonths: 11 };

/** The first entry is the current month. The longer windows begin after it. */
export const expiringWithin = (
  entries: readonly PointsExpiry[],
  option: ExpiringPointsOption,
): readonly PointsExpiry[] =>
  option === ExpiringPointsOption.current ? entries.slice(0, 1) : entries.slice(1, months[option] + 1);

const MONTHS = "January February March April May June July August September October November December".split(
  " ",
);

/** Writes a month that profiles give as "March 2026" in the app's language. What can't be read is shown as it came. */
export function formatExpiryMonth(text: string | null | undefined): string {
  const [, month = "", year] = /^(\w+) (\d{4})$/.exec(text ?? "") ?? [];
  const place = MONTHS.indexOf(month);
  if (place < 0) return text ?? "";
  return formatDateWithPattern(new Date(Number(year), place), "MMM yyyy");
}
