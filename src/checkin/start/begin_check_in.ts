import { readStoredTabList } from "#/boarding_pass/stored/boarding_pass_store";
import { reportFailure } from "#/core/http/api_error";
import { appScope } from "#/toolkit/scope";
import { nextFlightOf, tripState } from "#/trips/rules/trip_now";
import { readTrips } from "#/trips/store/trips_store";
import { beforeCheckIn } from "./before_check_in";
import { CheckInFormCtrl } from "./check_in_form_ctrl";
import { CheckInRetrievalCtrl } from "./check_in_retrieval_ctrl";

/** The one way into check-in, from whatever page. People may be offered an upgrade first. */
export async function beginCheckIn(
  reference: string,
  lastName: string,
  firstName?: string | null,
  mayOfferUpgrade = false,
): Promise<void> {
  const goOn = () => checkInRetrieval().startCheckIn(reference, lastName, firstName ?? undefined);
  const { offerUpgrade } = beforeCheckIn;
  const isWanted = mayOfferUpgrade && offerUpgrade && !(await isEverybodyIn(reference));
  await (isWanted ? offerUpgrade(reference, lastName, goOn) : goOn());
}

/** Whoever has checked in comes to change something about that. */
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

/** For the whole run: a check-in that began on another page tells its failure on the tab. */
export function checkInRetrieval(): CheckInRetrievalCtrl {
  appScope.provide(CheckInRetrievalCtrl, () => new CheckInRetrievalCtrl(checkInForm()));
  return appScope.find(CheckInRetrievalCtrl);
}

/** What stands in the form of the tab, which may not have been opened yet. */
export function checkInForm(): CheckInFormCtrl {
  appScope.provide(CheckInFormCtrl, () => new CheckInFormCtrl());
  return appScope.find(CheckInFormCtrl);
}
