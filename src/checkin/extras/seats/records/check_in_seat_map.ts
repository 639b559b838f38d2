import * as v from "valibot";
import { answerData } from "#/checkin/service/records/answer_data";
import { CheckInPrice } from "#/checkin/service/records/unpaid_items";
import {
  listOrEmpty,
  optional,
  optionalFlag,
  optionalInteger,
  optionalList,
  optionalText,
  optionalTexts,
  wholeList,
} from "#/core/records";
import { deckCell, SeatMapDeckDimensions } from "#/travel/cabin/deck_records";

/** A seat as it is offered to one traveller. */
export const CheckInSeatTravelerOffer = v.object({
  id: optionalText,
  seatAvailabilityStatus: optionalText,
  price: optional(CheckInPrice),
});

export const CheckInSeat = v.object({
  ...deckCell,
  seatAvailabilityStatus: optionalText,
  seatCharacteristicsCodes: optionalTexts,
  isInfantOnSeat: optionalFlag,
  isInfantAloneOnSeat: optionalFlag,
  travelers: optionalList(CheckInSeatTravelerOffer),
});
export type CheckInSeat = v.InferOutput<typeof CheckInSeat>;

/** A cell that can't be read is an empty place: without it, the others would move up. */
const cell = v.fallback(CheckInSeat, () => ({}));

const CheckInSeatMapLayout = v.object({ startRow: optionalInteger, columns: listOrEmpty(v.string()) });

export const CheckInSeatMapDeck = v.object({
  deckType: optionalText,
  deckDimensions: optional(SeatMapDeckDimensions),
  layouts: optional(v.object({ labels: wholeList(CheckInSeatMapLayout), maps: wholeList(v.array(cell)) })),
});

/** The cabin of one flight of a journey. */
export const CheckInSeatMapResponse = v.object({
  data: answerData(
    v.object({
      flight: optional(v.object({ aircraftName: optionalText, aircraftCode: optionalText })),
      seatmap: optional(v.object({ decks: optionalList(CheckInSeatMapDeck) })),
    }),
  ),
});
export type CheckInSeatMapResponse = v.InferOutput<typeof CheckInSeatMapResponse>;

export interface CheckInSeatSelection {
  readonly travelerId: string;
  readonly seatNumber: string;
  /** Whether the traveller is fit to help at an exit, for a seat there. */
  readonly exitSuitability?: true;
}

/** The seats that people have changed on one flight. */
export interface CheckInSeatSelectionRequest {
  readonly flightId: string;
  readonly seatSelections: readonly CheckInSeatSelection[];
}

export const CheckInCurrentSeat = v.object({
  cabin: optionalText,
  seatNumber: optionalText,
  seatCharacteristicsCodes: optionalTexts,
  isInfantOnSeat: optionalFlag,
  seatAvailabilityStatus: optionalText,
  seatPrice: optional(CheckInPrice),
});

/** The seat that a traveller has from now on: the one asked for, or still the one before. */
export const CheckInSeatUpdateItem = v.object({
  journeyElementId: optionalText,
  travelerId: optionalText,
  currentSeat: optional(CheckInCurrentSeat),
  isExitSuitabilityRequired: optionalFlag,
});
export type CheckInSeatUpdateItem = v.InferOutput<typeof CheckInSeatUpdateItem>;

export const CheckInSeatUpdateResponse = v.object({
  data: answerData(v.object({ flightId: optionalText, seats: optionalList(CheckInSeatUpdateItem) })),
  warnings: optionalList(v.object({ code: optionalInteger, message: optionalText })),
});
export type CheckInSeatUpdateResponse = v.InferOutput<typeof CheckInSeatUpdateResponse>;
