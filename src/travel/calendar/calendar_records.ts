import * as v from "valibot";
import { optional, optionalFlag, optionalList, optionalText } from "#/core/records";

export const LowestFareItem = v.object({
  /** The day: "2026-03-07". */
  date: v.string(),
  amount: optionalText,
  isLowestFare: optionalFlag,
  /** The price as people read it. */
  displayAmount: optionalText,
});
export type LowestFareItem = v.InferOutput<typeof LowestFareItem>;

const LowestFares = v.object({ items: optionalList(LowestFareItem), currency: optionalText });
export type LowestFares = v.InferOutput<typeof LowestFares>;

export const LowestFareResponse = v.object({ data: v.nonNullish(optional(LowestFares)) });
export type LowestFareResponse = v.InferOutput<typeof LowestFareResponse>;

export const HolidayData = v.object({
  items: optionalList(v.object({ name: optionalText, date: optionalText })),
});
export type HolidayData = v.InferOutput<typeof HolidayData>;

export const HolidayResponse = v.object({ data: v.nonNullish(optional(HolidayData)) });
export type HolidayResponse = v.InferOutput<typeof HolidayResponse>;
