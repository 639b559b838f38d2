import type { RouteRecords } from "./route_record";

export const bookingRouteRecords = {
  "/booking_meal_order": {},
  "/special_dietary_meals": { needsBooking: true, opensByLink: false },
  "/booking_trip_summary_page": { needsBooking: true },
  "/special_assistance": { needsBooking: true, opensByLink: false },
  "/trip_summary_passenger_contact_page": { opensByLink: false },
} as const satisfies RouteRecords;
