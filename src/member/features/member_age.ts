import { reportErrorWithApiHeaders } from "#/core/report/app_errors";
import { errorText } from "#/core/report/report_cleaner";
import { SessionManager } from "#/member/session/session_manager";

const ADULT = 18;

/** The whole years since a day. */
export function ageInYears(birthDate: Date): number {
  const today = new Date();
  const months = today.getMonth() - birthDate.getMonth();
  const isBeforeBirthday = months < 0 || (months === 0 && today.getDate() < birthDate.getDate());
  return today.getFullYear() - birthDate.getFullYear() - (isBeforeBirthday ? 1 : 0);
}

/** Whoever has no readable date of birth counts as a child. */
export function isMemberAdult(): boolean {
  try {
    return ageInYears(readBirthDate(SessionManager.profile.birthDate ?? "")) >= ADULT;
  } catch {
    return false;
  }
}

/**
 * Whether it is the member's birthday. Nothing when that can't be told; an unreadable date is reported in the name of
 * the controller that asks.
 */
export function getPeloraBirthdayStatus(asker: "my_pelora_ctrl" | "home_page_ctrl"): boolean | undefined {
  const { birthDate } = SessionManager.profile;
  if (!birthDate) return undefined;
  try {
    const born = readBirthDate(birthDate);
    const today = new Date();
    return born.getMonth() === today.getMonth() && born.getDate() === today.getDate();
  } catch (error) {
    reportErrorWithApiHeaders(`[${asker}] getPeloraBirthdayStatus error: ${errorText(error)}`);
    return undefined;
  }
}

/** Profiles write "20250307", perhaps with the time behind it. */
function readBirthDate(text: string): Date {
  const [, year, month, day] = /^(\d{4})(\d\d)(\d\d)/.exec(text)?.map(Number) ?? [];
  const date = new Date(year ?? Number.NaN, (month ?? 0) - 1, day);
  // 31 February would become a day in March.
  if (date.getDate() !== day || date.getMonth() + 1 !== month)
    throw new Error("The date of birth can't be read");
  return date;
}
