import type { BookingStateDataProvider } from "#/booking/engine/booking_state";

type Booking = Pick<BookingStateDataProvider, "entryRequest">;

// Where and in which language people book, as long as the booking lasts.
export const bookingSessionLanguage = ({ entryRequest }: Booking): string | undefined =>
  entryRequest.userConfig?.sessionLanguage;

export const bookingSessionCountry = ({ entryRequest }: Booking): string | undefined =>
  entryRequest.userConfig?.sessionCountry;
