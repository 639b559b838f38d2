import { observable } from "mobx";

/** The pages that have a `PaymentNotice`, so that nothing else has to tell people. */
const PAGES_WITH_NOTICE = [
  "/booking_flight_fare_selection",
  "/booking_passengers_info",
  "/booking_extra_services_landing_page",
  "/booking_trip_summary_page",
  "/cart_page",
  "/exit_booking_error_page",
];

/** The last time that people wanted something which has to wait. Each time, it is another object. */
export const doubtEncounters = observable.box({}, { deep: false });

/** Brings into sight that nobody knows yet whether people have paid. Answers whether the page of that name can say so. */
export function pointToDoubt(route: string): boolean {
  if (!PAGES_WITH_NOTICE.includes(route)) return false;
  doubtEncounters.set({});
  return true;
}
