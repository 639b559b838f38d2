import type { BoardingPassGroup } from "#/boarding_pass/stored/boarding_pass_records";
import { readStoredTabList } from "#/boarding_pass/stored/boarding_pass_store";
import { departuresOf, isLongPastGroup } from "#/boarding_pass/stored/departure_times";
import { reportFailure } from "#/core/http/api_error";
import { memoryEntry } from "#/core/store/memory_entry";
import { boardingPassesFor, passesOfTrip } from "#/trips/rules/passes_by_trip";
import { nextFlightOf } from "#/trips/rules/trip_now";
import { flightKey } from "#/trips/store/flight_statuses";
import type { Trip } from "#/trips/store/trip";

/** When check-in was last asked for passes of a flight. */
const asked = memoryEntry<Readonly<Record<string, number>>>("phone", "asked_for_new_passes");

/** In ms. Check-in may hear of a new flight later than the trip. Passes of the web check-in may fit no flight, whatever is asked. */
const PAUSE = 10 * 60_000;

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
    if (!lost.length || Date.now() - (asked.read()?.[name] ?? 0) < PAUSE) return;
    const { askAboutPasses } = await import("./ask_about_passes");
    if (await askAboutPasses(lost, signal)) asked.write({ ...asked.read(), [name]: Date.now() });
  } catch (failure) {
    reportFailure(failure);
  }
}
