import type { Call } from "../core/call";
import type { CheckIn } from "./check_in_record";
import { checkInOf } from "./check_ins";
import { answerFromOffice } from "./office";
import { type OpenJourney, openJourney } from "./open_journeys";

/** Every call about one journey begins here: with the journey, and what check-in has changed in its booking. */
export function beginJourneyCall(call: Call): { journey: OpenJourney; checkIn: CheckIn } {
  call.needsClient();
  const journey = openJourney(call, call.context.req.param("id") ?? "");
  const { reference } = journey.booking;
  answerFromOffice(call, reference);
  return { journey, checkIn: checkInOf(call.browser, reference) };
}
