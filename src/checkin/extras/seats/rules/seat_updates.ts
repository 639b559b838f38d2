import type {
  CheckInSeatSelection,
  CheckInSeatUpdateItem,
} from "#/checkin/extras/seats/records/check_in_seat_map";
import type { CheckInJourney } from "#/checkin/service/records/journeys";
import { lacksItems } from "#/core/records";

/** The journey with the seats that an answer tells of. The first seat of somebody counts, too. */
export const applySeatUpdate = (
  journey: CheckInJourney,
  flightId: string,
  updates: readonly CheckInSeatUpdateItem[],
): CheckInJourney => ({
  ...journey,
  journeyElements: journey.journeyElements.map((element) => {
    const update =
      element.flightId === flightId && updates.find(({ travelerId }) => travelerId === element.travelerId);
    if (!update) return element;
    const { seatNumber, isInfantOnSeat, seatCharacteristicsCodes = [] } = update.currentSeat ?? {};
    return {
      ...element,
      seat: seatNumber ? { seatNumber, isInfantOnSeat, seatCharacteristicsCodes } : undefined,
    };
  }),
});

/** The seats that people have asked for and didn't get. Of a traveller who couldn't be read, nobody knows. */
export const refusedSeats = (
  asked: readonly CheckInSeatSelection[],
  updates: readonly CheckInSeatUpdateItem[],
): string[] =>
  asked
    .filter(({ travelerId, seatNumber }) => {
      const update = updates.find((one) => one.travelerId === travelerId);
      return update ? update.currentSeat?.seatNumber !== seatNumber : !lacksItems(updates);
    })
    .map(({ seatNumber }) => seatNumber);

/** Whether people sit where they wanted to. */
export const haveSeats = (
  { journeyElements }: CheckInJourney,
  flightId: string,
  wanted: readonly CheckInSeatSelection[],
): boolean =>
  wanted.every(({ travelerId, seatNumber }) =>
    journeyElements.some(
      (element) =>
        element.flightId === flightId &&
        element.travelerId === travelerId &&
        element.seat?.seatNumber === seatNumber,
    ),
  );
