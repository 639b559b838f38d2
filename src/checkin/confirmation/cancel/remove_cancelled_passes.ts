import type { BoardingPassGroup } from "#/boarding_pass/stored/boarding_pass_records";
import type { CheckInJourneyElement } from "#/checkin/service/records/journeys";

/** Stored passes without those of `elements`. Another booking on the same flight may have the same ids. */
export const withoutPassesOf = (
  groups: readonly BoardingPassGroup[],
  elements: readonly CheckInJourneyElement[],
): BoardingPassGroup[] =>
  groups.flatMap((group) => {
    const { pnr, boardingPasses = [] } = group;
    const isCancelled = (id: string | undefined) =>
      id !== undefined &&
      elements.some(
        ({ journeyElementId, orderId }) =>
          journeyElementId === id && (!pnr || !orderId || pnr.toUpperCase() === orderId.toUpperCase()),
      );
    const left = boardingPasses.filter(({ id }) => !isCancelled(id));
    if (left.length === boardingPasses.length) return [group];
    return left.length ? [{ ...group, boardingPasses: left }] : [];
  });
