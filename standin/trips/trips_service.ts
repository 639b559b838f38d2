import { setTimeout as wait } from "node:timers/promises";
import { fail } from "../core/failure";
import { Service } from "../core/service";
import { callingMember } from "../member/members";
import { bookings, findBooking, isOnBooking } from "./bookings";
import { lastDeparture, tripOf, upcomingTripOf } from "./served_trips";

export const service = new Service();

/** How long a slow answer takes, in milliseconds. */
const SLOW = 8000;
/** The account lists for as long what has been flown. */
const YEAR = 365 * 86_400_000;

service.gateway.get("/api/rest/pelora/booking/v1/upcoming-trips", async (call) => {
  const { id } = await callingMember(call);
  const lastName = String(call.query.lastName ?? "");
  const upcomingTrips = [...call.memory(bookings).values()]
    .filter((booking) => booking.member === id && isOnBooking(booking, lastName))
    .filter((booking) => booking.staysListed || lastDeparture(booking) > Date.now() - YEAR)
    .map(upcomingTripOf);
  return { data: { upcomingTrips } };
});

service.gateway.get("/api/rest/mobileservices/booking/trips/:reference", async (call) => {
  const booking = findBooking(call.browser, call.param("reference"), String(call.query.lastName ?? ""));
  if (!booking) fail(404, "404001", "There is no such booking, or not for this name");
  if (booking.isSlow) await wait(SLOW);
  return { data: tripOf(booking, call.language) };
});
