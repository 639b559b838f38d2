import type { CheckInJourney, CheckInTraveler } from "#/checkin/service/records/journeys";
import { capitalizeWords } from "#/core/capital_letters";
import { translate } from "#/toolkit/translations";

export const isInfant = ({ passengerTypeCode }: CheckInTraveler): boolean =>
  passengerTypeCode?.toUpperCase() === "INF";

/** Who travels on the lap of `adult`. Either of the two may name the other. */
export const infantOf = (
  adult: CheckInTraveler,
  { travelers }: Pick<CheckInJourney, "travelers">,
): CheckInTraveler | undefined =>
  isInfant(adult) ? undefined : travelers.find((other) => isInfant(other) && belongTogether(adult, other));

/** Whose lap `infant` travels on. */
export const adultOf = (
  infant: CheckInTraveler,
  { travelers }: Pick<CheckInJourney, "travelers">,
): CheckInTraveler | undefined =>
  travelers.find((other) => !isInfant(other) && belongTogether(infant, other));

const belongTogether = (one: CheckInTraveler, other: CheckInTraveler): boolean =>
  (one.id !== undefined && one.id === other.accompanyingTravelerId) ||
  (other.id !== undefined && other.id === one.accompanyingTravelerId);

/** "Mrs Ada Marlow", of the parts there are. */
export const displayName = ({ name = {} }: CheckInTraveler): string =>
  capitalizeWords([name.title, name.firstName, name.lastName].filter(Boolean).join(" "));

export const initialsOf = ({ name = {} }: CheckInTraveler): string =>
  [name.firstName, name.lastName].map((part = "") => [...part][0]?.toUpperCase() ?? "").join("");

/** With the infant, if there is one. */
export function passengerName({
  traveller,
  infant,
}: {
  traveller: CheckInTraveler;
  infant: CheckInTraveler | undefined;
}): string {
  const name = displayName(traveller);
  return infant
    ? translate("check_in_pax_selection_name_infant", { name, infant: displayName(infant) })
    : name;
}
