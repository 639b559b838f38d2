import {
  ageInYears,
  type CalendarDay,
  dayOf,
  partsOf,
  readCalendarDay,
  today,
} from "#/core/dates/calendar_days";
import { reportErrorWithApiHeaders } from "#/core/report/app_errors";
import { SessionManager } from "#/member/session/session_manager";

const ADULT = 18;

/** Whoever has no readable date of birth counts as a child. */
export function isMemberAdult(): boolean {
  const born = readBirthDate(SessionManager.profile.birthDate);
  return born !== undefined && ageInYears(born) >= ADULT;
}

/**
 * Whether it is the member's birthday. Nothing when that can't be told; an unreadable date is reported in the name of
 * the controller that asks.
 */
export function getPeloraBirthdayStatus(asker: "my_pelora_ctrl" | "home_page_ctrl"): boolean | undefined {
  const { birthDate } = SessionManager.profile;
  if (!birthDate) return undefined;
  const born = readBirthDate(birthDate);
  if (born) return isBirthday(born);
  reportErrorWithApiHeaders(`[${asker}] getPeloraBirthdayStatus error: The date of birth can't be read`);
  return undefined;
}

/**
 * Whether somebody born on this day has their birthday today. Who was born on 29 February has it on 1 March in most years, and
 * is a year older only then.
 */
function isBirthday(born: CalendarDay): boolean {
  const { month, day } = partsOf(born);
  return dayOf(new Date(new Date().getFullYear(), month - 1, day)) === today();
}

/** Reads a date of birth, which profiles write as "20250307", perhaps with the time behind it. */
const readBirthDate = (text: string | null | undefined) => readCalendarDay(text?.slice(0, 8));
