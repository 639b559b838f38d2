import * as v from "valibot";
import { bookingAnswer } from "#/booking/model/dictionaries";
import { CalendarAvailability, UnitTotalPrice } from "#/booking/model/prices";
import { calendarDay } from "#/core/dates/calendar_days";
import { listOrEmpty, optional, optionalFlag, optionalText } from "#/core/records";

/** The lowest price of a day, or of a pair of days for the way there and back. */
export const CalendarMatrixCell = v.object({
  departureDate: calendarDay,
  returnDate: calendarDay,
  isDiscounted: optionalFlag,
  prices: optional(UnitTotalPrice),
  isCheapestFare: optionalFlag,
  /** Why the day can't be booked. Only such days have one. */
  availabilityStatus: optional(CalendarAvailability),
});
export type CalendarMatrixCell = v.InferOutput<typeof CalendarMatrixCell>;

export const CalendarMatrixData = v.object({
  discountCode: optionalText,
  calendar: listOrEmpty(CalendarMatrixCell),
});

export const CalendarMatrixResponse = bookingAnswer(CalendarMatrixData);
export type CalendarMatrixResponse = v.InferOutput<typeof CalendarMatrixResponse>;
