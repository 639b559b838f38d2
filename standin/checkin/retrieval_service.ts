import type { CheckInRetrieveRequest } from "#/checkin/service/journey_calls";
import type { CheckInJourneysResponse } from "#/checkin/service/records/journeys";
import type { Call } from "../core/call";
import { fail } from "../core/failure";
import { noContent, Service } from "../core/service";
import { type Booking, bookingByLocator, bookings, findBooking } from "../trips/bookings";
import { formCaseBooking } from "./forms/form_cases";
import { inOrderOf } from "./journeys/retrieval_order";
import { answerFromOffice } from "./office";
import { openJourneysOf } from "./open_journeys";
import { servedJourney } from "./served_journeys";

export const service = new Service();

/** Last names that raise a failure, whatever the reference. */
const FAILURES: Readonly<Record<string, readonly [status: number, code: string]>> = {
  WRONGFIRST: [400, "400011"],
  WRONGLAST: [400, "400012"],
  MISSPELT: [400, "1012"],
  BROKEN: [500, "500"],
};

/** Last names of bookings that only the web check-in can help. */
const WARNINGS: Readonly<Record<string, number>> = { WEBONLY: 600040, WEBGROUP: 1200080 };

service.engine.post("/check-in/journey", async (call) => {
  call.needsClient();
  const { orderLocator = "", lastName = "", firstName } = call.body<CheckInRetrieveRequest>();
  const name = lastName.trim().toUpperCase();
  if (name === "TIMEOUT") await call.connection.staySilent();
  if (name === "EMPTY") return noContent();
  if (name === "NAMESAKE" && !firstName) fail(400, "700015", "Several travellers have this last name");
  const [status, code] = FAILURES[name] ?? [];
  if (status && code) fail(status, code, "Check-in refuses, as this last name asks for");
  if (name === "NOJOURNEY") return { data: [] };
  const warning = WARNINGS[name];
  const booking =
    formCaseBooking(call, name) ??
    (warning || name === "NAMESAKE" ? anyBooking(call) : bookingOf(call, orderLocator.trim(), lastName));
  answerFromOffice(call, booking.reference);
  return {
    data: inOrderOf(call, booking, openJourneysOf(call, booking)).map((journey) =>
      servedJourney(call, journey),
    ),
    warnings: warning ? [{ code: warning, message: "This booking checks in on the web" }] : [],
  } satisfies CheckInJourneysResponse;
});

function bookingOf(call: Call, locator: string, lastName: string): Booking {
  const found = bookingByLocator(call.browser, locator) ?? fail(404, "404001", "There is no such booking");
  return (
    findBooking(call.browser, found.reference, lastName) ??
    fail(400, "400012", "Nobody in this booking has this last name")
  );
}

/** A booking that can be checked in. */
const anyBooking = (call: Call): Booking =>
  call.memory(bookings).get("GU5E8T") ?? fail(404, "404001", "There is no such booking");
