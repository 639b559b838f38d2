import * as v from "valibot";
import {
  allKeys,
  optional,
  optionalFlag,
  optionalText,
  wholeList,
  wholeListOrEmpty,
  writtenAs,
} from "#/core/records";
import { AirBound } from "./air_bound";
import { answerData, wholeTexts } from "./answer_data";
import { OrderContacts } from "./contacts";
import { BookingDictionaries, bookingAnswer } from "./dictionaries";
import { OrderInsurance, OrderSeat, OrderService, SpecialServiceRequest } from "./order_lines";
import { DetailedPrice } from "./prices";
import { BookingTraveler } from "./traveler";

/** Prices by kind; pages show the one under "default". */
export const PricesByKey = v.record(v.string(), DetailedPrice);
export type PricesByKey = v.InferOutput<typeof PricesByKey>;

export const OrderUnitPrice = allKeys(
  v.object({
    travelerIds: wholeTexts,
    flightIds: wholeTexts,
    prices: wholeList(PricesByKey),
  }),
);

/** A booking that the engine keeps, whether paid or not. */
export const BookingOrder = allKeys(
  v.object({
    id: optionalText,
    lastName: optionalText,
    prices: optional(
      allKeys(v.object({ unitPrice: wholeList(OrderUnitPrice), totalPrice: wholeList(PricesByKey) })),
    ),
    travelers: wholeList(BookingTraveler),
    services: wholeList(OrderService),
    seats: wholeList(OrderSeat),
    insurances: wholeList(OrderInsurance),
    contacts: optional(OrderContacts),
    airBounds: wholeListOrEmpty(AirBound),
    bookingOptions: optional(
      allKeys(
        v.object({
          checkInFlow2faConsent: optionalFlag,
          newsletterSubscription: optionalFlag,
          quickSignupOptIn: optionalFlag,
        }),
      ),
    ),
    specialServiceRequests: wholeListOrEmpty(SpecialServiceRequest),
  }),
);
export type BookingOrder = v.InferOutput<typeof BookingOrder>;

/** An order with what its ids stand for. Written, it loses its dictionaries: read it anew instead of storing it. */
export const OrderDetailsResponse = allKeys(
  v.object({
    data: answerData(BookingOrder),
    dictionaries: writtenAs("dictionary", optional(BookingDictionaries)),
  }),
);
export type OrderDetailsResponse = v.InferOutput<typeof OrderDetailsResponse>;

/** An order just made, with the time left to pay it. */
export const CreatedOrder = v.object({
  orderId: optionalText,
  lastName: optionalText,
  creationDateTime: optionalText,
  expirationDateTime: optionalText,
  paymentTimeLimit: optionalText,
});
export type CreatedOrder = v.InferOutput<typeof CreatedOrder>;

export const CreateOrderResponse = bookingAnswer(CreatedOrder);
export type CreateOrderResponse = v.InferOutput<typeof CreateOrderResponse>;
