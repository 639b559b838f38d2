import { installBookingState } from "#/booking/engine/current_booking";
import { prepareEntryRequest } from "#/booking/entry/prepare_entry_request";
import { startBooking } from "#/booking/entry/start_booking";
import type { FlightSearchCriteria } from "#/booking/model/entry_request";
import { loadLocalSettings } from "#/core/store/local_settings";
import { appNavigator } from "#/toolkit/navigator";
import type { Route } from "#/toolkit/routes";
import { arrivedAt, emptyPages, startAt } from "#/toolkit/testing";
import { fareRoutes } from "./fare_routes";
import { FareSelectionCtrl } from "./fare_selection_ctrl";
// The page is loaded here, so that it takes no time of the first test that opens it.
import "./fare_selection_page";
import { FARE_SELECTION } from "./fare_tracking";

const around = [
  ...emptyPages("/home", "/booking_passengers_info", "/cart_page", "/booking_calendar_matrix"),
  ...emptyPages("/exit_booking_error_page", "/booking_flight_detail", "/booking_seat_map_preview_page"),
];

/**
 * Starts a booking with a prepared search, on its way to the page for its first bound. The pages around are blank, apart from
 * `more`. What stands in `search` takes the place of what was prepared. For tests.
 */
export async function startFares(
  cacheKey: string,
  more: readonly Route[] = [],
  search: Partial<FlightSearchCriteria> = {},
): Promise<void> {
  await loadLocalSettings();
  const { signal } = new AbortController();
  const request = await prepareEntryRequest({ cacheKey }, signal);
  const state = await startBooking("/home", { ...request, search: { ...request.search, ...search } }, signal);
  installBookingState(state);
  const others = around.filter(({ name }) => more.every((route) => route.name !== name));
  await startAt("/home", [...fareRoutes, ...more, ...others]);
  void appNavigator.open(FARE_SELECTION, { itineraryIndex: 0 });
}

/** Starts such a booking, and waits until the page for its first bound is there. For tests. */
export async function openFares(cacheKey = "return"): Promise<FareSelectionCtrl> {
  await startFares(cacheKey);
  await arrivedAt("/home", FARE_SELECTION);
  return topFares();
}

/** The controller of the page of fares on top. For tests. */
export function topFares(): FareSelectionCtrl {
  const ctrl = appNavigator.stack.pages.at(-1)?.scope.find(FareSelectionCtrl);
  if (!ctrl) throw new Error("There is no page of fares");
  return ctrl;
}
