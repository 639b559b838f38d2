import { addYears } from "date-fns/addYears";
import type { CartResponse } from "#/booking/model/cart";
import {
  addDays,
  type CalendarDay,
  type DayRange,
  dayFrom,
  dayOf,
  daysInMonth,
  partsOf,
  readCalendarDay,
  today,
} from "#/core/dates/calendar_days";

/** The day six months after the last flight. Passports have to be valid longer. */
export function computePassportValidityDate(cart: CartResponse | undefined): CalendarDay | undefined {
  const flight = cart?.data.airOffers?.[0]?.offerItems?.[0]?.air?.bounds?.at(-1)?.flights?.at(-1);
  const departure = flight?.id && cart?.dictionaries?.flight?.[flight.id]?.departure?.dateTime;
  const day = readCalendarDay(departure);
  if (!day) return undefined;
  const parts = partsOf(day);
  const year = parts.year + Math.floor((parts.month + 5) / 12);
  const month = ((parts.month + 5) % 12) + 1;
  return dayFrom({ year, month, day: Math.min(parts.day, daysInMonth(year, month)) });
}

/** The days until which a passport can be valid. Where the last flight isn't known, they begin tomorrow. */
export const passportExpiryRange = (validityDate = today()): DayRange => ({
  from: addDays(validityDate, 1),
  to: addDays(dayOf(addYears(new Date(), 20)), -1),
});
