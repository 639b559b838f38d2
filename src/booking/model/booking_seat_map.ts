import * as v from "valibot";
import {
  optional,
  optionalFlag,
  optionalInteger,
  optionalList,
  optionalText,
  optionalTexts,
  wholeList,
} from "#/core/records";
import { deckCell, SeatMapDeckDimensions, SeatMapLayout } from "#/travel/cabin/deck_records";
import { answerData } from "./answer_data";
import { BookingDictionaries } from "./dictionaries";

const BookingSeatAmount = v.object({ currencyCode: optionalText, amount: optionalInteger });

export const BookingSeatPrice = v.object({
  original: optional(BookingSeatAmount),
  /** The part of the original price that is left to pay. */
  discount: optional(BookingSeatAmount),
});
export type BookingSeatPrice = v.InferOutput<typeof BookingSeatPrice>;

/** A seat as it is offered to one traveller. */
export const BookingSeatTravelerOffer = v.object({
  id: optionalText,
  seatCharacteristicsCodes: optionalTexts,
  seatAvailabilityStatus: optionalText,
  isExempted: optionalFlag,
  price: optional(BookingSeatPrice),
  /** The bundle by which the traveller gets the seat. */
  selectedPackServiceId: optionalText,
});
export type BookingSeatTravelerOffer = v.InferOutput<typeof BookingSeatTravelerOffer>;

export const BookingSeat = v.object({ ...deckCell, travelers: optionalList(BookingSeatTravelerOffer) });
export type BookingSeat = v.InferOutput<typeof BookingSeat>;

/** A seat of the map. One that can't be read leaves its place empty, so that the others keep theirs. */
const seatOrNothing = v.fallback(BookingSeat, () => ({}));

export const BookingSeatMapDeck = v.object({
  deckType: optionalText,
  deckDimensions: optional(SeatMapDeckDimensions),
  layouts: optional(v.object({ labels: wholeList(SeatMapLayout), maps: wholeList(v.array(seatOrNothing)) })),
});

/** The cabin of one flight of an order. */
export const BookingSeatMapResponse = v.object({
  data: answerData(
    v.object({
      flight: optional(v.object({ aircraftName: optionalText, cabin: optionalText })),
      seatmap: optional(v.object({ decks: wholeList(BookingSeatMapDeck) })),
    }),
  ),
  dictionaries: optional(BookingDictionaries),
});
export type BookingSeatMapResponse = v.InferOutput<typeof BookingSeatMapResponse>;
