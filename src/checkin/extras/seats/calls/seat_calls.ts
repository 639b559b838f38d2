import {
  CheckInSeatMapResponse,
  type CheckInSeatSelectionRequest,
  CheckInSeatUpdateResponse,
} from "#/checkin/extras/seats/records/check_in_seat_map";
import {
  CHECK_IN,
  callCheckIn,
  callJourney,
  journeyStanding,
  recordOf,
} from "#/checkin/service/check_in_call";
import { fillPath } from "#/core/addresses";
import { requireId } from "#/core/http/require_id";

const SEAT_MAP = `${CHECK_IN}/journey/{0}/flights/{1}/seatmap`;

export const getSeatMap = (
  journeyId: string,
  flightId: string,
  signal?: AbortSignal,
): Promise<CheckInSeatMapResponse> =>
  recordOf(
    callCheckIn(fillPath(SEAT_MAP, requireId(journeyId), requireId(flightId)), {
      decoder: CheckInSeatMapResponse,
      signal,
    }),
  );

/** Changes seats. The call runs to its end, whatever becomes of the page. */
export const assignSeats = (
  journeyId: string,
  request: CheckInSeatSelectionRequest,
): Promise<CheckInSeatUpdateResponse> =>
  recordOf(
    callJourney("seats", journeyId, {
      method: "post",
      changes: journeyStanding,
      body: request,
      decoder: CheckInSeatUpdateResponse,
    }),
  );
