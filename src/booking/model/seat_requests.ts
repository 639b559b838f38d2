import * as v from "valibot";
import { wholeList } from "#/core/records";
import { answerData } from "./answer_data";
import { OrderSeat } from "./order_lines";

export interface BookingSeatSelection {
  readonly travelerId: string;
  /** The seat, such as "12A". */
  readonly seatNumber: string;
}

export interface BookingFlightSeatSelections {
  readonly flightId: string;
  readonly seatSelections: readonly BookingSeatSelection[];
}

/** The seats to choose. Several entries may be for the same flight. */
export interface BookingSeatSelectionRequest {
  readonly seats: readonly BookingFlightSeatSelections[];
}

export const BookingAddSeatsResponse = v.object({ data: answerData(wholeList(OrderSeat)) });
export type BookingAddSeatsResponse = v.InferOutput<typeof BookingAddSeatsResponse>;
