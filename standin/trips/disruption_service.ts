import type { Call } from "../core/call";
import { Service } from "../core/service";
import { isByAirline, leavesAt, statusNow } from "./arranged_status";
import { type BookedFlight, type Booking, findBooking } from "./bookings";

export const service = new Service();

/** Why people can't fix a booking alone. */
const NO_CHANGE = 1200002;
const OUT_OF_SCOPE = 1200004;
const UNKNOWN = 1200006;
/** A code that the app doesn't know. */
const UNHEARD_OF = 1200099;

service.gateway.get("/api/rest/mobileservices/booking/status/disruption", (call) => {
  const { pnr = "", lastName = "" } = call.query;
  const booking = findBooking(call.browser, String(pnr), String(lastName));
  const code = booking ? troubleOf(call, booking) : UNKNOWN;
  return { data: code ? { disruptionStatus: false, code } : { disruptionStatus: true } };
});

/** The code of a booking's trouble, or nothing when people can fix it alone. */
function troubleOf(call: Call, { reference, bounds }: Booking): number | undefined {
  if (reference === "TK5H9D") return UNHEARD_OF;
  const coming = bounds.flat().filter(({ flight }) => leavesAt(call, flight) > Date.now());
  if (isByAirline(call, coming)) return undefined;
  return coming.every((booked) => isAsPlanned(call, booked)) ? NO_CHANGE : OUT_OF_SCOPE;
}

const AS_PLANNED = ["ON-TIME", "DEPART", "ARRIVED"];

const isAsPlanned = (call: Call, { flight, change }: BookedFlight): boolean =>
  !change && AS_PLANNED.includes(statusNow(call, flight).code);
