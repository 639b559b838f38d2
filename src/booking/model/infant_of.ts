import type { BookingTraveler } from "./traveler";

/** The infant on somebody's lap. */
export const infantOf = (
  { id }: BookingTraveler,
  travelers: readonly BookingTraveler[],
): BookingTraveler | undefined =>
  id === undefined
    ? undefined
    : travelers.find(({ accompanyingTravelerId }) => accompanyingTravelerId === id);
