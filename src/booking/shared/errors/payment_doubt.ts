import { observable } from "mobx";

/** They have a `PaymentNotice`, so nothing else has to tell people. */
const PAGES_WITH_NOTICE = [
  "/booking_flight_fare_selection",
  "/booking_passengers_info",
  "/booking_extra_services_landing_page",
  "/booking_trip_summary_page",
  "/cart_page",
  "/exit_booking_error_page",
];

/** Another one each time that people want something which has to wait. */
export const doubtEncounters = observable.box({}, { deep: false });

/** Brings into sight that nobody knows yet whether people have paid. Answers whether the page of that name can say so. */
export function pointToDoubt(route: string): boolean {
  if (!PAGES_WITH_NOTICE.includes(route)) return false;
  doubtEncounters.set({});
  return true;
}
