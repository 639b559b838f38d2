import type { BookingTraveler } from "#/booking/model/traveler";
import { translate } from "#/toolkit/translations";

/** "Ms Ada Marsh". Empty for somebody who hasn't been named yet. */
export function travellerName({ name }: BookingTraveler, { withMiddleName = false } = {}): string {
  const { title, firstName, middleName, lastName } = name ?? {};
  const names = [firstName, withMiddleName && middleName, lastName].filter(Boolean);
  return names.length
    ? [title && translate(`title_${title.toLowerCase()}`), ...names].filter(Boolean).join(" ")
    : "";
}

/** The infant on somebody's lap. */
export const infantOf = (
  { id }: BookingTraveler,
  travelers: readonly BookingTraveler[],
): BookingTraveler | undefined =>
  id === undefined
    ? undefined
    : travelers.find(({ accompanyingTravelerId }) => accompanyingTravelerId === id);
