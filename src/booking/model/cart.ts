import * as v from "valibot";
import { optional, optionalList, optionalText, wholeList } from "#/core/records";
import { BookingApiError } from "#/travel/failures/engine_error";
import { AirBound } from "./air_bound";
import { answerData, wholeTexts } from "./answer_data";
import { CartContacts } from "./contacts";
import { BookingDictionaries, bookingAnswer } from "./dictionaries";
import { DetailedPrice } from "./prices";
import { BookingTraveler } from "./traveler";

const AirOfferItem = v.object({
  prices: optional(
    v.object({
      unitPrices: wholeList(v.object({ travelerIds: wholeTexts, prices: wholeList(DetailedPrice) })),
      totalPrices: wholeList(DetailedPrice),
    }),
  ),
  air: optional(v.object({ bounds: wholeList(AirBound) })),
});

export const AirOffer = v.object({ id: optionalText, offerItems: wholeList(AirOfferItem) });

/** The chosen flights and their travellers, before there is an order. */
export const BookingCart = v.object({
  id: optionalText,
  travelers: wholeList(BookingTraveler),
  airOffers: wholeList(AirOffer),
  contacts: optional(CartContacts),
});
export type BookingCart = v.InferOutput<typeof BookingCart>;

export const CartResponse = v.object({
  data: answerData(BookingCart),
  dictionaries: optional(BookingDictionaries),
  errors: optionalList(BookingApiError),
  warnings: optionalList(BookingApiError),
});
export type CartResponse = v.InferOutput<typeof CartResponse>;

export const CreateCartResponse = bookingAnswer(v.object({ cartId: optionalText }));
export type CreateCartResponse = v.InferOutput<typeof CreateCartResponse>;
