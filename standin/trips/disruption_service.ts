import type { Call } from "../core/call";
import { Service } from "../core/service";
import { statusNow } from "./arranged_status";
import { type BookedFlight, type Booking, findBooking } from "./bookings";

export const service = new Service();

/** Why people can't fix a booking alone. */
const NO_CHANGE = 1200002;
const OUT_OF_SCOPE = 1200004;
const UNKNOWN = 1200006;
/** The app doesn't know this one. */
const UNHEARD_OF = 1200099;

service.gateway.get("/api/rest/mobileservices/booking/status/disruption", (call) => {
  const { pnr = "", lastName = "" } = call.query;
  const booking = findBooking(call.browser, String(pnr), String(lastName));
  const code = booking ? troubleOf(call, booking) : UNKNOWN;
  return { data: code ? { disruptionStatus: false, code } : { disruptionStatus: true } };
});

/** In minutes. From then on, people choose another flight without asking anybody. */
const LONG_DELAY = 180;

/** Nothing when people can fix it alone. */
function troubleOf(call: Call, { reference, bounds }: Booking): number | undefined {
  if (reference === "TK5H9D") return UNHEARD_OF;
  const changes = bounds
    .flat()
    .filter(({ flight }) => flight.departure.at > Date.now())
    .map((booked) => changeOf(call, booked));
  if (changes.includes("large")) return undefined;
  return changes.includes("small") ? OUT_OF_SCOPE : NO_CHANGE;
}

const AS_PLANNED = new Set(["ON-TIME", "DEPART", "ARRIVED"]);

/** What has become of a flight since it was booked. A booking that is cancelled as a whole has nothing to be changed. */
function changeOf(call: Call, { flight, change }: BookedFlight): "large" | "small" | undefined {
  if (change) return change === "cancelled" ? "small" : "large";
  const { code, delay } = statusNow(call, flight);
  if (code === "CANCELLED" || delay >= LONG_DELAY) return "large";
  return AS_PLANNED.has(code) ? undefined : "small";
}
