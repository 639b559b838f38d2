import { Service } from "../core/service";
import { findBooking } from "./bookings";

export const service = new Service();

/** Why people can't fix a booking alone. The app doesn't know the last one. */
const CODES: Readonly<Record<string, number>> = { CX7B2K: 1200004, TK5H9D: 1200099 };
const NO_CHANGE = 1200002;
const UNKNOWN = 1200006;

service.gateway.get("/api/rest/mobileservices/booking/status/disruption", (call) => {
  const { pnr = "", lastName = "" } = call.query;
  const booking = findBooking(call.browser, String(pnr), String(lastName));
  if (booking?.reference === "RP3M8W") return { data: { disruptionStatus: true } };
  const code = booking ? (CODES[booking.reference] ?? NO_CHANGE) : UNKNOWN;
  return { data: { disruptionStatus: false, code } };
});
