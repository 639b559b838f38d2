import type { RouteRecords } from "./route_record";

export const bookingRouteRecords = {
  "/booking_trip_summary_page": { needsBooking: true },
  "/trip_summary_passenger_contact_page": { opensByLink: false },
} as const satisfies RouteRecords;
