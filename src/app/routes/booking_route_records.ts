import type { RouteRecords } from "./route_record";

export const bookingRouteRecords = {
  "/booking_multi_attraction_pass": {},
  "/booking_trip_summary_page": { needsBooking: true },
  "/booking_kelvara_express": { opensByLink: false },
  "/booking_lounge_access": { opensByLink: false },
  "/booking_extra_baggage_page": {},
  "/cart_page": { opensByLink: false },
  "/trip_summary_passenger_contact_page": { opensByLink: false },
} as const satisfies RouteRecords;
