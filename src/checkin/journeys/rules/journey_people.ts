import type { CheckInJourney, CheckInTraveler } from "#/checkin/service/records/journeys";
import { titledName } from "#/checkin/service/traveller_names";
import { capitalizeWords } from "#/core/capital_letters";
import { withInfant } from "#/core/people_names";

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

/** The name with its title: "Mrs Ada Marlow". */
export const displayName = (traveller: CheckInTraveler): string => capitalizeWords(titledName(traveller));

/** The name of a passenger, with the infant, if there is one. */
export const passengerName = ({
  traveller,
  infant,
}: {
  traveller: CheckInTraveler;
  infant: CheckInTraveler | undefined;
}): string => withInfant(displayName(traveller), infant && displayName(infant));
