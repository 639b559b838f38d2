import { fareSelectionBoundActionName } from "#/analytics/analytics_names";
import { currentBookingState } from "#/booking/engine/current_booking";
import { loadModifySearch } from "#/booking/faretools/search_change/load_modify_search";
import { offerUpgrade } from "#/booking/faretools/upgrade/offer_upgrade";
import type { BoundDetails, BoundSegment } from "#/booking/model/bound_details";
import type { BookingDictionaries } from "#/booking/model/dictionaries";
import { buildFlightDetailsDataFromSearchBound } from "#/booking/shared/flights/flight_details_data";
import { openTripDetails } from "#/booking/shared/flights/open_trip_details";
import { loadOnce } from "#/toolkit/load_once";
import { appNavigator } from "#/toolkit/navigator";
import type { RouteName } from "#/toolkit/routes";
import type { FareSelectionCtrl } from "./fare_selection_ctrl";
import { FARE_SELECTION, trackFareTap } from "./fare_tracking";

// The taps on the page of fares, apart from the choice itself.

export const openFlightDetails = (
  details: BoundDetails | undefined,
  dictionaries: BookingDictionaries | undefined,
): void => openTripDetails(buildFlightDetailsDataFromSearchBound(details ?? { segments: [] }, dictionaries));

export function openSeatMapPreview(
  fares: FareSelectionCtrl,
  segments: readonly BoundSegment[] | undefined,
): void {
  trackFareTap("Seat Map", fares.itineraryIndex);
  void appNavigator.open("/booking_seat_map_preview_page", {
    segments,
    dictionaries: fares.boundList.response?.dictionaries,
  });
}

export function openCart({ itineraryIndex }: FareSelectionCtrl): void {
  trackFareTap("Cart button", itineraryIndex);
  void appNavigator.open("/cart_page");
}

/** Leads back to where this booking began. */
export const leaveForNewSearch = (): void =>
  appNavigator.closeUntil(currentBookingState().entryPage as RouteName);

/**
 * Leads back to the choice for an earlier bound. Its page lies below this one, unless people have come from their cart: then it
 * opens in the place of this one.
 */
export function editEarlierBound(itineraryIndex: number): void {
  const { pages } = appNavigator.stack;
  const isFarePage = ({ name }: { readonly name: string }) => name === FARE_SELECTION;
  const below = pages.findLastIndex(
    (page) =>
      isFarePage(page) && (page.args as { itineraryIndex?: number }).itineraryIndex === itineraryIndex,
  );
  const above = pages.slice(below + 1);
  if (below >= 0 && above.every(isFarePage)) {
    for (const page of above.reverse()) page.close();
    return;
  }
  void appNavigator.replace(FARE_SELECTION, { itineraryIndex }, { again: true });
}

// The code of the larger tools comes with their first use.

const loadFilter = loadOnce(() => import("#/booking/faretools/filter/open_fare_filter_sheet"));
const loadComparison = loadOnce(() => import("#/booking/faretools/comparison/open_compare_fare_sheet"));

/** Goes on with the chosen fare, or with a better one that people are offered now. */
export async function confirmFare(fares: FareSelectionCtrl): Promise<void> {
  const { boundList, itineraryIndex } = fares;
  if (!boundList.selection || fares.continuing) return;
  trackFareTap("confirm", itineraryIndex);
  const wanted = await offerUpgrade(fares);
  if (!wanted) return;
  boundList.selectInItsCabin(wanted);
  await fares.continueWithSelectedFare();
}

export async function editSearch(fares: FareSelectionCtrl): Promise<void> {
  const { itineraryIndex, search, pageConfig } = fares;
  trackFareTap("Edit trip button", itineraryIndex);
  const { openModifySearch } = await loadModifySearch();
  const changed = await openModifySearch(search, pageConfig, fareSelectionBoundActionName(itineraryIndex));
  if (changed) await fares.applyModifiedSearch(changed);
}

export async function sortAndFilter(fares: FareSelectionCtrl): Promise<void> {
  trackFareTap("Filter button", fares.itineraryIndex);
  const { openFareFilterSheet } = await loadFilter();
  const choice = await openFareFilterSheet(fares);
  if (choice) fares.boundList.applySortAndFilter(choice);
}

export async function compareFares(fares: FareSelectionCtrl): Promise<void> {
  trackFareTap("Compare Fare", fares.itineraryIndex);
  const { openCompareFareSheet } = await loadComparison();
  await openCompareFareSheet(fares);
}
