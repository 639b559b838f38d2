import type { BoardingPassGroup } from "#/boarding_pass/stored/boarding_pass_records";
import { readStoredTabList } from "#/boarding_pass/stored/boarding_pass_store";
import { departuresOf, isLongPastGroup } from "#/boarding_pass/stored/departure_times";
import { reportFailure } from "#/core/http/api_error";
import { boardingPassesFor, passesOfTrip } from "#/trips/rules/passes_by_trip";
import { nextFlightOf } from "#/trips/rules/trip_now";
import type { Trip } from "#/trips/store/trip";
import { askAboutPasses } from "./ask_about_passes";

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
    await askAboutPasses(stored.filter(isLost), signal);
  } catch (failure) {
    reportFailure(failure);
  }
}
