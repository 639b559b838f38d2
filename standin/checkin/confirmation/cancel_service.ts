import { fail } from "../../core/failure";
import { Service } from "../../core/service";
import { isFormCase } from "../forms/form_cases";
import { beginJourneyCall } from "../journey_call";
import { elementId, flightId, travellersIn } from "../open_journeys";

export const service = new Service();

/** The list of a cancellation names those who stay checked in. The seats of all others are free again. */
service.engine.delete("/check-in/journey/:id/cancel", (call) => {
  const { journey, checkIn } = beginJourneyCall(call);
  if (isFormCase(journey, "Cancelrefused")) fail(400, "600036", "It is refused, as this last name asks for");
  const { checkInTravelerIds: kept } = call.body<{ checkInTravelerIds: readonly string[] }>();
  for (const id of travellersIn(journey).keys()) {
    if (kept.includes(id)) continue;
    for (const element of journey.flights.map((flight) => elementId(id, flightId(flight)))) {
      checkIn.statuses.delete(element);
      checkIn.seats.delete(element);
    }
  }
  if (isFormCase(journey, "Cancelsilent")) return call.connection.staySilent();
  return call.context.body(null, 204);
});
