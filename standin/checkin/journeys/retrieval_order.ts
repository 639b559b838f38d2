import { slot } from "../../core/browsers";
import type { Call } from "../../core/call";
import type { Booking } from "../../trips/bookings";
import type { OpenJourney } from "../open_journeys";

/** How often the journeys of a booking have been retrieved. */
const retrievals = slot(() => new Map<string, number>());

export function inOrderOf(
  call: Call,
  { reference, checkInCase }: Booking,
  journeys: readonly OpenJourney[],
): readonly OpenJourney[] {
  const counts = call.memory(retrievals);
  const count = (counts.get(reference) ?? 0) + 1;
  counts.set(reference, count);
  if (count === 1 || !checkInCase?.retrievals) return journeys;
  if (checkInCase.retrievals !== "change places") return journeys.slice(1);
  return count % 2 ? journeys : journeys.toReversed();
}
