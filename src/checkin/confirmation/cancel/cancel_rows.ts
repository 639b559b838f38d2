import { hasStatus } from "#/checkin/journeys/rules/journey_items";
import { infantOf, isInfant } from "#/checkin/journeys/rules/journey_people";
import { CheckInAcceptanceStatus, type CheckInJourney } from "#/checkin/service/records/journeys";
import { tellingName } from "#/checkin/service/traveller_names";

interface CancelPerson {
  readonly name: string;
  readonly travelerId: string;
}

/** Somebody who can be taken out of check-in. An infant goes along with its adult. */
export interface CancelPassengerRow extends CancelPerson {
  readonly infant: CancelPerson | undefined;
}

/** The rows of those who can be taken out of check-in. As soon as somebody is on standby, that is everybody. */
export function buildCancelPassengerRows(journey: CheckInJourney): readonly CancelPassengerRow[] {
  const { journeyElements, travelers, acceptance } = journey;
  const hasStandby = hasStatus(journeyElements, "standBy");
  const ids = new Set(
    journeyElements
      .filter(({ journeyElementId: id }) => hasStandby || (id && acceptance?.checkedIn.includes(id)))
      .map(({ travelerId }) => travelerId),
  );
  return travelers
    .filter((traveller) => traveller.id && ids.has(traveller.id) && !isInfant(traveller))
    .map((traveller) => {
      const infant = infantOf(traveller, journey);
      return {
        name: tellingName(traveller),
        travelerId: traveller.id ?? "",
        infant: infant && { name: tellingName(infant), travelerId: infant.id ?? "" },
      };
    });
}

/** The people in some rows, each infant after its adult. */
export const peopleIn = (rows: readonly CancelPassengerRow[]): readonly CancelPerson[] =>
  rows.flatMap((row) => [row, ...(row.infant ? [row.infant] : [])]);

export const travelerIdsIn = (rows: readonly CancelPassengerRow[]): readonly string[] =>
  peopleIn(rows).map(({ travelerId }) => travelerId);

/** The journey once the check-in of these travellers has been cancelled. */
export const withoutCheckInOf = (
  journey: CheckInJourney,
  travelerIds: readonly string[],
): CheckInJourney => ({
  ...journey,
  journeyElements: journey.journeyElements.map((element) =>
    travelerIds.includes(element.travelerId ?? "")
      ? { ...element, checkInStatus: CheckInAcceptanceStatus.notAccepted }
      : element,
  ),
});
