const nativeBooking = { featureIds: ["booking_native_alt"] };

/** Everybody books in the app, except members without a tier: they are led to the web booking. */
export default {
  features: { booking_native_alt: { label: "book_flight_title" } },
  template: {
    guest: nativeBooking,
    blue: nativeBooking,
    silver: nativeBooking,
    gold: nativeBooking,
    platinum: nativeBooking,
  },
};
