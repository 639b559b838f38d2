import * as v from "valibot";
import {
  allKeys,
  optional,
  optionalInteger,
  optionalText,
  unwritten,
  wholeList,
  wholeListOrEmpty,
  writtenAs,
} from "#/core/records";

// Amounts are whole numbers of a currency's smallest unit: 12345 are 123.45 in a currency with two decimal places.

const PriceAmount = v.object({ currencyCode: optionalText, amount: optionalInteger, taxes: optionalInteger });

export const PriceBreakdown = v.object({
  original: optional(PriceAmount),
  discount: optional(PriceAmount),
  base: optionalInteger,
});
export type PriceBreakdown = v.InferOutput<typeof PriceBreakdown>;

/** The price of a seat, an insurance, a fare or a day. */
export const UnitTotalPrice = v.object({
  unitPrice: optional(PriceBreakdown),
  totalPrice: optional(PriceBreakdown),
});
export type UnitTotalPrice = v.InferOutput<typeof UnitTotalPrice>;

/** Whether a day can be booked, and why not. */
export const CalendarAvailability = v.object({
  value: optionalText,
  unavailabilityReasonCodes: wholeListOrEmpty(v.pipe(v.unknown(), v.transform(String))),
});
export type CalendarAvailability = v.InferOutput<typeof CalendarAvailability>;

const money = { value: optionalInteger, currencyCode: optionalText };

export const PriceTaxItem = v.object({ ...money, code: optionalText });

export const PriceSurchargeItem = v.object({ ...money, code: optionalText });

export const PriceFeeItem = v.object({ ...money, nature: optionalText });

export const PriceDiscountSummary = v.object({ originalTotal: optionalInteger, discountCode: optionalText });

/** The price of a cart or an order. Written, it loses its currency: read it anew instead of storing it. */
export const DetailedPrice = v.object({
  base: optionalInteger,
  total: optionalInteger,
  totalTaxes: optionalInteger,
  totalFees: optionalInteger,
  totalSurcharges: optionalInteger,
  currencyCode: unwritten(optionalText),
  taxes: wholeList(PriceTaxItem),
  fees: wholeList(PriceFeeItem),
  surcharges: wholeList(PriceSurchargeItem),
  discount: writtenAs("details", optional(PriceDiscountSummary)),
});
export type DetailedPrice = v.InferOutput<typeof DetailedPrice>;

/** The price of one service of an order. */
export const BookingPrice = allKeys(
  v.object({
    base: optionalInteger,
    currencyCode: optionalText,
    total: optionalInteger,
    totalTaxes: optionalInteger,
    taxes: wholeList(PriceTaxItem),
    totalSurcharges: optionalInteger,
    totalFees: optionalInteger,
    discount: optional(
      allKeys(
        v.object({
          originalTotal: optionalInteger,
          originalBase: optionalInteger,
          originalTotalTaxes: optionalInteger,
          discountCode: optionalText,
        }),
      ),
    ),
  }),
);
export type BookingPrice = v.InferOutput<typeof BookingPrice>;
