import type { RouteRecords } from "./route_record";

export const bookingRouteRecords = {
  "/booking_meal_order": {},
  "/booking_multi_attraction_pass": {},
  "/special_dietary_meals": { needsBooking: true, opensByLink: false },
  "/booking_trip_summary_page": { needsBooking: true },
  "/booking_kelvara_express": { opensByLink: false },
  "/special_assistance": { needsBooking: true, opensByLink: false },
  "/booking_lounge_access": { opensByLink: false },
  "/booking_extra_baggage_page": {},
  "/trip_summary_passenger_contact_page": { opensByLink: false },
} as const satisfies RouteRecords;
