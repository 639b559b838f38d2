import type { Call } from "../../core/call";
import { accept } from "../acceptance";
import { isFormCase } from "../forms/form_cases";
import { beginJourneyCall } from "../journey_call";
import { travellersIn } from "../open_journeys";

/** With one last name, the others check in while the page for cancelling is open. */
export function joinLater(call: Call): void {
  const { journey, checkIn } = beginJourneyCall(call);
  if (call.header("pageLocation") !== "/check_in_cancel/" || !isFormCase(journey, "Joinslater")) return;
  const [, ...others] = travellersIn(journey);
  accept(call.browser, checkIn, journey.booking.reference, others, journey.flights);
}
