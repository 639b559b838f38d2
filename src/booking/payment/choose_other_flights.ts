import { runInAction } from "mobx";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { appNavigator } from "#/toolkit/navigator";
import type { RouteName } from "#/toolkit/routes";

/** Leads back to the flights when those of the order have changed. The cart stays, with its passengers. */
export function chooseOtherFlights(booking: BookingStateDataProvider): void {
  runInAction(() => {
    booking.putOrderAside();
    booking.selectedAirBounds.clear();
    // The cart tells the old times: it is read again once flights have been chosen.
    booking.cart = undefined;
  });
  void appNavigator.openAbove(booking.entryPage as RouteName, "/booking_flight_fare_selection", {
    itineraryIndex: 0,
  });
}
