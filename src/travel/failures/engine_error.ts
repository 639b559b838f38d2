import * as v from "valibot";
import { listOrEmpty, optional, optionalText } from "#/core/records";

/** A failure or a warning inside an answer of the booking engine. */
export const BookingApiError = v.object({
  code: optional(v.pipe(v.number(), v.transform(Math.trunc))),
  message: optionalText,
  details: optional(v.object({ fields: listOrEmpty(v.string()) })),
});
export type BookingApiError = v.InferOutput<typeof BookingApiError>;
