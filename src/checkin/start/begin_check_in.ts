import { readStoredTabList } from "#/boarding_pass/stored/boarding_pass_store";
import { reportFailure } from "#/core/http/api_error";
import { loadOnce } from "#/toolkit/load_once";
import { nextFlightOf, tripState } from "#/trips/rules/trip_now";
import { readTrips } from "#/trips/store/trips_store";
import { checkInRetrieval } from "./current_check_in";

const loadUpgrade = loadOnce(() => import("#/checkin/upgrade/offer_upgrade"));

/** The one way into check-in, from whatever page. People may be offered an upgrade first. */
export async function beginCheckIn(
  reference: string,
  lastName: string,
  firstName?: string | null,
  mayOfferUpgrade = false,
): Promise<void> {
  const goOn = () => checkInRetrieval().startCheckIn(reference, lastName, firstName ?? undefined);
  if (!mayOfferUpgrade || (await isEverybodyIn(reference))) return goOn();
  await (await loadUpgrade()).offerUpgrade(reference, lastName, goOn);
}

/** Whether everybody is checked in. Whoever is comes to change something about that. */
async function isEverybodyIn(reference: string): Promise<boolean> {
  try {
    const trip = (await readTrips()).get(reference);
    const next = trip && nextFlightOf(trip);
    if (!next) return false;
    return tripState({ reference, trip, ...next }, await readStoredTabList()).isEverybodyIn;
  } catch (failure) {
    reportFailure(failure);
    return false;
  }
}
