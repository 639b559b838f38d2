import * as v from "valibot";
import { parseRecord } from "#/core/http/decoding";
import { isObject } from "#/core/records";
import type { MemberFeature } from "#/member/features/member_feature";

/** The line that some tiers can call, and when. */
export interface PremierLineInfo {
  readonly lineNumber: string;
  readonly hoursStart: string;
  readonly hoursEnd: string;
  /** Keys of the days' names. */
  readonly dayStartKey: string;
  readonly dayEndKey: string;
  readonly includesPublicHolidays: boolean;
}

const PremierLine = v.object({
  lineNumber: v.string(),
  businessDay: v.object({ start: v.string(), end: v.string(), publicHolidays: v.boolean() }),
  businessHours: v.object({ start: v.string(), end: v.string() }),
});

/** The line that members of a tier can call; nothing for tiers without one. Throws when the tier's entry can't be read. */
export function findPremierLine(
  tierCode: string,
  feature: MemberFeature | undefined,
): PremierLineInfo | undefined {
  const lines = feature?.rules?.displayAtTier;
  if (!tierCode || !Array.isArray(lines)) return undefined;
  const entry = lines.find((each) => isObject(each) && Object.hasOwn(each, tierCode));
  if (!entry) return undefined;
  const { lineNumber, businessDay, businessHours } = parseRecord(PremierLine, entry[tierCode]);
  return {
    lineNumber,
    hoursStart: businessHours.start,
    hoursEnd: businessHours.end,
    dayStartKey: businessDay.start,
    dayEndKey: businessDay.end,
    includesPublicHolidays: businessDay.publicHolidays,
  };
}

/** A line of the call centre: "+44 20 7946 0142 (24 hours)". */
export interface PhoneLineParts {
  readonly number: string;
  /** What stands behind the number, in its parentheses, or empty. */
  readonly note: string;
}

export function splitLineNumber(line: string): PhoneLineParts {
  const [, number, note] = /^(.*?)(\s*\(.*\))$/.exec(line) ?? [];
  return number === undefined || note === undefined
    ? { number: line, note: "" }
    : { number: number.trim(), note: note.trim() };
}

/** The address that calls a number. Without the "+" in front, a call from abroad would reach nobody. */
export const dialAddress = (number: string): string =>
  `tel://${number.replaceAll(" ", "").replace(/(?!^)\+/g, "")}`;
