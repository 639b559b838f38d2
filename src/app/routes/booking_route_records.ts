import type { RouteRecords } from "./route_record";

export const bookingRouteRecords = {
  "/booking_dsp_entry": { args: { entryPage: "text?", metadata: "object?", cacheKey: "text?" } },
  "/booking_extra_services_landing_page": { takesBookingState: true, args: { previousRoute: "text?" } },
  "/booking_flight_fare_selection": { takesBookingState: true, args: { itineraryIndex: "integer" } },
  "/booking_meal_order": {},
  "/booking_flight_detail": {
    transition: "from_top",
    args: {
      data: "object",
      title: "text",
      airportDictionary: "object?",
      sessionLanguage: "text?",
      sessionCountry: "text?",
    },
  },
  "/booking_multi_attraction_pass": {},
  "/booking_bundle_selection": {},
  "/booking_seat_selection": { args: { bookingOrderDetailsResponse: "object?", isBackRefresh: "flag?" } },
  "/special_dietary_meals": { takesBookingState: true },
  "/booking_trip_summary_page": { takesBookingState: true },
  "/booking_passengers_info": { takesBookingState: true },
  "/booking_kelvara_express": {},
  "/special_assistance": { takesBookingState: true },
  "/booking_lounge_access": {},
  "/booking_extra_baggage_page": {},
  "/booking_trip_summary_side_sheet_page": {
    takesBookingState: true,
    args: { initialTabViewIndex: "integer?" },
  },
  "/cart_page": {},
  "/booking_seat_map_preview_page": {
    transition: "from_top",
    args: { segments: "list?", dictionaries: "object?" },
  },
  "/booking_calendar_matrix": {
    takesBookingState: true,
    args: { matrixData: "object?", flexibility: "integer?", config: "object?" },
  },
  "/trip_summary_passenger_contact_page": {},
  "/extra_service_trip_summary_page": {},
  "/booking_confirmation_page": {},
  "/booking_flow_error_page": { args: { errorCode: "integer?" } },
  "/exit_booking_error_page": {
    args: {
      errorDesc: "text",
      correlationId: "text?",
      errorTitle: "text?",
      pageTitle: "text?",
      bookingRefxRedirectorReq: "object?",
      ssoToken: "text?",
      isInitialisationIncomplete: "flag?",
      entryPage: "text?",
      isFromFareSelection: "flag?",
    },
  },
} as const satisfies RouteRecords;
