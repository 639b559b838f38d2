import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import type { BookingSessionLocale } from "#/design/base/texts/translation_helpers";

type Booking = Pick<BookingStateDataProvider, "entryRequest">;

// The language and the country in which people book, as long as the booking lasts.
export const bookingSessionLanguage = ({ entryRequest }: Booking): string | undefined =>
  entryRequest.userConfig?.sessionLanguage;

export const bookingSessionCountry = ({ entryRequest }: Booking): string | undefined =>
  entryRequest.userConfig?.sessionCountry;

/** The language and the country together, for dates. */
export const sessionLocaleOf = (booking: Booking): BookingSessionLocale => ({
  language: bookingSessionLanguage(booking),
  country: bookingSessionCountry(booking),
});
