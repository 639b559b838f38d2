import { runInAction } from "mobx";
import { BOOKING_SITE_SECTION } from "#/analytics/experience_event";
import { trackButtonTap } from "#/analytics/tracking";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import type { FlightStatusCheck } from "#/booking/model/flight_status";
import { sessionLocaleOf } from "#/booking/shared/session_locale";
import { appNavigator } from "#/toolkit/navigator";
import { showDialog } from "#/toolkit/panels";
import type { RouteName } from "#/toolkit/routes";
import { BookingNoticeCard } from "./booking_notice_card";

interface Place {
  readonly booking: BookingStateDataProvider;
  /** The page that people are on, for the airline's reports. */
  readonly route: string;
}

/** Tells people that the flights of their order have changed. The only way on is to choose them anew. */
export async function showScheduleChangeDialog(
  check: FlightStatusCheck,
  { booking, route }: Place,
): Promise<void> {
  const choosesAnew = await showDialog<true>(
    (close) => (
      <BookingNoticeCard
        check={check}
        session={sessionLocaleOf(booking)}
        onSelectFlight={() => close(true)}
      />
    ),
    { dismissible: false },
  );
  if (!choosesAnew) return;
  trackButtonTap("Select new flight", route, { siteSection: BOOKING_SITE_SECTION });
  chooseOtherFlights(booking);
}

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
