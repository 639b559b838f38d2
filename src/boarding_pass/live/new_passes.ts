import type { BoardingPassGroup } from "#/boarding_pass/stored/boarding_pass_records";
import { readStoredTabList } from "#/boarding_pass/stored/boarding_pass_store";
import { departuresOf, isLongPastGroup } from "#/boarding_pass/stored/departure_times";
import { reportFailure } from "#/core/http/api_error";
import { memoryEntry } from "#/core/store/memory_entry";
import { boardingPassesFor, passesOfTrip } from "#/trips/rules/passes_by_trip";
import { nextFlightOf } from "#/trips/rules/trip_now";
import { flightKey } from "#/trips/store/flight_statuses";
import type { Trip } from "#/trips/store/trip";
import { askAboutPasses } from "./ask_about_passes";

/** Passes of the web check-in may fit no flight, whatever is asked: once for each flight is enough. */
const asked = memoryEntry<readonly string[]>("phone", "asked_for_new_passes");

/** The airline may have put people on another flight, and checked them in for it: then check-in has new passes for them. */
export async function bringNewPasses(reference: string, trip: Trip, signal?: AbortSignal): Promise<void> {
  try {
    const stored = await readStoredTabList();
    const next = nextFlightOf(trip);
    if (!next || boardingPassesFor(stored, reference, next.flight)) return;
    const isLost = (group: BoardingPassGroup) =>
      group.boardingPasses?.some(({ bodyAdditional }) => bodyAdditional?.recloc === reference) &&
      !isLongPastGroup(departuresOf(group)) &&
      !passesOfTrip([group], reference, trip).length;
    const lost = stored.filter(isLost);
    const name = `${reference} ${flightKey(next.flight)}`;
    if (!lost.length || asked.read()?.includes(name)) return;
    if (await askAboutPasses(lost, signal)) asked.write([...(asked.read() ?? []), name]);
  } catch (failure) {
    reportFailure(failure);
  }
}
