import { ageInYears, readCalendarDay } from "#/core/dates/calendar_days";

/** The age from which on people travel as adults. */
export const ADULT_AGE = 12;

const CHILD_TITLES = ["MISS", "MASTER"];

/** Whether a title suits the age: some are for children only, the others for everybody else. */
export function isAgeConsistentWithTitle(born: string, title: string): boolean {
  const day = readCalendarDay(born);
  if (!day) return false;
  return CHILD_TITLES.includes(title.toUpperCase()) === ageInYears(day) < ADULT_AGE;
}
